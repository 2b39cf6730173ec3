// The fingers on the screen, frame by frame; the mouse is one of them. Made from the plain events of input_event.h.
//
// A finger shows one change a frame: a tap whose down and up come at once still lasts two frames.
//
// One that has come to rest and trembles while it lifts ends where it rested: what it had set stays set.
//
// One finger counts at a time. But a palm that rests on the glass, or a key whose finger isn't up yet when the next one is typed, must not make
// the app deaf: a finger that rests gives way to a newcomer.
#pragma once
#include <functional>
#include <string_view>

#include "engine/base/list.h"
#include "engine/input/input_event.h"
#include "engine/scene/component.h"

struct Finger {
  enum Phase { Began, Moved, Stationary, Ended, Cancelled };
  int index = 0;
  Phase phase = Began;
  Vec2 pixel;                     // from the upper left
  List<Vec2> way;                 // all its places in this frame, in pixels; `pixel` is the last
  Vec2 downAt;                    // where it came down, in pixels
  double since = 0, stirred = 0;  // when it came down, and when it last moved, in real time
  bool travelled = false;         // it left the spot where it came down: it drags
  Vec2 restsAt, restedAt;         // in pixels: since `restsSince`, and before it left there at `leftRest`
  double restsSince = 0, leftRest = -1;
  Vec2 world() const;
  bool isDown() const { return phase < Ended; }
  bool hasMoved() const { return phase == Moved || (phase == Ended && !way.empty()); }  // in this frame; one that is lifted may have moved before
};

// What somebody wants to hear of each finger: `down` once, `held` in every frame while it stays, the first included, then `up`.
struct FingerCalls {
  std::function<void(const Finger&)> down, held, up;
};

class Fingers {
 public:
  // Until this is set, only one finger counts.
  bool multiTouch = false;

  // Those on the screen and those that left it in this frame; the one that came first stands first.
  const List<Finger>& all() const { return fingers_; }
  // Where the pointer is, or was last; a mouse has one without a press, too.
  Vec2 pixel() const { return pointer_; }
  Vec2 world() const;

  // What was typed in this frame: Key, Text and Composition.
  const List<InputEvent>& typed() const { return typed_; }
  bool wentDown(std::string_view key) const;
  bool backPressed() const { return wentDown("Escape"); }

  // One hears of the fingers, after the controls on the screen: the last that asked, while it is shown and switched on.
  void tell(const Ref<Component>& listener, FingerCalls calls) { listener_ = listener, calls_ = std::move(calls); }

  // Called once a frame, in this order, with the controls in between.
  void takeFrame();
  void tellListener();
  // What was tapped on the last picture of a scene doesn't reach the next one.
  void sceneHasGone() { late_ = true; }
  // Forgets what is under way: for a fresh start.
  void clear();

 private:
  bool take(const InputEvent& event);  // false: it has to wait for the next frame
  bool takeBeside(const InputEvent& event);
  static Vec2 steadied(Finger& finger, const InputEvent& event);
  List<Finger> fingers_;
  List<InputEvent> typed_, waiting_;
  bool late_ = false;  // the next taps were meant for a scene that has gone
  Vec2 pointer_;
  Ref<Component> listener_;
  FingerCalls calls_;
};
Fingers& fingers();
