// The growing rod: each answer comes by, a tap holds it, and what is judged is what is seen.
#include "kinder/suite/play/test_suite_game.h"
#include "lesson/pieces/rod_question.h"

TEST(GrowingRod, IsStoppedAtTheRightLength) {
  for (const char* scene : {"GrowingRodPlus", "GrowingRodMinus"}) {
    playToTheEnd(scene, [](Play& play, bool right) {
      Ref<RodQuestion> sum = findFirst<RodQuestion>();
      play.until([&] { return sum->isRight() == right; });
      play.tap("AnswerTouchChecker");
      play.seconds(2);
      EXPECT_EQ(sum->isRight(), right);
      play.tap("Keys/Check");
    });
  }
}

TEST(GrowingRod, WaitsWhileTheTickIsHeld) {
  TestLesson lesson("GrowingRodPlus");
  lesson.play.until([] { return findFirst<RodQuestion>()->isRight(); });
  lesson.play.seconds(1.4);  // of one and a half
  lesson.play.tapSlowly(find("Keys")->child("Check")->position());
  EXPECT_TRUE(lesson.verdict());
}

TEST(GrowingRod, TheOthersAreComparedWhileItStands) {
  TestLesson lesson("GrowingRodMinus");
  Ref<SceneObject> highlight = find("Sum")->child("Rods/Highlight");
  int length = findFirst<RodQuestion>()->reply();
  EXPECT_EQ(length, 3);  // begins with the first rod's
  EXPECT_FALSE(highlight->isShown());
  for (int tap = 0; tap < 2; ++tap) lesson.play.tap("AnswerTouchChecker");  // a double tap is one
  EXPECT_TRUE(highlight->isShown());
  lesson.play.seconds(0.6);
  lesson.play.tap("AnswerTouchChecker");
  EXPECT_FALSE(highlight->isShown());
  lesson.play.seconds(1.6);
  EXPECT_EQ(findFirst<RodQuestion>()->reply(), length - 1);
}

TEST(GrowingRod, RunsThroughAllLengthsAtTheSpeedOfTheMenusLevel) {
  struct {
    const char* scene;
    List<int> lengths;
  } cases[] = {{"GrowingRodPlus", {1, 2, 3, 4, 5, 6, 7, 1}}, {"GrowingRodMinus", {3, 2, 1, 0, 3}}};
  for (const auto& c : cases) {
    TestLesson lesson(c.scene, 3);
    lesson.play.seconds(0.2);
    for (int length : c.lengths) {
      EXPECT_EQ(findFirst<RodQuestion>()->reply(), length);
      EXPECT_EQ(findFirst<RodSum>()->replyText()->text, std::to_string(length));
      lesson.play.seconds(0.5);
    }
  }
}
