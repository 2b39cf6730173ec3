// A bow that a finger draws: it aims away from the finger, and the arrow flies when the finger lets go. A dotted line shows its way. What the arrow
// touches is told by its collider.
//
//   <object name="Archer" …><ArcherDrag arrow="Arrow" least="110" most="195"/><CircleCollider radius="1.8"/>
//     <image name="Arrow" picture="dart"><CircleCollider entered="/GameController.HitApple"/></image></object>
#pragma once
#include "engine/physics/collider.h"
#include "engine/ui/pointer.h"
#include "engine/ui/shapes.h"

class ArcherDrag : public Component, public TakesPresses, public TakesDrags {
 public:
  Ref<SceneObject> arrow;      // lies on the bow, pointing right as the bow does, and turns with it
  double least = 0, most = 0;  // aims between these, in degrees from the right; the bow doesn't follow a finger beyond them
  double range = 20;           // how far the arrow flies
  FIELDS(ArcherDrag, arrow, least, most, range)

  bool isShooting() const { return isShooting_; }
  void endFlight();  // for an arrow that sticks: the next one lies on the bow

  bool takesPresses() const override { return !isShooting_; }
  void onPress(PointerEvent& e) override;
  void onRelease(PointerEvent& e) override;
  bool takesDrags() const override { return !isShooting_; }
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;

 protected:
  void awake() override;

 private:
  void shoot();
  Vec2 rest_;
  Ref<LineVisual> way_;
  bool isDrawn_ = false, isShooting_ = false;
};
