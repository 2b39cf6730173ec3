// "jellyfish": a sleepy one in the deep; "jellyfish:lit" glows.
#include "app/pictures/brush.h"

namespace {
void drawJellyfish(Painter& p, const Matrix& m, const Sketch& s) {
  bool lit = s.has("lit");
  Colour bell = lit ? Colour::hex(0xFFB8DA) : Colour::hex(0x6FA9C9), arm = lit ? Colour::hex(0xFF8CC3) : Colour::hex(0x5891B3);
  if (lit) disc(p, m, {0, 10}, 180, style::white.withAlpha(0.3));
  for (int i = -1; i <= 1; ++i) p.line(m, Points{{i * 34.0, 0}, {i * 34.0 + 9, -28}, {i * 34.0 - 7, -52}, {i * 34.0 + 4, -74}}, {.width = 13, .colour = arm});
  p.pie(m, {0, 0}, 66, 0, 180, bell);
  for (int i = -1; i <= 1; ++i) disc(p, m, {i * 44.0, 0}, 44, bell);
  for (int side : {-1, 1}) p.ellipse(m, Rect::around({side * 22.0, 20}, lit ? Vec2(13, 19) : Vec2(17, 5)), style::ink);
  p.arc(m, {0, 8}, 9, 205, 130, {.width = 5, .colour = style::ink});
}
const Drawing jellyfish = picture<180, 180, drawJellyfish>("jellyfish");
}  // namespace
