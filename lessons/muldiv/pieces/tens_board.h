// A rectangle whose sides have tens and ones, so that it falls into four parts: 34 times 27 is 30 × 20, 4 × 20, 30 × 7 and 4 × 7. A cell of the grid
// is ten long. Fingers pull the ends of the tens and of the ones along the sides; from the empty corner they pull both sides at once.
#pragma once
#include <array>

#include "engine/ui/element.h"
#include "engine/ui/pointer.h"
#include "engine/ui/style.h"
#include "lesson/pieces/fine_pull.h"

class TensBoard : public Element, public TakesDrags {
 public:
  int cells = 6;
  bool pulls = true;  // by fingers
  std::string crop;   // a picture that grows in each whole cell
  Event changed;      // by a finger
  FIELDS(TensBoard, cells, pulls, crop, changed)

  enum Side { Across, Down };
  struct Length {
    int tens = 0, ones = 0;
    int all() const { return tens + ones; }
    bool operator==(const Length&) const = default;
  };
  std::array<Length, 2> sides;

  // The four parts in the order of their products: tens × tens, ones × tens, tens × ones, ones × ones.
  struct Part {
    int left = 0, top = 0, wide = 0, high = 0;
    int area() const { return wide * high; }
  };
  Part part(int i) const;
  static inline const Colour parts[] = {style::adding, style::numbers, style::multiplying, style::right};
  int bright = 4;    // so many of them are in full colour
  double apart = 0;  // how far they lie from each other, counted as the sides are

  void setTo(Length across, Length down) { sides = {across, down}; }
  int area() const { return sides[Across].all() * sides[Down].all(); }
  Vec2 place(double across, double down) const;  // in the world, from the corner

  enum Knob { TensAcross, OnesAcross, TensDown, OnesDown, Corner };
  bool has(Knob knob) const;  // one for the ones comes when their side has tens
  Vec2 knob(Knob knob) const { return place(at(knob).x, at(knob).y); }

  bool takesDrags() const override { return pulls; }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 private:
  static constexpr std::array kKnobs{TensAcross, OnesAcross, TensDown, OnesDown, Corner};
  Vec2 at(Knob knob) const;  // counted as the sides are
  std::optional<Knob> held_;
  Vec2 grip_;
  FinePull pull_;
  PullBubble bubble_;
};
