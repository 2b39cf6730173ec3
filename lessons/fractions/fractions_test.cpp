// Fractions count by their value, unless a lesson asks for a certain form.
#include "lesson/pieces/area_board.h"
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
// Stops a card that goes round when it shows what is wanted.
void stopAt(TestLesson& lesson, const std::string& card, const std::function<bool()>& isWanted) {
  lesson.play.until(isWanted, 120);
  lesson.play.seconds(0.5);  // it has slid in
  lesson.play.tap(card);
}
}  // namespace

TEST(CellFigure, IsCutThroughAllFormsOfItsValue) {
  const List<Fraction> cycles[] = {{{1, 2}, {2, 4}, {3, 6}, {4, 8}, {6, 12}, {12, 24}}, {{1, 3}, {2, 6}, {4, 12}, {8, 24}}, {{1, 8}, {3, 24}}, {{5, 24}}};
  for (const auto& forms : cycles)
    for (int i = 0; i < forms.count(); ++i) EXPECT_EQ(CellFigure::cutAnew(forms[i]), forms[(i + 1) % forms.count()]);
}

TEST(Lesson49, AnyNumbersThatMakeTheSumTrueAreRight) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Fractions-Add&SubtofFractions(likequantities)-49", difficulty, 3);
    for (int stage = 1; stage <= 8; ++stage) {
      List<std::string> gaps;
      for (const auto& box : at("Answer/Boxes")->children())
        if (box->isShown()) gaps.push_back(box->name);
      ASSERT_EQ(gaps.count(), difficulty);
      int d = numberAt("Sum/First/Deno");
      bool adds = at("Sum/Sign")->get<Image>()->picture == "sign:plus";
      auto isTrue = [&](const List<int>& filled) {
        auto parts = [&](const std::string& number) {
          auto part = [&](const std::string& gap, const std::string& text) {
            return gaps.has(number + gap) ? filled[gaps.find(number + gap)] : toInt(textAt(joined("Sum/", number, "/", text)));
          };
          return part("Whole", "Whole") * d + part("Numerator", "Num");
        };
        return parts("First") + (adds ? parts("Second") : -parts("Second")) == parts("Result");
      };
      List<List<int>> right;
      for (int i = 0; i < 20 * 20 * 20; ++i)
        if (List<int> filled{i % 20, i / 20 % 20, i / 400}; (difficulty == 3 || i < 400) && (difficulty > 1 || i < 20) && isTrue(filled))
          right.push_back(filled);
      EXPECT_GE(right.count(), difficulty == 3 ? 2 : 1);
      // Not the one that was drawn, where there is another; each fourth time nearly so.
      List<int> filled = right[stage % right.count()];
      filled[0] += stage % 4 == 0;
      for (int i = 0; i < gaps.count(); ++i) {
        typeOn(lesson.play, "Answer/Keys", filled[i]);
        lesson.play.tap("Answer/Keys/Enter");  // on to the next gap, and from the last one to the verdict
      }
      EXPECT_EQ(lesson.verdict(), stage % 4 != 0) << "difficulty " << difficulty << " stage " << stage;
    }
  }
}

TEST(Lesson54, OnlyAnEqualFractionIsCaughtRightly) {
  int caught[2] = {};
  for (std::uint64_t seed = 1; seed <= 12; ++seed) {
    bool right = seed % 2;
    TestLesson lesson("Fractions-Reduction&EquivalentFraction-54", 1, seed);
    lesson.touched();
    Fraction asked = inPicture("Question/Picture");
    bool shot = false;
    auto pictures = at("Falling")->children();
    for (int frames = 0; frames < 6000 && !shot && lesson.controller()->stageCount == 1; ++frames, lesson.play.frames(1))
      for (const auto& one : pictures)
        for (int dot : {1, 2, 3}) {
          Vec2 place = at(joined("Dots/", dot))->position();
          // Nothing else in the tongue's way.
          bool alone = std::ranges::none_of(pictures, [&](auto& other) {
            return other != one && other->isShown() && std::abs(other->position().x - place.x) < 1.3 && other->position().y < place.y + 1;
          });
          if (shot || !alone || !one->isShown() || distance(one->position(), place) > 0.3 ||
              FractionUtil::AreEqual(inPicture("Falling/" + one->name), asked) != right)
            continue;
          lesson.play.tap(joined("Frogs/", dot));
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
    for (int i = 0; i < parts; ++i) lesson.play.tapAt({all.min.x + all.size().x * (i % 6 + 0.97) / 6, all.max.y - all.size().y * (i / 6 + 0.5) / 4});
    EXPECT_EQ(figure->count(1), parts);
    for (int i = 0; i < 3 && reduces; ++i) lesson.play.tap("Keys/Reduce");
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), reduces || std::gcd(parts, 24) == 1);
  }
}

TEST(Lesson55, TheUncutBarIsOneWhole) {
  TestLesson lesson("Fractions-Add&SubtofFractionsA(unlikequantities)-55_1", 1, 2);
  while (written("Texts/1") != Fraction{1, 2} || written("Texts/2") != Fraction{1, 2}) lesson.questions(1, [] {});
  lesson.play.tap("Figures/3");
  EXPECT_EQ(written("Texts/3"), (Fraction{1, 1}));
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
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

TEST(Carousel, WhatAFingerCameDownOnStays) {
  TestLesson lesson("Fractions-Fractions-315");
  Ref<SceneObject> face = at("Card/Face");
  Fraction seen = written("Card/Face/Digits");
  lesson.play.until([&] { return face->scale.x < 0.5; });  // it is turning over
  lesson.play.hold(face->position());
  lesson.play.seconds(0.5);
  lesson.play.lift();
  lesson.play.seconds(3);
  EXPECT_EQ(written("Card/Face/Digits"), seen);
  EXPECT_EQ(face->scale.x, 1);
}

TEST(Lesson315, TheSameFractionIsStoppedOrTyped) {
  for (bool right : {true, false}) {
    TestLesson lesson("Fractions-Fractions-315");
    Fraction asked = inPicture("Asked/Picture");
    stopAt(lesson, "Card", [&] { return (written("Card/Face/Digits") == asked) == right; });
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), right);
  }
  TestLesson lesson("Fractions-Fractions-315", 3);
  Fraction asked = inPicture("Asked/Picture");
  answer(lesson, asked);
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson513, TheRectangleHasSoManyPartsInSoManyColumns) {
  TestLesson lesson("Fractions-MultiFractions(NaturalN)-513-제외");
  Ref<AreaBoard> board = at("Board")->get<AreaBoard>();
  for (bool right : {true, false}) {
    lesson.play.dragFrom(board->corner(0, 0), board->corner(numberAt("Sum/Times"), written("Sum/Fraction").numerator + !right));
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson513, TheSameProductInOtherSidesIsRight) {
  TestLesson lesson("Fractions-MultiFractions(NaturalN)-513-제외");
  while (written("Sum/Fraction") != Fraction{1, 4} || numberAt("Sum/Times") != 2 || textAt("Sum/Fraction/Whole") != "") lesson.questions(1, [] {});
  Ref<AreaBoard> board = at("Board")->get<AreaBoard>();
  lesson.play.dragFrom(board->corner(0, 0), board->corner(1, 2));
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson513, BothStepsOnTheWayAreWrittenDown) {
  TestLesson lesson("Fractions-MultiFractions(NaturalN)-513-제외", 3);
  enum Way { Mixed, OneMore, NoWholes };  // 2 3/6, 2 4/6, 0 15/6
  for (Way way : {Mixed, OneMore, NoWholes}) {
    Fraction f = written("Sum/Fraction");
    int parts = numberAt("Sum/Fraction/Whole") * f.denominator + f.numerator, product = parts * numberAt("Sum/Times");
    int whole = way == NoWholes ? 0 : product / f.denominator;
    for (int number : {parts, product, whole, product - whole * f.denominator + (way == OneMore)}) {
      typeOn(lesson.play, "Answer/Keys", number);
      lesson.play.tap("Answer/Keys/Enter");  // goes on to the next box, and hands in from the last one
    }
    EXPECT_EQ(lesson.verdict(), way != OneMore);
  }
}

TEST(Lesson514, TheProductCountsInFullAndInLowestTerms) {
  TestLesson lesson("Fractions-MultiFractions(Fractions)-514", 3);
  for (int form = 1; form <= 3; ++form) {
    Fraction product = FractionUtil::GetMultipliedFraction(written("Sum/First"), written("Sum/Second"));
    int by = form == 2 ? std::gcd(product.numerator, product.denominator) : 1;
    answer(lesson, {product.numerator / by + (form == 3), product.denominator / by});
    EXPECT_EQ(lesson.verdict(), form < 3);
  }
}

TEST(Lesson61, FifteenPizzasAreSharedOut) {
  TestLesson lesson("Fractions-DivFractions(NaturalN)-61", 3);
  std::set<std::string> asked;
  for (int stage = 1; stage <= 15; ++stage) {
    Fraction part = written("Sum/Fraction");
    int whole = toInt(textAt("Sum/Fraction/Whole")), plates = numbersIn(textAt("Sum/Divide"))[0];
    asked.insert(joined(whole, " ", part.numerator, "/", part.denominator, ":", plates));
    for (int i = 1; i <= plates; ++i) EXPECT_GT(at(joined("Plates/", i))->worldRect().min.x, -9.6);
    bool right = stage != 5;
    answer(lesson, {whole * part.denominator + part.numerator + !right, part.denominator * plates});
    EXPECT_EQ(lesson.verdict(), right);
  }
  EXPECT_EQ(asked.size(), 15u);
  EXPECT_EQ(lesson.rightAnswersAtTheEnd(), 14);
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

TEST(Lesson316, SixQuartersAreAlsoThreeHalves) {
  for (Fraction stopped : {Fraction{3, 2}, Fraction{6, 4}, Fraction{7, 4}}) {
    TestLesson lesson("Fractions-MixedNumbers-316", 1, 2);
    while (at("Beakers/2")->get<Beaker>()->mLiter != 50 || at("Beakers/3")->isShown()) lesson.questions(1, [] {});
    stopAt(lesson, "Mixed", [] { return numberAt("Mixed/Face/Text/Whole") == 1 && written("Mixed/Face/Text") == Fraction{1, 2}; });
    stopAt(lesson, "Improper", [&] { return written("Improper/Face/Text") == stopped; });
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), stopped != Fraction(7, 4));
  }
}
