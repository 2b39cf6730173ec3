// The base of every component that can be seen.
#pragma once
#include "engine/scene/component.h"

class Painter;

class Visual : public Component {
 public:
  // Sorting order within its canvas or the world: larger is drawn over smaller, whatever the depth. It counts from the order of what it
  // stands on: a label of order 1 lies on its card wherever the card goes.
  int order = 0;
  Colour colour;  // tint
  FIELDS(Visual, order, colour)

  // The rectangle that it fills, in its own space.
  virtual Rect bounds() const { return object().rect(); }

  // Draws itself, its own space being `place`, its colour times `tint`.
  virtual void draw(Painter& painter, const Matrix& place, Colour tint) = 0;
};

// An object's rectangle, or what can be seen of it when it has no size.
Rect boundsOf(const SceneObject& object);
