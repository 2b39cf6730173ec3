// What the arrow passes through adds up to the target.
#include "lesson/test_lesson.h"

TEST(Lesson16, ArrowsReachEveryAppleAloneAndTheSumDecides) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Numbers-1~100-16", difficulty, 5);
    auto number = [](const std::string& path) { return std::stoi(at(path)->getInChildren<Label>()->text); };
    int target = number("Target/Number"), sum = 0;
    Vec2 archer = at("Archer")->position();
    while (sum != target) {
      int wanted = target - sum >= 50 ? 50 : target - sum >= 10 ? 10 : target - sum >= 5 ? 5 : 1;
      for (const auto& apple : at("Apples")->children()) {
        std::string text = apple->getInChildren<Label>()->text;
        if (text != std::to_string(wanted)) continue;
        Vec2 away = archer - apple->position();
        lesson.play.seconds(0.5);
        lesson.play.dragFrom(archer, archer + away.unit() * 1.6, 0.2);
        lesson.play.seconds(0.55);
        break;
      }
      sum += wanted;
      ASSERT_EQ(number("Sum/Number"), sum);
      if (sum != target) lesson.play.seconds(3.5);
    }
    EXPECT_LT(lesson.untilSign(), 0.1);
    EXPECT_TRUE(lesson.verdict());
  }
}
