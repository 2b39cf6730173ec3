// "solid-task:box:volume" is what is asked about a solid or a circle: its net, its sides, its surface and so on, with the unit of the answer.
#include "app/pictures/brush.h"

namespace {
constexpr Colour kLies = style::rods[2], kFront = style::rods[8], kBeside = style::rods[9], kRound = style::fractions, kMantle = style::measuring;

void face(Painter& p, const Matrix& m, const Points& corners, Colour colour) {
  p.polygon(m, corners, colour);
  p.line(m, corners, {.width = 4, .colour = style::ink, .closed = true});
}
void circle(Painter& p, const Matrix& m, Vec2 middle, Vec2 size, Colour colour) {
  p.ellipse(m, Rect::around(middle, size + Vec2(4, 4)), style::ink);
  p.ellipse(m, Rect::around(middle, size - Vec2(4, 4)), colour);
}
Points rectangle(Vec2 from, Vec2 to) { return {from, {to.x, from.y}, to, {from.x, to.y}}; }

void drawNet(Painter& p, const Matrix& m, bool round) {
  if (round) {
    for (double y : {-56.0, 56.0}) circle(p, m, {0, y}, {40, 40}, kRound);
    return face(p, m, rectangle({-64, -34}, {64, 34}), kMantle);
  }
  constexpr double kSide = 38;
  auto square = [&](double column, double row, Colour colour) {
    Vec2 from = Vec2(column, row) * kSide - Vec2(2, 1.5) * kSide;
    face(p, m, rectangle(from, from + Vec2(kSide, kSide)), colour);
  };
  for (double row : {0.0, 2.0}) square(1, row, kLies);
  for (double column : {0.0, 1.0, 2.0, 3.0}) square(column, 1, static_cast<int>(column) % 2 ? kFront : kBeside);
}

void drawSolid(Painter& p, const Matrix& m, bool round) {
  if (round) {
    circle(p, m, {0, -16}, {92, 34}, kMantle);
    p.polygon(m, rectangle({-46, -16}, {46, 52}), kMantle);
    for (double x : {-46.0, 46.0}) p.line(m, Points{{x, -16}, {x, 52}}, {.width = 4, .colour = style::ink});
    return circle(p, m, {0, 52}, {92, 34}, kRound);
  }
  const Vec2 back{30, 24};
  face(p, m, rectangle({-62, -28}, {34, 44}), kFront);
  face(p, m, {{-62, 44}, {34, 44}, Vec2(34, 44) + back, Vec2(-62, 44) + back}, kLies);
  face(p, m, {{34, -28}, Vec2(34, -28) + back, Vec2(34, 44) + back, {34, 44}}, kBeside);
}

void drawSolidTask(Painter& p, const Matrix& m, const Sketch& s) {
  const std::string_view what = s.word(0, "box"), task = s.word(1, "net");
  if (task == "net") return drawNet(p, m, what == "cylinder");
  const bool length = task == "sides" || task == "round", flat = what == "circle";
  if (!flat) drawSolid(p, m, what == "cylinder");
  if (flat) disc(p, m, {0, 22}, 100, length ? style::adding : kRound);
  if (flat && length) disc(p, m, {0, 22}, 80, style::white);
  write(p, m, {0, -58}, length ? "cm" : task == "volume" ? "cm³" : "cm²", 46);
}

const Drawing task = picture<160, 170, drawSolidTask>("solid-task");
}  // namespace
