// "bar-graph:3:5:2:4": bars A, B, C … on lines from 0 to 10. "angle:45": two sides and the arc between them.
#include "app/pictures/brush.h"

namespace {
void drawBars(Painter& p, const Matrix& m, const Sketch& s) {
  constexpr double kUnit = 36, kLow = -180;
  for (int i = 0; i <= 10; ++i) {
    double y = kLow + i * kUnit;
    p.line(m, Points{{-210, y}, {250, y}}, {.width = i == 0 ? 7.0 : 2.0, .colour = i == 0 ? style::ink : style::softInk.withAlpha(0.4)});
    if (i % 2 == 0) write(p, m, {-238, y}, std::to_string(i), 34);
  }
  static const Colour colours[] = {style::rods[1], style::numbers, style::rods[4], style::rods[5], style::rods[3], style::rods[6]};
  // At least one bar is drawn even without numbers, and at most six, because colours has six
  // entries; the two must grow together.
  int bars = std::clamp(static_cast<int>(s.words.size()), 1, 6);
  for (int i = 0; i < bars; ++i) {
    // Each bar stands in the middle of an equal share of 455: with four bars the first is at about
    // -148. A value of 3 is 108 high and so meets the line for 3.
    double x = -205 + 455.0 * (i + 0.5) / bars, high = countAt(s, static_cast<std::size_t>(i), 5, 0, 10) * kUnit;
    p.box(m, {{x - 32, kLow}, {x + 32, kLow + high}}, 6, colours[i]);
    write(p, m, {x, kLow - 32}, std::string(1, static_cast<char>('A' + i)), 42);
  }
}

void drawAngle(Painter& p, const Matrix& m, const Sketch& s) {
  // The limits 1 and 179 keep the two sides apart and the second one above the base line.
  double angle = amountAt(s, 0, 45, 1, 179);
  const Vec2 corner(0, -90);
  p.pie(m, corner, 70, 0, angle, style::sun);
  for (double side : {0.0, angle}) p.line(m, Points{corner, corner + turned({190, 0}, side)}, {.width = 12, .colour = style::ink});
}

const Drawing bars = picture<520, 460, drawBars>("bar-graph"), angle = picture<420, 240, drawAngle>("angle");
}  // namespace
