// "glove": a baseball glove, open to catch.
#include "app/pictures/brush.h"

namespace {
const Colour kLeather = Colour::hex(0xC87B3A), kPalm = Colour::hex(0xDB9350), kPocket = Colour::hex(0xA9602C), kDark = Colour::hex(0x9A5627),
             kLace = Colour::hex(0xF6DDB0);

// The dark copy is moved by a fixed (7, -2) however the finger points, so that all fingers are lit
// from the same side.
void finger(Painter& p, const Matrix& m, Vec2 from, Vec2 to, double width) {
  Vec2 shade[] = {from + Vec2(7, -2), to + Vec2(7, -2)}, face[] = {from, to};
  p.line(m, shade, {.width = width, .colour = kDark});
  p.line(m, face, {.width = width, .colour = kLeather});
  // This is the direction turned a quarter to the left and scaled to 22 percent of the width: for
  // 58 the shine lies 12.76 off the middle line. It ends 2 short of the tip's point.
  Vec2 along = (to - from).unit(), left = Vec2(-along.y, along.x) * (width * 0.22);
  shine(p, m, to + left - along * 36, to + left - along * 2, 8);
}

void drawGlove(Painter& p, const Matrix& m, const Sketch&) {
  groundShadow(p, m, {12, -168}, 290);
  // The web between thumb and first finger, laced crosswise.
  p.polygon(m, smooth(Points{{-150, 14}, {-142, 70}, {-104, 104}, {-56, 100}, {-20, 20}, {-70, -50}}, true), kDark);
  for (auto [from, to] :
       {std::pair{Vec2(-132, 66), Vec2(-50, 4)}, {Vec2(-104, 92), Vec2(-44, 44)}, {Vec2(-128, 20), Vec2(-70, 94)}, {Vec2(-100, -6), Vec2(-48, 62)}})
    p.line(m, Points{from, to}, {.width = 8, .colour = kLace});
  // Fingers go from right to left, so that each one's dark edge falls on its neighbour. All start
  // inside the palm, which is painted later and covers their roots.
  finger(p, m, {96, -10}, {140, 80}, 58);
  finger(p, m, {62, 10}, {86, 128}, 62);
  finger(p, m, {14, 10}, {18, 146}, 64);
  finger(p, m, {-30, 10}, {-42, 126}, 60);
  finger(p, m, {-76, -96}, {-148, 22}, 58);

  Points palm = smooth(Points{{-104, -58}, {-72, 6}, {10, 34}, {96, 22}, {136, -34}, {128, -110}, {76, -160}, {0, -168}, {-66, -150}, {-100, -108}}, true);
  p.polygon(m * Matrix::placed({6, -5}), palm, kDark);
  p.polygon(m, palm, kPalm);
  p.ellipse(m * Matrix::placed({14, -70}, -6), Rect::around({}, {156, 110}), kPocket);
  // The smaller, darker ellipse lies 6 lower than the first, which leaves the widest rim at the
  // top and makes the pocket look deep.
  p.ellipse(m * Matrix::placed({14, -76}, -6), Rect::around({}, {136, 88}), kPocket.times(0.88));
  // The seam.
  p.line(m, smooth(Points{{-84, -62}, {-58, -6}, {12, 16}, {88, 6}, {116, -38}}), {.width = 5, .colour = kLace, .dash = 12, .gap = 14});
}
const Drawing glove = picture<360, 370, drawGlove>("glove");
}  // namespace
