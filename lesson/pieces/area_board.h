// A grid with a rectangle in its upper left corner: so many cells wide, so many high. Where the lesson lets it, a finger
// colours column after column or row after row as it enters them, and takes them back.
//
//   <use template="lesson/pieces/area-board" name="Board" at="-4.8,-0.7" size="7.6" grows="Across" changed="/GameController.Changed"/>
//   board->setTo(4, 6);  …  judge(board->area() == 24);
#pragma once
#include "engine/ui/element.h"
#include "engine/ui/pointer.h"
#include "engine/ui/style.h"

class AreaBoard : public Element, public TakesDrags, public TakesPresses {
 public:
  enum Grows { Still, Across, Down };
  int columns = 10, rows = 10, wide = 0, high = 0;
  Grows grows = Still;
  int least = 0;                         // cells that a finger leaves
  int every = 1;                         // a grid line at every so many cells
  int fine = 0;                          // and thinner ones in the rectangle; 0: none
  int otherWide = 0, otherHigh = 0;      // the outline of another rectangle, to compare
  Colour otherFill = Colour::hex(0, 0);  // what it is filled with, below the first
  bool marksDifference = false;          // what only one of the two has is lilac
  int counted = 0;                       // so many rows say their number
  Colour fill = style::multiplying;
  Event changed;  // by a finger
  FIELDS(AreaBoard, columns, rows, wide, high, grows, least, every, fine, otherWide, otherHigh, fill, changed)

  int area() const { return wide * high; }
  void setTo(int newWide, int newHigh) { wide = newWide, high = newHigh; }
  void compareWith(int w, int h) { otherWide = w, otherHigh = h; }
  Vec2 corner(double column, double row) const;  // of the grid, in the world; 0,0 is the upper left one

  bool takesDrags() const override { return grows != Still; }
  bool takesPresses() const override { return grows != Still; }
  bool dragsAtOnce() const override { return true; }
  void onPress(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 private:
  void sweep(Vec2 finger);
  Vec2 last_;  // place of the finger that counted
};
ENUM_NAMES(AreaBoard::Grows, Still, Across, Down)
