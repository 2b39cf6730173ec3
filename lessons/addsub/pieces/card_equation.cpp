#include "lessons/addsub/pieces/card_equation.h"

#include "engine/physics/collider.h"
#include "lesson/pieces/proof.h"

COMPONENT(CardEquation)

void CardEquation::ask(const Sum& sum, int missing) {
  sum_ = sum;
  missing_ = missing;
  const int digits[] = {sum.first / 10, sum.first % 10, sum.second / 10, sum.second % 10, sum.result() / 10, sum.result() % 10};
  for (int i = 0; i < cards.count(); ++i) {
    cards[i]->setShown(i % 2 == 1 || digits[i] > 0);
    cards[i]->picture = joined("number-card:", digits[i], ":", colour);
    cards[i]->get<Collider>()->setEnabled(false);  // only a card that was laid can be touched
  }
  sign->picture = sum.adds ? "sign:plus" : "sign:minus";
  put(0, -1);
  put(1, -1);
}

int CardEquation::wanted(int place) const { return place == 0 ? sum_.number(missing_) / 10 : sum_.number(missing_) % 10; }

void CardEquation::put(int place, int digit) {
  laid_[static_cast<std::size_t>(place)] = digit;
  blank(place)->picture = digit < 0 ? "slot" : joined("number-card:", digit, ":", laidColour);
  blank(place)->get<Collider>()->setEnabled(digit >= 0);
}

void CardEquation::putWanted(int place) {
  if (blank(place)->isShown() && laid(place) != wanted(place)) put(place, wanted(place));
}

Routine CardEquation::layOut() {
  if (!isRight()) co_await workOut();
}

Routine CardEquation::workOut() {
  auto column = [this](int place) { return List<Ref<SceneObject>>{cards[place], cards[2 + place], cards[4 + place]}; };
  const int carried = sum_.adds ? proof::carriedBySum(sum_.first, sum_.second, 0) : proof::carriedByDifference(sum_.first, sum_.second, 0);
  co_await proof::placeByPlace({{column(1), carried}, {column(0)}}, [this](int place) { putWanted(1 - place); });
}
