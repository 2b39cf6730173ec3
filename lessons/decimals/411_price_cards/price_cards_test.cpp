#include "engine/ui/image.h"
#include "lesson/test_reading.h"

namespace {
int digitOn(const Ref<SceneObject>& card) {
  auto parts = numbersIn(card->get<Image>()->picture);
  return parts.empty() ? -1 : parts[0];
}
}  // namespace

TEST(Lesson411, DigitsAreLaidOnBothResults) {
  for (bool right : {true, false}) {
    TestLesson lesson("Decimals-Add&SubtofDecimals-411");
    for (const char* row : {"Plus", "Minus"}) {
      auto cards = at(joined(row, "/Cards"))->children();
      auto price = [&](std::size_t from) { return digitOn(cards[from]) * 100 + digitOn(cards[from + 1]) * 10 + digitOn(cards[from + 2]); };
      int result = std::string(row) == "Plus" ? price(0) + price(3) : price(0) - price(3);
      if (!right) result = (result + 1) % 1000;
      lesson.play.seconds(1);  // the digits fly in
      for (int i = 0; i < 3; ++i)
        lesson.play.drag(joined("Digits/", std::to_string(1000 + result)[static_cast<std::size_t>(1 + i)]), joined(row, "/Cards/", 7 + i));
    }
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson411, ACardThatFitsIsAlwaysDrawnInTheEnd) {
  for (int difficulty : {2, 3}) {
    TestLesson lesson("Decimals-Add&SubtofDecimals-411", difficulty, 5);
    auto cards = [](const char* row) { return at(joined(row, "/Cards"))->children(); };
    // Tries each card of the hand in each gap of a row that it leaves solvable; drawn anew until both rows are true.
    auto solvable = [](std::vector<int> d, bool adds, auto&& self) -> bool {
      auto gap = std::ranges::find(d, -1);
      if (gap == d.end()) {
        auto n = [&](std::size_t i) { return d[i] * 100 + d[i + 1] * 10 + d[i + 2]; };
        return adds ? n(0) + n(3) == n(6) : n(0) - n(3) == n(6);
      }
      for (*gap = 0; *gap < 10; ++*gap)
        if (self(d, adds, self)) return true;
      return false;
    };
    lesson.play.tap("Draw/Change");
    EXPECT_FALSE(at("Draw/Change")->isShown());
    for (int laid = 0, tries = 0; laid < 8 && tries < 60; ++tries) {
      bool moved = false;
      for (const auto& card : at("Hand")->children())
        for (const char* row : {"Plus", "Minus"})
          for (std::size_t i = 0; i < 9 && card->isShown() && !moved; ++i) {
            std::vector<int> digits;
            for (const auto& each : cards(row)) digits.push_back(digitOn(each));
            if (digits[i] >= 0) continue;
            digits[i] = digitOn(card);
            if (!solvable(digits, std::string(row) == "Plus", solvable)) continue;
            lesson.play.seconds(1.5);  // it lies in its place
            lesson.play.dragFrom(card->position(), cards(row)[i]->position());
            lesson.play.seconds(0.1);
            moved = true;
            ++laid;
          }
      if (!moved) lesson.play.tap("Draw/More");
    }
    EXPECT_TRUE(lesson.verdict()) << "difficulty " << difficulty;
  }
}

TEST(Lesson411, EveryRowCanBeSolvedAndOnesTellWhatIsCarried) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Decimals-Add&SubtofDecimals-411", difficulty);
    int carried = 0, borrowed = 0;
    lesson.questions(300, [&] {
      const auto sum = at("Plus/Cards")->children(), difference = at("Minus/Cards")->children();
      EXPECT_GT(digitOn(difference[0]), digitOn(difference[3]));
      if (difficulty == 1) return;
      const int more = digitOn(sum[6]) - digitOn(sum[0]) - digitOn(sum[3]), less = digitOn(difference[0]) - digitOn(difference[3]) - digitOn(difference[6]);
      EXPECT_TRUE((more == 0 || more == 1) && (less == 0 || less == 1));
      if (difficulty == 2) EXPECT_EQ(digitOn(difference[1]) < 5, less == 1);
      carried += more, borrowed += less;
    });
    if (difficulty > 1) EXPECT_TRUE(std::abs(carried - 150) < 50 && std::abs(borrowed - 150) < 50) << carried << " " << borrowed;
  }
}
