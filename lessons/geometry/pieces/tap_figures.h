// Figures that a child draws from dot to dot: by tapping one after another, or by dragging a line to the next one.
//
//   <object name="Taps"><TapFigures dots="/Dots/*" lines="/Lines/*" loose="/Loose" changed="/GameController.Drawn"/></object>
//   <shape-visual …><CircleCollider radius="0.5"/><TapDot taps="/Taps"/></shape-visual>
//   taps->open(4, 3);  …  taps->figures()
//
// A second tap on a corner of the figure in progress takes it back.
#pragma once
#include "engine/ui/pointer.h"
#include "engine/ui/shapes.h"

class TapFigures : public Component {
 public:
  List<Ref<Visual>> dots;
  List<Ref<LineVisual>> lines;  // one for each figure
  Ref<LineVisual> loose;        // follows a finger that drags
  Event changed;
  FIELDS(TapFigures, dots, lines, loose, changed)
  ACTIONS(TapFigures, clear)

  static constexpr int kAny = 99;

  // So many figures of so many corners. Open ones are lines; when there is only one, a tap after its last corner begins it anew.
  void open(int corners, int most, bool closes = true);
  void tap(int dot);
  void join(int from, int to);
  void clear();
  void draw(const List<List<int>>& figures);  // instead of the child's

  const List<List<int>>& figures() const { return figures_; }  // the dots' numbers, in the order of the taps
  bool isComplete(int figure) const { return figure < figures_.count() && figures_[figure].count() == corners_; }
  bool isFull() const { return isComplete(most_ - 1); }
  int nearest(Vec2 place) const;  // the dot that a finger means there, or -1

 protected:
  void awake() override;

 private:
  bool isOpen(int figure) const { return figure >= 0 && figure < figures_.count() && figures_[figure].count() < corners_; }
  void show();
  Colour idle_;
  int corners_ = 4, most_ = 1;
  bool closes_ = true;
  List<List<int>> figures_;
};

class TapDot : public Component, public TakesPresses, public TakesDrags {
 public:
  Ref<TapFigures> taps;
  FIELDS(TapDot, taps)

  void onClick(PointerEvent&) override { taps->tap(number()); }
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;

 private:
  int number() const { return taps->dots.find(get<Visual>()); }
};
