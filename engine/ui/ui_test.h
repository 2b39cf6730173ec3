// For tests of controls: a scene with a canvas, and fingers in design pixels around the middle of the screen.
#pragma once
#include "engine/input/fingers.h"
#include "engine/scene/canvas.h"
#include "engine/scene/test_world.h"

class UiTest : public WorldTest {
 protected:
  UiTest() {
    fingers().clear();
    Screen::pixels = {1920, 1080};
  }
  void openCanvas(const std::string& content) {
    open("<object name=\"EventSystem\"><EventSystem/></object><object name=\"Canvas\"><Canvas/>\n" + content + "</object>");
    frames(1);
  }
  void feed(InputEvent::Kind kind, Vec2 at, int finger = 0) { feedInput({kind, finger, Camera::toScreen(at / 100), {}}); }
  void down(Vec2 at, int finger = 0) {
    feed(InputEvent::FingerDown, at, finger);
    frames(1);
  }
  void slide(Vec2 at, int finger = 0) {
    feed(InputEvent::FingerMove, at, finger);
    frames(1);
  }
  void up(Vec2 at, int finger = 0) {
    feed(InputEvent::FingerUp, at, finger);
    frames(1);
  }
  void tap(Vec2 at) {
    down(at);
    up(at);
  }
};

// Writes down what it is told: told="/Log.note(a)".
class TestLog : public Component {
 public:
  ACTIONS(TestLog, note)
  void note(std::string what) { said += what + " "; }
  std::string said;
  static std::string take() { return std::exchange(findFirst<TestLog>()->said, ""); }
};
