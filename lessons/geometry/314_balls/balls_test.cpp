#include "lesson/test_reading.h"

namespace {
constexpr double kCentimetre = 0.5;
Vec2 ball() { return at("Ball")->position(); }
void resize(TestLesson& lesson, double cm) {
  lesson.play.dragFrom(ball() + Vec2(at("Ball")->size.x / 2 - 0.02, 0), ball() + Vec2(cm * kCentimetre / 2, 0));  // by its rim
}
int ballsInBox() {
  int all = 0;
  for (const auto& image : world().scene().all<Image>()) all += image->picture == at("Ball")->get<Image>()->picture;
  return all - 1;
}
}  // namespace

// The box of a single row is as high as its balls are wide. They may differ from that by less than half a centimetre.
TEST(Lesson314, OnlyBallsOfTheRightSizeFillTheBox) {
  for (double miss : {0.0, 0.4, -0.4, 0.6, -0.6}) {
    TestLesson lesson("Geometry-Circles-314", 1, 6);
    const Vec2 box = at("Box")->position(), size = at("Box")->size;
    const double wanted = size.y / kCentimetre;
    resize(lesson, wanted + miss);
    EXPECT_NEAR(at("Ball")->size.x, (wanted + miss) * kCentimetre, 0.03) << "it stays as large as it was let go";
    EXPECT_EQ(numbersIn(textAt("Size"))[0], std::lround(wanted + miss));
    lesson.play.dragFrom(ball(), box + Vec2(0, 4));
    EXPECT_EQ(ballsInBox(), 0) << "one beside the box is gone";
    lesson.play.dragFrom(ball(), box);
    EXPECT_EQ(ballsInBox(), std::abs(miss) < 0.5 ? 1 : 0) << miss;
    if (std::abs(miss) > 0.5) continue;
    for (int i = 1; i < std::lround(size.x / size.y); ++i) lesson.play.dragFrom(ball(), box);
    EXPECT_LT(lesson.untilSign(), 0.1);
    EXPECT_TRUE(lesson.verdict());
  }
}

// Balls of 2 cm would fill a box for 4 cm as well.
TEST(Lesson314, AnOutlineIsOnlyThereWhereSmallerBallsWouldFillTheBox) {
  for (int difficulty : {1, 2}) {
    TestLesson lesson("Geometry-Circles-314", difficulty);
    lesson.questions(50, [] { EXPECT_EQ(at("Outline")->isShown(), at("Box")->size.y == 4 * kCentimetre); });
  }
}

TEST(Lesson314, ABallIsTwoToSixCentimetresWideOnceItIsLetGo) {
  TestLesson lesson("Geometry-Circles-314");
  for (auto [pulled, there] : {std::pair(9.0, 6.0), {0.5, 2.0}}) {
    resize(lesson, pulled);
    EXPECT_NEAR(at("Ball")->size.x, there * kCentimetre, 0.001);
  }
}
