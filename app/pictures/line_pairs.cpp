// "perpendicular": two lines with a right angle; "parallel": two that never meet.
#include "app/pictures/brush.h"

namespace {
constexpr Stroke kLine{.width = 15, .colour = style::ink};
void drawPerpendicular(Painter& p, const Matrix& m, const Sketch&) {
  p.line(m, Points{{-75, -55}, {75, -55}}, kLine);
  p.line(m, Points{{0, -55}, {0, 75}}, kLine);
  p.line(m, Points{{8, -20}, {35, -20}, {35, -50}}, {.width = 9, .colour = style::adding});
}
void drawParallel(Painter& p, const Matrix& m, const Sketch&) {
  for (double x : {-28.0, 28.0}) p.line(m, Points{{x - 40, -62}, {x + 40, 62}}, kLine);  // aslant, or they would be an equals sign
}
const Drawing perpendicular = picture<170, 170, drawPerpendicular>("perpendicular"), parallel = picture<170, 170, drawParallel>("parallel");
}  // namespace
