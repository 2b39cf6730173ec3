#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/test_fractions.h"

TEST(Lesson315, TheSameFractionIsStoppedOrTyped) {
  for (bool right : {true, false}) {
    TestLesson lesson("Fractions-Fractions-315");
    Fraction asked = fractionInPicture("Asked/Picture");
    stopAt(lesson, "Card", [&] { return (fractionAt("Card/Face/Digits") == asked) == right; });
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), right);
  }
  TestLesson lesson("Fractions-Fractions-315", 3);
  Fraction asked = fractionInPicture("Asked/Picture");
  handIn(lesson, asked);
  EXPECT_TRUE(lesson.verdict());
}
