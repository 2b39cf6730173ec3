#include "lessons/geometry/515_516_twins/twins.h"

#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lessons/geometry/pieces/carry.h"

Vec2 TwinsLesson::placeOf(Vec2 dot) const { return middle->position() + (dot - Vec2(kLast, kLast) / 2) * 0.78f; }

List<Vec2> TwinsLesson::placesOf(const List<Vec2>& dots) const {
  List<Vec2> places;
  for (Vec2 dot : dots) places.push_back(placeOf(dot));
  return places;
}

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
  centerDot->hide();
  if (!question.marked.empty()) showCentre(placeOf(question.marked[0]), style::adding);
  taps->open(answerDots(), 1, false);
  taps->lines[0]->colour = style::adding;
}

List<int> TwinsLesson::answerDotsInOrder() const {
  List<int> dots;
  for (Vec2 dot : question.answer) dots.push_back(dotAt(dot));
  return dots;
}

void TwinsLesson::CheckResult() {
  const List<int> right = answerDotsInOrder();
  List<int> back(right.rbegin(), right.rend());
  judge(taps->figures()[0] == right || taps->figures()[0] == back);
}

void TwinsLesson::showCentre(Vec2 place, Colour colour) {
  centerDot->moveTo(place);
  centerDot->get<Visual>()->colour = colour;
  centerDot->show();
}

void TwinsLesson::showHalf(int which) {
  const List<Vec2> corners = placesOf(half(which));
  const Vec2 middle = middleOf(corners);
  halves[which]->moveTo(middle);
  halves[which]->points.clear();
  for (Vec2 corner : corners) halves[which]->points.push_back(corner - middle);
  halves[which]->show();
}

// What the child's line or centre does to the figure sticks out, and so does a line of the child's where the figure's twin comes to lie. Then the
// right answer is drawn from dot to dot, and one half lies on the other.
Routine TwinsLesson::showAnswer(bool right) {
  taps->lines[0]->colour = right ? style::right : style::wrong;
  if (!right) {
    showHalf(0);
    const List<Vec2> away = carried(true);
    if (question.answer.count() == 1 && !away.empty()) showCentre(taps->dots[taps->figures()[0][0]]->position(), style::wrong);
    co_await carry(placesOf(half(0)), away.empty() ? carried(false) : away);
    lively::note(0);
    co_await seconds(0.8);
    proof::clearMarks();
    taps->clear();
  }
  for (int i = 1; i <= question.answer.count() && !right; ++i) {
    trace(solution, List<Vec2>(question.answer.begin(), question.answer.begin() + i), false);
    lively::ring(placeOf(question.answer[i - 1]), style::right);
    lively::note(i);
    co_await seconds(0.3);
  }
  if (question.answer.count() == 1) showCentre(placeOf(question.answer[0]), style::adding);
  showHalf(0);
  showHalf(1);
  co_await carry(placesOf(half(0)), carried(false));
  lively::ring(halves[1]->position(), style::sun);
  lively::note(4);
  prove(paper, taps->dots[0]->object().parent(), halves, figure, other, solution, centerDot, taps->lines);
  co_await seconds(0.8);
}
