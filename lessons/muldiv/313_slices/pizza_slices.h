// A pizza whose crust is so many centimetres long, with slices from the top on, all of one length; the last one ends where the pizza does.
#pragma once
#include "engine/ui/element.h"

class PizzaSlices : public Element {
 public:
  int whole = 1, each = 1, laid = 0;
  bool isCut = true;    // else the slices are one piece, and nobody can count them
  bool isFull = false;  // what is left over is there, too, as one piece more

  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};
