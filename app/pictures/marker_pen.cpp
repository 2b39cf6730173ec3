// A felt pen that lies with its tip on the left: "marker-pen:right".
#include "app/pictures/brush.h"

namespace {
void drawPen(Painter& p, const Matrix& m, const Sketch& s) {
  Colour ink = colourAt(s, 0, style::adding);
  p.polygon(m, rounded(Points{{-176, 0}, {-120, 26}, {-120, -26}}, 8), ink);
  p.box(m, {{-134, -40}, {-92, 40}}, 12, style::ink);
  toy(p, m, {{-104, -62}, {164, 62}}, 26, style::white, {0, 10});
  p.box(m, {{118, -62}, {164, 62}}, 26, ink);
  p.box(m, {{118, -52}, {140, 62}}, 0, ink);
}
const Drawing pen = picture<360, 140, drawPen>("marker-pen");
}  // namespace
