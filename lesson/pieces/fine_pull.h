// Follows a finger that pulls something along small steps, and shows the value above the finger, which hides the thing itself.
//
//   void onBeginDrag(PointerEvent& e) override { pull_.begin(position(), e.pressedAt); }
//   void onDrag(PointerEvent& e) override { set(valueAt(pull_.follow(e.world))), pull_.tell(value); }
//   void onEndDrag(PointerEvent&) override { pull_.end(); }
//
// A quick finger is followed exactly, a slow one by a third of its way: so a child hits steps that are narrower than a fingertip. It is the same
// everywhere, or it would tell where the answer lies.
#pragma once
#include <string>

#include "engine/scene/scene_object.h"

class FinePull {
 public:
  FinePull() = default;
  FinePull(const FinePull&) = delete;
  FinePull& operator=(const FinePull&) = delete;
  ~FinePull() { end(); }

  void begin(Vec2 thing, Vec2 finger);
  Vec2 follow(Vec2 finger);  // where the thing belongs now
  void tell(const std::string& value);
  void tell(int value) { tell(std::to_string(value)); }
  void end();

 private:
  Vec2 thing_, grip_, finger_, behind_;  // `behind_` trails the finger: the quicker it is, the farther
  double at_ = 0;
  Ref<SceneObject> bubble_;
};
