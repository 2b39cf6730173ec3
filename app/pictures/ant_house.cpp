// "ant-house:adding" is a little hill with a door; "ant-red" is an ant that was chosen.
#include "app/pictures/brush.h"

namespace {
void drawHouse(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::sun);
  groundShadow(p, m, {0, -88}, 190);
  p.polygon(m, smooth(Points{{-92, -88}, {-74, 10}, {-30, 78}, {30, 78}, {74, 10}, {92, -88}}, true), shaded(face));
  // The same outline at 0.94 by 0.96, moved to the upper left: about 10 of the darker hill shows
  // on the right and almost nothing on the left. Both lists of points must stay alike.
  p.polygon(m * Matrix::placed({-5, 2}, 0, {0.94, 0.96}), smooth(Points{{-92, -88}, {-74, 10}, {-30, 78}, {30, 78}, {74, 10}, {92, -88}}, true), face);
  p.box(m, {{-30, -92}, {30, -14}}, 28, style::ink);
  // Squares off the lower corners, so that the door is round only at the top.
  p.box(m, {{-30, -92}, {30, -50}}, 0, style::ink);
}
void drawAnt(Painter& p, const Matrix& m, const Sketch&) {
  disc(p, m, {}, 96, style::adding.withAlpha(0.85));
  p.picture("ant", m, {74, 74});
}
const Drawing house = picture<200, 200, drawHouse>("ant-house"), ant = picture<100, 100, drawAnt>("ant-red");
}  // namespace
