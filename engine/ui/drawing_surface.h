// A sheet to draw on with the finger. What is drawn stays while it is hidden.
#pragma once
#include "engine/platform/pixels.h"
#include "engine/ui/element.h"
#include "engine/ui/pointer.h"
#include "engine/ui/style.h"

class DrawingSurface : public Element, public TakesPresses, public TakesDrags {
 public:
  Colour penColour = style::ink;  // the background's colour is the eraser
  int penWidth = 3;               // design pixels
  Colour background = style::white;
  FIELDS(DrawingSurface, penColour, penWidth, background)
  ACTIONS(DrawingSurface, reset)
  DrawingSurface() { touchable = true; }

  void reset();       // to the empty background
  std::string png();  // a file's content, one pixel for each design pixel
  bool isEmpty() const { return !drawn_ && stroke_.empty(); }

  void onPress(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  void onRelease(PointerEvent& e) override;
  bool dragsAtOnce() const override { return true; }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  Rect naturalBounds() const override { return aroundPivot({1200, 800}); }
  void onDestroy() override;

 private:
  // The stroke under way is drawn as a line; when the finger lifts it goes into the picture.
  List<Vec2> stroke_;  // design pixels from the upper left, y down; a smooth curve goes through them
  Pixels picture_;
  bool drawn_ = false, shown_ = false;
  std::string name_;  // of the picture
  Vec2 pixelAt(Vec2 world) const;
  void goOn(const PointerEvent& e);
  void finish();
  void prepare();
};
