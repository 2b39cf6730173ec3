#include "engine/input/fingers.h"

#include "engine/ui/ui_test.h"

namespace {
// What a listener hears, frame by frame.
class FingersTest : public UiTest {
 protected:
  FingersTest() {
    open("<object name=\"Ear\"><Camera/></object>");
    frames(1);
    auto note = [this](char sign) {
      return [this, sign](const Finger& f) {
        heard += sign;
        if (f.index) heard += std::to_string(f.index);
      };
    };
    fingers().tell(find("Ear")->get<Camera>(), {note('d'), note('h'), note('u')});
  }
  std::string heard;
};
}  // namespace

TEST_F(FingersTest, DownHeldAndUpComeInOrder) {
  struct Case {
    const char* name;
    std::vector<std::vector<std::pair<InputEvent::Kind, int>>> frames;
    bool multi;
    const char* heard;
  };
  const auto D = InputEvent::FingerDown, M = InputEvent::FingerMove, U = InputEvent::FingerUp;
  const Case cases[] = {
      {"held still for three frames", {{{D, 0}}, {}, {}, {{U, 0}}, {}}, false, "dh|h|h|u||"},
      {"down and up at once last two frames", {{{D, 0}, {U, 0}}, {}, {}}, false, "dh|u||"},
      {"two quick taps in one frame", {{{D, 0}, {U, 0}, {D, 0}, {U, 0}}, {}, {}, {}, {}}, false, "dh|u|dh|u||"},
      {"a key typed before the last one is let go", {{{D, 0}}, {{D, 1}}, {{U, 0}}, {{U, 1}}}, false, "dh|u|d1h1|u1|"},
      {"but may come after the first", {{{D, 0}}, {{U, 0}, {D, 1}}, {}}, false, "dh|u|d1h1|"},
      {"two fingers when allowed", {{{D, 0}, {D, 1}}, {{U, 0}}, {}}, true, "dhd1h1|uh1|h1|"},
      {"moves without a press are no touch", {{{M, 0}}, {{U, 0}}}, false, "||"},
  };
  for (const Case& c : cases) {
    heard.clear();
    fingers().multiTouch = c.multi;
    for (auto& events : c.frames) {
      for (auto [kind, finger] : events) feed(kind, {kind == M ? 50.0 : 0.0, 0}, finger);
      frames(1);
      heard += '|';
    }
    EXPECT_EQ(heard, c.heard) << c.name;
    for (int f : {0, 1}) feed(U, {}, f);
    frames(3);
  }
}

TEST_F(FingersTest, OneThatTremblesWhileItLiftsEndsWhereItRested) {
  struct Case {
    const char* name;
    double rests, moves, lifts, ends;
  };
  for (const Case& c : {Case{"trembles", 0.5, 10, 14, 200}, {"goes on", 0.5, 60, 62, 262}, {"never rested", 0.05, 10, 14, 214}}) {
    down({0, 0});
    slide({200, 0});
    seconds(c.rests);
    slide({200 + c.moves, 0});
    feed(InputEvent::FingerUp, {200 + c.lifts, 0});
    frames(1);
    EXPECT_NEAR(fingers().world().x * 100, c.ends, 0.01) << c.name;
    frames(2);
  }
}

TEST_F(FingersTest, PhasesAndPlaces) {
  slide({300, 200});
  EXPECT_TRUE(fingers().all().empty());
  EXPECT_NEAR(fingers().world().x, 3, 1e-4);
  down({100, 0});
  EXPECT_EQ(fingers().all()[0].phase, Finger::Began);
  slide({110, 0});
  EXPECT_EQ(fingers().all()[0].phase, Finger::Moved);
  frames(1);
  EXPECT_EQ(fingers().all()[0].phase, Finger::Stationary);
  feed(InputEvent::FingerCancel, {110, 0});
  frames(1);
  EXPECT_EQ(fingers().all()[0].phase, Finger::Cancelled);
  frames(1);
  EXPECT_TRUE(fingers().all().empty());
  feedInput({InputEvent::Key, 0, {}, "Escape"});
  frames(1);
  EXPECT_TRUE(fingers().backPressed());
  frames(1);
  EXPECT_FALSE(fingers().backPressed());
}

// A hand that lies on the glass, and a finger whose end the system never told.
TEST_F(FingersTest, WhatRestsGivesWayAndWhatDragsKeepsItsRight) {
  auto phase = [] { return fingers().all().empty() ? -1 : static_cast<int>(fingers().all()[0].phase); };
  down({-800, -500});
  frames(60);
  feed(InputEvent::FingerDown, {100, 0}, 1);
  frames(1);
  EXPECT_EQ(phase(), Finger::Cancelled) << "a palm presses nothing";
  frames(1);
  EXPECT_EQ(fingers().all()[0].index, 1);
  slide({300, 0}, 1);
  feed(InputEvent::FingerDown, {}, 2);
  frames(1);
  EXPECT_EQ(fingers().all()[0].index, 1) << "it drags";
  frames(130);
  feed(InputEvent::FingerDown, {}, 3);
  frames(2);
  EXPECT_EQ(fingers().all()[0].index, 3) << "the drag was forgotten";
  feed(InputEvent::FingerCancel, {}, 3);
  slide({}, 0);
  EXPECT_EQ(fingers().all()[0].pixel, Camera::toScreen({})) << "one that is taken away stays where it was";
}

// A slow frame brings the whole of a swipe and its end at once.
TEST_F(FingersTest, ASwipeWithinOneFrameIsFollowedToItsEnd) {
  down({});
  heard.clear();
  feed(InputEvent::FingerMove, {200, 0});
  feed(InputEvent::FingerUp, {300, 0});
  frames(1);
  EXPECT_EQ(heard, "hu");
  EXPECT_EQ(fingers().all()[0].way.count(), 2);
}
