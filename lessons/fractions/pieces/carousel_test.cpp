/*
 * Checks a card that slides one fraction after another. A finger put down while a fraction is
 * already leaving must bring that same one back to the middle, and a new question must start
 * without a fraction and then go on in the row.
 */
#include "lessons/fractions/pieces/carousel.h"

#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/test_fractions.h"

namespace {
const std::string kFace = "Card/Window/Face";
}

TEST(Carousel, WhatAFingerCameDownOnStays) {
  TestLesson lesson("Fractions-Fractions-315");
  Ref<SceneObject> face = at(kFace);
  lesson.play.seconds(3);
  Fraction seen = fractionAt(kFace + "/Digits");
  lesson.play.until([&] { return face->at.x < -0.5; });  // it is leaving
  lesson.play.hold(at("Card")->position());
  lesson.play.seconds(0.5);
  lesson.play.lift();
  lesson.play.seconds(3);
  EXPECT_EQ(fractionAt(kFace + "/Digits"), seen);
  EXPECT_EQ(face->at, Vec2());
}

TEST(Carousel, TheNextQuestionGoesOnInTheRow) {
  TestLesson lesson("Fractions-Fractions-315");
  auto card = at("Card")->get<Carousel>();
  EXPECT_EQ(fractionAt(kFace + "/Digits"), Fraction());
  lesson.play.until([&] { return card->shown() == 2; });
  lesson.questions(1, [] {});
  EXPECT_EQ(fractionAt(kFace + "/Digits"), Fraction());
  lesson.play.until([&] { return card->shown() >= 0; });
  // The last question got as far as 2, so this one opens with 3 and not with 0.
  EXPECT_EQ(card->shown(), 3);
}
