#include "lesson/guest.h"

#include "engine/input/input_event.h"
#include "engine/scene/canvas.h"
#include "engine/scene/test_world.h"

class GuestTest : public WorldTest {
 protected:
  void SetUp() override { open("<object name='Company' at='-8,-2'><Guest who='fox'/></object><object name='Ball' at='2,3'/>"); }
  void seconds(double s) { frames(static_cast<int>(s * 60)); }
  void finger(InputEvent::Kind kind) { feedInput({kind, 0, {900, 300}, {}}); }
  GuestPose::Mood mood() const { return findFirst<Guest>()->mood(); }
};

TEST_F(GuestTest, LooksWhereAFingerTouchesAndSleepsWhenNothingHappens) {
  seconds(1);
  EXPECT_EQ(mood(), GuestPose::Watches);
  finger(InputEvent::FingerDown);
  seconds(5);
  EXPECT_EQ(mood(), GuestPose::Looks) << "while it stays";
  finger(InputEvent::FingerUp);
  seconds(1.5);
  EXPECT_EQ(mood(), GuestPose::Looks) << "and a little longer";
  seconds(1);
  EXPECT_EQ(mood(), GuestPose::Watches);
  seconds(40);
  EXPECT_EQ(mood(), GuestPose::Sleeps);
  Guest::follow(find("Ball"));
  seconds(0.1);
  EXPECT_EQ(mood(), GuestPose::Watches) << "something flies";
}

TEST_F(GuestTest, SharesEachVerdictAndIsNeverSad) {
  Guest::hear(true);
  seconds(1);
  EXPECT_EQ(mood(), GuestPose::Glad);
  Guest::hear(false);
  seconds(1);
  EXPECT_EQ(mood(), GuestPose::Thinks);
  seconds(2);
  EXPECT_EQ(mood(), GuestPose::Looks);
}
