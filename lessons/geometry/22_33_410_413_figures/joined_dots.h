// Figures that a child draws by touching dots one after another. Each counts as soon as the finger is down on it. The last figure's first dot begins no
// other one: who touches it means to close what is closed already.
//
//   <object name="Taps"><JoinedDots dots="/Dots/*" lines="/Lines/*" changed="/GameController.Drawn"/></object>
//   <shape-visual …><CircleCollider radius="0.5"/><JoinedDot taps="/Taps"/></shape-visual>
//   taps->open(4, 3);  …  taps->figures()
#pragma once
#include "engine/ui/pointer.h"
#include "engine/ui/shapes.h"

class JoinedDots : public Component {
 public:
  List<Ref<Visual>> dots;
  List<Ref<LineVisual>> lines;  // one for each figure
  Event changed;                // something was drawn, or all was cleared
  Event lifted;                 // the finger, from a dot
  FIELDS(JoinedDots, dots, lines, changed, lifted)

  // So many closed figures of so many corners, whose newest corner is marked. Or so many single lines, and the ends of the newest one are.
  void open(int corners, int most);
  void touch(int dot);
  void clear();
  void gather();  // all lines are drawn: each comes after one that it meets, and begins where that one ends if it can

  const List<List<int>>& figures() const { return figures_; }  // the dots' numbers, in the order of the touches
  bool isComplete(int figure) const { return figure < figures_.count() && figures_[figure].count() == corners_; }
  bool isFull() const { return isComplete(most_ - 1); }

 protected:
  void awake() override { idle_ = dots[0]->colour; }

 private:
  bool isLines() const { return corners_ == 2; }
  void show();

  Colour idle_;
  int corners_ = 4, most_ = 1;
  List<List<int>> figures_;
  List<int> marked_;
};

class JoinedDot : public Component, public TakesPresses {
 public:
  Ref<JoinedDots> taps;
  FIELDS(JoinedDot, taps)

  void onPress(PointerEvent&) override { taps->touch(taps->dots.find(get<Visual>())); }
  void onRelease(PointerEvent&) override { taps->lifted(); }
};
