// "rounding-stamp:zero" makes noughts, "rounding-stamp:raise" one more.
#include "app/pictures/brush.h"

namespace {
void drawStamp(Painter& p, const Matrix& m, const Sketch& s) {
  bool raises = s.has("raise");
  Colour face = raises ? style::sun : style::measuring;
  disc(p, m, {0, 116}, 76, style::wood);
  p.polygon(m, rounded(Points{{-34, 40}, {34, 40}, {22, 110}, {-22, 110}}, 8), shaded(style::wood));
  toy(p, m, {{-104, -150}, {104, 56}}, 34, face, {0, 14});
  p.box(m, Rect::around({0, -38}, {160, 150}), 24, style::white);
  write(p, m, {0, -38}, raises ? "+1" : "0", raises ? 92 : 112);
  shine(p, m, {-20, 132}, {-6, 142}, 10);
}
const Drawing stamp = picture<220, 320, drawStamp>("rounding-stamp");
}  // namespace
