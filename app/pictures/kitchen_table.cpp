// A table whose cloth reaches down to the floor: somebody may hide behind it.
#include "app/pictures/brush.h"

namespace {
void drawTable(Painter& p, const Matrix& m, const Sketch&) {
  const Colour cloth = Colour::hex(0xF6F1E4), stripe = Colour::hex(0xD9735C);
  p.box(m, {{-236, -70}, {236, 50}}, 10, shaded(cloth));
  p.box(m, {{-236, -70}, {226, 50}}, 10, cloth);
  p.box(m, {{-236, -52}, {226, -38}}, 0, stripe);
  toy(p, m, {{-260, 34}, {260, 70}}, 14, style::wood, {6, 10});
  shine(p, m, {-236, 60}, {-150, 60}, 6);
}
const Drawing table = picture<520, 140, drawTable>("kitchen-table");
}  // namespace
