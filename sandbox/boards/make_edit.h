// How a teacher enters what a question is about, and a child in free play. A tap on words opens the editor and a shape follows the finger;
// while questions are solved or marked it does nothing.
//
//   <label name="Formula" …><MakeEdit changed="/.Refresh"/></label>
//   <image name="Circle" …><MakeEdit drags="true" changed="/.Refresh"/></image>
//
// On a canvas it makes its element touchable; in the world it needs a collider.
#pragma once
#include "engine/ui/label.h"
#include "engine/ui/pointer.h"

class MakeEdit : public Component, public TakesPresses, public TakesDrags {
 public:
  bool drags = false;                   // a shape, not words
  bool keepsX = false, keepsY = false;  // it moves one way only
  Event changed;                        // after each change; hands on its object
  FIELDS(MakeEdit, drags, keepsX, keepsY, changed)

  void onClick(PointerEvent&) override;
  void onDrag(PointerEvent& e) override;
  bool takesPresses() const override { return !drags && works(); }
  bool takesDrags() const override { return drags && works(); }
  bool dragsAtOnce() const override { return true; }

  static bool works();

 protected:
  void onEnable() override;
};
