// The games in which a rod is missing in a sum.
#include "lesson/pieces/flying_rods.h"
#include "lesson/test_lesson.h"

TEST(RodQuestion, EverySumHoldsWithinItsLimit) {
  Play play;
  play.open("Demo");
  Ref<RodQuestion> sum = makeObject("Sum")->add<RodQuestion>();
  Random random(1);
  for (int i = 0; i < 2000; ++i) {
    sum->isPlus = i % 2;
    sum->most = i % 3 ? 10 : 5;
    auto [a, b, c] = sum->draw(random);
    ASSERT_EQ(sum->isPlus ? a + b : a - b, c);
    ASSERT_TRUE(b >= 1 && std::min(a, c) >= 1 && std::max(a, c) <= sum->most);
  }
}

TEST(KidsNumberRods, TheRodThatFitsIsRight) {
  for (const char* scene : {"Kids2_7NumberRodPlus", "Kids2_9NumberRodMinus"}) {
    TestLesson lesson(scene, 1, 3);
    for (int stage = 1; stage <= 3; ++stage) {
      Ref<RodQuestion> sum = findFirst<RodQuestion>();
      int wanted = sum->numbers[1];
      bool right = stage != 2;
      while ((sum->reply() == wanted) != right) lesson.play.tapAt(find("Tap")->position());
      lesson.play.tap("Keys/Check");
      const int answer = sum->reply();
      lesson.untilSign();
      lesson.play.seconds(1);
      EXPECT_EQ(sum->reply(), answer) << "the child's rod stays";
      EXPECT_EQ(lesson.verdict(), right) << scene;
    }
  }
}

TEST(KidsCatchingRods, TheLastCaughtRodIsJudgedOnceItHasArrived) {
  for (const char* scene : {"Kids1_9NumberRod", "CatchingRodsMinus"}) {
    TestLesson lesson(scene, 1, 3);
    Ref<RodQuestion> sum = findFirst<RodQuestion>();
    auto tapRod = [&](bool fits) {
      Ref<RodBtn> rod = findFirst<RodFlight>()->rodBtn[0];
      lesson.play.until([&] { return rod->isShown() && rod->position().y < 1 && (rod->RodBtnNumber == sum->numbers[1]) == fits; });
      lesson.play.tapAt(rod->position());
    };
    for (int stage = 1; stage <= 3; ++stage) {
      bool right = stage != 2;
      tapRod(!right);
      lesson.play.until([&] { return sum->reply() != 0; });
      tapRod(right);  // another thought
      lesson.play.seconds(0.3);
      lesson.play.tapAt(find("Check")->position());
      EXPECT_FALSE(sum->isRight() == right) << "it is still on its way";
      lesson.play.until([&] { return sum->isRight() == right; });
      lesson.play.tap("Keys/Check");
      const int answer = sum->reply();
      lesson.untilSign();
      lesson.play.seconds(1);
      EXPECT_EQ(sum->reply(), answer) << "the child's rod stays";
      EXPECT_EQ(lesson.verdict(), right) << scene;
    }
  }
}
