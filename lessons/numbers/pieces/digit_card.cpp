#include "lessons/numbers/pieces/digit_card.h"

#include "lesson/pieces/lively.h"

COMPONENT(DigitCard)

void DigitCard::deal(int newDigit, Vec2 home, bool open) {
  digit = newDigit;
  isOpen = open;
  locked = false;
  instead = nullptr;
  startAt(home);
  show();
}

void DigitCard::open() {
  if (std::exchange(isOpen, true)) return;
  show();
  scale(this).from(Vec2(0, 1)).to(rest).in(0.25);
}

void DigitCard::show() { get<Image>()->picture = isOpen ? joined("number-card:", digit, ":ink") : "number-card:back"; }

void DigitCard::onPress(PointerEvent& e) {
  grip(e.pressedAt);
  touched(Ref<SceneObject>(&object()));
}

void DigitCard::onRelease(PointerEvent& e) {
  constexpr double kSpot = 0.2;
  if (distance(e.world, e.pressedAt) < kSpot) tapped(Ref<SceneObject>(&object()));
}

void DigitCard::onBeginDrag(PointerEvent& e) {
  if (!instead) return DragPiece::onBeginDrag(e);
  e.dragged = &instead->object();
  instead->lift();
}

// One that stays where it was dropped lies over the others, where a finger can take it again.
void DigitCard::settle(Vec2 finger) {
  object().toFront();
  DragPiece::settle(finger);
}

Routine tellNumber(List<Ref<Image>> cards, int number) {
  const std::string digits = std::to_string(number);
  for (const auto& card : cards) {
    card->picture = "number-card";
    card->show();
  }
  for (int i = 0; i < std::ssize(digits); ++i) {
    cards[i]->picture = joined("number-card:", digits[static_cast<std::size_t>(i)], ":right");
    lively::grow(cards[i]);
    lively::note(static_cast<int>(std::ssize(digits)) - 1 - i);
    co_await seconds(0.5);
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
