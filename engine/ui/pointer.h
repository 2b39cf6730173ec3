// What controls and pieces hear of the pointer. A component takes part by deriving from one of the classes below:
//
//   class Card : public Component, public TakesDrags {
//     void onDrag(PointerEvent& e) override { moveTo(e.world); }
//   };
//
// or without code, by a PointerEvents component in the scene file. The topmost thing under the finger decides, canvas elements and
// sprites with colliders alike; if it takes no part, the nearest of its parents that does. Touches of the world go on beside this.
#pragma once
#include "engine/scene/component.h"

struct PointerEvent {
  int finger = 0;
  Vec2 world, pressedAt, moved;  // now, at the press, and since the last event
  Ref<SceneObject> pressed;      // who took the press
  Ref<SceneObject> dragged;      // who gets the drag; onBeginDrag may name another, such as a copy
  Ref<SceneObject> under;        // what lies under the pointer now, without what is dragged
  List<Vec2> way;                // all its places since the last event, `world` the last: a slow frame holds several
};

class TakesPresses {
 public:
  virtual ~TakesPresses() = default;
  virtual void onPress(PointerEvent&) {}
  virtual void onRelease(PointerEvent&) {}  // wherever the finger lifts, and when a drag takes the finger away
  virtual void onClick(PointerEvent&) {}    // pressed and lifted here, no drag between
  virtual bool takesPresses() const { return true; }
  virtual bool worksAlways() const { return false; }  // also while the event system is off
};

class TakesDrags {
 public:
  virtual ~TakesDrags() = default;
  virtual void onBeginDrag(PointerEvent&) {}
  virtual void onDrag(PointerEvent&) {}  // at each move, first right after onBeginDrag
  virtual void onEndDrag(PointerEvent&) {}
  virtual bool takesDrags() const { return true; }
  virtual bool dragsAtOnce() const { return false; }  // else a finger that trembles starts none
};

class TakesDrops {
 public:
  virtual ~TakesDrops() = default;
  virtual void onDrop(PointerEvent&) {}  // `dragged` was let go here; comes before its onEndDrag
  virtual bool takesDrops() const { return true; }
};

class TakesHovers {
 public:
  TakesHovers() { ++count; }
  virtual ~TakesHovers() { --count; }
  virtual void onEnter(PointerEvent&) {}  // a finger that glides in, or a mouse
  virtual void onLeave(PointerEvent&) {}
  virtual bool takesHovers() const { return true; }
  static inline int count = 0;  // without any there is nothing to search for
};

class TakesSelection {
 public:
  virtual ~TakesSelection() = default;
  virtual void onSelect() {}
  virtual void onDeselect() {}
  virtual bool takesSelection() const { return true; }
};

// The same for scene files. Each hands on the object itself, `dropped` the one that was let go here.
class PointerEvents : public Component, public TakesPresses, public TakesDrags, public TakesDrops, public TakesHovers {
 public:
  Event pressed, released, clicked, dragBegun, dragged, dragEnded, dropped, entered, left;
  FIELDS(PointerEvents, pressed, released, clicked, dragBegun, dragged, dragEnded, dropped, entered, left)

  void onPress(PointerEvent&) override { pressed(own()); }
  void onRelease(PointerEvent&) override { released(own()); }
  void onClick(PointerEvent&) override { clicked(own()); }
  void onBeginDrag(PointerEvent&) override { dragBegun(own()); }
  void onDrag(PointerEvent&) override { dragged(own()); }
  void onEndDrag(PointerEvent&) override { dragEnded(own()); }
  void onDrop(PointerEvent& e) override { dropped(e.dragged); }
  void onEnter(PointerEvent&) override { entered(own()); }
  void onLeave(PointerEvent&) override { left(own()); }
  bool takesPresses() const override { return !pressed.empty() || !released.empty() || !clicked.empty(); }
  bool takesDrags() const override { return !dragBegun.empty() || !dragged.empty() || !dragEnded.empty(); }
  bool takesDrops() const override { return !dropped.empty(); }
  bool takesHovers() const override { return !entered.empty() || !left.empty(); }

 private:
  Ref<SceneObject> own() { return &object(); }
};

// Hands the finger's doings to the controls, unless it is switched off: then only code reaches them, and those marked alwaysOn.
// Scenes have one on the object "EventSystem".
class EventSystem : public Component {
 public:
  static bool isOn() { return !off_; }

  // The control that was pressed last, until a press elsewhere.
  static Ref<SceneObject> selected();
  static void select(const Ref<SceneObject>& object);

  // Every finger lets go of what it holds, as if it had slid off: nothing is clicked, a dragged thing ends its drag.
  static void letGo();

 protected:
  void onEnable() override { off_ = false; }
  void onDisable() override;
  void onDestroy() override { off_ = false; }  // one that was switched off must not outlive its scene

 private:
  static inline bool off_ = false;
};

// Tells one object what a finger would, whether the event system is on or not: for tutorials.
enum class PointerAct { Press, Release, Click, BeginDrag, Drag, EndDrag, Drop, Enter, Leave };
void sendPointer(const Ref<SceneObject>& object, PointerAct act, PointerEvent& event);

// What a finger would meet at a place of the world, leaving out one object with all below it; none where nothing can be touched.
Ref<SceneObject> pointerTarget(Vec2 world, const Ref<SceneObject>& without = {});
// Whether a finger rests on this object, having pressed it.
bool isHeld(const SceneObject& object);
