// Big numbers: a number as near as can be is right, the digits in another order are not.
#include "lessons/numbers/41_big_numbers/big_numbers.h"

#include "lesson/test_lesson.h"
#include "lessons/numbers/pieces/digit_card.h"

TEST(Lesson41, OfEquallyNearNumbersTheFirstOfTheCardsIsShown) {
  EXPECT_EQ(closestNumbers("13070", 10190), (List<int>{10307, 10073}));
  EXPECT_EQ(closestNumbers("10018", 80056), (List<int>{80011, 80101}));
  EXPECT_EQ(closestNumbers("80560", 80056), (List<int>{80056}));
}

TEST(Lesson41, NoughtsMayTakeTheDigitsPlaces) {
  const std::pair<int, bool> cases[] = {{80029, true}, {80000, true}, {80092, false}, {2890, false}, {0, false}};
  for (auto& [number, right] : cases) EXPECT_EQ(isNearest(number, "20890", 72070), right) << number;
}

TEST(Lesson41, TheNearestNumberIsRight) {
  auto at = [](const std::string& path) { return world().scene().child(path); };
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Numbers-Bignumbers-41", difficulty, 4);
    for (bool right : {false, true}) {
      std::string shown = at("Asked/Number")->get<Label>()->text;
      shown = shown.substr(shown.rfind(' ') + 1);
      std::string digits(shown.size() - 3, '0');
      for (int i = 1; i <= 3; ++i) digits += static_cast<char>('0' + at(joined("Cards/Card_Q", i))->get<DigitCard>()->digit);
      std::map<int, std::string> byDistance;
      std::ranges::sort(digits);
      do
        if (digits[0] != '0') byDistance.emplace(std::abs(std::stoi(digits) - std::stoi(shown)), digits);
      while (std::ranges::next_permutation(digits).found);
      std::string number = right ? byDistance.begin()->second : byDistance.rbegin()->second;
      int slot = 8 - static_cast<int>(number.size());
      for (char digit : number) {
        Ref<SceneObject> card = at("Cards/Card_0");
        for (int i = 3; i >= 1 && digit != '0'; --i)
          if (auto c = at(joined("Cards/Card_Q", i))->get<DigitCard>(); !c->place && c->digit == digit - '0') card = at(joined("Cards/Card_Q", i));
        lesson.play.dragFrom(card->position(), at(joined("Row/Slots/", slot++))->position());
        lesson.play.seconds(0.3);
      }
      lesson.play.dragFrom(at("Cards/Card_0")->position(), {0, 0});  // during the correction it changes nothing
      const double waited = lesson.untilSign();
      std::string laid;
      for (const auto& place : at("Row/Slots")->children())
        if (place->isShown()) laid += static_cast<char>('0' + as<DigitCard>(DragPiece::on(place))->digit);
      EXPECT_EQ(std::abs(std::stoi(laid) - std::stoi(shown)), byDistance.begin()->first);
      int wrong = 0;
      for (std::size_t i = 0; i < laid.size(); ++i) wrong += laid[i] != number[i];
      EXPECT_NEAR(waited, wrong + 1.4, 0.4);  // a second for each digit that changes, and two more
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
  }
}
