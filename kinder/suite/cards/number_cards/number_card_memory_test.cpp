// The number cards, their questions and the play with them to its end.
#include "engine/ui/image.h"
#include "kinder/suite/cards/number_cards/rows.h"
#include "kinder/suite/play/level_key.h"
#include "kinder/suite/play/test_suite_game.h"
#include "lesson/pieces/drag_piece.h"

namespace {
constexpr const char* kScene = "Kids2_4NumberCard";

Ref<SceneObject> at(const std::string& path) { return world().scene().child("Table/" + path); }
Ref<DragPiece> card(int k) { return at(joined("Cards/", k))->get<DragPiece>(); }
Ref<SceneObject> place(int k) { return at(joined("Comparisons/", k, "/Place")); }
std::string picture(const std::string& path) { return at(path)->get<Image>()->picture; }
int numberOn(const std::string& path) { return std::stoi(picture(path).substr(std::string_view("number-card:").size())); }

// The cards' numbers, read while they lie face up; then they are followed to where they can be taken.
List<int> watch(Play& play) {
  play.until([] { return picture("Cards/1").ends_with(":dots") && card(1)->locked; });
  List<int> numbers;
  for (int k = 1; k <= 3 && at(joined("Cards/", k))->isShown(); ++k) numbers.push_back(numberOn(joined("Cards/", k)));
  play.until([] { return !card(1)->locked; });
  return numbers;
}

// For each place the card that fits, counted from 0.
List<int> rightCards(const List<int>& numbers) {
  List<int> order;
  for (int k = 0; k < numbers.count(); ++k) order.push_back(k);
  auto fits = [&](int k) {
    std::string one = joined("Comparisons/", k + 1);
    number_cards::Comparison asked{numberOn(one + "/Question"), picture(one + "/Sign") == "game_sign_inequality" ? '<' : '>'};
    return asked.fits(numbers[order[k]]);
  };
  do
    if (fits(0) && fits(1) && (order.count() < 3 || fits(2))) return order;
  while (std::ranges::next_permutation(order).found);
  throw Error("no card fits");
}

void put(Play& play, int card, int place) {
  play.drag(joined("Table/Cards/", card), joined("Table/Comparisons/", place, "/Place"));
  play.seconds(0.3);
}
void answer(Play& play, bool right) {
  List<int> cards = rightCards(watch(play));
  if (!right) std::swap(cards[0], cards[1]);
  for (int k = 0; k < cards.count(); ++k) put(play, cards[k] + 1, k + 1);
}
}  // namespace

TEST(NumberCards, ThePlayGoesToItsEndAtEachLevel) { playToTheEnd(kScene, answer); }

// Each has exactly one solution with different numbers, on faces that there are.
TEST(NumberCards, EveryQuestionHasOneSolution) {
  for (const auto* rows : {&number_cards::kEasy, &number_cards::kNormal, &number_cards::kHard}) {
    EXPECT_EQ(rows->count(), 10);
    for (number_cards::Row row : *rows) {
      std::set<int> numbers(row.cards.begin(), row.cards.end());
      for (const auto& asked : row.places) numbers.insert(asked.number);
      EXPECT_EQ(numbers.size(), 2 * row.cards.size());
      EXPECT_TRUE(*numbers.begin() >= 0 && *numbers.rbegin() <= 11);
      int solutions = 0;
      std::ranges::sort(row.cards);
      do solutions += std::ranges::equal(row.places, row.cards, [](const auto& asked, int card) { return asked.fits(card); });
      while (std::ranges::next_permutation(row.cards).found);
      EXPECT_EQ(solutions, 1) << row.places[0].number << row.places[0].sign;
    }
  }
}

TEST(NumberCards, ACardLeavesItsPlaceForAnotherOrForItsHome) {
  TestLesson lesson(kScene);
  Play& play = lesson.play;
  watch(play);
  put(play, 1, 1);
  EXPECT_EQ(card(1)->place, place(1));
  put(play, 1, 2);
  EXPECT_FALSE(DragPiece::on(place(1)));
  put(play, 2, 2);  // taken
  EXPECT_LT(distance(card(2)->position(), card(2)->home()), 0.01);
  play.dragFrom(card(1)->position(), Vec2(8, -4));
  play.seconds(0.3);
  EXPECT_FALSE(DragPiece::on(place(2)));
  EXPECT_EQ(lesson.controller()->stageCount, 1);
}

TEST(NumberCards, WrongCardsStayWhereTheyWereLaid) {
  for (int difficulty : {1, 3}) {
    TestLesson lesson(kScene, difficulty);
    List<int> right = rightCards(watch(lesson.play)), wrong = right;
    std::swap(wrong[0], wrong[1]);
    for (int k = 0; k < wrong.count(); ++k) put(lesson.play, wrong[k] + 1, k + 1);
    lesson.play.seconds(1.5);
    EXPECT_FALSE(GameResult::isShowingResult);
    lesson.play.seconds(2.5);
    EXPECT_TRUE(GameResult::isShowingResult);
    for (int k = 0; k < wrong.count(); ++k) EXPECT_LT(distance(card(wrong[k] + 1)->position(), place(k + 1)->position()), 0.01);
    EXPECT_FALSE(lesson.verdict());
  }
}

TEST(NumberCards, TheCardsAreShownForHalfASecondAtLeast) {
  TestLesson lesson(kScene, 2);
  std::vector<double> shown;
  for (int question = 1; question <= 7; ++question) {
    lesson.play.until([] { return picture("Cards/1").ends_with(":dots") && card(1)->locked; });
    double from = Time::now + 0.75;  // then all have come
    lesson.play.until([] { return picture("Cards/1").starts_with("number-card:back"); });
    shown.push_back(std::round((Time::now - from) * 10) / 10);
    lesson.play.until([] { return !card(1)->locked; });
    put(lesson.play, 1, 1), put(lesson.play, 2, 2);
    lesson.verdict();
  }
  EXPECT_EQ(std::vector<double>(shown.begin() + 1, shown.end()), (std::vector<double>{2, 1.5, 1, 0.5, 0.5, 0.5}));
}

TEST(NumberCards, TheThirdPlaceComesAndGoesWithTheLevel) {
  TestLesson lesson(kScene, 3);
  for (int level : {2, 3, 1, 1}) {
    answer(lesson.play, true);
    findFirst<LevelKey>()->choose(level - 1);
    EXPECT_TRUE(lesson.verdict());
    for (const char* third : {"Comparisons", "Cards"}) EXPECT_EQ(find("Table")->child(joined(third, "/3"))->isShown(), level == 3);
  }
}
