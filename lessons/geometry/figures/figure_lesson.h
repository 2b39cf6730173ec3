// What the lessons on dots share: the child draws so many figures of one kind by tapping their corners.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/stage_lesson.h"
#include "lessons/geometry/pieces/figures.h"
#include "lessons/geometry/pieces/tap_figures.h"

struct DotsQuestion {
  List<Vec2> dots;  // those of the first figure, then those of the second, and so on
  bool operator==(const DotsQuestion&) const = default;
};

class FigureLesson : public Asks<DotsQuestion> {
 public:
  Ref<TapFigures> taps;
  Ref<SceneObject> firstDot;  // column 0, row 0; the next one is a unit away
  Ref<Image> example;
  Ref<Button> submitBtn;
  int figures = 3;
  FIELDS(FigureLesson, taps, firstDot, example, submitBtn, figures)
  ACTIONS(FigureLesson, Drawn)

  void Drawn() { submitBtn->interactable = taps->isFull(); }
  void CheckResult() override;

 protected:
  virtual Figure kind() const = 0;
  virtual bool isTilted(Random& random) const { return random.between(0, 3) == 0; }
  int corners() const { return kind() == Figure::RightTriangle || kind() == Figure::Isosceles ? 3 : 4; }

  virtual List<List<int>> solution() const;  // figures that can be drawn, as the dots' numbers
  List<Vec2> cornersOf(const List<int>& figure) const;

  DotsQuestion draw(Random& random) const override;
  void buildStage() override;
  Routine showAnswer(bool right) override;
};
