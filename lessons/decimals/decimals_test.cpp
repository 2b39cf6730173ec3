// Decimals on cards, on paper and as areas.
#include "lesson/pieces/fine_slider.h"
#include "lesson/test_reading.h"

namespace {
int digitOn(const Ref<SceneObject>& card) {
  auto parts = numbersIn(card->get<Image>()->picture);
  return parts.empty() ? -1 : parts[0];
}
}  // namespace

TEST(Lesson39, ATenthIsFoundOnTheRulerOrReadOffIt) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Decimals-PricipleofDecimals-39", difficulty, 2);
    for (bool right : {true, false}) {
      if (difficulty == 2) {
        int tenths = static_cast<int>(std::lround(at("Ruler/Slider")->get<Slider>()->value())) + (right ? 0 : 10);
        typeOn(lesson.play, "Answer/Keys", joined(tenths / 10 % 10, ".", tenths % 10));
        lesson.play.tap("Answer/Keys/Enter");
      } else {
        double wanted = difficulty == 3 ? numbersIn(at("Asked/Fraction")->get<Image>()->picture)[0] : readNumber(textAt("Asked")).value_or(0);
        // Quickly near it, and then slowly on until the number above the finger is the right one: a tenth is 2 mm wide.
        Ref<FineSlider> ruler = at("Ruler/Slider")->get<FineSlider>();
        int tenths = static_cast<int>(std::lround(wanted * (difficulty == 3 ? 1 : 10))) - !right;
        Vec2 finger = ruler->handlePlace() + Vec2(0.15, 0.1);
        lesson.play.hold(finger);
        lesson.play.hold(finger + Vec2(ruler->stepWidth() * tenths * 0.9, 0));
        for (finger = lesson.play.finger(); ruler->value() != tenths; lesson.play.hold(finger)) finger.x += ruler->value() < tenths ? 0.02 : -0.02;
        lesson.play.lift();
        lesson.play.tap("Keys/Check");
      }
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
  }
}

TEST(Lesson411, DigitsAreLaidOnBothResults) {
  for (bool right : {true, false}) {
    TestLesson lesson("Decimals-Add&SubtofDecimals-411");
    for (const char* row : {"Plus", "Minus"}) {
      auto cards = at(joined(row, "/Cards"))->children();
      auto price = [&](std::size_t from) { return digitOn(cards[from]) * 100 + digitOn(cards[from + 1]) * 10 + digitOn(cards[from + 2]); };
      int result = std::string(row) == "Plus" ? price(0) + price(3) : price(0) - price(3);
      if (!right) result = (result + 1) % 1000;
      for (int i = 0; i < 3; ++i)
        lesson.play.drag(joined("Digits/", std::to_string(1000 + result)[static_cast<std::size_t>(1 + i)]), joined(row, "/Cards/", 7 + i));
    }
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson411, ACardThatFitsIsAlwaysDrawnInTheEnd) {
  for (int difficulty : {2, 3}) {
    TestLesson lesson("Decimals-Add&SubtofDecimals-411", difficulty, 5);
    auto cards = [](const char* row) { return at(joined(row, "/Cards"))->children(); };
    // Tries each card of the hand in each gap of a row that it leaves solvable; drawn anew until both rows are true.
    auto solvable = [](std::vector<int> d, bool adds, auto&& self) -> bool {
      auto gap = std::ranges::find(d, -1);
      if (gap == d.end()) {
        auto n = [&](std::size_t i) { return d[i] * 100 + d[i + 1] * 10 + d[i + 2]; };
        return adds ? n(0) + n(3) == n(6) : n(0) - n(3) == n(6);
      }
      for (*gap = 0; *gap < 10; ++*gap)
        if (self(d, adds, self)) return true;
      return false;
    };
    lesson.play.tap("Draw/Change");
    for (int laid = 0, tries = 0; laid < 8 && tries < 60; ++tries) {
      bool moved = false;
      for (const auto& card : at("Hand")->children())
        for (const char* row : {"Plus", "Minus"})
          for (std::size_t i = 0; i < 9 && card->isShown() && !moved; ++i) {
            std::vector<int> digits;
            for (const auto& each : cards(row)) digits.push_back(digitOn(each));
            if (digits[i] >= 0) continue;
            digits[i] = digitOn(card);
            if (!solvable(digits, std::string(row) == "Plus", solvable)) continue;
            lesson.play.dragFrom(card->position(), cards(row)[i]->position());
            lesson.play.seconds(0.1);
            moved = true;
            ++laid;
          }
      if (!moved) lesson.play.tap("Draw/More");
    }
    EXPECT_TRUE(lesson.verdict()) << "difficulty " << difficulty;
  }
}

TEST(Lesson64, TheQuotientIsWrittenDigitByDigit) {
  TestLesson lesson("Decimals-DivDecimals(NaturalN)-64", 3, 2);
  for (bool right : {true, false}) {
    int all = numberAt("Sheet/Digits/1") * 100 + numberAt("Sheet/Digits/2") * 10, by = numberAt("Sheet/By");
    std::string quotient = std::to_string(1000 + all / by + (right ? 0 : 1)).substr(1);
    for (int i = 0; i < 3; ++i) {
      lesson.play.tap(joined("Answer/Boxes/", i + 1));
      typeOn(lesson.play, "Answer/Keys", quotient.substr(static_cast<std::size_t>(i), 1));
    }
    if (right) EXPECT_EQ(numberAt("Sheet/Below/18"), all % by);
    lesson.play.tap("Answer/Keys/Enter");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson64, WhatIsNotWrittenIsNought) {
  TestLesson lesson("Decimals-DivDecimals(NaturalN)-64", 1, 2);
  while (numberAt("Sheet/Digits/2") % numberAt("Sheet/By") != 0) {
    lesson.controller()->stageCount = 0;
    lesson.controller()->ResetGame();
  }
  lesson.play.tap("Answer/Boxes/2");
  typeOn(lesson.play, "Answer/Keys", numberAt("Sheet/Digits/2") / numberAt("Sheet/By"));
  lesson.play.tap("Answer/Keys/Enter");
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson517, EachOfTheThreeNumbersCanBeAsked) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Decimals-MultiDecimals-517", difficulty, 4);
    for (int stage = 1; stage <= 10; ++stage) {
      bool right = stage != 2;
      double wide = readNumber(textAt("Sides/Width")).value_or(0), high = readNumber(textAt("Sides/Height")).value_or(0),
             area = readNumber(textAt("Sides/Area")).value_or(0);
      double wanted = difficulty == 1 ? area / wide : difficulty == 2 ? area / high : wide * high;
      long hundredths = std::lround(wanted * 100) + (right ? 0 : 10);
      typeOn(lesson.play, "Answer/Keys", joined(hundredths / 100, ".", std::to_string(100 + hundredths % 100).substr(1)));
      lesson.play.tap("Answer/Keys/Enter");
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
    EXPECT_EQ(lesson.rightAnswersAtTheEnd(), 9);
  }
}
