// A grid with a rectangle in its upper left corner, and two arrows that set its sides: one glides along the upper edge, one along the left one.
// Let go, an arrow goes to the nearest line.
//
//   grid->DrawGrid(5, 4);  …  grid->pullTo(4, 3);  …  grid->column() * grid->row()
#pragma once
#include "engine/ui/element.h"
#include "engine/ui/pointer.h"
#include "engine/ui/style.h"

class SimpleGridArrowDragLine : public Element {
 public:
  Ref<SceneObject> arrowDraggerHor, arrowDraggerVer;  // each points at its edge
  Colour fill = style::multiplying;
  Event released;  // hands on the arrow
  FIELDS(SimpleGridArrowDragLine, arrowDraggerHor, arrowDraggerVer, fill, released)

  int rows = 1, columns = 1;
  void DrawGrid(int horizontalGridCount, int verticalGridCount);  // rows and columns; both arrows go to the corner
  void pullTo(int column, int row);
  int column() const;  // the line that the upper arrow is nearest to
  int row() const;
  Vec2 corner(double column, double row) const;  // in the world; 0,0 is the upper left one

  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 private:
  Vec2 reached() const;  // columns and rows, between the lines, too
};

class ArrowDragger : public Component, public TakesDrags {
 public:
  Ref<SimpleGridArrowDragLine> grid;
  bool down = false;    // along the left edge
  bool locked = false;  // only shows a side
  FIELDS(ArrowDragger, grid, down)

  bool takesDrags() const override { return !locked; }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override { grip_ = position() - e.pressedAt; }
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;

 private:
  Vec2 grip_;  // from the finger to the arrow
};
