// The math board: "peg-board:10:6" with that many cells, 105 apart; "peg-disc" with four rings of 24 pegs, 105, 165, 235 and 320 from the middle;
// "glass-tile:red" lets numbers show through, "rubber-band:red" is a loose one. "little-board:0" to "little-board:7" are the layouts at a glance.
#include "app/pictures/brush.h"

namespace {
constexpr double kCell = 105, kRings[] = {105, 165, 235, 320};
constexpr int kSpokes = 24;

void peg(Painter& p, const Matrix& m, Vec2 at, double size = 20) {
  disc(p, m, at + Vec2(0.1, -0.2) * size, size * 1.1, style::wood.times(0.72));
  disc(p, m, at, size, style::wood);
  disc(p, m, at + Vec2(-0.15, 0.15) * size, size * 0.35, lit(style::wood));
}

Vec2 pegBoardSize(const Sketch& s) { return Vec2(countAt(s, 0, 10, 1, 20), countAt(s, 1, 6, 1, 20)) * kCell + Vec2(80, 80); }
void drawPegBoard(Painter& p, const Matrix& m, const Sketch& s) {
  int columns = countAt(s, 0, 10, 1, 20), rows = countAt(s, 1, 6, 1, 20);
  Vec2 size = pegBoardSize(s);
  toy(p, m, Rect::around({}, size), style::key, style::wood, {0, 10});
  p.box(m, Rect::around({0, 4}, size - Vec2(24, 32)), 26, style::paper);
  for (int i = 0; i <= rows; ++i)
    for (int j = 0; j <= columns; ++j) peg(p, m, Vec2(j - columns / 2.0, i - rows / 2.0) * kCell);
}

void drawPegDisc(Painter& p, const Matrix& m, const Sketch&) {
  toy(p, m, Rect::around({}, {710, 710}), 355, style::wood, {0, 10});
  disc(p, m, {0, 4}, 682, style::paper);
  for (double ring : kRings)
    for (int i = 0; i < kSpokes; ++i) peg(p, m, turned({0, ring}, i * 360.0 / kSpokes), 16);
}

void drawTile(Painter& p, const Matrix& m, const Sketch& s) {
  Colour colour = colourAt(s, 0, style::numbers);
  p.box(m, Rect::around({}, {94, 94}), 18, colour.withAlpha(0.55));
  p.line(m, rounded(Points{{-42, -42}, {42, -42}, {42, 42}, {-42, 42}}, 14), {.width = 9, .colour = colour, .closed = true});
  shine(p, m, {-26, 30}, {12, 30}, 7);
}

void drawBand(Painter& p, const Matrix& m, const Sketch& s) {
  Colour colour = colourAt(s, 0, style::numbers);
  auto loop = smooth(Points{{-46, -6}, {-30, 30}, {4, 26}, {36, 34}, {48, 2}, {30, -30}, {-4, -22}, {-34, -32}}, true);
  p.line(m * Matrix::placed({0, -4}), loop, {.width = 17, .colour = colour.times(0.7), .closed = true});
  p.line(m, loop, {.width = 15, .colour = colour, .closed = true});
  shine(p, m, {-26, 31}, {-6, 28}, 4);
}

void drawLittleBoard(Painter& p, const Matrix& m, const Sketch& s) {
  enum { Plain, Hundred, Table, Free, Circle, Clock, Degrees, Columns };
  int kind = countAt(s, 0, Plain, Plain, Columns);
  const Colour line = Colour::hex(0xDCD8E8);
  auto grid = [&](int cells) {
    p.box(m, Rect::around({}, {100, 100}), 12, style::white);
    for (int i = 1; i < cells; ++i) {
      double at = 100.0 * i / cells - 50;
      p.line(m, Points{{at, -48}, {at, 48}}, {.width = 3, .colour = line});
      p.line(m, Points{{-48, at}, {48, at}}, {.width = 3, .colour = line});
    }
  };
  if (kind == Plain) {
    p.box(m, Rect::around({}, {100, 100}), 16, lit(style::wood));
    for (int i = 0; i < 9; ++i) disc(p, m, Vec2(i % 3 - 1, i / 3 - 1) * 31, 13, style::white);
  } else if (kind == Circle || kind == Clock || kind == Degrees) {
    disc(p, m, {}, 104, lit(style::wood));
    for (int i = 0; i < 12; ++i) disc(p, m, turned({0, 42}, i * 30), 11, style::white);
    if (kind == Clock) p.line(m, Points{{0, 26}, {0, 0}, {18, 0}}, {.width = 9, .colour = style::ink});
    if (kind == Degrees) {
      p.pie(m, {-12, -14}, 34, 0, 60, style::sun);
      p.line(m, Points{{6, 18}, {-12, -14}, {24, -14}}, {.width = 8, .colour = style::ink});
    }
  } else {
    grid(kind == Free ? 6 : 4);
    if (kind == Hundred) write(p, m, {}, "100", 46);
    if (kind == Table) p.picture("sign:times", m, {56, 56});
    if (kind == Free) {
      p.box(m, Rect::around({-14, 8}, {40, 40}), 8, style::numbers.withAlpha(0.7));
      p.box(m, Rect::around({12, -10}, {40, 40}), 8, style::adding.withAlpha(0.7));
    }
    if (kind == Columns) {
      const Colour colours[] = {style::rods[1], style::sun, style::rods[5], style::numbers};
      for (int i = 0; i < 4; ++i) write(p, m, {i * 25 - 37.5, 0}, std::to_string(i + 1), 36, colours[i]);
    }
  }
}

const Drawing pegBoard = picture<pegBoardSize, drawPegBoard>("peg-board"), pegDisc = picture<720, 720, drawPegDisc>("peg-disc"),
              tile = picture<100, 100, drawTile>("glass-tile"), band = picture<120, 100, drawBand>("rubber-band"),
              littleBoard = picture<104, 104, drawLittleBoard>("little-board");
}  // namespace
