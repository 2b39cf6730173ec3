// A rectangle whose sides have tens and ones, so that it falls into four parts: 34 times 27 is 30 × 20, 4 × 20, 30 × 7 and 4 × 7. A cell of the grid
// is ten long. Fingers pull the ends of the tens and of the ones along the upper and the left side.
#pragma once
#include <array>

#include "engine/ui/element.h"
#include "engine/ui/pointer.h"
#include "engine/ui/style.h"

class TensBoard : public Element, public TakesDrags {
 public:
  int cells = 6;
  bool pulls = true;  // by fingers
  Event changed;
  FIELDS(TensBoard, cells, pulls, changed)

  enum Side { Across, Down };
  struct Length {
    int tens = 0, ones = 0;
    int all() const { return tens + ones; }
  };
  std::array<Length, 2> sides;
  static inline const Colour parts[] = {style::adding.withAlpha(0.75), style::numbers.withAlpha(0.65), style::multiplying.withAlpha(0.65),
                                        style::right.withAlpha(0.75)};

  void setTo(Length across, Length down) { sides = {across, down}; }
  int area() const { return sides[Across].all() * sides[Down].all(); }
  Vec2 place(double across, double down) const;  // in the world, from the corner

  bool takesDrags() const override { return pulls; }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 private:
  Vec2 handle(int which) const;  // in numbers from the corner: across tens, across ones, down tens, down ones
  int held_ = 0;
  Vec2 grip_;
};
