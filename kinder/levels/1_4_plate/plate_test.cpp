// The cakes are shared as a child does it: tap the plate, see what the koala takes, count the rest.
#include "engine/base/numbers.h"
#include "engine/ui/pointer.h"
#include "lesson/test_lesson.h"

TEST(KidsPlate, WhatTheKoalaLeavesIsRight) {
  TestLesson lesson("Kids1_4Plate");
  for (int stage = 1; stage <= 4; ++stage) {
    lesson.play.tapAt(find("Dish")->position());  // still on its way
    EXPECT_FALSE(find("Cards"));
    lesson.play.until([] { return at("Table/Plate/Dish")->get<PointerEvents>()->enabled(); });
    int taken = toInt(find("Koala")->child("Count/Number")->get<Label>()->text);
    lesson.play.tapAt(at("Table/Plate/Dish")->position());
    lesson.play.until([] { return bool(find("Cards")); });
    lesson.play.seconds(0.6);
    bool right = stage % 2 == 1;
    Ref<SceneObject> chosen;
    for (const auto& card : find("Cards")->child("Keys")->children())
      if ((toInt(card->name) == 5 - taken) == right) chosen = card;
    lesson.play.tapAt(chosen->position());
    EXPECT_NEAR(lesson.untilSign(), 2, 0.1);
    EXPECT_EQ(at("Mouse/Count/Number")->get<Label>()->text, chosen->name) << "the child's number stays";
    EXPECT_EQ(lesson.verdict(), right);
  }
}
