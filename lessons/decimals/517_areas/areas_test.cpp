#include "lesson/pieces/area_board.h"
#include "lesson/test_reading.h"

namespace {
void type(TestLesson& lesson, const std::string& text) {
  for (char sign : text) lesson.play.tap(sign == '.' ? "More/Point" : joined("Keypad/Panel/Keys/", std::string(1, sign)));
}
}  // namespace

TEST(Lesson517, EachOfTheThreeNumbersCanBeAsked) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Decimals-MultiDecimals-517", difficulty, 4);
    for (int stage = 1; stage <= 10; ++stage) {
      bool right = stage != 2;
      double wide = readNumber(textAt("Sides/Width")).value_or(0), high = readNumber(textAt("Sides/Height")).value_or(0),
             area = readNumber(textAt("Sides/Area")).value_or(0);
      double wanted = difficulty == 1 ? area / wide : difficulty == 2 ? area / high : wide * high;
      long hundredths = std::lround(wanted * 100) + (right ? 0 : 10);
      type(lesson, joined(hundredths / 100, ".", std::to_string(100 + hundredths % 100).substr(1)));
      lesson.play.tap("Keypad/Panel/Keys/Enter");
      lesson.play.frames(2);
      EXPECT_TRUE(GameResult::isShowingResult);
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
    EXPECT_EQ(lesson.rightAnswersAtTheEnd(), 9);
  }
}

TEST(Lesson517, WhatWasTypedStaysOnTheBoard) {
  TestLesson lesson("Decimals-MultiDecimals-517");
  const double area = readNumber(textAt("Sides/Area")).value_or(0), wide = readNumber(textAt("Sides/Width")).value_or(0);
  const int typed = static_cast<int>(std::lround(area / wide)) + 1;
  type(lesson, std::to_string(typed - 1));
  lesson.play.tap("More/Add");
  lesson.play.tap("Keypad/Panel/Keys/Enter");
  lesson.play.seconds(2);
  EXPECT_EQ(at("Board")->get<AreaBoard>()->high, typed * 10);
  EXPECT_EQ(numberAt("Sides/Height"), typed);
}

TEST(Lesson517, TheKeypadWritesDecimals) {
  struct Case {
    const char *typed, *shown;
  } cases[] = {{"", "0"}, {".", "0."}, {"1.5", "1.5"}, {"1..5", "1.5"}, {"02", "2"}, {"3.914", "3.91"}};
  TestLesson lesson("Decimals-MultiDecimals-517", 3);
  for (auto& c : cases) {
    lesson.play.tap("Keypad/Panel/Keys/Clear");
    type(lesson, c.typed);
    EXPECT_EQ(textAt("Keypad/Panel/Answer"), c.shown) << c.typed;
  }
  lesson.play.tap("More/Sub");
  EXPECT_EQ(textAt("Keypad/Panel/Answer"), "2.91");
}
