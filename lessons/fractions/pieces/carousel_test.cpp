#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/test_fractions.h"

TEST(Carousel, WhatAFingerCameDownOnStays) {
  TestLesson lesson("Fractions-Fractions-315");
  Ref<SceneObject> face = at("Card/Face");
  Fraction seen = fractionAt("Card/Face/Digits");
  lesson.play.until([&] { return face->scale.x < 0.5; });  // it is turning over
  lesson.play.hold(face->position());
  lesson.play.seconds(0.5);
  lesson.play.lift();
  lesson.play.seconds(3);
  EXPECT_EQ(fractionAt("Card/Face/Digits"), seen);
  EXPECT_EQ(face->scale.x, 1);
}
