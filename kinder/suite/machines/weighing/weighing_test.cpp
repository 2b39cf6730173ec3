// The balance judges by kilograms, and the kitchen scale turns its hand by what lies on it.
#include "engine/ui/label.h"
#include "kinder/suite/machines/weighing/weights.h"
#include "kinder/suite/play/test_suite_game.h"
#include "lesson/pieces/drag_piece.h"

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

TEST(Weighing, NoWeightHangsOverAnEmptySeat) {
  TestLesson lesson("BalanceWeights");
  auto lowSeatsTaken = [&] {
    lesson.play.seconds(1.2);
    return std::ranges::count_if(std::array{1, 2, 3}, [](int i) { return DragPiece::on(at(joined("Cups/rightCup/Seats/", i))) != nullptr; });
  };
  for (int kg = 1; kg <= 4; ++kg) {
    lesson.play.dragFrom(at(joined("Weights/", kg))->position(), at("Pan")->position() + Vec2(0, 1));  // let go high over the pan
    EXPECT_EQ(lowSeatsTaken(), std::min(kg, 3));
  }
  lesson.play.drag("Weights/1", "Shelf/1");
  EXPECT_EQ(lowSeatsTaken(), 3) << "the one above sinks";
}

TEST(Weighing, TheScaleTurnsAsFarAsAThingIsHeavy) {
  TestLesson lesson("WeighingScale");
  Ref<SceneObject> hand = find("Scale")->child("Hand");
  for (const auto& [name, degrees] : {std::pair("item_book", 120), {"item_scisor", 1100}, {"item_pencil", 40}}) {
    lesson.play.drag(joined("Items/", name), "Scale/Plate");
    lesson.play.seconds(5.3);
    EXPECT_NEAR(hand->turn, -degrees, 0.1) << name;
    lesson.play.drag(joined("Items/", name), "Out");
    lesson.play.seconds(2.3);
    EXPECT_NEAR(hand->turn, 0, 0.1);
    EXPECT_LT(distance(find(name)->position(), find("Out")->position()), 0.1) << "it stays where it is let go";
    lesson.play.drag(joined("Items/", name), "Shelf/10");
  }
  const Vec2 pencil = find("item_pencil")->position();
  for (int i = 0; i < 5; ++i) lesson.play.tap("Keys/Next");
  EXPECT_TRUE(find("item_pencil")->position() == pencil || distance(find("item_pencil")->position(), find("Out")->position()) < 0.1);
}

TEST(Weighing, BothScalesFeelWhatIsHeldOverThem) {
  {
    TestLesson lesson("BalanceWeights");
    lesson.play.hold({0, -2});  // beside the weights: the finger takes the first one it meets
    lesson.play.hold(at("Weights/3")->position());
    lesson.play.hold(at("Pan")->position());
    lesson.play.frames(3);
    EXPECT_EQ(kilograms("Right"), 3);
    lesson.play.hold({0, -2});
    lesson.play.frames(3);
    EXPECT_EQ(kilograms("Right"), 0);
    lesson.play.lift();
    lesson.play.seconds(0.3);
    EXPECT_LT(distance(at("Weights/3")->position(), {0, -2}), 0.5) << "it stays beside the pan";
    lesson.play.drag("Weights/4", "Cups/leftCup");
    lesson.play.seconds(0.3);
    EXPECT_EQ(at("Weights/4")->position(), at("Shelf/4")->position()) << "it would weigh nothing there";
  }
  TestLesson lesson("WeighingScale");
  lesson.play.hold(at("Items/item_bag")->position());
  lesson.play.hold(at("Scale/Plate")->position());
  lesson.play.seconds(1);
  EXPECT_LT(find("Scale")->child("Hand")->turn, -10);
  lesson.play.lift();
}
