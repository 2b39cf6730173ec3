#include "lesson/test_reading.h"

namespace {
const char* const kScene = "Decimals-DivDecimals(NaturalN)-64";
void lay(TestLesson& lesson, int digit, int place) {
  lesson.play.dragFrom(at(joined("Tiles/Place", digit, "/", digit))->position(), at(joined("Share/", place))->position());
}
// Line by line as it stands there; "-" where there is nothing.
std::string below() {
  std::string all;
  for (int i = 1; i <= 18; ++i) {
    const std::string digit = textAt(joined("Sheet/Below/", i));
    all += (digit.empty() ? "-" : digit) + (i % 3 ? "" : " ");
  }
  return all;
}
void goTo(TestLesson& lesson, const std::string& tenths, int by) {
  while (textAt("Sheet/Digits/1") + textAt("Sheet/Digits/2") != tenths || numberAt("Sheet/By") != by) lesson.questions(1, [] {});
}
}  // namespace

TEST(Lesson64, TheQuotientIsLaidDigitByDigit) {
  TestLesson lesson(kScene, 3, 2);
  for (bool right : {true, false}) {
    int all = numberAt("Sheet/Digits/1") * 100 + numberAt("Sheet/Digits/2") * 10, by = numberAt("Sheet/By");
    std::string quotient = std::to_string(1000 + all / by + (right ? 0 : 1)).substr(1);
    for (int i = 0; i < 3; ++i) lay(lesson, quotient[static_cast<std::size_t>(i)] - '0', i + 1);
    if (right) EXPECT_EQ(numberAt("Sheet/Below/18"), all % by);
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson64, TheLinesBelowFollowEachDigit) {
  struct Case {
    const char* tenths;
    int by;
    std::vector<std::pair<int, int>> laid;  // digits and their places
    const char* lines;
  };
  for (const auto& [tenths, by, laid, lines] : {
           Case{"11", 2, {{0, 1}, {5, 2}}, "0-- 11- 10- -10 --- --- "},
           Case{"11", 2, {{0, 1}, {5, 2}, {5, 3}}, "0-- 11- 10- -10 -10 --0 "},
           Case{"22", 2, {{1, 1}, {1, 2}}, "2-- 02- 02- --- --- --- "},  // what is left waits for the hundredths
           Case{"22", 2, {{1, 1}, {1, 2}, {0, 3}}, "2-- 02- 02- -00 -00 --0 "},
           Case{"11", 2, {{2, 1}}, "4-- -31- --- --- --- --- "},
           Case{"11", 2, {{5, 2}}, "--- --- --- --- --- --- "},  // the tenths wait for the ones
           Case{"11", 2, {{5, 3}}, "0-- 11- 00- -110 -10 --100 "},
       }) {
    TestLesson lesson(kScene, 2);
    goTo(lesson, tenths, by);
    for (auto [digit, place] : laid) lay(lesson, digit, place);
    EXPECT_EQ(below(), lines) << tenths << " by " << by;
  }
}

TEST(Lesson64, WhatIsNotLaidIsNought) {
  TestLesson lesson(kScene, 1);
  goTo(lesson, "04", 2);
  lay(lesson, 0, 1);
  lay(lesson, 2, 2);
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
}
