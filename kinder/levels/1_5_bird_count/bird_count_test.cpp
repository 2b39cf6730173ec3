// Those in the tree and those that will come are told; how many fly about says nothing.
#include "engine/base/numbers.h"
#include "engine/ui/label.h"
#include "lesson/test_lesson.h"

// Adds the two numbers shown on the cards, taps a matching or a wrong answer in turn, and then
// checks by position that just so many birds sit in the tree and the others have left.
TEST(KidsBirdCount, AllBirdsTogetherAreRight) {
  TestLesson lesson("Kids1_5BirdCount", 1, 4);
  for (int stage = 1; stage <= 4; ++stage) {
    lesson.play.seconds(1.5);
    int birds = 0;
    for (const char* card : {"Tree", "Fly"}) birds += toInt(at(joined("Sum/", card, "/Number"))->get<Label>()->text);
    auto inSight = [](double from, double to) {
      return std::ranges::count_if(find("Birds")->children(), [=](auto& bird) { return bird->position().x > from && bird->position().x < to; });
    };
    // All seven birds are in sight at first, whatever the sum is.
    EXPECT_EQ(inSight(-9, 9), 7);
    bool right = stage % 2 == 1;
    Ref<SceneObject> chosen;
    // The last card that fits is taken; in even stages that is one with a wrong number.
    for (const auto& card : find("Cards")->child("Keys")->children())
      if ((card->name == std::to_string(birds)) == right) chosen = card;
    lesson.play.tapAt(chosen->position());
    EXPECT_NEAR(lesson.untilSign(), 4, 0.1);
    EXPECT_EQ(inSight(-9, 0.5), birds) << "now they sit in the tree";
    EXPECT_EQ(inSight(0.5, 9), 0);
    EXPECT_EQ(lesson.verdict(), right);
  }
}
