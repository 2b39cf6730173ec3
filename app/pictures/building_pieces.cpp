// What lies on the boards of the maths tools, to build and to write with. "block:red" is a cube of one unit seen from above and in front: its upper face
// is a whole cell of the board, its front half as high. "tile:red" is as flat as paper. "tool-card:white" is a card to write a number on, "tool-card:white:3"
// one with 000. "division-bar" is the line of a fraction, as wide as a cell; "division-sign" shows what it is for.
#include "app/pictures/brush.h"

namespace {
void drawBlock(Painter& p, const Matrix& m, const Sketch& s) {
  Colour colour = colourAt(s, 0, style::rods[1]);
  p.box(m, {{-49, -75}, {49, 74}}, style::piece, shaded(shaded(colour)));  // its lower edge parts it from the one below
  p.box(m, {{-49, -70}, {49, 74}}, style::piece, shaded(colour));
  p.box(m, {{-49, -25}, {49, 74}}, style::piece, lit(colour));
  p.box(m, {{-44, -20}, {44, 69}}, style::piece - 4, colour);
  shine(p, m, {-30, 56}, {30, 56}, 7);
}
void drawTile(Painter& p, const Matrix& m, const Sketch& s) {
  Colour colour = colourAt(s, 0, style::rods[1]);
  toy(p, m, {{-48, -51}, {48, 51}}, style::piece, colour, {0, 6});
  p.box(m, {{-36, -33}, {36, 39}}, style::piece - 4, lerp(colour, style::white, 0.22));
}

void drawCard(Painter& p, const Matrix& m, const Sketch& s) {
  Colour colour = colourAt(s, 0, style::white);
  toy(p, m, Rect::around({}, {180, 230}), style::key, colour, {0, 9});
  // Narrow noughts: as many as there are must fit on one card.
  int noughts = countAt(s, 1, 0, 0, 4);
  double apart = 160.0 / std::max(noughts, 3), wide = apart * 0.82;
  for (int i = 0; i < noughts; ++i) {
    Vec2 middle((i - (noughts - 1) / 2.0) * apart, 4);
    p.box(m, Rect::around(middle, {wide, 92}), wide / 2, style::ink);
    p.box(m, Rect::around(middle, {wide - 22, 70}), (wide - 22) / 2, colour);
  }
}

void drawDivisionBar(Painter& p, const Matrix& m, const Sketch&) { p.box(m, Rect::around({}, {100, 16}), 3, style::ink); }
void drawDivisionSign(Painter& p, const Matrix& m, const Sketch&) {
  p.box(m, Rect::around({}, {76, 11}), 5, style::ink);
  for (double y : {-34.0, 34.0}) p.box(m, Rect::around({0, y}, {38, 38}), 10, style::sun);
}

const Drawing block = picture<100, 150, drawBlock>("block"), tile = picture<100, 106, drawTile>("tile"), card = picture<180, 230, drawCard>("tool-card"),
              divisionBar = picture<100, 20, drawDivisionBar>("division-bar"), divisionSign = picture<80, 110, drawDivisionSign>("division-sign");
}  // namespace
