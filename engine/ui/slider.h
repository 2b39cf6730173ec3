// A handle on a bar: a value between two others.
#pragma once
#include "engine/ui/control.h"

class Slider : public Control, public TakesDrags {
 public:
  float min = 0, max = 1;
  bool whole = false;     // whole numbers only
  bool vertical = false;  // the largest value on top
  Event changed;          // hands on the value; also when code sets another
  FIELDS(Slider, min, max, whole, vertical, changed)
  NAMED_FIELD("value", value_)

  // Always within the present range.
  double value() const;
  void set(double value);
  ACTIONS(Slider, set)
  Vec2 handleAt() const { return object().toWorld(handle()); }

  void onPress(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  bool dragsAtOnce() const override { return true; }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  double track() const;  // the way of the handle's middle, in its own space
  Vec2 handle() const;   // where that is
  Rect naturalBounds() const override { return aroundPivot(vertical ? Vec2(96, 600) : Vec2(600, 96)); }

 private:
  double value_ = 0;
  float grabbed_ = 0;  // from the handle's middle to the finger, so that it does not jump
};
