// How a finger carries a thing about the board. It keeps its distance to the finger and never leaves the stage; let go where no finger would
// find it again, such as behind the keys, it glides back to where it was taken.
//
//   void onBeginDrag(PointerEvent& e) override { carried_.take(*this, e.pressedAt); }
//   void onDrag(PointerEvent& e) override { carried_.follow(e.world); }
//   void onEndDrag(PointerEvent&) override { carried_.letGo(); }
#pragma once
#include "engine/scene/tween.h"
#include "engine/ui/pointer.h"

class Carried {
 public:
  void take(Component& thing, Vec2 finger);
  void follow(Vec2 finger);
  bool letGo();  // false: it goes back

 private:
  Ref<Component> thing_;
  Vec2 grip_, from_;  // from the finger to the thing; where it was taken
  Tween back_;
};

// Whether enough of a thing is free for a finger to take it.
bool isInReach(const SceneObject& thing);
