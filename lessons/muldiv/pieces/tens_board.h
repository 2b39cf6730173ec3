// A rectangle whose sides have tens and ones, so that it falls into four parts: 34 times 27 is 30 × 20, 4 × 20, 30 × 7 and 4 × 7. A cell of the grid
// is ten long. Each side has two draggers, one at the end of its tens and one at the end of its ones; each says its number. They follow the finger,
// those of the tens go to a line when they are let go, and then the coloured parts follow.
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
  Event moved;        // while the ones are pulled
  Event dropped;      // a finger has let go
  FIELDS(TensBoard, cells, pulls, crop, moved, dropped)

  enum Side { Across, Down };
  struct Length {
    int tens = 0, ones = 0;
    int all() const { return tens + ones; }
  };
  std::array<Length, 2> sides;  // what the texts say; the draggers stand there after place()
  int area() const { return sides[Across].all() * sides[Down].all(); }

  enum Dragger { HorDraggerBig, HorDraggerSmall, VerDraggerBig, VerDraggerSmall };
  static constexpr std::array kDraggers{HorDraggerBig, HorDraggerSmall, VerDraggerBig, VerDraggerSmall};
  static constexpr Side sideOf(int dragger) { return dragger < VerDraggerBig ? Across : Down; }
  static constexpr bool isBig(int dragger) { return dragger % 2 == 0; }
  std::array<bool, 4> shows{true, true, true, true};  // a hidden one can't be pulled
  std::array<bool, 4> pulses{};                       // until it is used
  void place();                                       // draggers and parts at what the sides say, where the grid has room for it
  void setTo(Length across, Length down) { sides = {across, down}, place(); }

  // The four parts in the order of their products: tens × tens, ones × tens, tens × ones, ones × ones.
  static inline const Colour parts[] = {Colour::bytes(255, 39, 39, 141), Colour::bytes(66, 164, 244, 141), Colour::bytes(176, 66, 244, 141),
                                        Colour::bytes(170, 244, 66, 141)};
  int bright = 4;          // so many of them are there
  Rect part(int i) const;  // in the world
  Vec2 grip(Dragger dragger) const;
  Vec2 at(double across, double down) const;  // in the world, counted as the sides are

  bool takesDrags() const override { return pulls; }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 private:
  using Ends = std::array<double, 4>;  // of tens and ones along their sides
  Vec2 gripOf(Dragger dragger) const;  // counted as the sides are
  int numberAt(Dragger dragger) const;
  void drawDragger(Painter& painter, const Matrix& place, Colour tint, Dragger dragger) const;
  Vec2 spot(double across, double down) const;  // in the board's own space
  double unit() const { return bounds().size().x / cells / 10; }

  Ends draggers_{}, laid_{};
  std::optional<Dragger> held_;
  Vec2 grip_;
  FinePull pull_;
  PullBubble bubble_;
};
