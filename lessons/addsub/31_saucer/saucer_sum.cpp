#include "lessons/addsub/31_saucer/saucer_sum.h"

#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"

void SaucerSum::change(int by) {
  value_ = std::clamp(value_ + by, 0, 999);
  typed_ = true;
  if (value_ <= mostShown()) hiddenText()->text = std::to_string(value_);
  by > 0 ? lively::hop(ufo) : lively::nod(ufo);
}

void SaucerSum::showStep(int by) { ufoText->text = joined(by > 0 ? "+" : by < 0 ? "−" : "", std::abs(by)); }

void SaucerSum::buildStage() {
  value_ = firstValue();
  typed_ = false;
  for (int i = 0; i < numberText.count(); ++i) numberText[i]->text = i == Sum::missingAt(difficulty) ? "?" : std::to_string(question.number(i));
  sign->picture = question.adds ? "sign:plus" : "sign:minus";
  ufo->moveTo(ufoPos[0]);
  move(ufo).to(ufoPos[1]).in(1.2);
}

// The second number grows anew by hundreds, tens and ones, and the sum is true at each step.
Routine SaucerSum::showAnswer(bool right) {
  if (!right) {
    co_await seconds(0.5);
    const Sum whole = question;
    const int missing = Sum::missingAt(difficulty);
    auto upTo = [&](int second) {
      Sum sum{whole.first, second, whole.adds};
      if (missing == 0) sum.first = whole.adds ? whole.result() - second : whole.result() + second;
      return sum;
    };
    value_ = upTo(0).number(missing);
    List<int> stops;
    for (int number = 0; number < whole.second;) {
      const int away = whole.second - number;
      stops.push_back(number += away >= 100 ? 100 : away >= 10 ? 10 : 1);
    }
    co_await proof::walk(
        stops,
        [&](int second) {
          const Sum sum = upTo(second);
          showStep(sum.number(missing) - value_);
          value_ = sum.number(missing);
          for (int i = 0; i < numberText.count(); ++i) numberText[i]->text = std::to_string(sum.number(i));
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
