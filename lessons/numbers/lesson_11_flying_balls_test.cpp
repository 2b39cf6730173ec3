#include "lesson/test_lesson.h"

// Waits for the number pad and counts the catches as a child does: by watching.
static int watch(TestLesson& lesson) {
  std::set<std::string> caught;
  lesson.play.until(
      [&] {
        for (const auto& ball : world().scene().child("Balls")->children())
          if (!ball->isShown()) caught.insert(ball->name);
        return world().scene().child("NumberPad")->isShown();
      },
      90);
  return static_cast<int>(caught.size());
}

TEST(Lesson11, TheNumberOfCatchesIsRightAndAnyOtherIsNot) {
  struct Range {
    int from, to;
  } ranges[] = {{3, 5}, {5, 7}, {6, 10}};
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Numbers-1~10-11", difficulty, 5);
    for (bool right : {true, false}) {
      int balls = watch(lesson);
      EXPECT_GE(balls, ranges[difficulty - 1].from);
      EXPECT_LE(balls, ranges[difficulty - 1].to);
      lesson.play.tap(say("NumberPad/Keys/", right ? balls : balls - 1));
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
  }
}
