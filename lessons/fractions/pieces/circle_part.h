// What lies over a part of a "fraction-circle" picture, for a proof: from the top, clockwise.
//
//   Ref<ShapeVisual> slice = partOver(circle, style::sun.withAlpha(0.7));
//   slice->sweep = -360.0f * 3 / 8;
#pragma once
#include "lesson/pieces/proof.h"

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
