#include "lessons/measuring/clocks/clock_lesson.h"

#include "lesson/pieces/lively.h"

ClockQuestion ClockLesson::sum(int start, int duration, bool adds) {
  constexpr int round = ClockController::kRound;
  std::string length =
      duration >= 60 ? say(duration / 60, ":", std::to_string(100 + duration % 60).substr(1)) : say("0:", std::to_string(100 + duration).substr(1));
  return {start, (start + (adds ? duration : round - duration)) % round, say(ClockController::written(start), adds ? " + " : " − ", length, " =")};
}

void ClockLesson::prepare() {
  numberPad->setShown(types());
  check->setShown(!types());
  reading->setShown(!types() && showsReading());
  clock->turns = !types();
}

void ClockLesson::buildStage() {
  clock->set(question.start);
  turned_ = false;
  questionText->text = question.text;
  asked->setShown(!question.text.empty());
  readingText->text = "?";
  answer->open();
  handMoved();
}

void ClockLesson::Turned() {
  turned_ = true;
  readingText->text = ClockController::written(clock->time);
  handMoved();
}

void ClockLesson::CheckResult() {
  if (!types()) return turned_ ? judge(isNear(clock->time)) : lively::hop(clock);
  int hour = answer->value(0).value_or(0), minute = answer->value(1).value_or(0);
  if (hour == 0) return answer->choose(0);
  judge(isNear(hour % 12 * 60 + minute));
}

// The hands go to the right time, and the frogs are glad about a right answer.
Routine ClockLesson::showAnswer(bool right) {
  co_await clock->turnTo(question.answer);
  handMoved();
  if (!right && types()) {
    int hour = question.answer / 60;
    answer->show(hour ? hour : 12, 0);
    answer->show(std::to_string(100 + question.answer % 60).substr(1), 1);
  }
  readingText->text = ClockController::written(question.answer);
  for (const auto& frog : frogs) {
    if (!right) break;
    lively::hop(frog);
    lively::note(3 + frogs.find(frog) * 2);
    co_await seconds(0.35);
  }
  prove(clock, ribbon, frogs, answer->boxes, reading);
  co_await seconds(1);
}
