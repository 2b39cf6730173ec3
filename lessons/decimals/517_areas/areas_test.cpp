#include "lesson/test_reading.h"

TEST(Lesson517, EachOfTheThreeNumbersCanBeAsked) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Decimals-MultiDecimals-517", difficulty, 4);
    for (int stage = 1; stage <= 10; ++stage) {
      bool right = stage != 2;
      double wide = readNumber(textAt("Sides/Width")).value_or(0), high = readNumber(textAt("Sides/Height")).value_or(0),
             area = readNumber(textAt("Sides/Area")).value_or(0);
      double wanted = difficulty == 1 ? area / wide : difficulty == 2 ? area / high : wide * high;
      long hundredths = std::lround(wanted * 100) + (right ? 0 : 10);
      typeOn(lesson.play, "Answer/Keys", joined(hundredths / 100, ".", std::to_string(100 + hundredths % 100).substr(1)));
      lesson.play.tap("Answer/Keys/Enter");
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
    EXPECT_EQ(lesson.rightAnswersAtTheEnd(), 9);
  }
}
