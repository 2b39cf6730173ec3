// A ribbon around a clock, as long as the time that went by since it showed another one; each further hour lies around the last.
#pragma once
#include "engine/scene/visual.h"
#include "lesson/pieces/clock.h"

class TimeRibbon : public Visual {
 public:
  Ref<ClockController> clock;
  FIELDS(TimeRibbon, clock)

  int from = 0;           // minutes past twelve
  std::optional<int> to;  // instead of what the clock shows

  Rect bounds() const override { return Rect::around({}, {10, 10}); }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};
