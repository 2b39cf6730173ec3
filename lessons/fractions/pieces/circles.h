// The circles of two fractions that are added, and what proofs lay over one.
//
//   picture->picture = circles::addend(0, 2, 8, 1);   2/8 are left of the first one, and another eighth has gone over to the sum
//   picture->picture = circles::sum(1, 0, 8);
#pragma once
#include "lesson/pieces/proof.h"

namespace circles {
// The first one is pink, the second one blue; what has gone is pale.
inline std::string addend(int which, int parts, int all, int gone = 0) {
  return joined("fraction-circle:", parts, ":", all, which == 0 ? ":fractions:" : ":numbers:", gone, which == 0 ? ":#FFDCE9" : ":#D0E1F9");
}
inline std::string sum(int first, int second, int all) { return joined("fraction-circle:", first, ":", all, ":fractions:", second, ":numbers"); }

// Lies over a part of such a circle, clockwise from the top:
//   Ref<ShapeVisual> slice = circles::partOver(circle, style::sun.withAlpha(0.7));
//   slice->sweep = -360.0f * 3 / 8;
inline Ref<ShapeVisual> partOver(const Ref<SceneObject>& circle, Colour colour) {
  Ref<SceneObject> made = proof::mark("Part", circle);
  made->size = circle->size * 0.93;
  made->at = {0, 0.017 * circle->size.y};
  Ref<ShapeVisual> part = made->add<ShapeVisual>();
  part->kind = ShapeVisual::Pie;
  part->colour = colour;
  part->order = 3;
  return part;
}
}  // namespace circles
