/*
 * Plays the demo for ten virtual seconds, then 10,000 frames more, and checks that objects and
 * routines don't pile up.
 */
#include "engine/play/play.h"

#include <gtest/gtest.h>

TEST(Play, TheDemoRunsTenThousandFramesAndKeepsNothing) {
  Play play;
  play.open("Demo");
  play.seconds(10);
  int objects = world().scene().childCount();
  play.frames(10'000);
  EXPECT_NEAR(world().scene().childCount(), objects, 2);
  EXPECT_LT(world().routines.count(), 20u);
  EXPECT_TRUE(play.errors().empty());
}
