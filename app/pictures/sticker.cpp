// "sticker:star", "sticker:frog", "sticker:cross": small white-rimmed pictures to tell things apart by.
#include "app/pictures/brush.h"

namespace {
void drawSticker(Painter& p, const Matrix& m, const Sketch& s) {
  disc(p, m, {0, 0}, 104, style::white);
  if (s.has("frog")) {
    const Colour skin = Colour::hex(0x5DB653);
    for (int side : {-1, 1}) disc(p, m, {side * 20.0, 20}, 34, skin);
    p.ellipse(m, Rect::around({0, -6}, {84, 62}), skin);
    for (int side : {-1, 1}) disc(p, m, {side * 20.0, 22}, 22, style::white), disc(p, m, {side * 20.0, 22}, 12, style::ink);
    p.arc(m, {0, 4}, 26, 210, 120, {.width = 6, .colour = style::ink});
  } else if (s.has("cross")) {
    for (int side : {-1, 1}) {
      const Points bar{{side * -27.0, -27}, {side * 27.0, 27}};
      p.line(m, bar, {.width = 20, .colour = Colour::hex(0xE0405E)});
    }
  } else {
    Points star;
    for (int i = 0; i < 10; ++i) star.push_back(turned(Vec2(0, i % 2 ? 19 : 44), 36 * i));
    p.polygon(m, rounded(star, 4), Colour::hex(0xF4A51C));
  }
}
const Drawing sticker = picture<110, 110, drawSticker>("sticker");
}  // namespace
