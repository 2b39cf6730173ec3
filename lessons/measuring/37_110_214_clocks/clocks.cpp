// Lessons 110, 214 and 37: a clock is read and set, and times are added and taken away.
#include "engine/scene/tween.h"
#include "lesson/pieces/lively.h"
#include "lessons/measuring/37_110_214_clocks/clock_lesson.h"
#include "lessons/measuring/37_110_214_clocks/clock_tables.h"
#include "lessons/measuring/pieces/place_word.h"

// Lesson 110: a written time is set, or the clock is read. At the hour and the half hour the hand may stand one mark beside.
class GameController_110 : public ClockLesson {
 protected:
  bool types() const override { return difficulty == Normal; }
  bool showsReading() const override { return difficulty == Hard; }
  bool isNear(int minutes) const override {
    int by = std::abs(minutes - question.answer);
    return std::min(by, ClockController::kRound - by) <= (question.answer % 30 == 0 ? 1 : 0);
  }
  ClockQuestion draw(Random& random) const override {
    int time = random.between(0, 143) * 5;
    if (types()) return {time, time, ""};
    int start = difficulty == Hard ? random.between(0, 11) * 60 : 0;
    while (time == start) time = random.between(0, 143) * 5;  // else there is nothing to set
    return {start, time, ClockController::written(time)};
  }
  ClockQuestion forShow() const override { return {types() ? 180 : 0, types() ? 180 : 15, types() ? "" : "12:15"}; }

  // One frog sits on the rim where the minute hand points and leaps from mark to mark with it; the other one croaks the full hour.
  void handMoved() override {
    const int mark = (clock->time % 60 + 2) / 5 % 12;
    if (clock->time % 60 == 0 && mark_ > 0) {
      lively::hop(frogs[1]);
      lively::note(0);
    }
    if (mark == mark_) return;
    mark_ = mark;
    constexpr double kRim = 4.15;
    stopTweens(frogs[0]);
    move(frogs[0]).to(clock->object().toWorld(turned({0, kRim}, -30 * mark))).in(0.2).ease(Ease::CubicOut);
    lively::hop(frogs[0]);
  }

 private:
  int mark_ = -1;  // of the twelve
};
COMPONENT(GameController_110)

// The light over the land goes with the hour hand.
std::string hourOfDay(int minutes) {
  const int hour = minutes / 60 % 12;
  return hour == 5 || hour == 6 ? "evening" : hour == 7 || hour == 8 ? "morning" : "";
}

// Lesson 214: the clock is read and set; then a time that lies before another one is found, and the clock goes along with what is typed.
class GameController_214 : public ClockLesson {
 public:
  void Typed() override {
    if (difficulty == Hard) clock->set(answer->typed(0).empty() ? question.start : typedTime());
  }

 protected:
  bool types() const override { return difficulty != Normal; }
  bool isNear(int minutes) const override { return std::abs(minutes - question.answer) <= 1; }
  ClockQuestion draw(Random& random) const override {
    int time = random.between(0, 143) * 5;
    if (difficulty == Easy) return {time, time, ""};
    if (difficulty == Normal) return {(time / 60 + 10) % 12 * 60, time, ClockController::written(time)};
    int duration = random.between(1, 2) * 60 + random.between(0, 5) * 5;
    return sum((time + duration) % ClockController::kRound, duration, false);
  }
  ClockQuestion forShow() const override {
    return difficulty == Easy ? ClockQuestion{180, 180, ""} : difficulty == Normal ? ClockQuestion{0, 15, "12:15"} : sum(270, 90, false);
  }

  void buildStage() override {
    ClockLesson::buildStage();
    place_.say(hourOfDay(question.start));
    hourFill->setShown(difficulty == Normal);
    if (difficulty == Normal) run(moveHourHandFill());
  }

 private:
  Routine moveHourHandFill() {
    for (;; co_await nextFrame()) hourFill->amount = -std::fmod(clock->hourHand->turn, 360.0f) / 360;
  }
  PlaceWord place_;
};
COMPONENT(GameController_214)

// Lessons 214, the second one, and 37: so much later, or earlier.
class TimeSums : public ClockLesson {
 protected:
  using Table = const List<TimeSum>;
  virtual Table& table(bool adds) const = 0;
  virtual int row(Random& random, int count) const { return random.between(0, count - 1); }

  bool types() const override { return difficulty != Easy; }
  ClockQuestion draw(Random& random) const override {
    bool adds = random.coin();
    const TimeSum& t = table(adds)[row(random, table(adds).count())];
    return sum(t.start, t.duration, adds);
  }
  ClockQuestion forShow() const override { return difficulty == Easy ? sum(0, 15, true) : sum(60, 120, true); }
};

// Its questions come in their order.
class GameController_214_except : public TimeSums {
 protected:
  Table& table(bool adds) const override { return (adds ? kAddingB : kTakingAwayB)[difficulty == Easy ? 0 : 1]; }
  int row(Random& /*random*/, int count) const override { return (stageCount - 1 + count) % count; }
  void buildStage() override {
    ClockLesson::buildStage();
    place_.say(hourOfDay(question.start));
  }

 private:
  PlaceWord place_;
};
COMPONENT(GameController_214_except)

class ClockController_37 : public TimeSums {
 protected:
  Table& table(bool adds) const override { return (adds ? kAddingC : kTakingAwayC)[difficulty - 1]; }
};
COMPONENT(ClockController_37)
