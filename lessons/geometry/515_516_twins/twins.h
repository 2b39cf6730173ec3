// What the lessons on symmetry and congruence share: dots on which figures lie, and a chain of dots that the child joins.
#pragma once
#include "lesson/stage_lesson.h"
#include "lessons/geometry/pieces/figures.h"
#include "lessons/geometry/pieces/tap_figures.h"

struct TwinsQuestion {
  List<Vec2> figure, other;  // other: a second figure, or a hint
  List<Vec2> answer;         // one dot after another, or the other way round
  List<Vec2> marked;         // a centre
  bool operator==(const TwinsQuestion&) const = default;
};

class TwinsLesson : public Asks<TwinsQuestion> {
 public:
  Ref<TapFigures> taps;
  Ref<SceneObject> paper, middle, centerDot;
  Ref<LineVisual> figure, other, solution;
  List<Ref<ShapeVisual>> halves;  // the two figures, or the figure's two halves, once they are found
  FIELDS(TwinsLesson, taps, paper, middle, centerDot, figure, other, solution, halves)

  void CheckResult() override;
  bool isAnswered() const override { return answerDots() == TapFigures::kAny ? !taps->figures().empty() : taps->isFull(); }
  List<int> answerDotsInOrder() const;

 protected:
  static constexpr int kLast = 10;  // column and row
  virtual Vec2 placeOf(Vec2 dot) const;
  List<Vec2> placesOf(const List<Vec2>& dots) const;
  virtual int dotAt(Vec2 dot) const { return static_cast<int>(dot.x + dot.y * (kLast + 1)); }
  virtual bool isClosed(bool /*other*/) const { return true; }
  virtual int answerDots() const { return TapFigures::kAny; }
  virtual List<Vec2> half(int which) const = 0;  // 0 or 1: the corners of what belongs together
  // Where the first one's corners come when it is turned or folded onto the second; by the child's line or centre, if the answer is such a thing.
  virtual List<Vec2> carried(bool /*byChild*/) const = 0;

  void buildStage() override;
  Routine showAnswer(bool right) override;

 private:
  void trace(const Ref<LineVisual>& line, const List<Vec2>& dots, bool closed);
  void showCentre(Vec2 place, Colour colour);
  void showHalf(int which);
};
