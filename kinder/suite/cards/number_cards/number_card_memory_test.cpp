// The number cards, their questions and the play with them to its end.
#include "app/utilities/string_util.h"
#include "engine/base/numbers.h"
#include "engine/ui/dropdown.h"
#include "kinder/suite/cards/number_cards/card_places.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
constexpr const char* kScene = "Kids2_4NumberCard";

Ref<SceneObject> at(const std::string& path) { return world().scene().child("Table/" + path); }
int inUse() { return at("Comparisons/3")->isShown() ? 3 : 2; }
int number(const std::string& path) { return toInt(at(path)->get<Label>()->text); }
void untilCardsCanBeTaken(Play& play) {
  play.until([] { return at("Cards/1")->get<CardDrag>()->reacts; });
}

// For each place the card that fits, as a child finds it who has followed them; by the cards' names.
List<std::string> rightCards() {
  List<std::string> cards{"1", "2", "3"};
  cards.resize(static_cast<std::size_t>(inUse()));
  do {
    bool all = true;
    for (int k = 1; k <= cards.count(); ++k) {
      std::string one = say("Comparisons/", k);
      all = all && CardCompare::isRight(number(one + "/Question/Number"), at(one + "/Sign")->get<Image>()->picture,
                                        number("Cards/" + cards[static_cast<std::size_t>(k - 1)] + "/Number"));
    }
    if (all) return cards;
  } while (std::next_permutation(cards.begin(), cards.end()));
  throw Error("no card fits");
}

void put(Play& play, const std::string& card, int place) {
  play.drag("Table/Cards/" + card, say("Table/Comparisons/", place, "/Place"));
  play.seconds(0.3);
}
void answer(Play& play, bool right) {
  untilCardsCanBeTaken(play);
  List<std::string> cards = rightCards();
  if (!right) std::swap(cards[0], cards[1]);
  for (int k = 1; k <= cards.count(); ++k) put(play, cards[static_cast<std::size_t>(k - 1)], k);
}
}  // namespace

TEST(NumberCards, ThePlayGoesToItsEndAtEachLevel) {
  for (int difficulty : {1, 2, 3}) {
    TestSuiteGame game(kScene, difficulty, static_cast<std::uint64_t>(difficulty));
    for (int question = 1; question <= 10; ++question) {
      EXPECT_EQ(game.counter(), say(question));
      EXPECT_EQ(inUse(), difficulty == 3 ? 3 : 2);
      bool right = question % 4 != 0;
      answer(game.play, right);
      EXPECT_EQ(game.verdict(), right) << "difficulty " << difficulty << ", question " << question;
    }
    game.play.until([] { return bool(find("alertObject")); });  // the end: a guest is asked to log in
    EXPECT_EQ(game.adapter()->rightAnswerCount(), 8);
    EXPECT_EQ(game.adapter()->difficulty, difficulty);
  }
}

// Each has exactly one solution with different numbers, on faces that there are.
TEST(NumberCards, EveryQuestionHasOneSolution) {
  Play play;
  for (int difficulty : {1, 2, 3}) {
    std::string text = resourceText("kinder/suite/cards/number_cards/number_card_memory.scene.xml");
    std::string list = difficulty == 1 ? " easy=\"" : difficulty == 2 ? " normal=\"" : " hard=\"";
    std::size_t from = text.find(list) + list.size();
    auto questions = splitList(std::string_view(text).substr(from, text.find('"', from) - from));
    EXPECT_EQ(questions.size(), 10u);
    for (std::string_view question : questions) {
      List<int> q = StringUtil::SplitStringToIntArray(question, '.');
      ASSERT_EQ(q.count(), 9) << question;
      std::size_t used = difficulty == 3 ? 3 : 2;
      std::set<int> numbers;
      for (std::size_t k = 0; k < used; ++k) {
        numbers.insert({q[k], q[3 + k]});
        EXPECT_TRUE(q[6 + k] == 13 || q[6 + k] == 14) << question;
      }
      EXPECT_EQ(numbers.size(), 2 * used) << question;
      EXPECT_TRUE(*numbers.begin() >= 0 && *numbers.rbegin() <= 11) << question;
      std::vector<std::size_t> order{0, 1, 2};
      order.resize(used);
      int solutions = 0;
      do {
        bool all = true;
        for (std::size_t k = 0; k < used; ++k)
          all = all && CardCompare::isRight(q[k], q[6 + k] == 13 ? "game_sign_inequality" : "game_sign_inequality2", q[3 + order[k]]);
        solutions += all;
      } while (std::next_permutation(order.begin(), order.end()));
      EXPECT_EQ(solutions, 1) << question;
    }
  }
}

TEST(NumberCards, ACardLeavesItsPlaceForAnotherOrForItsHome) {
  TestSuiteGame game(kScene);
  Play& play = game.play;
  untilCardsCanBeTaken(play);
  auto liesAt = [](const char* card, const Ref<SceneObject>& place) { return distance(at(card)->position(), place->position()) < 0.01; };
  auto home = [](const char* card) { return at(card)->get<CardDrag>()->cardSlot; };
  put(play, "1", 1);
  EXPECT_TRUE(liesAt("Cards/1", at("Comparisons/1/Place")));
  put(play, "1", 2);
  EXPECT_FALSE(at("Comparisons/1/Place")->get<CardCompare>()->answer);
  put(play, "2", 2);  // taken
  EXPECT_TRUE(liesAt("Cards/2", home("Cards/2")));
  play.dragFrom(at("Cards/1")->position(), Vec2(8, -4));
  play.seconds(0.3);
  EXPECT_TRUE(liesAt("Cards/1", home("Cards/1")));
  EXPECT_FALSE(at("Comparisons/2/Place")->get<CardCompare>()->answer);
  EXPECT_EQ(game.adapter()->stageCount, 0);
}

TEST(NumberCards, OnceJudgedNothingMovesAndNothingIsCountedAgain) {
  TestSuiteGame game(kScene);
  answer(game.play, true);
  Vec2 before = at("Cards/1")->position();
  for (int i = 0; i < 3; ++i) game.play.dragFrom(before, Vec2(0, -3), 0.1);
  EXPECT_EQ(at("Cards/1")->position(), before);
  EXPECT_TRUE(game.verdict());
}

TEST(NumberCards, AWrongAnswerIsFollowedByTheRightOne) {
  for (int difficulty : {1, 3}) {
    TestSuiteGame game(kScene, difficulty);
    untilCardsCanBeTaken(game.play);
    List<std::string> right = rightCards();
    answer(game.play, false);
    game.play.until([] { return GameResult::isShowingResult; });
    for (int k = 1; k <= right.count(); ++k)
      EXPECT_LT(distance(at("Cards/" + right[static_cast<std::size_t>(k - 1)])->position(), at(say("Comparisons/", k, "/Place"))->position()), 0.01);
    EXPECT_FALSE(game.verdict());
  }
}

TEST(NumberCards, TheCardsAreShownForHalfASecondAtLeast) {
  TestSuiteGame game(kScene, 2);
  std::vector<double> shown;
  for (int question = 1; question <= 8; ++question) {
    double from = Time::now;
    game.play.until([] { return at("Cards/1")->get<Image>()->picture.starts_with("number-card:back"); });
    shown.push_back(std::round((Time::now - from) * 10) / 10);
    answer(game.play, true);
    game.verdict();
  }
  EXPECT_EQ(std::vector<double>(shown.begin() + 1, shown.end()), (std::vector<double>{2, 1.5, 1, 0.5, 0.5, 0.5, 0.5}));
}

TEST(NumberCards, ALowerLevelInMidPlayTakesTheThirdPlaceAway) {
  TestSuiteGame game(kScene, 3);
  untilCardsCanBeTaken(game.play);
  for (int k = 1; k <= 3; ++k) EXPECT_EQ(at(say("Cards/", k))->get<CardDrag>()->cardSlot->name, say(4 - k));  // where they end each time
  world().scene().getInChildren<Dropdown>()->choose(0);
  answer(game.play, true);
  EXPECT_TRUE(game.verdict());  // the question keeps the level that it began with
  EXPECT_EQ(inUse(), 2);
  answer(game.play, true);
  EXPECT_TRUE(game.verdict());
}
