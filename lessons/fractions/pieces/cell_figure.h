// A rectangle cut into equal cells, some of them coloured: a fraction that can be painted.
//
//   <image name="Answer" at="6,1" size="5,3.4"><CellFigure paints="true" changed="/GameController.Painted"/><BoxCollider/></image>
//   figure->set({3, 8});  …  figure->count(1) / figure->cells.count()
#pragma once
#include "engine/ui/element.h"
#include "engine/ui/pointer.h"
#include "engine/ui/style.h"
#include "lessons/fractions/pieces/fraction_util.h"

class CellFigure : public Element, public TakesPresses, public TakesDrags {
 public:
  List<Colour> colours{style::fractions, style::numbers, style::multiplying};  // of cells marked 1, 2, 3
  bool paints = false;                                                         // a finger marks cells; the first one says whether it clears
  Event changed, tapped;                                                       // tapped: when it doesn't paint; hands on its object
  FIELDS(CellFigure, colours, paints, changed, tapped)

  int columns = 1, rows = 1;
  List<int> cells{0};  // row by row; 0: plain; a pale mark is below 0

  void shape(int newColumns, int newRows);
  void set(Fraction f);  // laid out as suits the denominator
  inline static const List<int> kCuts{2, 3, 4, 6, 8, 12, 24};
  static Fraction cutAnew(Fraction f);  // the same value over the next of these, after the last one from the first
  int count(int mark) const { return static_cast<int>(std::ranges::count(cells, mark)); }
  // For a proof, part for part: the next cell marked 1 pales here, and the other's next plain one gets a mark.
  void give(const Ref<CellFigure>& to, int mark);
  int at(Vec2 world) const;                                                 // which cell, -1: none
  std::function<int(int)> painted = [](int mark) { return mark ? 0 : 1; };  // what a touched cell becomes

  bool takesDrags() const override { return paints; }
  bool dragsAtOnce() const override { return true; }
  void onPress(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  void onClick(PointerEvent&) override { tapped(Ref<SceneObject>(&object())); }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 private:
  void paint(int cell);
  int last_ = -1;
};
