// What the lessons on symmetry and congruence share: dots on which figures lie, and a line that the child joins from dot to dot.
#pragma once
#include "lesson/stage_lesson.h"
#include "lessons/geometry/515_516_twins/joined_line.h"
#include "lessons/geometry/pieces/figures.h"

struct TwinsQuestion {
  List<Vec2> figure, other;  // other: a second figure, or a hint
  List<Vec2> answer;         // one dot after another, or the other way round
  List<Vec2> marked;         // a centre
  bool operator==(const TwinsQuestion&) const = default;
};

class TwinsLesson : public Asks<TwinsQuestion> {
 public:
  TwinsLesson() { verdictDelay = 1.5, firstStays = true; }

  Ref<JoinedLine> mine;
  List<Ref<SceneObject>> paper;  // and the lines on it
  Ref<SceneObject> middle, centerDot;
  Ref<LineVisual> figure, other, solution;
  List<Ref<ShapeVisual>> halves;  // the two figures, or the figure's two halves, once they are found
  FIELDS(TwinsLesson, mine, paper, middle, centerDot, figure, other, solution, halves)

  void CheckResult() override;
  bool isAnswered() const override { return !mine->ends().empty(); }
  List<int> answerDots() const;

  static constexpr int kPrepared = 18;  // questions for each level
  TwinsQuestion prepared(int number) const;

 protected:
  static constexpr int kLast = 10;  // column and row
  virtual Vec2 placeOf(Vec2 dot) const;
  List<Vec2> placesOf(const List<Vec2>& dots) const;
  virtual int dotAt(Vec2 dot) const { return static_cast<int>(dot.x + dot.y * (kLast + 1)); }
  virtual bool isClosed(bool /*other*/) const { return true; }
  virtual JoinedLine::How joins() const { return JoinedLine::Tapped; }
  virtual TwinsQuestion make(Random& random) const = 0;
  virtual List<Vec2> half(int which) const = 0;  // 0 or 1: the corners of what belongs together
  // Where the first one's corners come when it is turned or folded onto the second; by the child's line or centre, if the answer is such a thing.
  virtual List<Vec2> carried(bool /*byChild*/) const = 0;

  TwinsQuestion draw(Random& random) const override { return prepared(random.between(0, kPrepared - 1)); }
  void buildStage() override;
  Routine beforeSign(bool right) override;
  Routine showAnswer(bool right) override;

 private:
  void trace(const Ref<LineVisual>& line, const List<Vec2>& dots, bool closed);
  void showCentre(Vec2 place, Colour colour);
  void showHalf(int which);
};
