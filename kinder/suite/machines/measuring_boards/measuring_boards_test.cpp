// What the measuring boards promise: an angle that can be read, a present that stands where the sliders say, rods that turn.
#include "engine/ui/slider.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/test_lesson.h"

TEST(MeasuringBoards, TheProtractorLiesSoThatTheAngleCanBeRead) {
  for (std::uint64_t seed = 1; seed <= 6; ++seed) {
    TestLesson lesson("ProtractorBoard", 1, seed);
    lesson.play.seconds(2.2);
    Ref<DragPiece> protractor = find("Protractor")->get<DragPiece>();
    EXPECT_FLOAT_EQ(protractor->object().scale.x, 0.8f);
    lesson.play.dragFrom(protractor->position() + Vec2(0, 0.5f), {2, -3});
    lesson.play.seconds(0.3);
    EXPECT_LT(distance(protractor->position(), {2, -3}), 0.1) << "it stays where it is let go";
    EXPECT_FLOAT_EQ(protractor->object().scale.x, 0.8f);
    lesson.play.hold(protractor->position() + Vec2(0, 0.5f));
    lesson.play.hold(find("Rays")->position() + Vec2(0.8f, 0));
    lesson.play.frames(2);
    EXPECT_LT(distance(protractor->position(), find("Rays")->position()), 0.01);
    EXPECT_FLOAT_EQ(protractor->object().scale.x, 1.5f);
    lesson.play.lift();
    lesson.play.seconds(0.3);
    EXPECT_LT(distance(protractor->position(), find("Rays")->position()), 0.01);
    int onTheZero = 0;
    for (const char* ray : {"1", "2"}) {
      double degrees = std::fmod(find("Rays")->child(ray)->turn - protractor->object().turn + 720, 360);
      EXPECT_LE(degrees, 180);
      EXPECT_NEAR(std::remainder(degrees, 5), 0, 0.01);
      onTheZero += degrees < 0.01;
    }
    EXPECT_EQ(onTheZero, 1);
    lesson.play.dragFrom(protractor->object().toWorld({0, 0.5f}), {4.5f, 1});
    lesson.play.seconds(0.3);
    EXPECT_EQ(protractor->position(), Vec2(4.5f, 1));
    EXPECT_EQ(protractor->object().turn, 0);
    lesson.play.tap("Keys/Next");
    lesson.untilRead();
    EXPECT_LT(distance(protractor->position(), {4.5, 1}), 0.01);
  }
}

TEST(MeasuringBoards, ThePresentStandsWhereTheSlidersSay) {
  TestLesson lesson("RulerBoard");
  Ref<SceneObject> present = find("Present");
  EXPECT_EQ(present->at, Vec2(50, 0));
  find("Sliders")->child("Up")->get<Slider>()->set(120);
  lesson.play.frames(2);
  EXPECT_EQ(present->at, Vec2(50, 120));
  for (int i = 0; i < 20; ++i) {
    lesson.play.tap("Keys/Next");
    lesson.untilRead();
    for (float side : {present->scale.x, present->scale.y}) EXPECT_TRUE(side >= 0.2f && side <= 2.5f);
  }
  lesson.play.frames(2);
  EXPECT_EQ(present->at, Vec2(50, 0));
}

TEST(MeasuringBoards, ARodIsTurnedAndLaidDown) {
  TestLesson lesson("GraphBoard");
  lesson.play.drag("Rods/4", "Paper");
  lesson.play.tap("Keys/Turn");
  lesson.play.seconds(0.5);
  EXPECT_NEAR(find("Rods")->child("4")->turn, -45, 0.1);
  EXPECT_LT(distance(find("Rods")->child("4")->position(), find("Paper")->position()), 0.7);
}
