// Butterflies that are hit add up or take away, and their sum decides.
#include "lesson/test_lesson.h"

namespace {
int number(const std::string& path) { return std::stoi(at(path)->getInChildren<Label>()->text); }
// Fires the middle cannon as the next butterfly comes.
void hit(TestLesson& lesson) {
  int before = number("Points/Number");
  for (int frames = 0; frames < 1200 && number("Points/Number") == before; ++frames) {
    for (const auto& butterfly : at("Butterflies")->children())
      if (std::abs(butterfly->position().x + 1.5) < 0.3) lesson.play.tap("CanonUp");
    lesson.play.frames(1);
  }
}
}  // namespace

TEST(Lesson15, ButterfliesAddUpAndTakeAway) {
  TestLesson lesson("Numbers-1~50-15");
  hit(lesson);
  int points = number("Points/Number"), flashing = 0;
  for (const auto& butterfly : at("Butterflies")->children()) flashing += butterfly->child("Boom")->isShown();
  EXPECT_EQ(flashing, 1);  // the one that was hit
  EXPECT_GT(points, 0);
  lesson.play.tap("Keys/Sub");
  hit(lesson);
  EXPECT_LT(number("Points/Number"), points);
  EXPECT_GE(number("Points/Number"), 0);
  lesson.play.tap("Keys/Add");
  int target = number("Target/Number");
  while (number("Points/Number") < target && lesson.controller()->stageCount == 1) hit(lesson);
  EXPECT_EQ(number("Points/Number"), target);
  EXPECT_NEAR(lesson.untilSign(), 4, 0.1);  // first the butterflies rise, and both numbers swell
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson15, AChildWhoNeverFiresIsTakenBackAfterTheFirstQuestion) {
  TestLesson lesson("Numbers-1~50-15");
  lesson.play.until([] { return bool(find("alertObject")); }, 90);
  lesson.play.tap("Ok");
  lesson.play.until([] { return sceneName() == "StartMenu"; });
}
