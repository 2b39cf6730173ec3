/*
 * Plays the game of falling shapes with a finger and checks that the basket in the hand catches,
 * that all baskets can be grasped again soon after a catch, and that a finished question leaves no
 * shape in the sky. A helper finds a falling copy by its name and turns its picture into the name
 * of the basket to hold below it.
 */
#include "engine/ui/image.h"
#include "engine/ui/pointer.h"
#include "lesson/test_reading.h"

// The shape that falls: the kind of its basket, and where it is.
static std::pair<const char*, Vec2> held() {
  for (const auto& shape : findAll<Image>())
    if (shape->name() == "Shape(Clone)") {
      // Starts after the six characters of "shape:" and ends before the next colon, so
      // "shape:circle:red" gives "circle".
      std::string kind = shape->picture.substr(6, shape->picture.find(':', 6) - 6);
      return {kind == "circle" ? "Disk" : kind == "square" ? "Square" : "Triangle", shape->position()};
    }
  return {"", {}};
}

TEST(Lesson12, OnlyTheBasketInTheHandCatches) {
  TestLesson lesson("Geometry-ShapesA-12");
  EXPECT_FALSE(lesson.verdict());  // all stand at home, and nobody touches anything
  // Each falls into its own basket, which is held below it.
  for (int caught = 0; caught < 5; ++caught) {
    // An empty name begins with its closing 0, which means that nothing is falling yet.
    lesson.play.until([&] { return *held().first != 0; });
    auto [kind, place] = held();
    lesson.play.hold(at(joined("Baskets/Baskets_", kind))->position());
    lesson.play.frames(2);
    lesson.play.hold({place.x, -3.5});
    // A shape only moves down, so one that is more than 0.5 higher must be the next one, and this
    // one is gone.
    lesson.play.until([&, from = place] { return *held().first == 0 || held().second.y > from.y + 0.5; });
    lesson.play.lift();
    lesson.play.seconds(0.3);
  }
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson12, AllBasketsCanBeTakenAgainSoonAfterACatch) {
  TestLesson lesson("Geometry-ShapesA-12");
  const List<const char*> kinds{"Disk", "Square", "Triangle"};
  List<Vec2> homes;
  for (const char* kind : kinds) homes.push_back(at(joined("Baskets/Baskets_", kind))->position());
  lesson.play.until([] { return *held().first != 0; });
  auto [kind, place] = held();
  lesson.play.hold(at(joined("Baskets/Baskets_", kind))->position());
  lesson.play.frames(2);
  lesson.play.hold({place.x, -3.5});
  lesson.play.until([] { return *held().first == 0; });
  lesson.play.lift();
  lesson.play.seconds(0.25);  // it is back
  // Looks for 0.8 seconds at a point beside each basket's middle, where a neighbour that is still
  // enlarged could get in the way.
  for (int i = 0; i < 10; ++i, lesson.play.seconds(0.08))
    for (int k = 0; k < 3; ++k) EXPECT_EQ(pointerTarget(homes[k] + Vec2(0.7, 0.4)), at(joined("Baskets/Baskets_", kinds[k]))) << kinds[k] << " at look " << i;
}

TEST(Lesson12, NoShapeIsLeftInTheSkyWhenAQuestionEnds) {
  TestLesson lesson("Geometry-ShapesA-12", 3);  // two fall at a time
  lesson.untilSign();
  EXPECT_TRUE(std::ranges::none_of(findAll<Image>(), [](const auto& shape) { return shape->name() == "Shape(Clone)" && shape->object().opacity == 1; }));
}
