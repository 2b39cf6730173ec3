// The birds are counted by looking: those in the tree and those in the air.
#include "lesson/test_lesson.h"

TEST(KidsBirdCount, AllBirdsTogetherAreRight) {
  TestLesson lesson("Kids1_5BirdCount", 1, 4);
  for (int stage = 1; stage <= 4; ++stage) {
    lesson.play.seconds(1.5);  // who isn't needed has flown off
    int birds = 0;
    for (const auto& bird : find("Birds")->children()) birds += bird->isShown();
    bool right = stage % 2 == 1;
    Ref<SceneObject> chosen;
    for (const auto& card : find("Cards")->child("Keys")->children())
      if ((card->name == std::to_string(birds)) == right) chosen = card;
    lesson.play.tapAt(chosen->position());
    EXPECT_EQ(lesson.verdict(), right);
  }
}
