// "measuring-glass:150:200:4": so much of the most it holds, with marks for that many equal parts and no numbers.
#include "app/pictures/brush.h"

namespace {
void drawGlass(Painter& p, const Matrix& m, const Sketch& s) {
  double most = amountAt(s, 1, 100, 1e-3, 1e6), full = amountAt(s, 0, most / 2, 0, most) / most;
  int parts = countAt(s, 2, 4, 1, 20);
  Colour water = colourAt(s, 3, Colour::hex(0x4FB6F2));
  constexpr double kBottom = -152, kHigh = 300;
  p.box(m, {{-112, -164}, {112, 164}}, 24, Colour::hex(0x9FC4DA));
  p.box(m, {{-102, -154}, {102, 176}}, 18, Colour::hex(0xEAF5FB));
  if (full > 0) {
    waterIn(p, m, 100, kBottom, kBottom + kHigh * full, water, amountAt(s, 4, 0, -20, 20));
  }
  for (int i = 1; i <= parts; ++i) {
    double y = kBottom + kHigh * i / parts;
    p.line(m, Points{{-96, y}, {i == parts ? 96.0 : -20.0, y}}, {.width = i == parts ? 8.0 : 7.0, .colour = style::ink});
  }
  shine(p, m, {82, -110}, {82, 120}, 9);
}
const Drawing glass = picture<260, 360, drawGlass>("measuring-glass");
}  // namespace
