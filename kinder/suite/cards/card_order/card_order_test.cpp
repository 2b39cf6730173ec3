// Cards in order: they change places by dragging or by taps, and only a row that rises is right.
#include "engine/ui/image.h"
#include "kinder/suite/cards/card_order/card_row.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
int numberAt(int place) { return std::stoi(findFirst<CardRow>()->cards[place]->get<Image>()->picture.substr(12)); }
int cardCount() {
  int count = 0;
  for (const auto& card : findFirst<CardRow>()->cards) count += card->isShown();
  return count;
}
// Puts the least of what is left at each place in turn.
void order(const std::function<void(int from, int to)>& exchange) {
  for (int place = 0; place < cardCount(); ++place) {
    int least = place;
    for (int i = place; i < cardCount(); ++i)
      if (numberAt(i) < numberAt(least)) least = i;
    if (least != place) exchange(least, place);
  }
}
}  // namespace

TEST(CardOrder, CardsDraggedOntoEachOtherChangePlaces) {
  playToTheEnd("CardOrder", [](Play& play, bool right) {
    if (right)
      order([&](int from, int to) {
        const auto& cards = findFirst<CardRow>()->cards;
        play.dragFrom(cards[from]->position(), cards[to]->position());
        play.seconds(0.3);
      });
    findFirst<StageLesson>()->touched();
    play.frames(1);
    play.tap("Keys/Check");
  });
}

TEST(CardOrder, ACardLetGoBesideTheOthersGoesBack) {
  TestLesson lesson("CardOrder");
  Ref<DragPiece> card = findFirst<CardRow>()->cards[0];
  Vec2 home = card->position();
  lesson.play.dragFrom(home, home + Vec2(0, 3));
  lesson.play.seconds(0.3);
  EXPECT_EQ(findFirst<CardRow>()->cards[0], card);
  EXPECT_EQ(card->position(), home);
}

TEST(CardOrder, TwoTapsExchangeCards) {
  TestLesson lesson("CardOrderByTaps", 3);
  for (bool right : {true, false}) {
    auto tap = [&](int place) { lesson.play.tapAt(findFirst<CardRow>()->cards[place]->home()); };
    if (right)
      order([&](int from, int to) {
        tap(from), tap(to);
        lesson.play.seconds(0.2);
      });
    lesson.touched();
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(CardOrder, QuickTapsLeaveNoCardBetweenTwoPlaces) {
  TestLesson lesson("CardOrderByTaps", 3);
  const Ref<CardRow> row = findFirst<CardRow>();
  std::vector<Vec2> places;
  for (const auto& card : row->cards) places.push_back(card->position());
  const std::string before = row->cards[0]->name();
  for (int tap = 0; tap < 15; ++tap) lesson.play.tapAt(places[static_cast<std::size_t>(tap * 2 % 5)]);
  lesson.play.seconds(0.5);
  EXPECT_NE(row->cards[0]->name(), before);
  for (int i = 0; i < 5; ++i) EXPECT_LT(distance(row->cards[i]->position(), places[static_cast<std::size_t>(i)]), 0.01) << i;
}
