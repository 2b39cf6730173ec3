// Lies over the whole screen below a dialog: nothing behind it can be pressed.
#pragma once
#include "engine/ui/element.h"

class Blocker : public Element {
 public:
  float dim = 0;         // how dark it makes what lies behind, 0 to 1
  bool touches = false;  // keeps touches of the world off, too: see stopsTouches()
  FIELDS(Blocker, dim, touches)

  Blocker() { touchable = true; }
  bool covers(Vec2) const override { return true; }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

  // Whether one is shown that wants no touches to reach the world; who hands touches on asks.
  static bool stopsTouches();
};
