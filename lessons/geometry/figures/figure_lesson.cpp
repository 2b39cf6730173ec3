#include "lessons/geometry/figures/figure_lesson.h"

#include "lesson/pieces/lively.h"

namespace {
constexpr int kLast = 7;  // column and row
constexpr const char* kPictures[] = {"shape:square:yellow", "shape:rectangle:yellow", "shape:parallelogram:yellow", "shape:right-triangle:yellow",
                                     "shape:triangle:yellow"};
}  // namespace

DotsQuestion FigureLesson::draw(Random& random) const {
  DotsQuestion q;
  while (q.dots.count() < figures * corners()) {
    List<Vec2> one = randomFigure(random, kind(), kLast, isTilted(random));
    if (std::ranges::none_of(one, [&](Vec2 dot) { return q.dots.has(dot); }))
      for (Vec2 dot : one) q.dots.push_back(dot);
  }
  return q;
}

void FigureLesson::buildStage() {
  for (int i = 0; i < taps->dots.count(); ++i) {
    taps->dots[i]->setShown(i < question.dots.count());
    if (i < question.dots.count()) taps->dots[i]->object().moveTo(firstDot->position() + question.dots[i]);
  }
  example->picture = kPictures[static_cast<int>(kind())];
  taps->open(corners(), figures);
}

List<Vec2> FigureLesson::cornersOf(const List<int>& figure) const {
  List<Vec2> all;
  for (int dot : figure) all.push_back(question.dots[dot]);
  return all;
}

List<List<int>> FigureLesson::solution() const {
  List<List<int>> all;
  for (int dot = 0; dot < figures * corners(); ++dot) {
    if (dot % corners() == 0) all.push_back({});
    all.back().push_back(dot);
  }
  return all;
}

void FigureLesson::CheckResult() {
  if (!taps->isFull()) return;
  judge(std::ranges::all_of(taps->figures(), [this](const List<int>& figure) { return isFigure(cornersOf(figure), kind()); }));
}

// Each figure that is right turns green. Where one was wrong, others come that could have been drawn.
Routine FigureLesson::showAnswer(bool right) {
  for (int i = 0; i < figures; ++i) {
    bool fits = isFigure(cornersOf(taps->figures()[i]), kind());
    taps->lines[i]->colour = fits ? style::right : style::wrong;
    lively::note(fits ? i * 2 : 0);
    co_await seconds(0.4);
  }
  if (!right) {
    co_await seconds(0.8);
    List<List<int>> others = solution();
    for (int i = 1; i <= figures; ++i) {
      taps->lines[i - 1]->colour = style::right;
      taps->draw(List<List<int>>(others.begin(), others.begin() + i));
      co_await seconds(0.4);
    }
  }
  prove(taps->lines, taps->dots);
  co_await seconds(0.6);
}
