// "marble-place": a hollow that waits for a marble.
#include "app/pictures/brush.h"

namespace {
void drawPlace(Painter& p, const Matrix& m, const Sketch&) {
  disc(p, m, {0, 0}, 96, style::ink.withAlpha(0.14f));
  disc(p, m, {0, -3}, 88, style::white);
  p.arc(m, {0, 0}, 44, 0, 360, {.width = 7, .colour = style::ink, .dash = 0, .gap = 14});
}
const Drawing place = picture<106, 106, drawPlace>("marble-place");
}  // namespace
