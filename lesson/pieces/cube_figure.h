// A figure of toy cubes: "xo./.xx" is its rows from the top, x and o a cube, o the one that it turns about. The cubes stay upright when it turns.
//
//   <object name="Piece"><CubeFigure cells="xo./.xx" picture="cube:red" side="0.8"/><CubeCollider/></object>
#pragma once
#include "engine/physics/collider.h"
#include "engine/ui/element.h"

// Where the cells lie, counted in cells from the o.
struct Cells : List<Vec2> {};
Cells readCells(std::string_view rows);
void read(const Text& text, Cells& out);

struct Placing {
  Vec2 cell;  // where the o lies
  int turns;  // quarters clockwise, before it is mirrored
  bool mirrored;
};
Cells placed(const Cells& piece, const Placing& how);
// All ways in which a piece lies within these cells, those without a flip first.
List<Placing> placings(const Cells& piece, const List<Vec2>& within);

class CubeFigure : public Element {
 public:
  Cells cells;
  std::string picture = "cube:red";
  float side = 0.8f;  // of a cell, in its own space
  FIELDS(CubeFigure, cells, picture, side)

  List<Vec2> places() const;  // of the cells' middles, in the world
  Rect bounds() const override;
  bool covers(Vec2 own) const override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};

// The shape of the figure beside it, a fifth larger on all sides for small fingers.
class CubeCollider : public Collider {
 protected:
  void outline(Shape& shape, Vec2 middle) const override;
};
