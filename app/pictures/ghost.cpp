// "ghost": a friendly one.
#include "app/pictures/brush.h"

namespace {
void drawGhost(Painter& p, const Matrix& m, const Sketch&) {
  const Colour sheet = Colour::hex(0xF4F1FF), fold = Colour::hex(0xD5CDF0);
  p.box(m, {{-70, -70}, {70, 100}}, 70, fold);
  // Three discs along the lower edge of the box make the wavy hem.
  for (double x : {-47.0, 0.0, 47.0}) disc(p, m, {x, -72}, 47, fold);
  p.box(m, {{-70, -62}, {62, 100}}, 66, sheet);
  // The lighter sheet repeats box and hem slightly higher and ends 8 further left, so the fold
  // colour remains visible on the right and below. Both layers need changing together.
  for (double x : {-47.0, -3.0, 40.0}) disc(p, m, {x, -64}, 45, sheet);
  for (int side : {-1, 1}) {
    p.ellipse(m, Rect::around({side * 24.0, 36}, {20, 30}), style::ink);
    disc(p, m, {side * 24.0 + 4, 43}, 8, style::white);
    p.ellipse(m, Rect::around({side * 44.0, 12}, {22, 13}), Colour::hex(0xF9637B, 0.5));
  }
  p.arc(m, {0, 18}, 14, 205, 130, {.width = 7, .colour = style::ink});
}
const Drawing ghost = picture<170, 210, drawGhost>("ghost");
}  // namespace
