// What things are laid on, in rows: "ten-frame:7:red", "geoboard:5" (pegs each way, 96 apart), "peg-circle", "number-line:0:10" (100 a step), "rod-track".
#include "app/pictures/brush.h"

namespace {
// More than 10 is an Error. The upper row fills first, from the left: 7 gives five above and two
// below.
void drawTenFrame(Painter& p, const Matrix& m, const Sketch& s) {
  int full = countAt(s, 0, 0, 0, 10);
  Colour colour = colourAt(s, 1, style::adding);
  p.box(m, Rect::around({}, {520, 224}), 20, style::ink);
  for (int i = 0; i < 10; ++i) {
    Vec2 at(-200 + 100 * (i % 5), i < 5 ? 52 : -52);
    p.box(m, Rect::around(at, {92, 96}), 10, style::white);
    if (i < full) ball(p, m, at, 76, colour);
  }
}

constexpr double kPegs = 96;
// The gaps between the pegs and 68 of wood beyond the outer ones: 5 pegs give 4 * 96 + 136 = 520.
Vec2 geoboardSize(const Sketch& s) { return Vec2(1, 1) * ((countAt(s, 0, 5, 2, 12) - 1) * kPegs + 136); }
void drawGeoboard(Painter& p, const Matrix& m, const Sketch& s) {
  // The same default and limits as in geoboardSize; if they differed, the pegs would no longer fit
  // their board.
  int pegs = countAt(s, 0, 5, 2, 12);
  toy(p, m, Rect::around({}, geoboardSize(s)), style::key, style::wood, {0, 12});
  p.box(m, Rect::around({0, 6}, geoboardSize(s) - Vec2(36, 48)), 24, lit(style::wood));
  for (int i = 0; i < pegs * pegs; ++i) {
    // Dividing by 2.0 keeps the halves that an even number needs: 4 pegs stand at -144, -48, 48
    // and 144. The 6 upwards follows the lighter field, whose middle lies there too.
    Vec2 at = Vec2(i % pegs - (pegs - 1) / 2.0, i / pegs - (pegs - 1) / 2.0) * kPegs + Vec2(0, 6);
    disc(p, m, at - Vec2(0, 4), 24, shaded(style::wood));
    disc(p, m, at, 22, style::white);
  }
}

// A peg in the middle and 24 on each of three rings, 130, 240 and 350 from it.
void drawPegCircle(Painter& p, const Matrix& m, const Sketch&) {
  toy(p, m, Rect::around({}, {800, 816}), 400, style::wood, {0, 16});
  disc(p, m, {0, 8}, 764, lit(style::wood));
  auto peg = [&](Vec2 at) {
    disc(p, m, at + Vec2(0, 4), 22, shaded(style::wood));
    disc(p, m, at + Vec2(0, 8), 20, style::white);
  };
  peg({});
  // All three rings use the same angles, 15 degrees apart, so the pegs also stand in straight
  // lines out from the middle.
  for (int i = 0; i < 24; ++i)
    for (double ring : {130.0, 240.0, 350.0}) peg(turned({0, ring}, 15 * i));
}

// From 1 to 100 steps, and 70 at each end for the arrow and the outer numbers. "number-line:0:10"
// is 1140 wide; an end that lies before the start still gives one step.
Vec2 lineSize(const Sketch& s) { return {100.0 * std::clamp(s.number(1, 10) - s.number(0, 0), 1.0, 100.0) + 140, 120}; }
void drawNumberLine(Painter& p, const Matrix& m, const Sketch& s) {
  // Taken back from the size, so the limits on the steps are applied in one place and the line
  // fits its picture.
  double wide = lineSize(s).x - 140, y = 26;
  int first = static_cast<int>(s.number(0, 0)), steps = static_cast<int>(wide / 100);
  p.line(m, Points{{-wide / 2 - 50, y}, {wide / 2 + 50, y}}, {.width = 8, .colour = style::ink});
  p.line(m, Points{{wide / 2 + 36, y + 18}, {wide / 2 + 54, y}, {wide / 2 + 36, y - 18}}, {.width = 8, .colour = style::ink});
  // Both ends get a mark: 0 to 10 is ten steps and eleven numbers, from -500 to 500.
  for (int i = 0; i <= steps; ++i) {
    double x = 100.0 * i - wide / 2;
    p.line(m, Points{{x, y - 18}, {x, y + 18}}, {.width = 8, .colour = style::ink});
    write(p, m, {x, -34}, std::to_string(first + i), 48);
  }
}

// Any size: where a rod stands or lies.
const Drawing track{"rod-track", [](const Sketch&) { return Vec2(124, 552); },
                    [](Painter& p, const Matrix& at, const Sketch& s) { p.box(at, Rect::around({}, s.size), 24, Colour::hex(0xEFDFBC)); }};

const Drawing tenFrame = picture<520, 224, drawTenFrame>("ten-frame"), geoboard = picture<geoboardSize, drawGeoboard>("geoboard"),
              pegCircle = picture<800, 816, drawPegCircle>("peg-circle"), numberLine = picture<lineSize, drawNumberLine>("number-line");
}  // namespace
