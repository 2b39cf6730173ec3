// For the maths tools that count balls and measure lengths. "toy-ball:blue" is one of a child's balls, "lawn" where they roll. "metre-ruler" is ten metres
// long, with a mark at every ten centimetres: a metre is 110 wide at natural size, and 0 stands 40 from the left edge. "snail-trail" is what a snail leaves.
// "range-arrow:right:full" (or left, or hollow) goes on from a bound, which lies 30 from its end and belongs to the range when it is full. "squared-paper:15:9"
// has so many squares.
#include "app/pictures/brush.h"

namespace {
void drawBall(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::rods[1]);
  ball(p, m, {}, 100, face);
}

// Without blades: they would look like things to count.
void drawLawn(Painter& p, const Matrix& m, const Sketch& s) {
  Vec2 half = s.size / 2;
  toy(p, m, {-half, half}, style::panel, style::meadow, {0, 12});
  p.box(m, {Vec2(22, 34) - half, half - Vec2(22, 22)}, style::key, lerp(style::meadow, style::white, 0.18));
}

constexpr double kMetre = 110, kMargin = 40;
void drawMetres(Painter& p, const Matrix& m, const Sketch&) {
  Vec2 half(5 * kMetre + kMargin, 55);
  toy(p, m, {-half, half}, style::piece, Colour::hex(0xFFDF7E), {0, 10});
  for (int mark = 0; mark <= 100; ++mark) {
    double x = mark * kMetre / 10 - 5 * kMetre, length = mark % 10 == 0 ? 34 : mark % 5 == 0 ? 25 : 15, wide = mark % 10 == 0 ? 5 : 2.5;
    p.box(m, {{x - wide / 2, half.y - length}, {x + wide / 2, half.y}}, 0, style::ink);
  }
  for (int metre = 0; metre <= 10; ++metre) write(p, m, {metre * kMetre - 5 * kMetre, -17}, std::to_string(metre), 54);
}

void drawTrail(Painter& p, const Matrix& m, const Sketch& s) {
  Vec2 half = s.size / 2;
  p.box(m, {-half, half}, half.y, style::right);
  for (double x = half.y * 2 - half.x; x < half.x - half.y; x += half.y * 4)
    p.ellipse(m, Rect::around({x, half.y * 0.2}, {half.y * 1.6, half.y * 0.5}), style::white.withAlpha(0.4));
}

void drawArrow(Painter& p, const Matrix& m, const Sketch& s) {
  bool right = s.word(0) == "right";
  Matrix way = m * Matrix::placed({}, 0, Vec2(right ? 1 : -1, 1));
  Colour colour = right ? style::numbers : style::adding;
  p.line(way, Points{{-70, 0}, {80, 0}}, {.width = 16, .colour = colour});
  p.line(way, Points{{62, 26}, {88, 0}, {62, -26}}, {.width = 16, .colour = colour});
  disc(p, way, {-70, 0}, 52, colour);
  if (s.has("hollow")) disc(p, way, {-70, 0}, 28, style::white);
}

constexpr double kSquare = 60;
Vec2 paperSize(const Sketch& s) { return Vec2(countAt(s, 0, 10, 1, 40), countAt(s, 1, 10, 1, 40)) * kSquare; }
void drawPaper(Painter& p, const Matrix& m, const Sketch& s) {
  Vec2 half = paperSize(s) / 2;
  p.box(m, {-half, half}, 0, style::white);
  const Stroke line{.width = 2.5, .colour = style::measuring};
  for (double x = -half.x; x <= half.x + 1; x += kSquare) p.line(m, Points{{x, -half.y}, {x, half.y}}, line);
  for (double y = -half.y; y <= half.y + 1; y += kSquare) p.line(m, Points{{-half.x, y}, {half.x, y}}, line);
}

const Drawing paper = picture<paperSize, drawPaper>("squared-paper");
const Drawing rangeArrow = picture<200, 76, drawArrow>("range-arrow");
const Drawing toyBall = picture<100, 100, drawBall>("toy-ball"), metres = picture<1180, 110, drawMetres>("metre-ruler");
const Drawing lawn{"lawn", [](const Sketch&) { return Vec2(1230, 300); }, drawLawn};
const Drawing trail{"snail-trail", [](const Sketch&) { return Vec2(1100, 24); }, drawTrail};
}  // namespace
