#include "lesson/test_reading.h"

TEST(Lesson64, TheQuotientIsWrittenDigitByDigit) {
  TestLesson lesson("Decimals-DivDecimals(NaturalN)-64", 3, 2);
  for (bool right : {true, false}) {
    int all = numberAt("Sheet/Digits/1") * 100 + numberAt("Sheet/Digits/2") * 10, by = numberAt("Sheet/By");
    std::string quotient = std::to_string(1000 + all / by + (right ? 0 : 1)).substr(1);
    for (int i = 0; i < 3; ++i) {
      lesson.play.tap(joined("Answer/Boxes/", i + 1));
      typeOn(lesson.play, "Answer/Keys", quotient.substr(static_cast<std::size_t>(i), 1));
    }
    if (right) EXPECT_EQ(numberAt("Sheet/Below/18"), all % by);
    lesson.play.tap("Answer/Keys/Enter");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson64, WhatIsNotWrittenIsNought) {
  TestLesson lesson("Decimals-DivDecimals(NaturalN)-64", 1, 2);
  while (numberAt("Sheet/Digits/2") % numberAt("Sheet/By") != 0) {
    lesson.controller()->stageCount = 0;
    lesson.controller()->ResetGame();
  }
  lesson.play.tap("Answer/Boxes/2");
  typeOn(lesson.play, "Answer/Keys", numberAt("Sheet/Digits/2") / numberAt("Sheet/By"));
  lesson.play.tap("Answer/Keys/Enter");
  EXPECT_TRUE(lesson.verdict());
}
