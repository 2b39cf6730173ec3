// Pieces of the maths tools. "unit-rod:7" lies, "unit-rod:7:standing" stands; a unit is a square of 68, so that it fills a cell of the board.
// "sign-card:plus" is a sign that can be taken.
#include "app/pictures/brush.h"

namespace {
constexpr double kUnit = 68, kSide = 7;

Vec2 rodSize(const Sketch& s) {
  double length = kUnit * countAt(s, 0, 1, 1, 10);
  return s.has("standing") ? Vec2(kUnit, length) : Vec2(length, kUnit);
}
void drawRod(Painter& p, const Matrix& m, const Sketch& s) {
  int units = countAt(s, 0, 1, 1, 10);
  bool standing = s.has("standing");
  Colour colour = style::rods[units - 1];
  Vec2 half = rodSize(s) / 2 - Vec2(2, 2);
  if (units == 1) p.box(m, Rect{-half, half}.grown(2), style::piece + 2, colour.times(0.6));  // white on a white board
  toy(p, m, {-half, half}, style::piece, colour, {0, kSide});
  for (int i = 1; i < units; ++i) {
    double at = i * kUnit - units * kUnit / 2;
    Points notch = standing ? Points{{14 - half.x, at}, {half.x - 14, at}} : Points{{at, 12 + kSide - half.y}, {at, half.y - 14}};
    p.line(m, notch, {.width = 4, .colour = colour.times(0.68)});
  }
  if (standing)
    shine(p, m, {11 - half.x, 22 - half.y}, {11 - half.x, half.y - 14}, 6);
  else
    shine(p, m, {14 - half.x, half.y - 10}, {half.x - 14, half.y - 10}, 6);
}

void drawSignCard(Painter& p, const Matrix& m, const Sketch& s) {
  toy(p, m, Rect::around({}, {96, 96}), 24, style::white, {0, 9});
  p.picture(joined("sign:", s.word(0, "plus")), m * Matrix::placed({0, 4}), {62, 62});
}

const Drawing unitRod = picture<rodSize, drawRod>("unit-rod"), signCard = picture<100, 100, drawSignCard>("sign-card");
}  // namespace
