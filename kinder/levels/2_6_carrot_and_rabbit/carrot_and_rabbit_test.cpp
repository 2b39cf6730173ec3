// A carrot in a basket means one behind the bush at the same place.
#include "lesson/test_lesson.h"

TEST(KidsCarrots, AllBushesWithACarrotMakeItRight) {
  TestLesson lesson("Kids2_6CarrotAndRabbit", 1, 2);
  for (int stage = 1; stage <= 10; ++stage) {
    List<std::string> with, without;
    for (const auto& basket : find("Baskets")->children()) (basket->child(0)->isShown() ? with : without).push_back(basket->name);
    bool right = stage % 2 == 1;
    if (!right) with[0] = without[0];
    for (const std::string& place : with) {
      lesson.play.tapAt(at("Bushes/" + place)->position());
      lesson.play.tapAt(at("Bushes/" + place)->position());  // once more counts nothing
    }
    EXPECT_NEAR(lesson.untilSign(), 4, 0.1);
    if (stage < 10) EXPECT_EQ(lesson.verdict(), right);
  }
  lesson.play.until([] { return bool(find("alertObject")); });  // the end: a guest is asked to log in
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 5);
}
