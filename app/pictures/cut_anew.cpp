// "cut-anew": a bar is cut into more parts; "cut-less": into fewer.
#include "app/pictures/brush.h"

namespace {
void bar(Painter& p, const Matrix& m, Vec2 middle, int parts) {
  Rect all = Rect::around(middle, {170, 52});
  p.box(m, all, 12, style::white);
  // Half of the 170 is coloured whatever the number of parts, so both bars show the same amount:
  // one of 2 parts, or two of 4.
  p.box(m, {all.min, {all.min.x + 85, all.max.y}}, 12, style::fractions);
  // Up to and including `parts`, so that the two ends are drawn as well: 4 parts take five lines.
  for (int i = 0; i <= parts; ++i)
    p.line(m, Points{{all.min.x + 170.0 * i / parts, all.min.y}, {all.min.x + 170.0 * i / parts, all.max.y}}, {.width = 7, .colour = style::ink});
  for (double y : {all.min.y, all.max.y}) p.line(m, Points{{all.min.x, y}, {all.max.x, y}}, {.width = 7, .colour = style::ink});
}
// The bar as it was stands above, the new one below, and the arrow between them points down.
void change(Painter& p, const Matrix& m, int from, int to) {
  bar(p, m, {0, 50}, from);
  bar(p, m, {0, -50}, to);
  p.polygon(m, rounded(Points{{-20, 14}, {20, 14}, {0, -14}}, 4), style::ink);
}
void drawMore(Painter& p, const Matrix& m, const Sketch&) { change(p, m, 2, 4); }
void drawLess(Painter& p, const Matrix& m, const Sketch&) { change(p, m, 4, 2); }
const Drawing more = picture<190, 170, drawMore>("cut-anew"), less = picture<190, 170, drawLess>("cut-less");
}  // namespace
