// What both saucer lessons share: a saucer brings a sum in which one number is hidden, and the child lets a number grow and shrink in its place.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/stage_lesson.h"
#include "lessons/addsub/pieces/sum.h"

class SaucerSum : public Asks<Sum> {
 public:
  Ref<SceneObject> ufo;
  List<Ref<Transform>> ufoPos;   // where it comes from, where it hovers, and where it goes
  List<Ref<Worded>> numberText;  // the sum's two numbers and its result
  Ref<Image> sign;
  Ref<Button> submit;  // only while the number stands still
  Ref<Worded> worked;  // where the sum is worked out after a wrong answer
  FIELDS(SaucerSum, ufo, ufoPos, numberText, sign, submit, worked)

  // Not before the number was changed.
  void CheckResult() override {
    if (!typed_) return;
    flyAway();
    judge(value_ == hidden());
  }
  int toGo() const { return hidden() - value_; }

 protected:
  int value_ = 0;
  int hidden() const { return question.number(Sum::missingAt(difficulty)); }
  const Ref<Worded>& hiddenText() const { return numberText[Sum::missingAt(difficulty)]; }
  void change(int by);                           // stays within 0 and 999
  virtual int mostShown() const { return 999; }  // the sum keeps its last number when the value goes beyond

  bool isAnswered() const override { return typed_; }
  void buildStage() override;
  virtual int firstValue() const = 0;
  virtual const char* unknown() const = 0;  // stands for the hidden number
  virtual double arrival() const = 0;       // seconds
  virtual void flyAway() = 0;               // the answer is handed in
  Routine showAnswer(bool right) override;

 private:
  bool typed_ = false;
};
