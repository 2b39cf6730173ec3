/*
 * Darkens the camera's view, a little past its edges, and searches the blockers found for one with
 * `touches` set.
 */
#include "engine/ui/blocker.h"

#include "engine/draw/painter.h"
#include "engine/scene/world.h"
#include "engine/ui/style.h"

COMPONENT(Blocker)

void Blocker::draw(Painter& painter, const Matrix&, Colour tint) {
  if (dim > 0) painter.box({}, Camera::view().grown(1), 0, style::ink.withAlpha(dim * tint.a));
}

bool Blocker::stopsTouches() {
  for (const Ref<Blocker>& b : findAll<Blocker>())
    if (b->touches) return true;
  return false;
}
