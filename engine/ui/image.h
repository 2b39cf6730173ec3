// A picture or drawing by name, on a canvas or in the world. On a canvas it keeps the finger off what lies below: touchable="false" for
// what is only to be looked at.
#pragma once
#include "engine/draw/painter.h"
#include "engine/ui/element.h"

class Image : public Element {
 public:
  std::string picture;  // "soccer-ball", "rod:5"; with none, a plain box
  enum Fit { Whole, Stretch };
  Fit fit = Whole;  // in the object's rectangle: keeps its proportions, or not. Drawings made in code suit any size
  Part::Kind fill = Part::Whole;
  float amount = 1;       // how much of it shows, with a fill; 0 to 1
  bool fillBack = false;  // from the right, from the top, anticlockwise
  float fillFrom = 90;    // where a round fill starts: degrees anticlockwise from the right
  float radius = 0;       // of the plain box's corners, in design pixels
  FIELDS(Image, picture, fit, fill, amount, fillBack, fillFrom, radius)

  Image() { touchable = true; }
  // Gives the object's rectangle the picture's own size.
  void setNaturalSize();
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  Rect naturalBounds() const override;
};
ENUM_NAMES(Image::Fit, Whole, Stretch)
ENUM_NAMES(Part::Kind, Whole, Across, Up, Round)
