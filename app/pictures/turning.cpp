// The signs on the buttons that turn a piece and mirror it: "turn", "flip".
#include "app/pictures/brush.h"

namespace {
void drawTurn(Painter& p, const Matrix& m, const Sketch& s) {
  Colour colour = colourAt(s, 0, style::ink);
  p.arc(m, {0, -2}, 29, 40, 280, {.width = 13, .colour = colour});
  p.polygon(m, rounded(Points{{44, 36}, {40, 2}, {10, 18}}, 4), colour);
}

void drawFlip(Painter& p, const Matrix& m, const Sketch& s) {
  Colour colour = colourAt(s, 0, style::ink);
  p.polygon(m, rounded(Points{{-10, 34}, {-10, -34}, {-44, -34}}, 5), colour);
  p.polygon(m, rounded(Points{{10, 34}, {10, -34}, {44, -34}}, 5), colour.withAlpha(0.45));
  p.line(m, Points{{0, 42}, {0, -42}}, {.width = 5, .colour = colour, .dash = 9, .gap = 9});
}

const Drawing turn = picture<88, 88, drawTurn>("turn"), flip = picture<88, 88, drawFlip>("flip");
}  // namespace
