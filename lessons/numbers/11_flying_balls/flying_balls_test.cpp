// The lesson of the flying balls, answered right and wrong.
#include "lesson/test_balls.h"
#include "lesson/test_lesson.h"

TEST(Lesson11, TheNumberOfCatchesIsRightAndAnyOtherIsNot) {
  struct Range {
    int from, to;
  } ranges[] = {{3, 5}, {5, 7}, {6, 10}};
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Numbers-1~10-11", difficulty, 9);
    for (bool right : {true, false}) {
      int balls = countCatches(lesson.play);
      EXPECT_GE(balls, ranges[difficulty - 1].from);
      EXPECT_LE(balls, ranges[difficulty - 1].to);
      lesson.play.tap(joined("NumberPad/Keys/", right ? balls : balls - 1));
      EXPECT_FALSE(lesson.play.shows("NumberPad"));
      EXPECT_NEAR(lesson.untilSign(), 0.5 + 0.5 * balls, 0.1);  // each ball is counted
      EXPECT_EQ(std::ranges::count_if(at("Balls")->children(), [](const auto& ball) { return ball->isShown() && ball->position().y < 0; }), balls);
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
  }
}
