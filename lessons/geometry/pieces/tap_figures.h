// Figures that a child draws by tapping dots one after another.
//
//   <object name="Taps"><TapFigures dots="/Dots/*" lines="/Lines/*" changed="/GameController.Drawn"/></object>
//   <shape-visual …><CircleCollider radius="0.5"/><PointerEvents clicked="/Taps.tap"/></shape-visual>
//   taps->open(4, 3);  …  taps->figures()
//
// A second tap on a corner of the figure in progress takes it back.
#pragma once
#include "engine/ui/shapes.h"

class TapFigures : public Component {
 public:
  List<Ref<Visual>> dots;
  List<Ref<LineVisual>> lines;  // one for each figure
  Event changed;
  FIELDS(TapFigures, dots, lines, changed)
  ACTIONS(TapFigures, tap, clear)

  static constexpr int kAny = 99;

  // So many figures of so many corners. Open ones are lines; when there is only one, a tap after its last corner begins it anew.
  void open(int corners, int most, bool closes = true);
  void tap(const Ref<SceneObject>& dot);
  void clear();
  void draw(const List<List<int>>& figures);  // instead of the child's

  const List<List<int>>& figures() const { return figures_; }  // the dots' numbers, in the order of the taps
  bool isFull() const { return figures_.count() == most_ && figures_.back().count() == corners_; }

 protected:
  void awake() override;

 private:
  void show();
  Colour idle_;
  int corners_ = 4, most_ = 1;
  bool closes_ = true;
  List<List<int>> figures_;
};
