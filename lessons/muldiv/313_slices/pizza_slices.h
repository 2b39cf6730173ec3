// A pizza whose crust is so many centimetres long, with slices from the top on, all of one length. What goes beyond a whole pizza is lilac.
#pragma once
#include "engine/ui/element.h"

class PizzaSlices : public Element {
 public:
  int whole = 1, each = 1, laid = 0;
  bool isCut = true;       // else the slices are one piece, and nobody can count them
  bool showsRest = false;  // what is left over, with its length

  int length() const { return each * laid; }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};
