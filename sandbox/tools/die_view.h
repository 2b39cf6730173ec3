// A die, seen from a corner: its top, its right side and its front.
#pragma once
#include <array>

#include "engine/scene/component.h"

class DieView : public Component {
 public:
  enum Side { Top, Right, Front };
  using Numbers = std::array<int, 3>;  // of these sides; 0: blank

  void show(Numbers numbers, Colour colour);
  // The side that a finger means; of equally near ones the first. The farther out the lower sides begin, the more of the die is its top.
  static constexpr float kWhole = 1.5f, kOuterEdges = 2.8f;
  Side nearest(Vec2 world, float lowerSides = kWhole) const;
  // Turns it a quarter about the middle of a side.
  void turn(Side about);
  // What that makes of the numbers: opposite sides make seven.
  static Numbers turned(Numbers numbers, Side about);
};
