// "mirror-line": a figure and the line that folds it; "turning-point": two figures and the point round which one turns into the other;
// "second-half": half a figure, the point, and the half that is to be drawn.
#include "app/pictures/brush.h"

namespace {
constexpr Stroke kOutline{.width = 9, .colour = style::ink, .closed = true};

void figure(Painter& p, const Matrix& m, const Points& corners) {
  p.polygon(m, corners, Colour::hex(0xFFD98A));
  p.line(m, corners, kOutline);
}
Points turned(Points corners) {
  for (Vec2& corner : corners) corner = Vec2() - corner;
  return corners;
}
void drawMirrorLine(Painter& p, const Matrix& m, const Sketch&) {
  figure(p, m, {{0, 62}, {70, 25}, {45, -68}, {0, -40}, {-45, -68}, {-70, 25}});
  p.line(m, Points{{0, 62}, {0, -40}}, {.width = 10, .colour = style::adding});
  for (double y : {62.0, -40.0}) disc(p, m, {0, y}, 36, style::adding);
}
void drawTurningPoint(Painter& p, const Matrix& m, const Sketch&) {
  const Points one{{-75, 5}, {-22, 5}, {-60, 72}};
  figure(p, m, one);
  figure(p, m, turned(one));
  disc(p, m, {}, 36, style::adding);
}
void drawSecondHalf(Painter& p, const Matrix& m, const Sketch&) {
  const Points half{{15, 72}, {-62, 42}, {-45, -28}, {-15, -72}};
  p.line(m, half, {.width = 11, .colour = style::ink});
  p.line(m, turned(half), {.width = 11, .colour = style::adding, .dash = 16, .gap = 13});
  disc(p, m, {}, 32, style::adding);
}
const Drawing mirrorLine = picture<170, 170, drawMirrorLine>("mirror-line"), turningPoint = picture<170, 170, drawTurningPoint>("turning-point"),
              secondHalf = picture<170, 170, drawSecondHalf>("second-half");
}  // namespace
