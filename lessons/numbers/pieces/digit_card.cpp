#include "lessons/numbers/pieces/digit_card.h"

#include "lesson/pieces/lively.h"

COMPONENT(DigitCard)

void DigitCard::deal(int newDigit, Vec2 home, bool open) {
  digit = newDigit;
  isOpen = open;
  locked = false;
  startAt(home);
  show();
}

void DigitCard::open() {
  if (std::exchange(isOpen, true)) return;
  show();
  scale(this).from(Vec2(0, 1)).to(rest).in(0.25);
}

void DigitCard::show() { get<Image>()->picture = isOpen ? joined("number-card:", digit, ":ink") : "number-card:back"; }

Routine layOut(List<Ref<DigitCard>> cards, List<Ref<SceneObject>> places, int number, List<Ref<Image>> beside) {
  std::string digits = std::to_string(number);
  digits.insert(0, places.size() - digits.size(), '0');
  auto isRight = [&](int i) {
    Ref<DragPiece> there = DragPiece::on(places[i]);
    return there && as<DigitCard>(there)->digit == digits[i] - '0';
  };
  List<Ref<DigitCard>> left;
  for (const auto& card : cards) {
    if (!card->isShown()) continue;
    card->open();
    if (card->place && isRight(places.find(card->place))) continue;
    card->goHome();
    left.push_back(card);
  }
  co_await seconds(0.5);
  for (int i = 0; i < places.count(); ++i) {
    auto fits = std::ranges::find_if(left, [&](auto& card) { return !isRight(i) && card->digit == digits[i] - '0'; });
    if (fits != left.end()) {
      (*fits)->put(places[i]);
      left.erase(fits);
    }
    lively::hop(DragPiece::on(places[i]));
    if (i < beside.count()) lively::hop(beside[i]);
    lively::note(places.count() - 1 - i);
    co_await seconds(0.55);
  }
}

int numberOn(const List<Ref<SceneObject>>& places) {
  int number = 0;
  for (const auto& place : places) {
    Ref<DragPiece> card = DragPiece::on(place);
    number = number * 10 + (card ? as<DigitCard>(card)->digit : 0);
  }
  return number;
}

int numberOf(const List<int>& digits, int most) {
  int number = 0;
  for (int i = 0; i < std::min(most, digits.count()); ++i) number = number * 10 + digits[i];
  return number;
}
