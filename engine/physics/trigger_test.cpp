// What components hear when things touch.
#include "engine/physics/trigger.h"

#include "engine/scene/test_world.h"

namespace {
// Everything heard, in the order in which it was told; heard() takes it out.
std::string told;
}

// Writes down each call as a word: + for a beginning, = for a further frame, - for an end and !
// for the bound action. "A+B " means that A was told of B. The `entered` function lets a test act
// from within the call.
class TouchTeller : public Component, public TriggerListener {
 public:
  std::function<void(Collider&)> entered;
  ACTIONS(TouchTeller, Took)
  void Took(Ref<SceneObject> what) { told += name() + "!" + what->name + " "; }
  void onTriggerEnter(Collider& other) override {
    told += name() + "+" + other.name() + " ";
    if (entered) entered(other);
  }
  void onTriggerStay(Collider& other) override { told += name() + "=" + other.name() + " "; }
  void onTriggerExit(Collider& other) override { told += name() + "-" + other.name() + " "; }
};
COMPONENT(TouchTeller)

class TriggerTest : public WorldTest {
 protected:
  TriggerTest() { told.clear(); }
  // The two frames let start() run, before which the colliders of listeners are left out. Nothing
  // touches yet.
  void openPair() {
    open(R"xml(
      <touch-teller name="A"><BoxCollider size="1,1"/></touch-teller>
      <touch-teller name="B" at="5,0"><BoxCollider size="1,1"/></touch-teller>
      <object name="Deaf" at="5,5"><BoxCollider size="1,1"/></object>)xml");
    frames(2);
    a = find("A"), b = find("B");
  }
  // Takes the text and leaves it empty, so each call shows only what was told since the last.
  std::string heard(int count = 1) {
    frames(count);
    return std::exchange(told, {});
  }
  Ref<SceneObject> a, b;
};

TEST_F(TriggerTest, BothObjectsHearOfJumps) {
  openPair();
  // Boxes of side 1 at a distance of 0.9 overlap by 0.1.
  b->moveTo(Vec2(0.9, 0));
  EXPECT_EQ(heard(), "A+B B+A ");
  EXPECT_EQ(heard(), "A=B B=A ");
  // About 6.5 units, more than a sweep covers, so only the place of arrival counts. Ends are told
  // before beginnings.
  b->moveTo(Vec2(5, 5));  // onto one without listeners, which only the other hears
  EXPECT_EQ(heard(), "A-B B-A B+Deaf ");
  // Without game time the test does not run, and the new contact is not told.
  Time::scale = 0;
  b->moveTo(Vec2());
  EXPECT_EQ(heard(), "");
}

TEST_F(TriggerTest, WhatIsOffEndsItsContactsAndBeginsThemAnew) {
  openPair();
  b->moveTo(Vec2());
  heard(2);
  auto collider = b->get<Collider>();
  struct Case {
    std::function<void()> off, on;
    const char *left, *entered;
  };
  // Hiding B silences its own listener, so A alone hears the end. With only the collider off or
  // the scale at zero, B's listener is still active and both hear it.
  const Case cases[] = {
      {[&] { b->hide(); }, [&] { b->show(); }, "A-B ", "A+B B+A "},
      {[&] { collider->setEnabled(false); }, [&] { collider->setEnabled(true); }, "A-B B-A ", "A+B B+A "},
      {[&] { b->scale = {}; }, [&] { b->scale = {1, 1}; }, "A-B B-A ", "A+B B+A "},
  };
  for (const Case& c : cases) {
    c.off();
    // Three frames show that an end is told once and not repeated.
    EXPECT_EQ(heard(3), c.left);
    c.on();
    EXPECT_EQ(heard(), c.entered);
  }
  destroy(b);
  EXPECT_EQ(heard(3), "A-B ");
  EXPECT_TRUE(errors.empty());
}

TEST_F(TriggerTest, FastThingsMissNothingOnTheirWay) {
  open(R"xml(
    <touch-teller name="Arrow" at="-9.6,0"><BoxCollider size="0.2,0.05"/></touch-teller>
    <object name="Thin" at="0,0"><BoxCollider size="0.05,1"/></object>
    <object name="Dot" at="5,0"><CircleCollider radius="0.05"/></object>
    <object name="Beside" at="5,1"><CircleCollider radius="0.05"/></object>)xml");
  frames(2);
  Ref<TouchTeller> arrow = find("Arrow")->get<TouchTeller>();
  // 19.2 units in half a second: at 60 frames a second that is 0.64 a frame, far more than Thin is
  // wide but short enough to be swept. Beside, one unit off the line, must stay out of it.
  arrow->move(arrow).to(Vec2(9.6, 0)).in(0.5).ease(Ease::Linear);
  EXPECT_EQ(heard(40), "Arrow+Thin Arrow-Thin Arrow+Dot Arrow-Dot ");
  // 19.2 units at once are beyond the limit for a sweep, so Thin and Dot are not touched again.
  arrow->moveTo(Vec2(-9.6, 0));  // back to the bow: a jump
  EXPECT_EQ(heard(3), "");
}

TEST_F(TriggerTest, AListenerMayEndWhatItTouches) {
  open(R"xml(
    <touch-teller name="Arrow" at="5,0"><CircleCollider/></touch-teller>
    <touch-teller name="One"><CircleCollider/></touch-teller>
    <touch-teller name="Two"><CircleCollider/></touch-teller>)xml");
  frames(2);
  // One and Two lie in the same place and have touched already; their words are thrown away here.
  heard();
  // Ends both sides of the contact while the frame's list of new ones is still being told.
  find("Arrow")->get<TouchTeller>()->entered = [](Collider& hit) {
    destroy(&hit);
    find("Arrow")->hide();
  };
  find("Arrow")->moveTo(Vec2());
  EXPECT_EQ(heard(), "Arrow+One ");  // and nothing of Two, which it would have touched as well
  // Two is the only one left that can hear, and it hears the end of One just once.
  EXPECT_EQ(heard(3), "Two-One ");
  EXPECT_TRUE(errors.empty());
}

TEST_F(TriggerTest, SceneFilesBindWhatHappensAtATouch) {
  open(R"xml(
    <touch-teller name="Game"/>
    <object name="Glove"><CircleCollider entered="/Game.Took"/></object>
    <object name="Ball" at="0.5,0"><CircleCollider/></object>)xml");
  // Three frames but one word: events are bound to beginnings and ends, not to the frames between.
  EXPECT_EQ(heard(3), "Game!Ball ");
}
