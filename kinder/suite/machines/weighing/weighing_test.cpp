// The balance judges by kilograms, and the kitchen scale turns its hand by what lies on it.
#include "engine/ui/label.h"
#include "kinder/suite/machines/weighing/weights.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
int kilograms(const char* sign) { return std::stoi(find(sign)->child("Digit")->get<Label>()->text); }
}  // namespace

TEST(Weighing, WeightsAsHeavyAsTheThingAreRight) {
  playToTheEnd("BalanceWeights", [](Play& play, bool right) {
    int rest = kilograms("Left");
    for (int kg = 5; kg > 0; --kg)
      if (kg <= rest) {
        rest -= kg;
        play.drag(joined("Weights/", kg), rest == 0 ? "Seats/1" : "Seats/2");
        play.seconds(1.5);
      }
    EXPECT_EQ(kilograms("Right"), kilograms("Left"));
    if (!right) play.drag("Seats/1", "Shelf/5");  // one is taken off again
    play.seconds(0.3);
    play.tap("Keys/Check");
    play.tapAt(find("Keys")->child("Check")->position());  // the second press judges nothing
  });
}

TEST(Weighing, TheScaleTurnsAsFarAsAThingIsHeavy) {
  TestLesson lesson("WeighingScale");
  Ref<SceneObject> hand = find("Scale")->child("Hand");
  for (const auto& [name, degrees] : {std::pair("item_book", 120), {"item_scisor", 1100}, {"item_pencil", 40}}) {
    lesson.play.drag(joined("Items/", name), "Scale/Plate");
    lesson.play.seconds(5.3);
    EXPECT_NEAR(hand->turn, -degrees, 0.1) << name;
  }
  lesson.play.drag("Items/item_pencil", "Shelf/10");
  lesson.play.seconds(2.3);
  EXPECT_NEAR(hand->turn, 0, 0.1);
}
