// Motions without end, step by step.
#include "engine/scene/test_world.h"

class LoopMotionTest : public WorldTest {};

TEST_F(LoopMotionTest, GoesThroughItsStepsAgainAndAgain) {
  open(R"xml(<object name="Balloon" at="1,2" turn="10"><LoopMotion steps="move 0,1 1 linear; wait same; turn 30 1 linear; home"/></object>)xml");
  Ref<SceneObject> balloon = find("Balloon");
  for (int round = 0; round < 3; ++round) {
    seconds(0.5);
    EXPECT_NEAR(balloon->position().y, 2.5, 0.1) << round;
    seconds(1);
    EXPECT_NEAR(balloon->position().y, 3, 0.001) << round;
    seconds(1);
    EXPECT_NEAR(balloon->turn, 25, 1.5) << round;
    seconds(0.5);
  }
  seconds(0.7);
  balloon->hide();
  EXPECT_EQ(balloon->position(), Vec2(1, 2));
  balloon->show();
  seconds(0.5);
  EXPECT_NEAR(balloon->position().y, 2.5, 0.1);
  EXPECT_TRUE(errors.empty());
}

TEST_F(LoopMotionTest, DrawsItsSecondsAnewAndFollowsPlaces) {
  open(R"xml(<repeat count="3" in="Sky" step="2,0"><object name="P{i}"/></repeat>
             <object name="Kite" at="-2,0"><LoopMotion steps="along /Sky/* 1~2 linear; home"/></object>)xml");
  std::set<int> lengths;
  for (int frame = 0, last = 0; frame < 1200; ++frame) {
    double before = find("Kite")->position().x;
    frames(1);
    if (find("Kite")->position().x < before - 1) lengths.insert(frame - last), last = frame;
  }
  EXPECT_GT(lengths.size(), 5u);
  EXPECT_GE(*lengths.begin(), 59);
  EXPECT_LE(*lengths.rbegin(), 123);
}

TEST_F(LoopMotionTest, ARoundCanShareOneDrawnTime) {
  open(R"xml(<object name="Kite"><LoopMotion steps="move 4,0 1~2 linear; wait same; home; wait half"/></object>)xml");
  int moving = 0, away = 0, home = 0;  // frames
  while (find("Kite")->position().x < 3.999) frames(1), ++moving;
  while (find("Kite")->position().x > 3.999) frames(1), ++away;
  while (find("Kite")->position().x < 0.001) frames(1), ++home;
  EXPECT_GT(moving, 59);
  EXPECT_NEAR(away, moving, 3);
  EXPECT_NEAR(home, moving / 2, 3);
}

TEST_F(LoopMotionTest, GoesStraightFromPlaceToPlaceAndBackInTheSameTime) {
  open(
      R"xml(<object name="A" at="0,2"/><object name="B" at="2,2"/><object name="Ghost"><LoopMotion steps="straight /A,/B 2 linear; wait 0.5; straight /A 1 linear; move 0,-2 same linear"/></object>)xml");
  struct Stop {
    double after;
    Vec2 place;
  };
  for (const Stop& stop : {Stop{0.5, {0, 1}}, Stop{1, {1, 2}}, Stop{1, {2, 2}}, Stop{0.5, {1, 2}}, Stop{1, {0, 1}}}) {
    seconds(stop.after);
    EXPECT_LT(distance(find("Ghost")->position(), stop.place), 0.1);
  }
}

TEST_F(LoopMotionTest, RefusesWhatItDoesNotKnow) {
  for (const char* steps : {"hop 1 2", "wait soon", "wait 3~1", "move up 1", "along /Nowhere 1"}) {
    errors.clear();
    open(joined("<object><LoopMotion steps=\"", steps, "\"/></object>"));
    EXPECT_EQ(errors.size(), 1u) << steps;
  }
}
