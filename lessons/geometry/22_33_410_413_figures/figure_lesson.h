// What the lessons on dots share: the child draws so many figures of one kind by joining their corners.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/stage_lesson.h"
#include "lessons/geometry/22_33_410_413_figures/joined_dots.h"
#include "lessons/geometry/pieces/figures.h"

class FigureLesson : public Asks<int> {  // which layout
 public:
  FigureLesson() { verdictDelay = 2; }

  Ref<JoinedDots> taps;
  Ref<SceneObject> rectBoard, grid;
  Ref<SceneObject> firstDot;  // column 0, row 0; the next one is a unit away
  Ref<Image> exImg;
  List<Ref<Image>> gradingImg;  // one for each figure: pale until it is drawn, then judged
  Ref<Worded> guideText;        // on its paper
  int figures = 3;
  int series = 0;  // of layouts: each lesson has its own
  FIELDS(FigureLesson, taps, rectBoard, grid, firstDot, exImg, gradingImg, guideText, figures, series)
  ACTIONS(FigureLesson, Drawn, SubmissionProcessing, Clear)

  virtual void Drawn();  // something was drawn or taken back
  // The keys also work while a submitted answer waits for its sign.
  void SubmissionProcessing();
  void Clear();
  bool isAnswered() const override { return taps->isFull(); }

  // The dots, as column and row: those of the first figure, then those of the second, and so on. Each number always gives the same ones.
  virtual List<Vec2> layout(int number) const;
  virtual Figure kind() const = 0;

 protected:
  virtual int layouts() const { return 18; }
  virtual bool isTilted(Random& random) const { return random.between(0, 3) == 0; }
  virtual bool clearsSubmitted() const { return false; }  // the clear key then empties the board, else both keys only say that it is too late
  int corners() const { return kind() == Figure::RightTriangle || kind() == Figure::Isosceles ? 3 : 4; }

  virtual void closed(int /*figure*/) {}  // its last corner was joined
  virtual void shine(int /*figure*/) {}   // it was right
  virtual bool isRight(int figure) const { return isFigure(cornersOf(figure), kind()); }
  // Figures that can be drawn beside those that are there, as the dots' numbers; with them as many as are asked.
  virtual List<List<int>> solution(const List<List<Vec2>>& there) const;
  virtual Routine showFault(int figure);  // why it was wrong
  virtual List<int> dotsOf(int figure) const { return taps->figures()[figure]; }
  virtual void paint(int figure, Colour colour) { taps->lines[figure]->colour = colour; }

  List<Vec2> cornersOf(const List<int>& figure) const;  // as column and row
  virtual List<Vec2> cornersOf(int figure) const { return cornersOf(taps->figures()[figure]); }
  Vec2 placeOf(Vec2 dot) const { return firstDot->position() + dot; }
  List<Vec2> placesOf(const List<Vec2>& dots) const;
  // Grows on the board until the next question.
  Ref<SceneObject> put(const std::string& picture, Vec2 dot, double size);
  void putStars(int figure);  // on its corners, as in a constellation
  void mark(int figure);      // what gives it its name: right angles, equal sides

  int draw(Random& random) const override;
  int forShow() const override { return 0; }
  void clearStage() override;
  void buildStage() override;
  Routine beforeSign(bool right) override;
  Routine showAnswer(bool right) override;

  List<Vec2> dots_;

 private:
  void guide(const char* phrase);

  int closed_ = 0;
  List<int> faults_;
  List<List<Vec2>> rightOnes_;
  Tween guide_;
  List<Ref<SceneObject>> extras_;
};
