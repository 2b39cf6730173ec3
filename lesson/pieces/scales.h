// Scales with two cups: what lies in a cup goes with it.
//
//   <image name="Scales" picture="scales" size="7.2"><ScaleController cups="/Cups/*"/></image>
//   scales->weigh(left, right);
//
// A cup may have places of its own below it, where several things lie.
#pragma once
#include "engine/ui/image.h"

class ScaleController : public Component {
 public:
  List<Ref<SceneObject>> cups;  // left and right; they are moved to the pans
  double full = 0;              // the difference at which it leans wholly; 0: each difference does
  double most = 11;             // degrees that it leans then
  double time = 1.2;            // seconds that this takes
  bool swings = true;           // before it comes to rest; else it slows down
  FIELDS(ScaleController, cups, full, most, time, swings)

  void weigh(double left, double right);  // leans to the heavier side

 protected:
  void start() override { show(0); }

 private:
  void show(double lean);
  double lean_ = 0;  // -1: wholly to the left
  double aim_ = 0;
};
