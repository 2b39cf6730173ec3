#include "lesson/pieces/beaker.h"
#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/test_fractions.h"

TEST(Lesson316, WaterIsPouredIntoBeakers) {
  TestLesson lesson("Fractions-MixedNumbers-316", 3, 3);
  int whole = toInt(textAt("Asked/Fraction/Whole"));
  Fraction rest = fractionAt("Asked/Fraction");
  int wanted = 100 * whole + 100 * rest.numerator / rest.denominator, sum = 0;
  Ref<Dropper> dropper = findFirst<Dropper>();
  for (const auto& beaker : dropper->beakers) {
    if (!beaker->isShown()) continue;
    int share = std::min(wanted - sum, 100);
    Rect glass = beaker->object().worldRect();
    Vec2 over{glass.middle().x, glass.max.y + 1.6}, far{over.x, over.y + 2};
    lesson.play.hold(dropper->position());
    lesson.play.hold(far);
    lesson.play.hold(over);
    lesson.play.until([&] { return beaker->mLiter >= share; });
    lesson.play.hold(far);
    lesson.play.lift();
    sum += beaker->mLiter;
  }
  EXPECT_EQ(sum, wanted);
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson316, SixQuartersAreAlsoThreeHalves) {
  for (Fraction stopped : {Fraction{3, 2}, Fraction{6, 4}, Fraction{7, 4}}) {
    TestLesson lesson("Fractions-MixedNumbers-316", 1, 2);
    while (at("Beakers/2")->get<Beaker>()->mLiter != 50 || at("Beakers/3")->isShown()) lesson.questions(1, [] {});
    stopAt(lesson, "Mixed", [] { return numberAt("Mixed/Window/Face/Text/Whole") == 1 && fractionAt("Mixed/Window/Face/Text") == Fraction{1, 2}; });
    stopAt(lesson, "Improper", [&] { return fractionAt("Improper/Window/Face/Text") == stopped; });
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), stopped != Fraction(7, 4));
  }
}
