#include "lessons/measuring/37_110_214_clocks/time_ribbon.h"

#include "engine/draw/painter.h"

COMPONENT(TimeRibbon)

void TimeRibbon::draw(Painter& painter, const Matrix& place, Colour tint) {
  constexpr double kRim = 3.76, kWide = 0.24, kHour = 60;
  const double way = by < 0 ? -1 : 1;
  for (int hour = 0; hour * kHour < std::abs(by); ++hour) {
    const double minutes = std::min(std::abs(by) - hour * kHour, kHour);
    painter.arc(place, {}, kRim + hour * (kWide + 0.04), 90 - 6 * from, -6 * way * minutes, {.width = kWide, .colour = colour * tint});
  }
}
