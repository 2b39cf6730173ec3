// "little-penguin:1:open": a penguin that looks at you; its mood from 0, quiet, to 3, overjoyed; open: about to catch something.
// "little-penguin:look" thinks along.
#include "app/pictures/brush.h"

namespace {
constexpr Colour kCoat = Colour::hex(0x3B4A73), kBeak = Colour::hex(0xF5A32F);
const Stroke kWing{.width = 30, .colour = kCoat.times(0.82)};

void drawLittlePenguin(Painter& p, const Matrix& m, const Sketch& s) {
  bool thinks = s.word(0) == "look", open = s.has("open");
  int mood = thinks ? 0 : countAt(s, 0, 0, 0, 3);
  groundShadow(p, m, {0, -122}, 170);
  for (int side : {-1, 1}) {
    p.ellipse(m, Rect::around({side * 34.0, -112}, {62, 26}), kBeak);
    if (thinks && side > 0) continue;  // that hand lies at its chin
    Vec2 hand = mood > 1 || open ? Vec2(side * 112, 44) : Vec2(side * 96, -62);
    p.line(m, Points{{side * 62.0, 2}, hand}, kWing);
  }
  p.box(m, {{-78, -112}, {78, 118}}, 78, kCoat);
  p.box(m, {{-56, -104}, {56, 44}}, 54, style::white);
  for (int side : {-1, 1}) disc(p, m, {side * 26.0, 58}, 62, style::white);
  if (thinks) p.line(m, Points{{66, -20}, {18, 6}}, kWing);
  for (int side : {-1, 1}) {
    Vec2 eye{side * 26.0, thinks ? 66.0 : 58.0};
    if (mood == 3)
      p.arc(m, eye - Vec2(0, 8), 12, 20, 140, {.width = 7, .colour = style::ink});
    else
      disc(p, m, eye, 19, style::ink), disc(p, m, eye + Vec2(4, 5), 7, style::white);
    if (mood > 0) p.ellipse(m, Rect::around({side * 48.0, 34}, {22, 14}), Colour::hex(0xF9637B, 0.55));
  }
  if (open) {
    p.polygon(m, rounded(Points{{-22, 34}, {0, 52}, {22, 34}}, 5), kBeak);
    p.polygon(m, rounded(Points{{-20, 26}, {20, 26}, {0, 4}}, 5), kBeak.times(0.85));
    p.ellipse(m, Rect::around({0, 28}, {26, 9}), Colour::hex(0xC9525B));
  } else {
    p.polygon(m, rounded(Points{{-20, 38}, {20, 38}, {0, 16}}, 6), kBeak);
  }
}
const Drawing penguin = picture<250, 270, drawLittlePenguin>("little-penguin");
}  // namespace
