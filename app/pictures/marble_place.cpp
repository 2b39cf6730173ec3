// "marble-place" and "counter-place": hollows that wait for a marble, and for a ringed counter.
#include "app/pictures/brush.h"

namespace {
void drawPlace(Painter& p, const Matrix& m, const Sketch&) {
  disc(p, m, {0, 0}, 96, style::ink.withAlpha(0.14f));
  disc(p, m, {0, -3}, 88, style::white);
  p.arc(m, {0, 0}, 44, 0, 360, {.width = 7, .colour = style::ink, .dash = 0, .gap = 14});
}
void drawCounterPlace(Painter& p, const Matrix& m, const Sketch&) {
  const Rect rim = Rect::around({}, {98, 98});
  p.box(m, rim, 30, style::ink.withAlpha(0.14f));
  p.box(m, rim.grown(-4), 27, style::white);
  p.line(m, rounded(Points{{-44, -44}, {44, -44}, {44, 44}, {-44, 44}}, 26), {.width = 7, .colour = style::ink, .dash = 0, .gap = 14, .closed = true});
  p.arc(m, {}, 22, 0, 360, {.width = 7, .colour = style::ink.withAlpha(0.4f)});
}
const Drawing place = picture<106, 106, drawPlace>("marble-place"), counterPlace = picture<106, 106, drawCounterPlace>("counter-place");
}  // namespace
