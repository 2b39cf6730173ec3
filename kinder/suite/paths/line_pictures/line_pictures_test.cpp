// Pictures of lines to paint and to follow.
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/test_lesson.h"

namespace {
Colour house(int i) { return at(joined("Houses/", i))->get<Image>()->colour; }
int columnOf(Vec2 place) { return static_cast<int>(std::round(place.x / 4.5)) + 1; }
}  // namespace

TEST(LinePictures, AHouseTakesTheChosenColourAndLosesItAgain) {
  TestLesson lesson("PaintedHouses", 3);
  Play& play = lesson.play;
  Colour grey = house(1);
  play.tap("Houses/1");  // no colour is chosen
  EXPECT_EQ(house(1), grey);
  play.seconds(0.6);
  play.tap("Houses/1");
  EXPECT_EQ(house(1), style::white);
  play.seconds(0.6);
  play.tap("Pots/ButtonQ (2)");
  for (int i : {1, 2, 2}) play.tap(joined("Houses/", i));  // a double tap is one
  Colour second = house(1);
  EXPECT_TRUE(second != style::white && second != grey && second == house(2));
  play.tap("Pots/ButtonQ (3)");
  play.tap("Houses/3");
  EXPECT_NE(house(3), second);
  play.seconds(0.6);
  play.tap("Houses/1");
  EXPECT_EQ(house(1), style::white);
  play.tap("Keys/Next");
  EXPECT_EQ(house(2), grey);
}

TEST(LinePictures, ThePipesArePaintedTooAndTheLevelSaysHowMany) {
  TestLesson lesson("PaintedHouses", 1);
  auto pipe = [](int i) { return at(joined("Picture/Lines/", i)); };
  auto shown = [&] { return std::ranges::count_if(at("Picture/Lines")->children(), [](const auto& each) { return each->isShown(); }); };
  EXPECT_EQ(shown(), 3);
  lesson.play.tap("Pots/ButtonQ (1)");
  lesson.play.tapAt(pipe(2)->position());
  EXPECT_NE(pipe(2)->get<ShapeVisual>()->colour, style::white);
  findFirst<LevelKey>()->choose(2);
  EXPECT_EQ(shown(), 5);
  EXPECT_EQ(pipe(2)->get<ShapeVisual>()->colour, style::white);
  EXPECT_FALSE(find("Round"));  // nothing is counted
}

TEST(LinePictures, EachWayGoesOneColumnOnTwice) {
  TestLesson lesson("BraidedWays");
  for (int board = 0; board < 12; ++board) {  // begins anew after the tenth
    for (int line = 1; line <= 3; ++line) {
      const Corners& way = at(joined("Lines/", line))->get<LineVisual>()->points;
      int first = columnOf(way[0]);
      const int after[] = {0, 0, 1, 1, 2, 2};
      for (int i = 0; i < 6; ++i) EXPECT_EQ(columnOf(way[i]), (first + after[i]) % 3);
    }
    lesson.play.tap("Keys/Next");
    lesson.untilRead();
  }
  EXPECT_EQ(lesson.controller()->stageCount, 3);
  lesson.play.tap("Animals/2");
  lesson.play.seconds(6);
  EXPECT_LT(distance(at("Animals/2")->position(), at("Treats")->child(1)->position()), 0.01);
}
