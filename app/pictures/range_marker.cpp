// "range-marker:full", "…:hollow": a bound that belongs to the range, or doesn't; "…:left" and "…:right": it goes on for ever; "…:adding" is red.
#include "app/pictures/brush.h"

namespace {
void drawMarker(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = s.has("adding") ? style::adding : style::numbers;
  disc(p, m, {0, -7}, 96, face.times(0.75));
  disc(p, m, {0, 0}, 96, face);
  if (s.has("hollow")) disc(p, m, {0, 0}, 58, style::white);
  for (int side : {-1, 1})
    if (s.has(side < 0 ? "left" : "right"))
      p.line(m, Points{Vec2(side * -8, 24), Vec2(side * 18, 0), Vec2(side * -8, -24)}, {.width = 15, .colour = style::white});
}
const Drawing marker = picture<110, 120, drawMarker>("range-marker");
}  // namespace
