#include "lessons/geometry/twins_515_516/twins.h"

#include "lesson/pieces/lively.h"

Vec2 TwinsLesson::placeOf(Vec2 dot) const { return middle->position() + (dot - Vec2(kLast, kLast) / 2) * 0.78f; }

void TwinsLesson::trace(const Ref<LineVisual>& line, const List<Vec2>& dots, bool closed) {
  line->setShown(dots.count() > 1);
  line->points.clear();
  for (Vec2 dot : dots) line->points.push_back(placeOf(dot));
  line->closed = closed;
}

void TwinsLesson::buildStage() {
  trace(figure, question.figure, isClosed(false));
  trace(other, question.other, isClosed(true));
  trace(solution, {}, false);
  for (const auto& half : halves) half->hide();
  centerDot->setShown(!question.marked.empty());
  if (!question.marked.empty()) centerDot->moveTo(placeOf(question.marked[0]));
  taps->open(answerDots(), 1, false);
  taps->lines[0]->colour = style::adding;
}

List<int> TwinsLesson::answerDotsInOrder() const {
  List<int> dots;
  for (Vec2 dot : question.answer) dots.push_back(dotAt(dot));
  return dots;
}

void TwinsLesson::CheckResult() {
  if (taps->figures().empty()) return;
  const List<int> right = answerDotsInOrder();
  List<int> back(right.rbegin(), right.rend());
  judge(taps->figures()[0] == right || taps->figures()[0] == back);
}

// The answer is drawn from dot to dot, then both halves greet.
Routine TwinsLesson::showAnswer(bool right) {
  taps->lines[0]->colour = right ? style::right : style::wrong;
  for (int i = 1; i <= question.answer.count() && !right; ++i) {
    trace(solution, List<Vec2>(question.answer.begin(), question.answer.begin() + i), false);
    lively::ring(placeOf(question.answer[i - 1]), style::right);
    lively::note(i);
    co_await seconds(0.3);
  }
  for (int which : {0, 1}) {
    List<Vec2> corners = half(which);
    Vec2 centre;
    for (Vec2 corner : corners) centre += placeOf(corner) / corners.count();
    halves[which]->moveTo(centre);
    halves[which]->points.clear();
    for (Vec2 corner : corners) halves[which]->points.push_back(placeOf(corner) - centre);
    halves[which]->show();
  }
  greet();
  co_await seconds(1.2);
  prove(paper, halves, figure, other, solution, centerDot, taps->lines);
}
