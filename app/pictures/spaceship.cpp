// "spaceship:2": the ship that carries number rods, with so many of its 4 lights on; "spaceship:4:orange" has another colour,
// and with "beam" at the end it draws things up.
#include "app/pictures/brush.h"

namespace {
void drawSpaceship(Painter& p, const Matrix& m, const Sketch& s) {
  int lights = countAt(s, 0, 4, 0, 4);
  Colour hull = Colour::hex(0xE4E0F5), belly = Colour::hex(0xA79FCB);
  if (s.words.size() > 1 && s.words[1] != "beam") {
    Colour paint = colourAt(s, 1, hull);
    hull = lerp(style::white, paint, 0.25), belly = lerp(style::white, paint, 0.6);
  }
  const Colour glass = Colour::hex(0x7FE3CF), friendly = Colour::hex(0x9FD36A);
  if (s.has("beam")) p.polygon(m, Points{{-70, -96}, {70, -96}, {128, -210}, {-128, -210}}, Fill(Colour::hex(0x8FE3F7, 0.75), Colour::hex(0x8FE3F7, 0.1)));
  // Who flies it, under the glass.
  p.pie(m, {0, 58}, 118, 0, 180, glass.withAlpha(0.55));
  p.line(m, Points{{-20, 134}, {-30, 154}}, {.width = 7, .colour = shaded(friendly)});
  p.line(m, Points{{20, 134}, {30, 154}}, {.width = 7, .colour = shaded(friendly)});
  disc(p, m, {-30, 155}, 15, style::sun);
  disc(p, m, {30, 155}, 15, style::sun);
  p.box(m, {{-52, 30}, {52, 144}}, 48, friendly);
  for (int side : {-1, 1}) {
    disc(p, m, {side * 19.0, 110}, 17, style::ink);
    disc(p, m, {side * 19.0 + 3, 114}, 6, style::white);
  }
  p.arc(m, {0, 100}, 12, 205, 130, {.width = 5, .colour = style::ink});
  p.arc(m, {0, 58}, 96, 112, 46, {.width = 12, .colour = style::white.withAlpha(0.75)});

  // The hull, the light belt and the foot.
  p.polygon(m, smooth(Points{{-262, 8}, {-150, -66}, {0, -92}, {150, -66}, {262, 8}, {0, 30}}, true), belly);
  p.ellipse(m, Rect::around({0, -96}, {170, 36}), shaded(belly));
  p.ellipse(m, Rect::around({0, 20}, {540, 108}), shaded(hull));
  p.ellipse(m, Rect::around({0, 28}, {540, 100}), hull);
  p.ellipse(m, Rect::around({0, 56}, {250, 38}), shaded(hull));
  shine(p, m, {-212, 36}, {-164, 52}, 12);
  for (int i = 0; i < 4; ++i) {
    Vec2 at(-165 + 110 * i, i == 0 || i == 3 ? 2 : -7);
    bool on = i < lights;
    if (on) disc(p, m, at, 62, style::sun.withAlpha(0.4));
    disc(p, m, at, 42, on ? style::sun : Colour::hex(0x6F6798));
    disc(p, m, at + Vec2(-6, 7), 12, style::white.withAlpha(on ? 0.8 : 0.3));
  }
}
const Drawing ship = picture<560, 430, drawSpaceship>("spaceship");
}  // namespace
