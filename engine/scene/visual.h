// The base of every component that can be seen.
#pragma once
#include "engine/scene/component.h"

class Painter;

class Visual : public Component {
 public:
  int order = 0;  // sorting order within its canvas or the world: larger is drawn over smaller, whatever the depth
  Colour colour;  // tint
  FIELDS(Visual, order, colour)

  // Draws itself, its own space being `place`, its colour times `tint`.
  virtual void draw(Painter& painter, const Matrix& place, Colour tint) = 0;
};
