#include "lessons/addsub/31_saucer/saucer_sum.h"

#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"

void SaucerSum::change(int by) {
  value_ = std::clamp(value_ + by, 0, 999);
  typed_ = true;
  if (value_ <= mostShown()) hiddenText()->text = std::to_string(value_);
  by > 0 ? lively::hop(ufo) : lively::nod(ufo);
}

void SaucerSum::buildStage() {
  value_ = firstValue();
  typed_ = false;
  for (int i = 0; i < numberText.count(); ++i) numberText[i]->text = i == Sum::missingAt(difficulty) ? "?" : std::to_string(question.number(i));
  sign->picture = question.adds ? "sign:plus" : "sign:minus";
  ufo->moveTo(ufoPos[0]);
  move(ufo).to(ufoPos[1]).in(1.2);
}

// What was wrong is built anew, by hundreds, tens and ones.
Routine SaucerSum::showAnswer(bool right) {
  if (!right) {
    co_await seconds(0.5);
    value_ = firstValue();
    List<int> stops;
    for (int number = value_; number != hidden();) {
      const int away = hidden() - number, size = std::abs(away) >= 100 ? 100 : std::abs(away) >= 10 ? 10 : 1;
      stops.push_back(number += away > 0 ? size : -size);
    }
    co_await proof::walk(
        stops,
        [this](int number) {
          showStep(number - value_);
          value_ = number;
          hiddenText()->text = std::to_string(number);
        },
        hiddenText()->objectPointer());
    showStep(0);
  }
  punchScale(hiddenText(), 1.3).in(0.5);
  lively::note(right ? 4 : 0);
  prove(ufo);
  co_await seconds(1);
  run(flyAway());
}

// While the verdict still shows; the next question ends it.
Routine SaucerSum::flyAway() {
  co_await seconds(1.8);
  move(ufo).to(ufoPos[2]).in(2);
}
