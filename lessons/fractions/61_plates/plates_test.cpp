#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/test_fractions.h"

TEST(Lesson61, FifteenPizzasAreSharedOut) {
  TestLesson lesson("Fractions-DivFractions(NaturalN)-61", 3);
  std::set<std::string> asked;
  for (int stage = 1; stage <= 15; ++stage) {
    Fraction part = fractionAt("Sum/Fraction");
    int whole = toInt(textAt("Sum/Fraction/Whole")), plates = numbersIn(textAt("Sum/Divide"))[0];
    asked.insert(joined(whole, " ", part.numerator, "/", part.denominator, ":", plates));
    for (int i = 1; i <= plates; ++i) EXPECT_GT(at(joined("Plates/", i))->worldRect().min.x, -9.6);
    bool right = stage != 5;
    enter(lesson, "Answer/Boxes", {whole * part.denominator + part.numerator + !right, part.denominator * plates});
    EXPECT_NEAR(lesson.untilSign(), plates * 0.5, 0.1);
    EXPECT_EQ(fractionAt("Sum/Result"), Fraction(whole * part.denominator + part.numerator, part.denominator * plates));
    EXPECT_EQ(lesson.verdict(), right);
  }
  EXPECT_EQ(asked.size(), 15u);
  EXPECT_EQ(lesson.rightAnswersAtTheEnd(), 14);
}
