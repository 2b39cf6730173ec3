// "bush": a round one to look behind; "bush:bare" when nothing was there.
#include "app/pictures/brush.h"

namespace {
void drawBush(Painter& p, const Matrix& m, const Sketch& s) {
  // The other greens are derived from this one, so a bare bush keeps its form and only changes
  // colour.
  Colour leaf = s.has("bare") ? Colour::hex(0xB7C79A) : Colour::hex(0x4FA35A);
  groundShadow(p, m, {0, -76}, 210);
  // The darker discs of all three clumps go down before any lighter one, or they would cover their
  // neighbours' faces.
  for (Vec2 at : {Vec2(-62, -28), Vec2(62, -28), Vec2(0, 4)}) disc(p, m, at - Vec2(0, 8), at.x == 0 ? 146 : 112, leaf.times(0.85));
  for (Vec2 at : {Vec2(-64, -20), Vec2(60, -20), Vec2(-2, 14)}) disc(p, m, at, at.x == 0 ? 132 : 98, leaf);
  for (Vec2 at : {Vec2(-30, 40), Vec2(14, 22), Vec2(-74, 0), Vec2(50, 2)}) p.arc(m, at, 14, 70, 110, {.width = 6, .colour = lit(leaf)});
}
const Drawing bush = picture<240, 190, drawBush>("bush");
}  // namespace
