// Cards in order: they change places by dragging or by taps, and only a row that rises is right.
#include "engine/ui/image.h"
#include "kinder/suite/cards/card_order/card_row.h"
#include "kinder/suite/play/level_key.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
int numberAt(int place) { return std::stoi(findFirst<CardRow>()->cards[place]->get<Image>()->picture.substr(12)); }
int cardCount() { return findFirst<CardRow>()->count(); }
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
    play.tap("Buttons/Keys/Check");
  });
}

TEST(CardOrder, TheFirstScreenWaitsAndTheLevelCountsUntilTheStart) {
  Play play({.difficulty = 1, .fromStart = true});
  play.open("CardOrder");
  play.seconds(1);
  EXPECT_FALSE(play.shows("Buttons"));
  EXPECT_EQ(cardCount(), 0);
  findFirst<LevelKey>()->choose(2);
  play.tap("FirstScreen/Start");
  play.seconds(1);
  EXPECT_FALSE(play.shows("FirstScreen"));
  findFirst<LevelKey>()->choose(0);
  play.tap("Buttons/Keys/Check");
  play.seconds(3);
  EXPECT_EQ(cardCount(), 5);
}

TEST(CardOrder, AfterTheVerdictCardsStillMoveAndTheNextRowComesTwoSecondsAfterIt) {
  TestLesson lesson("CardOrder");
  Play& play = lesson.play;
  play.tap("Buttons/Keys/Check");
  const double answered = Time::now;
  play.seconds(0.1);
  EXPECT_TRUE(play.shows("Marks/Signs/Wrong"));
  order([&](int from, int to) {
    const auto& cards = findFirst<CardRow>()->cards;
    play.dragFrom(cards[from]->position(), cards[to]->position());
    play.seconds(0.2);
  });
  EXPECT_EQ(numberAt(0), 1);
  EXPECT_EQ(numberAt(2), 5);
  play.tap("Buttons/Keys/Check");
  play.until([&] { return lesson.controller()->stageCount == 2; });
  EXPECT_NEAR(Time::now - answered, 2, 0.1);
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 0);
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

TEST(CardOrder, TwoTapsExchangeCardsAndEachKeepsItsOwnNumbers) {
  TestLesson lesson("CardOrderByTaps");
  auto tap = [&](int place) { lesson.play.tapAt(findFirst<CardRow>()->cards[place]->home()); };
  order([&](int from, int to) {
    tap(from), tap(to);
    lesson.play.seconds(0.5);
  });
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
  for (auto [place, number] : {std::pair(0, 2), {1, 4}, {2, 7}}) EXPECT_EQ(numberAt(place), number) << "2, 7, 4 on cards that lie 1, 3, 2";
  tap(0);  // alone: nothing is left of it in the next question
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
  EXPECT_EQ(findFirst<CardRow>()->cards[0]->object().scale, Vec2(1, 1));
  lesson.play.tap("Keys/Check");
  EXPECT_FALSE(lesson.verdict());
}

TEST(CardOrder, TheChosenLevelSaysAtTheCheckHowManyPlacesCount) {
  TestLesson lesson("CardOrderByTaps", 2);  // 3, 9, 4, 7
  auto check = [&](int level) {
    findFirst<LevelKey>()->choose(level - 1);
    lesson.play.tap("Keys/Check");
    return lesson.verdict();
  };
  auto exchange = [&](int from, int to) {
    for (int place : {from, to}) lesson.play.tapAt(findFirst<CardRow>()->cards[place]->home());
    lesson.play.seconds(0.6);
  };
  exchange(1, 2);  // 3, 4, 9, 7
  EXPECT_TRUE(check(1));
  EXPECT_EQ(cardCount(), 4) << "a card that was there once stays";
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
