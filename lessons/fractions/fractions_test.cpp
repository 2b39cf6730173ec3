// Fractions count by their value, unless a lesson asks for a certain form.
#include "lesson/pieces/beaker.h"
#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/cell_figure.h"

namespace {
Fraction inPicture(const std::string& path) {
  auto parts = numbersIn(at(path)->get<Image>()->picture);
  return {parts[0], parts[1]};
}
Fraction written(const std::string& path) { return {numberAt(path + "/Num"), numberAt(path + "/Deno")}; }
void answer(TestLesson& lesson, Fraction f) {
  typeOn(lesson.play, "Answer/Keys", f.numerator);
  lesson.play.tap("Answer/Boxes/Deno");
  typeOn(lesson.play, "Answer/Keys", f.denominator);
  lesson.play.tap("Answer/Keys/Enter");
}
}  // namespace

TEST(Lesson54, OnlyAnEqualFractionIsCaughtRightly) {
  int caught[2] = {};
  for (std::uint64_t seed = 1; seed <= 12; ++seed) {
    bool right = seed % 2;
    TestLesson lesson("Fractions-Reduction&EquivalentFraction-54", 1, seed);
    Fraction asked = inPicture("Question/Picture");
    bool shot = false;
    auto pictures = at("Falling")->children();
    for (int frames = 0; frames < 6000 && !shot && lesson.controller()->stageCount == 1; ++frames, lesson.play.frames(1))
      for (const auto& one : pictures)
        for (int dot : {1, 2, 3}) {
          Vec2 place = at(say("Dots/", dot))->position();
          // Nothing else in the tongue's way.
          bool alone =
              std::ranges::none_of(pictures, [&](auto& other) { return other != one && other->isShown() && std::abs(other->position().x - place.x) < 1.3 && other->position().y < place.y + 1; });
          if (shot || !alone || !one->isShown() || distance(one->position(), place) > 0.3 ||
              FractionUtil::AreEqual(inPicture("Falling/" + one->name), asked) != right)
            continue;
          lesson.play.tap(say("Frogs/", dot));
          shot = true;
        }
    if (!shot || lesson.controller()->stageCount > 1) continue;  // one landed before
    ++caught[right];
    EXPECT_EQ(lesson.verdict(), right);
  }
  EXPECT_TRUE(caught[0] > 0 && caught[1] > 0);
}

TEST(Lesson55, TheSumMustBeInItsLowestTerms) {
  for (bool reduces : {true, false}) {
    TestLesson lesson("Fractions-Add&SubtofFractionsA(unlikequantities)-55_1", 1, 2);
    int parts = 0;  // of 24
    for (const char* text : {"Texts/1", "Texts/2"}) parts += written(text).numerator * 24 / written(text).denominator;
    for (int i = 0; i < 7; ++i) lesson.play.tap("Keys/Cut");  // 2, 3, 4, 6, 8, 12, 24
    auto figure = at("Figures/3")->get<CellFigure>();
    Rect all = at("Figures/3")->worldRect();
    for (int i = 0; i < parts; ++i) lesson.play.tapAt({all.min.x + all.size().x * (i % 6 + 0.5) / 6, all.max.y - all.size().y * (i / 6 + 0.5) / 4});
    EXPECT_EQ(figure->count(1), parts);
    for (int i = 0; i < 3 && reduces; ++i) lesson.play.tap("Keys/Reduce");
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), reduces || std::gcd(parts, 24) == 1);
  }
}

TEST(Lesson56, AnyFormOfTheSumIsRight) {
  TestLesson lesson("Fractions-Add&SubtofFractionsB(unlikequantities)-56_1", 3, 2);
  for (int form = 1; form <= 3; ++form) {
    Fraction a = written("Texts/1"), b = written("Texts/2");
    Fraction crosswise{a.numerator * b.denominator + b.numerator * a.denominator, a.denominator * b.denominator};
    int by = std::gcd(crosswise.numerator, crosswise.denominator);
    answer(lesson, form == 1   ? crosswise
                   : form == 2 ? Fraction{crosswise.numerator / by, crosswise.denominator / by}
                               : Fraction{crosswise.numerator + 1, crosswise.denominator});
    EXPECT_EQ(lesson.verdict(), form < 3);
  }
}

TEST(Lesson61, FifteenPizzasAreSharedOut) {
  TestLesson lesson("Fractions-DivFractions(NaturalN)-61", 3);
  std::set<std::string> asked;
  for (int stage = 1; stage <= 14; ++stage) {
    Fraction part = written("Sum/Fraction");
    int whole = toInt(textAt("Sum/Fraction/Whole")), plates = numbersIn(textAt("Sum/Divide"))[0];
    asked.insert(say(whole, " ", part.numerator, "/", part.denominator, ":", plates));
    answer(lesson, {whole * part.denominator + part.numerator, part.denominator * plates});
    EXPECT_TRUE(lesson.verdict());
  }
  EXPECT_EQ(asked.size(), 14u);
}

TEST(Lesson316, WaterIsPouredIntoBeakers) {
  TestLesson lesson("Fractions-MixedNumbers-316", 3, 3);
  int whole = toInt(textAt("Asked/Fraction/Whole"));
  Fraction rest = written("Asked/Fraction");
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
