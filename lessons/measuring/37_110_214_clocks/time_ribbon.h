// A ribbon around a clock, as long as a time; each further hour lies around the last.
#pragma once
#include "engine/scene/visual.h"

class TimeRibbon : public Visual {
 public:
  int from = 0;   // minutes past twelve
  double by = 0;  // minutes on, below 0 back

  Rect bounds() const override { return Rect::around({}, {10, 10}); }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};
