// The reels are compared by what shows in their windows.
#include "lesson/test_lesson.h"

namespace {
// The number on the card that stands in the window.
std::string shown(int reel) {
  Ref<SceneObject> window = at(joined("Machine/", reel, "/Window"));
  for (const auto& card : window->child("Reel/Strip")->children())
    if (std::abs(card->position().y - window->position().y) < 0.3) return card->getInChildren<Label>()->text;
  return "";
}
}  // namespace

TEST(KidsSlotMachine, TheTwoReelsWithOneNumberAreRight) {
  TestLesson lesson("Kids1_6SlotMachine", 1, 2);
  for (int stage = 1; stage <= 6; ++stage) {
    lesson.play.tapAt(at("Machine/1")->position());  // before the lever it does nothing
    lesson.play.tapAt(find("Lever")->position());
    lesson.play.seconds(3.5);
    int with = shown(1) == shown(3) ? 1 : 2;
    EXPECT_EQ(shown(with), shown(3));
    EXPECT_NE(shown(3 - with), shown(3));
    bool right = stage % 3 != 0;
    for (int reel : {right ? with : 3 - with, 3}) lesson.play.tapAt(at(joined("Machine/", reel))->position());
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(KidsSlotMachine, ASecondTapTakesTheMarkAwayButADoubleTapIsOne) {
  TestLesson lesson("Kids1_6SlotMachine", 1, 2);
  lesson.play.tapAt(find("Lever")->position());
  lesson.play.seconds(3.5);
  const Ref<SceneObject> reel = at("Machine/3");
  for (auto [pause, marked] : {std::pair(0.0, true), {0.2, true}, {0.6, false}}) {
    lesson.play.seconds(pause);
    lesson.play.tapAt(reel->position());
    EXPECT_EQ(reel->child(0)->isShown(), marked) << pause;
  }
}
