/*
 * Keeps the value that the child builds in place of the hidden number, and shows the sum around
 * it. buildStage resets both, the lessons then call change for each step, and showAnswer works a
 * missed sum out in a panel hidden until then. The answer is judged by value_, which may differ
 * from the text once it exceeds mostShown.
 */
#include "lessons/addsub/31_saucer/saucer_sum.h"

#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"

void SaucerSum::change(int by) {
  value_ = std::clamp(value_ + by, 0, 999);
  typed_ = true;
  if (value_ <= mostShown()) hiddenText()->text = std::to_string(value_);
}

void SaucerSum::buildStage() {
  value_ = firstValue();
  typed_ = false;
  for (int i = 0; i < numberText.count(); ++i) numberText[i]->text = i == Sum::missingAt(difficulty) ? unknown() : std::to_string(question.number(i));
  sign->picture = question.adds ? "sign:plus" : "sign:minus";
  worked->object().parent()->hide();
  ufo->moveTo(ufoPos[0]);
  move(ufo).to(ufoPos[1]).in(arrival());
}

// The second number comes anew, hundreds first, then tens and ones, and the sum is true at each step.
Routine SaucerSum::showAnswer(bool right) {
  if (right) co_return;
  prove(worked->object().parent());
  worked->object().parent()->show();
  co_await proof::walk(
      byPlaces(question.second),
      [this](int second) {
        Sum sum{question.first, second, question.adds};
        // A hidden first number gives way so that the result stays: with 357 and a second number
        // of 100 so far, it reads 257 + 100.
        if (Sum::missingAt(difficulty) == 0) sum.first = question.adds ? question.result() - second : question.result() + second;
        worked->text = joined(sum.first, sum.adds ? " + " : " − ", second, " = ", sum.result());
      },
      worked->objectPointer());
}
