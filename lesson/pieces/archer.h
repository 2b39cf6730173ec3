// A bow that a finger draws: it aims away from the finger, and the arrow flies when the finger lets go. What the arrow touches on its way is
// told by its collider.
//
//   <object name="Archer" …><ArcherDrag arrow="Arrow" least="110" most="195"/><CircleCollider radius="1.8"/>
//     <image name="Arrow" picture="dart"><CircleCollider entered="/GameController.HitApple"/></image></object>
#pragma once
#include "engine/scene/component.h"
#include "engine/ui/pointer.h"

class ArcherDrag : public Component, public TakesDrags {
 public:
  Ref<SceneObject> arrow;      // lies on the bow, pointing right as the bow does, and turns with it
  double least = 0, most = 0;  // aims, in degrees from the right; the bow doesn't follow a finger beyond them
  double range = 20;           // how far the arrow flies
  FIELDS(ArcherDrag, arrow, least, most, range)

  bool isShooting() const { return isShooting_; }
  void endFlight();  // for an arrow that sticks: the next one lies on the bow

  bool takesDrags() const override { return !isShooting_; }
  bool dragsAtOnce() const override { return true; }
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;

 protected:
  void awake() override { rest_ = arrow->at; }

 private:
  Vec2 rest_;
  bool isShooting_ = false;
};
