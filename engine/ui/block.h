// The toy block that everything looks like that can be pressed: a face with a lip below. Lengths are design pixels.
#pragma once
#include "engine/draw/painter.h"
#include "engine/ui/style.h"

struct Block {
  Colour face = style::white;
  double radius = style::key, lip = style::lip;
  double down = 0;    // how far it is pressed, 0 to 1
  bool flat = false;  // neither lip nor shadow: it can't be pressed now
  float opacity = 1;

  // Draws it and tells where its face lies.
  Rect draw(Painter& painter, const Matrix& place, Rect box) const;
};

// A sheet that things lie on, with its shadow.
void drawPanel(Painter& painter, const Matrix& place, Rect box, Colour colour, double radius, float opacity = 1);
