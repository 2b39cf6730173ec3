/*
 * Tests both parts of lesson 313 and the circle board by tapping, typing and dragging on the
 * screen. The two players at the top work the answer out of the question's text, and the last test
 * sends them through whole rounds at all three levels. Between them, single tests look at the
 * answer buttons, the dial, the number boxes and the needle.
 */
#include "engine/ui/button.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/sector_dial.h"
#include "lesson/test_reading.h"

namespace {
// The text gives dividend, quotient and rest, so 28, 3, 4 has the divisor (28 - 4) / 3 = 8. The
// first button that is as right or as wrong as wished is tapped.
void countSlices(Play& play, int, bool right) {
  auto n = numbersIn(textAt("First/Question"));
  for (int i = 1; i <= 4; ++i)
    if (std::string key = joined("First/Keys/Answers/", i); (toInt(at(key)->get<Button>()->text) == (n[0] - n[2]) / n[1]) == right) return play.tap(key);
}

void divideDial(Play& play, int, bool right) {
  auto n = numbersIn(textAt("Second/Question"));
  // The box for the quotient is chosen from the start, so only the rest has to be tapped first.
  typeOn(play, "Second/Answer/Keys", n[0] / n[1]);
  play.tap("Second/Answer/Boxes/Rest");
  // A wrong answer has a rest that is one too large; the quotient stays right.
  typeOn(play, "Second/Answer/Keys", n[0] % n[1] + !right);
  play.tap("Second/Answer/Submit");
}
}  // namespace

TEST(Lesson313, OneButtonHoldsTheDivisor) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Multi&Div-Div2digitnumbersB-313", difficulty);
    lesson.questions(300, [] {
      auto n = numbersIn(textAt("First/Question"));  // 28 cm ÷ □ = 3 cm ... 4 cm
      ASSERT_EQ((n[0] - n[2]) % n[1], 0);
      int wanted = 0;
      // Counts the buttons that solve the formula when put in for □, so a divisor that stands
      // there twice would fail as well.
      for (const auto& key : at("First/Keys/Answers")->children()) wanted += toInt(key->get<Button>()->text) * n[1] + n[2] == n[0];
      ASSERT_EQ(wanted, 1);
    });
  }
}

TEST(Lesson313, TheDialsHandMarksWhatItPointsAtUntilThereAreEnoughSectors) {
  TestLesson lesson("Multi&Div-Div2digitnumbersB-313", 3, 4, 2);
  Ref<SectorDial> dial = findFirst<SectorDial>();
  const auto n = numbersIn(textAt("Second/Question"));
  // The point on the dial's edge for a value, clockwise from the top: half of the whole lies at
  // the bottom.
  auto rim = [&](int value) { return dial->position() + turned({0, 2.829f}, -360.0 * value / dial->whole()); };
  lesson.play.tapAt(rim(dial->whole() / 2));
  EXPECT_TRUE(dial->ends().empty());  // a tap only takes the hand there
  // Right, too small and too large: the dial takes them all as they are dragged, to within 1. Each
  // drag begins where the sectors so far end.
  for (int size : {n[1], n[1] - 2, n[1] + 3}) {
    const int from = dial->sum();
    lesson.play.dragFrom(rim(from), rim(from + size));
    EXPECT_NEAR(dial->size(dial->ends().count() - 1), size, 1);
  }
  lesson.play.tap("Second/Answer/Clear");
  EXPECT_TRUE(dial->ends().empty());
  // These sectors are one unit wide, so it is their number that closes the dial and not their
  // size.
  for (int sector = 1; sector <= n[0] / n[1]; ++sector) {
    EXPECT_FALSE(dial->isClosed());
    dial->mark(sector);
  }
  EXPECT_TRUE(dial->isClosed());
}

TEST(Lesson313, TheSubmitKeyIsThereWhileBothBoxesHoldANumber) {
  TestLesson lesson("Multi&Div-Div2digitnumbersB-313", 1, 4, 2);
  typeOn(lesson.play, "Second/Answer/Keys", "12");
  EXPECT_FALSE(lesson.play.shows("Second/Answer/Submit"));
  lesson.play.tap("Second/Answer/Boxes/Rest");
  typeOn(lesson.play, "Second/Answer/Keys", "05");
  EXPECT_EQ(textAt("Second/Answer/Boxes/Rest"), "5");
  EXPECT_TRUE(lesson.play.shows("Second/Answer/Submit"));
  // The box holds 5: the 6 makes it 56, and the 7 then empties it, which takes the key away again.
  typeOn(lesson.play, "Second/Answer/Keys", "67");  // the second one is too many
  EXPECT_EQ(textAt("Second/Answer/Boxes/Rest"), "");
  EXPECT_FALSE(lesson.play.shows("Second/Answer/Submit"));
}

TEST(CircleBoard, ADropRepeatsTheNeedlesSectorAllButTheLastTime) {
  TestLesson lesson("CircleBoard");
  const Vec2 middle = at("Needle")->position();
  auto sectors = [] {
    int count = 0;
    for (const auto& sector : at("Sectors")->children()) count += sector->get<ShapeVisual>()->sweep < 0;
    return count;
  };
  // For a whole of 400, 100 degrees give 111 and two sectors, 70 degrees give 77 and four. The
  // second drag starts where the first has left the handle.
  for (double turn : {100.0, 70.0}) {
    lesson.play.dragFrom(at("Handle")->position(), middle + turned({0, 3}, -turn));
    EXPECT_EQ(sectors(), numberAt("Whole") / numberAt("Value") - 1);
    EXPECT_NEAR(numberAt("Value"), numberAt("Whole") * turn / 360, 1);
  }
}

TEST(Lesson313, BothLessonsArePlayedToTheirEnd) {
  playToItsEnd("Multi&Div-Div2digitnumbersB-313", {1, 2, 3}, countSlices);
  playToItsEnd("Multi&Div-Div2digitnumbersB-313", {1, 2, 3}, divideDial, 2);
}
