#include "lesson/test_reading.h"

// A box of 8 x 12 cm could be filled with balls of 2 cm as well: the outline tells which ones belong.
TEST(Lesson314, TheOutlineShowsWhichBallIsMeant) {
  TestLesson lesson("Geometry-Circles-314", 3, 9003);
  Vec2 ball = at("Ball")->position();
  const double wanted = at("Outline")->size.x;
  lesson.play.dragFrom(ball + Vec2(at("Ball")->size.x / 2, 0), ball + Vec2(wanted / 2 + 0.07, 0.05));  // a finger misses a little
  EXPECT_NEAR(at("Ball")->size.x, wanted, 0.001);
  for (int i = 0; i < 12 && lesson.controller()->rightAnswerCount() == 0 && at("Outline")->isShown(); ++i) lesson.play.dragFrom(ball, at("Box")->position());
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson314, OnlyBallsOfTheRightSizeFillTheBox) {
  TestLesson lesson("Geometry-Circles-314");
  Vec2 ball = at("Ball")->position(), box = at("Box")->position();
  double high = at("Box")->size.y;
  int balls = static_cast<int>(std::lround(at("Box")->size.x / high));
  for (double size : {high * 1.5, high}) {
    lesson.play.dragFrom(ball + Vec2(at("Ball")->size.x / 2 - 0.02, 0), ball + Vec2(size / 2, 0));  // by its rim
    EXPECT_EQ(lesson.controller()->stageCount, 1);
    for (int i = 0; i < balls; ++i) lesson.play.dragFrom(ball, box);
    if (size > high) lesson.play.seconds(6);
  }
  EXPECT_TRUE(lesson.verdict());
}
