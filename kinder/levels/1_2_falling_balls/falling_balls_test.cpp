// The falling balls are counted as a child counts them: by watching.
#include "lesson/test_lesson.h"

// Plays the lesson through the number pad: ten stages at each of three difficulties with some
// deliberate mistakes, and once with an answer while the balls still fall. The expected number
// comes from the balls in sight, not from the lesson's own question.
static int ballsInSight() {
  int count = 0;
  for (const auto& ball : at("Balls")->children()) count += ball->isShown() && ball->position().y < 5;
  return count;
}

TEST(KidsFallingBalls, TheirNumberIsRightAndAnyOtherIsNot) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Kids1_2Ball", difficulty, static_cast<std::uint64_t>(difficulty));
    std::set<int> seen;
    for (int stage = 1; stage <= 10; ++stage) {
      lesson.play.seconds(4);
      int balls = ballsInSight();
      seen.insert(balls);
      bool right = stage % 3 != 0;
      // Gives another key from 1 to 5 in each case: 3 becomes 4, and 5 becomes 1.
      lesson.play.tap(joined("NumberPad/Keys/", right ? balls : balls % 5 + 1));
      if (stage < 10) EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty << ", stage " << stage;
    }
    lesson.play.until([] { return bool(find("alertObject")); });  // the end: a guest is asked to log in
    // Stages 3, 6 and 9 were answered wrongly, which leaves 7 of 10.
    EXPECT_EQ(lesson.controller()->rightAnswerCount(), 7);
    EXPECT_GT(seen.size(), 2u);
    EXPECT_GE(*seen.begin(), 1);
    EXPECT_LE(*seen.rbegin(), 5);
  }
}

TEST(KidsFallingBalls, MayBeAnsweredWhileTheyFall) {
  TestLesson lesson("Kids1_2Ball", 1, 2);
  lesson.play.seconds(0.1);
  lesson.play.tap("NumberPad/Keys/1");
  EXPECT_NEAR(lesson.untilSign(), 1, 0.1);
  // The answer stops the fall and brings the first ball to its place within that second.
  Vec2 first = at("Balls/Ball1")->position(), place = at("Line/Place1")->position();
  EXPECT_LT(distance(first, place + Vec2(0, 2.5)), 0.1);
  lesson.verdict();
  EXPECT_EQ(lesson.controller()->stageCount, 2);
}
