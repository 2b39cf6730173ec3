// "raindrop:blue", "raindrop:green", "raindrop:red": a drop with a face.
#include "app/pictures/brush.h"

namespace {
void drawRaindrop(Painter& p, const Matrix& m, const Sketch& s) {
  const Colour water = Colour::hex(s.word(0) == "green" ? 0x5DB653 : s.word(0) == "red" ? 0xFF0000 : 0x3E9FE3);
  disc(p, m, {0, -16}, 132, water.times(0.85));
  p.polygon(m, rounded(Points{{-52, 10}, {0, 92}, {52, 10}}, 14), water);
  disc(p, m, {-3, -12}, 122, water);
  for (int side : {-1, 1}) disc(p, m, {side * 22.0, -8}, 17, style::ink), disc(p, m, {side * 22.0 + 3, -4}, 6, style::white);
  for (int side : {-1, 1}) p.ellipse(m, Rect::around({side * 38.0, -28}, {18, 11}), Colour::hex(0xF9637B, 0.5));
  p.arc(m, {0, -24}, 12, 205, 130, {.width = 6, .colour = style::ink});
  p.arc(m, {-3, -12}, 48, 120, 40, {.width = 9, .colour = style::white.withAlpha(0.6)});
}
const Drawing drop = picture<150, 190, drawRaindrop>("raindrop");
}  // namespace
