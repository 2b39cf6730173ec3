// "dial-face" is divided into ten and a hundred, "dial-face:tenths" and "dial-face:grams" with their
// numbers. They have the clock's size, so that its minute hand fits. "scale-body" is the kitchen scale that the last one sits on.
#include "app/pictures/brush.h"

namespace {
void drawFace(Painter& p, const Matrix& m, const Sketch& s) {
  bool grams = s.has("grams"), numbers = grams || s.has("tenths");
  disc(p, m, {0, -10}, 788, style::ink.withAlpha(0.16));
  disc(p, m, {}, 788, grams ? style::measuring : style::sun);
  disc(p, m, {}, 716, style::white);
  for (int mark = 0; mark < 100; ++mark) {
    Vec2 out = turned({0, 1}, -3.6 * mark);
    bool tenth = mark % 10 == 0, half = mark % 5 == 0;
    p.line(m, Points{out * (tenth ? 308 : half ? 322 : 330), out * 340}, {.width = tenth ? 13.0 : 6.0, .colour = half ? style::ink : Colour::hex(0xB9B3CE)});
  }
  for (int tenth = 0; numbers && tenth < 10; ++tenth)
    write(p, m, turned({0, 262}, -36 * tenth) * Vec2(0.94, 1), tenth == 0 ? "0" : grams ? joined(tenth, "00") : joined("0.", tenth), 62);
}

void drawScaleBody(Painter& p, const Matrix& m, const Sketch&) {
  const Colour steel = Colour::hex(0xC6CCDB), red = style::rods[1];
  groundShadow(p, m, {0, -286}, 600);
  p.box(m, {{-60, 200}, {60, 262}}, 8, shaded(steel));
  p.polygon(m, rounded(Points{{-316, -290}, {316, -290}, {250, 222}, {-250, 222}}, 60), shaded(red));
  p.polygon(m, rounded(Points{{-310, -274}, {302, -274}, {238, 222}, {-250, 222}}, 60), red);
  toy(p, m, {{-316, 250}, {316, 290}}, 18, steel, {0, 12});
}

// "gram-weight:500"; a thousand is a kilogram.
void drawWeight(Painter& p, const Matrix& m, const Sketch& s) {
  const Colour iron = Colour::hex(0x5D678C);
  int grams = countAt(s, 0, 500, 1, 1000);
  p.ellipse(m, Rect::around({0, 72}, {64, 36}), shaded(iron));
  p.polygon(m, rounded(Points{{-90, -90}, {90, -90}, {70, 62}, {-70, 62}}, 22), shaded(iron));
  p.polygon(m, rounded(Points{{-88, -80}, {82, -80}, {62, 62}, {-70, 62}}, 22), iron);
  write(p, m, {-3, 16}, std::to_string(grams == 1000 ? 1 : grams), 66, style::white);
  write(p, m, {-3, -44}, grams == 1000 ? "kg" : "g", 50, style::white);
}

const Drawing face = picture<788, 788, drawFace>("dial-face"), body = picture<640, 590, drawScaleBody>("scale-body"),
              weight = picture<180, 180, drawWeight>("gram-weight");
}  // namespace
