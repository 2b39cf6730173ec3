// Things that fall, rest, are carried, pushed and put elsewhere.
#include "engine/physics/body.h"

#include "engine/physics/collider.h"
#include "engine/scene/test_world.h"

// Lets bodies fall onto a floor in small scenes and compares where they end up, and how fast they
// go, with what their sizes and forces demand. Each test hands its things to openWith, which adds
// the floor and runs one frame; then it lets time pass, changes things from code in between, and
// looks again. Places are compared with a little room, because resting bodies may sink in
// slightly, but a body at rest must have a speed of exactly 0.
class BodyTest : public WorldTest {
 protected:
  // A floor whose upper side is at 0.
  void openWith(const std::string& things) {
    // The middle at -0.5 and a height of 1 put the upper side at 0, so a thing 1 high rests with
    // its middle at 0.5. The floor ends at x -10 and 10.
    open(R"xml(<object name="Floor" at="0,-0.5"><BoxCollider size="20,1"/></object>)xml" + things);
    frames(1);
  }
  static Ref<Body> body(std::string_view name) { return find(name)->get<Body>(); }
};

TEST_F(BodyTest, MarblesPileUpInABeaker) {
  // Picture covers the whole beaker; marbles get to the bottom only because a trigger is no
  // obstacle.
  openWith(R"xml(
    <object name="Left" at="-1,2"><BoxCollider size="0.2,4"/></object>
    <object name="Right" at="1,2"><BoxCollider size="0.2,4"/></object>
    <object name="Picture" at="0,2"><BoxCollider size="4,4" trigger="true"/></object>
    <repeat count="12" columns="3" step="0.5,0.6" in="Marbles" at="0,4"><object name="M{i}"><CircleCollider radius="0.25"/><Body/></object></repeat>)xml");
  seconds(6);
  auto marbles = find("Marbles")->children();
  for (int i = 0; i < marbles.count(); ++i) {
    Vec2 at = marbles[static_cast<std::size_t>(i)]->position();
    // The inner sides of the walls are at 0.9 either way; less the radius of 0.25 that leaves 0.65
    // for a middle.
    EXPECT_LT(std::abs(at.x), 0.66) << i;
    EXPECT_GT(at.y, 0.23) << i;
    EXPECT_LT(at.y, 2.5) << i;
    EXPECT_EQ(marbles[static_cast<std::size_t>(i)]->get<Body>()->velocity, Vec2()) << i;  // asleep
    // Two radii make 0.5, so marbles may overlap by at most 0.02.
    for (int k = 0; k < i; ++k) EXPECT_GT(distance(at, marbles[static_cast<std::size_t>(k)]->position()), 0.48);
  }
}

TEST_F(BodyTest, WhatRestsOnAThingTouchesIt) {
  openWith(R"xml(
    <object name="Box" at="0,1"><BoxCollider size="1,1"/><Body/></object>
    <object name="Canvas"><Canvas kind="World"/><object name="Ball" at="300,200" size="100,100"><CircleCollider radius="50"/><Body/></object></object>)xml");
  seconds(2);
  EXPECT_NEAR(find("Box")->position().y, 0.5, 0.01);
  // 50 units of the canvas are 0.5 in the world, so the ball rests as high as the box.
  EXPECT_NEAR(find("Ball")->position().y, 0.5, 0.01);
  // touched() leaves out overlaps below kTouchDepth, so resting bodies have to sink in a little
  // deeper than that.
  EXPECT_EQ(find("Floor")->get<Collider>()->touched().count(), 2);
}

TEST_F(BodyTest, CodeMayPutAndHoldThemAtAnyTime) {
  openWith(R"xml(<object name="Ball" at="0,9"><CircleCollider/><Body/></object>)xml");
  Ref<Body> ball = body("Ball");
  seconds(0.5);
  EXPECT_LT(ball->velocity.y, -4);
  ball->moveTo(Vec2(3, 9));  // put elsewhere: it starts from rest
  frames(1);
  // One frame of gravity and nothing more: the speed of the first fall is gone.
  EXPECT_NEAR(ball->velocity.y, -9.81 / 60, 0.01);
  ball->moveTo(Vec2(3, 5));
  ball->velocity = {2, 0};  // thrown
  frames(1);
  EXPECT_NEAR(ball->velocity.x, 2, 0.01);

  // Compares exactly, so even the slightest drift within half a second counts as moving.
  auto stays = [&] {
    Vec2 before = ball->position();
    seconds(0.5);
    return ball->position() == before;
  };
  Time::scale = 0;
  EXPECT_TRUE(stays());
  Time::scale = 1;
  ball->kind = Body::Static;
  EXPECT_TRUE(stays());
  ball->kind = Body::Dynamic;
  EXPECT_FALSE(stays());
  ball->gravity = 0;
  // Without gravity the ball would still go on at the speed it fell with.
  ball->stop();
  EXPECT_TRUE(stays());
  seconds(1);  // long enough to fall asleep
  // A change of gravity alone has to wake a sleeping body.
  ball->gravity = 1;
  EXPECT_FALSE(stays());
  // No frame runs in between, so hiding itself has to cost the speed.
  ball->hide();
  ball->show();
  EXPECT_EQ(ball->velocity, Vec2());
}

TEST_F(BodyTest, WhatIsShownAgainAtOnceStaysOnTheFloor) {
  openWith(R"xml(<object name="Ball" at="0,2"><CircleCollider/><Body/></object>)xml");
  Ref<SceneObject> ball = find("Ball");
  seconds(2);
  ball->hide();
  ball->moveTo(Vec2(0, 3));
  ball->show();
  // Far longer than the fall takes, so that a ball that slowly sinks into the floor would be
  // noticed.
  seconds(20);
  EXPECT_NEAR(ball->position().y, 0.5, 0.01);
}

TEST_F(BodyTest, MovingThingsCarryAndPush) {
  openWith(R"xml(
    <object name="Lift" at="-5,2"><BoxCollider size="2,0.2"/></object>
    <object name="Cookie" at="-5,2.6"><BoxCollider size="1,1"/><Body/></object>
    <object name="Pusher" at="1,0.5"><BoxCollider size="0.2,1"/></object>
    <object name="Ball" at="2,0.5"><CircleCollider/><Body/></object>)xml");
  seconds(1.5);
  Ref<Collider> lift = find("Lift")->get<Collider>(), pusher = find("Pusher")->get<Collider>();
  lift->move(lift).by(Vec2(2, 1)).in(2).ease(Ease::Linear);
  pusher->move(pusher).by(Vec2(3, 0)).in(2).ease(Ease::Linear);
  seconds(3);
  EXPECT_NEAR(find("Cookie")->position().x, -3, 0.3);
  // The lift's upper side rises from 2.1 to 3.1, and half the cookie's height comes on top.
  EXPECT_NEAR(find("Cookie")->position().y, 3.6, 0.02);
  // The pusher's right side ends at 4.1, which puts the ball's middle at 4.6 or beyond.
  EXPECT_GT(find("Ball")->position().x, 4.5);
  // The cookie lies still by now and must notice that its support is gone.
  lift->hide();
  seconds(2);
  EXPECT_NEAR(find("Cookie")->position().y, 0.5, 0.02);
}

TEST_F(BodyTest, ForcesAndDragMoveWhatHasNoShape) {
  openWith(R"xml(
    <object name="View"><Body gravity="0" drag="3"/></object>
    <object name="Wind" at="5,2"><BoxCollider size="2,4" trigger="true"/><ForceArea angle="90" strength="30"/></object>
    <object name="Leaf" at="5,0.5"><CircleCollider/><Body/></object>)xml");
  Ref<Body> view = body("View");
  for (int i = 0; i < 30; ++i) {
    // A push lasts one frame and adds 4/60 to the speed, so it is repeated for half a second.
    view->push({4, 0});
    frames(1);
  }
  float x = view->position().x;
  EXPECT_GT(x, 0.2);
  seconds(4);
  EXPECT_GT(view->position().x, x);
  EXPECT_LT(view->velocity.length(), 0.01);
  EXPECT_EQ(view->position().y, 0);
  float highest = 0;
  // The wind's 30 beats gravity's 9.81 up to a height of 4, above which the leaf falls back. It
  // bobs, so the highest place counts and not the last.
  for (int i = 0; i < 60; ++i) frames(1), highest = std::max(highest, find("Leaf")->position().y);
  EXPECT_GT(highest, 3);
}

TEST_F(BodyTest, MirroredTurnedAndTinyThingsDontUpsetIt) {
  openWith(R"xml(
    <object name="Group" scale="-1,1"><object name="Box" at="0,2" turn="30" mirrored="true"><BoxCollider size="1,1"/><Body/></object></object>
    <object name="Flat" at="5,1"><BoxCollider size="1,0.001"/><Body/></object>
    <object name="Star" at="-5,2"><PolygonCollider points="-1,-1 1,-1 1,1 0,0 -1,1"/><Body/></object>
    <object name="Egg" at="8,2" scale="0.5,1"><CircleCollider/><Body/></object>)xml");
  Ref<SceneObject> box = find("Box"), egg = find("Egg");
  for (int i = 0; i < 120; ++i) {
    // The factor runs from 1 down to exactly 0 at i = 60, where the egg has no area at all, and up
    // again.
    egg->scale = Vec2(0.5, 1) * (std::abs(i - 60) / 60.0);  // to nothing and back
    frames(1);
  }
  seconds(2);
  EXPECT_NEAR(box->position().y, 0.5, 0.02);
  // The box's own x axis in the world. On whichever side it lies, one part of that axis is near 0.
  Vec2 level = box->matrix().x;
  EXPECT_LT(std::min(std::abs(level.x), std::abs(level.y)), 0.02);  // came to lie on a side
  EXPECT_GT(find("Star")->position().y, 0.5);
  EXPECT_TRUE(errors.empty());
}
