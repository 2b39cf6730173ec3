// Number rods and unit cubes. "rod:5" stands, "rod:5:lying" lies, "rod:5:digit" says its number; "rod:0" is an empty place and shows nothing,
// "rod:14" is a ten with four on top.
// "bar:13:blue" is a bar of as many units in one colour. "cube:red", "one-more" and "one-less" are single units.
#include "app/pictures/brush.h"

namespace {
constexpr double kWide = 88, kUnit = 52, kSide = 10;

// `units` along a bar that stands, or lies with its first unit on the left.
void bar(Painter& p, const Matrix& m, int units, bool lying, Colour colour) {
  double length = units * kUnit;
  Vec2 half = lying ? Vec2(length / 2, kWide / 2) : Vec2(kWide / 2, length / 2);
  toy(p, m, {-half, half}, style::piece, colour, lying ? Vec2(0, kSide) : Vec2(kSide, 0));
  for (int i = 1; i < units; ++i) {
    double at = i * kUnit - length / 2;
    Vec2 notch[] = {lying ? Vec2(at, 15 + kSide - half.y) : Vec2(25 - half.x, at), lying ? Vec2(at, half.y - 25) : Vec2(half.x - 13 - kSide, at)};
    p.line(m, notch, {.width = 4, .colour = colour.times(0.68)});
  }
  if (lying)
    shine(p, m, {18 - half.x, half.y - 13}, {half.x - 18, half.y - 13}, 7);
  else
    shine(p, m, {14 - half.x, 17 - half.y}, {14 - half.x, half.y - 17}, 7);
}

Vec2 barSize(int units, bool lying) { return lying ? Vec2(units * kUnit, kWide) : Vec2(kWide, units * kUnit); }

Vec2 rodSize(const Sketch& s) { return barSize(std::max(countAt(s, 0, 1, 0, 20), 1), s.has("lying")); }
void drawRod(Painter& p, const Matrix& m, const Sketch& s) {
  int units = countAt(s, 0, 1, 0, 20);
  bool lying = s.has("lying");
  // Above ten a second rod stands on a whole ten, or lies behind it.
  for (int from = 0; from < units; from += 10) {
    int length = std::min(units - from, 10);
    double middle = (from + length / 2.0 - units / 2.0) * kUnit;
    bar(p, m * Matrix::placed(lying ? Vec2(middle, 0) : Vec2(0, middle)), length, lying, style::rods[length - 1]);
  }
  if (units == 0 || !s.has("digit")) return;
  // On a plain spot, so that no notch crosses the digit.
  Colour colour = style::rods[std::min(units, 10) - 1];
  Vec2 middle = lying ? Vec2(0, kSide / 2) : Vec2(-kSide / 2, 0);
  if (units % 2 == 0) p.box(m, Rect::around(middle, {50, 46}), 12, colour);
  write(p, m, middle, std::to_string(units), 48, style::textOn(colour));
}

Vec2 longSize(const Sketch& s) { return barSize(countAt(s, 0, 3, 1, 100), !s.has("upright")); }
void drawLong(Painter& p, const Matrix& m, const Sketch& s) { bar(p, m, countAt(s, 0, 3, 1, 100), !s.has("upright"), colourAt(s, 1, style::numbers)); }

void cube(Painter& p, const Matrix& m, Vec2 at, double size, Colour colour) {
  toy(p, m, Rect::around(at, Vec2(1, 1) * size), size * 0.2, colour, {0, size * 0.16});
  shine(p, m, at + Vec2(-size * 0.27, size * 0.34), at + Vec2(size * 0.27, size * 0.34), size * 0.09);
}
void drawCube(Painter& p, const Matrix& m, const Sketch& s) { cube(p, m, {}, 80, colourAt(s, 0, style::rods[0])); }

void drawChange(Painter& p, const Matrix& m, bool more) {
  Vec2 level[] = {{-66, 0}, {-24, 0}}, upright[] = {{-45, -21}, {-45, 21}};
  p.line(m, level, {.width = 14, .colour = style::ink});
  if (more) p.line(m, upright, {.width = 14, .colour = style::ink});
  cube(p, m, {40, 0}, 66, style::rods[0]);
}
void drawMore(Painter& p, const Matrix& m, const Sketch&) { drawChange(p, m, true); }
void drawLess(Painter& p, const Matrix& m, const Sketch&) { drawChange(p, m, false); }

const Drawing rod = picture<rodSize, drawRod>("rod"), longBar = picture<longSize, drawLong>("bar"), unitCube = picture<80, 80, drawCube>("cube"),
              more = picture<150, 80, drawMore>("one-more"), less = picture<150, 80, drawLess>("one-less");
}  // namespace
