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
    lesson.play.dragFrom(dropper->position(), far);
    lesson.play.hold(far);
    lesson.play.hold(over);
    lesson.play.seconds(1);
    EXPECT_EQ(beaker->mLiter, 0);  // not from the hand
    lesson.play.lift();
    lesson.play.until([&] { return beaker->mLiter >= share; });
    lesson.play.dragFrom(over, far);
    sum += beaker->mLiter;
  }
  EXPECT_EQ(sum, wanted);
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson316, TheKeysComeForTheSlotThatIsTapped) {
  TestLesson lesson("Fractions-MixedNumbers-316", 2, 3);
  for (bool right : {true, false}) {
    int parts = 0, whole = 0;
    for (int i = 1; i <= 3; ++i)
      if (Ref<Beaker> beaker = at(joined("Beakers/", i))->get<Beaker>(); beaker->isShown()) whole = beaker->parts, parts += beaker->mLiter * whole / 100;
    for (auto [slot, number] : {std::pair("Whole", parts / whole), {"Num", parts % whole}, {"Deno", whole}, {"Num2", parts}, {"Deno2", whole + !right}}) {
      EXPECT_FALSE(at("Keypad/Keys")->isShown());
      EXPECT_FALSE(at("Keys/Check")->get<Button>()->interactable);
      lesson.play.tap(joined("Answer/Boxes/", slot));
      handIn(lesson.play, "Keypad/Keys", number);
    }
    lesson.play.seconds(0.5);  // or the tick would be a double tap
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson316, SixQuartersAreAlsoThreeHalves) {
  for (Fraction written : {Fraction{3, 2}, Fraction{6, 4}, Fraction{7, 4}}) {  // each beside 1 1/2
    TestLesson lesson("Fractions-MixedNumbers-316", 2, 3);
    while (at("Beakers/2")->get<Beaker>()->mLiter != 50 || at("Beakers/3")->isShown()) lesson.questions(1, [] {});
    lesson.untilRead();
    for (auto [slot, number] : {std::pair("Whole", 1), {"Num", 1}, {"Deno", 2}, {"Num2", written.numerator}, {"Deno2", written.denominator}}) {
      lesson.play.tap(joined("Answer/Boxes/", slot));
      handIn(lesson.play, "Keypad/Keys", number);
    }
    lesson.play.seconds(0.5);  // or the tick would be a double tap
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), written != Fraction(7, 4));
  }
  for (Fraction stopped : {Fraction{3, 2}, Fraction{6, 4}, Fraction{7, 4}}) {
    TestLesson lesson("Fractions-MixedNumbers-316", 1, 3);
    while (at("Beakers/2")->get<Beaker>()->mLiter != 50 || at("Beakers/3")->isShown()) lesson.questions(1, [] {});
    stopAt(lesson, "Mixed", [] { return numberAt("Mixed/Window/Face/Text/Whole") == 1 && fractionAt("Mixed/Window/Face/Text") == Fraction{1, 2}; });
    stopAt(lesson, "Improper", [&] { return fractionAt("Improper/Window/Face/Text") == stopped; });
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), stopped != Fraction(7, 4));
  }
}
