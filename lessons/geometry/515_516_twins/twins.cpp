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

TwinsQuestion TwinsLesson::prepared(int number) const {
  Random random(static_cast<std::uint64_t>(100 * difficulty + number));
  return make(random);
}

void TwinsLesson::buildStage() {
  trace(figure, question.figure, isClosed(false));
  trace(other, question.other, isClosed(true));
  trace(solution, {}, false);
  for (const auto& half : halves) half->hide();
  centerDot->hide();
  if (!question.marked.empty()) showCentre(placeOf(question.marked[0]), style::adding);
  mine->open(joins());
}

List<int> TwinsLesson::answerDots() const {
  List<int> dots;
  for (Vec2 dot : question.answer) dots.push_back(dotAt(dot));
  return dots;
}

// Of a line to a centre only its first dot counts. A mirror line may be longer or shorter.
void TwinsLesson::CheckResult() {
  const List<int> right = answerDots(), back(right.rbegin(), right.rend());
  List<int> joined = mine->corners();
  if (right.count() == 1 && joined.count() > 1) joined.resize(1);
  if (right.count() == 2 && joined.count() == 2) {
    const List<Vec2> mirror = placesOf(question.answer);
    auto isOnIt = [&](Vec2 end) { return std::abs(cross((mirror[1] - mirror[0]).unit(), end - mirror[0])) < 0.01; };
    return judge(std::ranges::all_of(mine->places(), isOnIt));
  }
  judge(joined == right || joined == back);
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

// The right line, centre or second half comes beside the child's own.
Routine TwinsLesson::beforeSign(bool right) {
  if (!right) trace(solution, question.answer, false);
  if (!right && question.answer.count() == 1) showCentre(placeOf(question.answer[0]), style::right);
  prove(paper, mine->dots[0]->parent(), halves, figure, other, solution, centerDot, mine->line);
  co_return;
}

// What the child's line or centre does to the figure sticks out. By the right one, one half lies on the other.
Routine TwinsLesson::showAnswer(bool right) {
  if (right) co_return;
  showHalf(0);
  if (const List<Vec2> away = carried(true); !away.empty()) {
    co_await carry(placesOf(half(0)), away);
    lively::note(0);
    co_await seconds(0.4);
    proof::clearMarks();
  }
  showHalf(1);
  co_await carry(placesOf(half(0)), carried(false));
  lively::ring(halves[1]->position(), style::sun);
  lively::note(4);
}
