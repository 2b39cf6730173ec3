#include "kinder/suite/cards/card_order/card_row.h"

#include "lesson/pieces/lively.h"

COMPONENT(CardRow)

void CardRow::awake() {
  for (const auto& card : cards) places_.push_back(card->position());
  foot_ = climber->position();
}

void CardRow::deal(const List<int>& row) {
  numbers_ = row;
  climber->moveTo(foot_);
  for (int i = 0; i < cards.count(); ++i) {
    bool inUse = i < row.count();
    steps[i]->setShown(inUse);
    cards[i]->setShown(inUse);
    cards[i]->startAt(places_[i]);
    if (inUse) cards[i]->get<Image>()->picture = joined("number-card:", row[i], ":ink:loose");
  }
}

int CardRow::placeOf(const Ref<SceneObject>& card) const {
  for (int i = 0; i < cards.count(); ++i)
    if (&cards[i]->object() == &*card) return i;
  return -1;
}

int CardRow::cardAt(Vec2 point, int except) const {
  for (int i = 0; i < numbers_.count(); ++i) {
    Vec2 away = point - places_[i], half = cards[i]->object().worldRect().size() / 2;
    if (i != except && std::abs(away.x) < half.x && std::abs(away.y) < half.y) return i;
  }
  return -1;
}

void CardRow::swap(int one, int other) {
  std::swap(cards[one], cards[other]);
  std::swap(numbers_[one], numbers_[other]);
  for (int i : {one, other}) {
    stopTweens(cards[i]);
    cards[i]->setHome(places_[i]);
    cards[i]->goHome();
  }
}

int CardRow::rising() const { return static_cast<int>(std::ranges::is_sorted_until(numbers_) - numbers_.begin()); }

Routine CardRow::climb() {
  climber->moveTo(foot_);
  for (int i = 0; i < rising(); ++i) {
    Vec2 top = places_[i] + Vec2(0, 1.5), from = climber->position();
    move(climber).curve({(from + top) / 2 + Vec2(0, 1.2), top}).in(0.35).ease(Ease::Linear);
    co_await seconds(0.35);
    lively::note(numbers_[i] - 1);
    lively::nod(cards[i]);
    co_await seconds(0.1);
  }
}

Routine CardRow::layInOrder() {
  for (int place = 0; place < numbers_.count(); ++place) {
    int least = static_cast<int>(std::min_element(numbers_.begin() + place, numbers_.end()) - numbers_.begin());
    if (least == place) continue;
    swap(place, least);
    co_await seconds(0.35);
  }
}
