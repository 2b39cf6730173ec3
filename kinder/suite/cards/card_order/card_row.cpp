#include "kinder/suite/cards/card_order/card_row.h"

#include "lesson/pieces/lively.h"

COMPONENT(CardRow)

void CardRow::awake() {
  for (const auto& card : cards) {
    places_.push_back(card->position());
    card->setHome(card->position());
    card->object().hide();
    numbers_.push_back(0);
  }
  for (const auto& step : steps) step->hide();
  foot_ = climber->position();
}

void CardRow::number(const List<int>& row, const List<Ref<DragPiece>>& onto) {
  climber->moveTo(foot_);
  for (int i = 0; i < row.count(); ++i) {
    const int place = cards.find(onto[i]);
    numbers_[place] = row[i];
    onto[i]->get<Image>()->picture = joined("number-card:", row[i], ":ink:loose");
    onto[i]->object().show();
    steps[i]->show();
  }
}

int CardRow::count() const {
  return static_cast<int>(std::ranges::count_if(cards, [](const auto& card) { return card->isShown(); }));
}

void CardRow::judgesOnly(int places) {
  for (int i = 0; i < steps.count(); ++i) steps[i]->opacity = i < places ? 1 : 0.35f;
}

int CardRow::placeOf(const Ref<SceneObject>& card) const {
  for (int i = 0; i < cards.count(); ++i)
    if (&cards[i]->object() == &*card) return i;
  return -1;
}

int CardRow::cardAt(Vec2 point, int except) const {
  for (int i = 0; i < count(); ++i) {
    Vec2 away = point - places_[i], half = cards[i]->object().worldRect().size() / 2;
    if (i != except && std::abs(away.x) < half.x && std::abs(away.y) < half.y) return i;
  }
  return -1;
}

void CardRow::swap(int one, int other, double firstsTime, double othersTime) {
  std::swap(cards[one], cards[other]);
  std::swap(numbers_[one], numbers_[other]);
  for (auto [place, time] : {std::pair(other, firstsTime), {one, othersTime}}) {
    stopTweens(cards[place]);
    cards[place]->setHome(places_[place]);
    scale(cards[place]).to(1).in(0.15);
    move(cards[place]).to(places_[place]).in(time);
  }
}

int CardRow::rising(int places) const {
  const auto judged = std::span(numbers_).first(static_cast<std::size_t>(std::min(places, count())));
  return static_cast<int>(std::ranges::is_sorted_until(judged) - judged.begin());
}

Routine CardRow::climb(int places, double time) {
  climber->moveTo(foot_);
  const int top = rising(places), all = std::min(places, count());
  const double step = std::min(time / all, 0.45);
  for (int i = 0; i < top; ++i) {
    Vec2 over = places_[i] + Vec2(0, 1.5), from = climber->position();
    move(climber).curve({(from + over) / 2 + Vec2(0, 1.2), over}).in(0.8 * step).ease(Ease::Linear);
    co_await seconds(0.8 * step);
    lively::note(numbers_[i] - 1);
    lively::nod(cards[i]);
    co_await seconds(0.2 * step);
  }
  if (top == all) co_return;
  lively::nod(climber);
  lively::nod(cards[top]);
  lively::puff(places_[top] + Vec2(0, 1.1), style::wrong);
}
