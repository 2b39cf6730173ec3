#include "lessons/numbers/pieces/digit_card.h"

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

void DigitCard::show() { get<Image>()->picture = isOpen ? say("number-card:", digit, ":ink") : "number-card:back"; }

void layOut(const List<Ref<DigitCard>>& cards, const List<Ref<SceneObject>>& places, int number) {
  std::string digits = std::to_string(number);
  digits.insert(0, places.size() - digits.size(), '0');
  List<Ref<DigitCard>> left = cards;
  // Who lies right stays; the others take the places that remain.
  for (int i = 0; i < places.count(); ++i)
    if (Ref<DragPiece> there = DragPiece::on(places[i]); there && as<DigitCard>(there)->digit == digits[i] - '0') {
      left.remove(as<DigitCard>(there));
      digits[i] = ' ';
    }
  for (int i = 0; i < places.count(); ++i) {
    auto fits = std::ranges::find_if(left, [&](auto& card) { return card->digit == digits[i] - '0'; });
    if (fits == left.end()) continue;
    (*fits)->open();
    (*fits)->put(places[i]);
    left.erase(fits);
  }
  for (const auto& card : left)
    if (card->place) card->goHome();
}

int numberOn(const List<Ref<SceneObject>>& places) {
  int number = 0;
  for (const auto& place : places) {
    Ref<DragPiece> card = DragPiece::on(place);
    number = number * 10 + (card ? as<DigitCard>(card)->digit : 0);
  }
  return number;
}
