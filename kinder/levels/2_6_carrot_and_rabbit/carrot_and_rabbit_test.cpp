// A carrot in a basket means one behind the bush at the same place.
#include "lesson/test_lesson.h"

TEST(KidsCarrots, AllBushesWithACarrotMakeItRight) {
  TestLesson lesson("Kids2_6CarrotAndRabbit", 1, 2);
  for (int stage = 1; stage <= 4; ++stage) {
    List<std::string> with, without;
    for (const auto& basket : find("Baskets")->children()) (basket->child(0)->isShown() ? with : without).push_back(basket->name);
    bool right = stage % 2 == 1;
    if (!right) with[0] = without[0];
    for (const std::string& place : with) {
      lesson.play.tapAt(world().scene().child("Bushes/" + place)->position());
      lesson.play.tapAt(world().scene().child("Bushes/" + place)->position());  // once more counts nothing
    }
    EXPECT_EQ(lesson.verdict(), right);
  }
}
