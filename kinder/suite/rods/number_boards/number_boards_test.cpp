// The number boards: a touched number is copied to its own sum, and a light that was stopped waits for the next press.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

namespace {
std::string textOf(const char* parent, const char* path) { return find(parent)->child(path)->get<Label>()->text; }
}  // namespace

TEST(NumberBoards, ANumberIsCopiedToItsSumAndTheLastSumsStay) {
  TestLesson lesson("SumBoard");
  lesson.play.tap("Numbers/First/4");
  lesson.play.tap("Numbers/Second/9");
  EXPECT_EQ(textOf("Sums", "AnswerOne/Text"), "4");
  EXPECT_EQ(textOf("Sums", "AnswerTwo/Text"), "9");
  lesson.goOn();
  EXPECT_EQ(textOf("Sums", "QusOneText"), "4 + 1 = ?");
  EXPECT_EQ(textOf("Sums", "AnswerOne/Text"), "?");
  lesson.goOn(19);
  EXPECT_EQ(textOf("Sums", "QusTwoText"), "8 + 2 = ?");
  EXPECT_EQ(textOf("Keys", "QuestionNo"), "21번 문제");
}

TEST(NumberBoards, APressStopsTheLightAndTheNextOneReleasesIt) {
  TestLesson lesson("RunningLight");
  auto isLit = [](int number) { return find("Numbers")->child(number - 1)->get<Button>()->chosen; };
  lesson.play.until([&] { return isLit(10); });
  lesson.play.tap("Numbers/9");  // too late
  EXPECT_EQ(textOf("Board", "TextOne/Text"), "");
  for (int tap = 0; tap < 2; ++tap) lesson.play.tap("Numbers/10");  // a double tap is one
  EXPECT_EQ(textOf("Board", "TextOne/Text"), "10");
  lesson.play.seconds(3);
  EXPECT_TRUE(isLit(10));
  lesson.play.tap("Numbers/10");
  lesson.play.seconds(1);
  EXPECT_TRUE(isLit(8));
}

TEST(NumberBoards, TheLightWaitsWhileItsKeyIsHeld) {
  TestLesson lesson("RunningLight");
  lesson.play.until([] { return find("Numbers")->child(2)->get<Button>()->chosen; });
  lesson.play.seconds(0.9);  // of one
  lesson.play.tapSlowly(at("Numbers/3")->position());
  EXPECT_EQ(textOf("Board", "TextOne/Text"), "3");
}

TEST(NumberBoards, ARodThatGrowsAndShrinksIsHeldByOneTouchAndReleasedByTheNext) {
  TestLesson lesson("RodUpAndDown");
  Play& play = lesson.play;
  Ref<Image> rod = find("Rods")->child("Growing")->get<Image>();
  play.tap("Keys/Next");  // begins at nothing
  for (const auto& [after, length] : {std::pair(5.2, 10), {0.3, 9}, {0.5, 8}}) {
    play.seconds(after);
    EXPECT_EQ(rod->picture, joined("rod:", length, ":digit"));
  }
  for (int tap = 0; tap < 2; ++tap) play.tapAt(find("Touch")->position());
  play.seconds(2);
  EXPECT_EQ(rod->picture, "rod:8:digit");
  play.tapAt(find("Touch")->position());
  play.seconds(0.5);
  EXPECT_EQ(rod->picture, "rod:7:digit");
}

TEST(NumberBoards, NumbersGoAlongWithTheirRods) {
  TestLesson lesson("RodsWithNumbers");
  const Vec2 third = at("Track/Cells/3")->position(), middle(1.9, 0);  // of a rod of 4, which hangs on its left end
  lesson.play.dragFrom(at("Rods/1")->position() + middle, third + middle);
  lesson.play.seconds(0.3);
  EXPECT_LT(distance(at("Rods/1")->position(), third), 0.01) << "where it was laid, not where the finger was";
  for (const char* rod : {"1", "2"}) {
    lesson.play.drag(joined("Rods/", rod), joined("Track/Cells/", rod));
    lesson.play.seconds(0.3);
    EXPECT_LT(distance(find("Numbers")->child(rod)->position(), find("Track")->child(joined("Cells/", rod))->position()), 0.01);
  }
  lesson.play.tap("Keys/Next");
  EXPECT_EQ(textOf("Numbers", "2/Text"), "5");
  EXPECT_GT(find("Track")->position().y, find("Rods")->child("2")->position().y);  // back home
}

TEST(NumberBoards, ARowOfRodsTellsItsNumberWhenAsked) {
  TestLesson lesson("RodRows");
  Play& play = lesson.play;
  Ref<Image> number = find("Answer")->child("Number")->get<Image>();
  for (int row = 1; row <= 21; ++row) {
    EXPECT_FALSE(play.shows("Answer/Number") || play.shows("Keys/Next"));
    play.tap("Answer/Ask");
    int all = 0;
    for (const auto& rod : find("Rods")->children())
      if (rod->isShown()) all += std::stoi(rod->get<Image>()->picture.substr(4));
    EXPECT_EQ(number->picture, joined("number-card:", all)) << row;
    EXPECT_FALSE(play.shows("Answer/Ask"));
    if (row == 21) EXPECT_EQ(all, 11);  // the first one again
    lesson.goOn();
  }
}
