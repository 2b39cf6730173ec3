// Marbles can be counted into the box and out again; what counts is the answer.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

TEST(LessonMarbles, AreCountedIntoTheBoxAndOutAgain) {
  TestLesson lesson("MarbleSums", 2, 5);
  auto number = [](const char* name) { return toInt(at(joined("Sum/", name))->get<Label>()->text, -1); };
  lesson.play.until([&] { return number("Second") >= 0; });
  lesson.play.seconds(1);
  int left = number("First") - number("Second");
  auto box = at("Box")->children();
  auto inBox = [&] {
    int count = 0;
    for (const auto& marble : at("Blue")->children())
      for (const auto& place : box) count += marble->isShown() && distance(marble->position(), place->position()) < 0.05;
    return count;
  };
  for (const auto& marble : at("Blue")->children())
    if (marble->isShown()) lesson.play.tapAt(marble->position()), lesson.play.seconds(0.4);
  EXPECT_EQ(inBox(), left);
  lesson.play.tapAt(box[0]->position());
  lesson.play.seconds(2);
  EXPECT_EQ(inBox(), left - 1);
  for (char digit : std::to_string(left)) lesson.play.tap(joined("Answer/Keys/", std::string(1, digit)));
  lesson.play.tap("Answer/Keys/Enter");
  EXPECT_TRUE(lesson.verdict());

  // Another answer, typed before the marbles have come: they lie in the box all the same.
  lesson.play.tap("Answer/Keys/9");
  lesson.play.tap("Answer/Keys/9");
  lesson.play.tap("Answer/Keys/Enter");
  lesson.play.until([] { return GameResult::isShowingResult; });
  EXPECT_EQ(inBox(), number("First") - number("Second"));
  EXPECT_FALSE(lesson.verdict());
}

TEST(LessonMarbles, OneOnItsWayPushesNoOther) {
  for (int seed : {1, 2, 5}) {
    TestLesson lesson("MarbleSums", 1, static_cast<std::uint64_t>(seed));
    lesson.play.seconds(9);
    for (int taps = 0; taps < 4; ++taps) {
      for (const auto& marble : at("Blue")->children())
        if (marble->isShown() && marble->position().y < -2) {
          lesson.play.tapAt(marble->position());
          break;
        }
      lesson.play.seconds(0.6);
    }
    for (const char* colour : {"Blue", "Green"})
      for (const auto& marble : at(colour)->children())
        if (marble->isShown()) EXPECT_TRUE((Rect{{-9.2, -3.2}, {9, 2}}.holds(marble->position()))) << marble->path() << " seed " << seed;
  }
}

TEST(LessonMarbles, DigitsCanBeCarriedToTheirPlaces) {
  TestLesson lesson("MarbleSums", 1, 5);
  Vec2 box = at("Answer/Box")->position();
  auto typed = [] { return at("Answer/Box")->getInChildren<Label>()->text; };
  struct {
    const char* key;
    double beside;
    const char* makes;
  } drops[] = {{"7", 0.6, "7"}, {"1", -0.6, "17"}, {"4", 0.6, "14"}, {"2", -0.6, "24"}, {"9", 6, "24"}};
  for (auto& drop : drops) {
    lesson.play.dragFrom(lesson.play.placeOf(joined("Answer/Keys/", drop.key)), box + Vec2(drop.beside, 0));
    EXPECT_EQ(typed(), drop.makes);
  }
}
