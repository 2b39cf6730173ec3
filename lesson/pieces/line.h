// A straight line that can be touched: a bar stretched between two points, with a box collider.
#pragma once
#include "lesson/pieces/vm_object.h"

// The grid places of a line's two ends.
struct LineCoordsIndex {
  GridIndex startIndex{-1, -1}, endIndex{-1, -1};
};

class Line : public VMObject {
 public:
  static constexpr int START = 0, END = 1;

  bool countsInParent = false;  // its ends are places of its parent's space, with which it moves; else of the world
  FIELDS(Line, countsInParent)

  GridIndex coordinateOnBoard2{-1, -1};  // the end's; coordinateOnBoard is the start's
  ::LineCoordsIndex LineCoordsIndex;
  std::string LineColorType = "Blue";

  // `width` is half the thickness. Works on a line whose object is still hidden.
  void Initialise(Vec2 start, Vec2 end, float width, Colour color, int StartGridX = -1, int StartGridY = -1, int EndGridX = -1, int EndGridY = -1,
                  const std::string& lineColorType = "Blue");

  Vec2 startPosition() const { return ends_[START]; }
  Vec2 endPosition() const { return ends_[END]; }
  Vec2 endAt(int which) const { return ends_[which]; }  // START or END
  float lineWidth() const { return width_; }
  Colour lineColor() const { return sprite()->colour; }
  void setStart(Vec2 place) { setEnd(START, place); }
  void setEnd(Vec2 place) { setEnd(END, place); }
  void setEnd(int which, Vec2 place);
  void setWidth(float width);
  void setColor(Colour color) { sprite()->colour = color; }

  void SetSortOrder(int so) override;  // its knobs too

 private:
  void layOut();
  std::array<Vec2, 2> ends_;
  float width_ = 0;
};
