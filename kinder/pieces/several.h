// An amount to look at, in rows of five from the upper left: it stands beside a digit, in the same pictures as on the board.
//
//   <Several picture="soccer-ball" count="7"/>
#pragma once
#include "engine/ui/element.h"

class Several : public Element {
 public:
  std::string picture;
  int count = 0;
  int pale = 0;     // so many of the last ones are only hinted at: taken away, or not there yet
  float side = 48;  // of each, in design pixels
  FIELDS(Several, picture, count, pale, side)

  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  Rect naturalBounds() const override;

 private:
  static constexpr int kRow = 5;
};
