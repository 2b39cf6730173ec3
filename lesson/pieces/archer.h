// Bows whose arrow flies where they point. What it touches is told by its collider.
//
// ArcherDrag is drawn by a finger: it aims away from the finger, and the arrow flies when the finger lets go. A dotted line shows its way.
//   <object name="Archer" …><ArcherDrag arrow="Arrow" least="110" most="195"/><CircleCollider radius="1.8"/>
//     <image name="Arrow" picture="dart"><CircleCollider entered="/GameController.HitApple"/></image></object>
//
// Archer swings by itself, once the scene has called RotateBow; a key shoots, and ends the swing.
//   <Archer arrow="Arrow" speed="20" shoot_btn="/Keys/Shoot"/>  …  <button name="Shoot" pressed="/Archer.ShootArrow"/>
#pragma once
#include "engine/physics/collider.h"
#include "engine/ui/button.h"
#include "engine/ui/pointer.h"
#include "engine/ui/shapes.h"

class Bow : public Component {
 public:
  Ref<SceneObject> arrow;  // lies on the bow, pointing right as the bow does, and turns with it
  double range = 20;       // how far the arrow flies
  FIELDS(Bow, arrow, range)

  bool isShooting() const { return isShooting_; }
  virtual void ShootFinish();  // the next arrow lies on the bow; also for one that sticks

 protected:
  void awake() override { rest_ = arrow->at; }
  void shoot();
  Vec2 rest_;

 private:
  bool isShooting_ = false;
};

class ArcherDrag : public Bow, public TakesPresses, public TakesDrags {
 public:
  double least = 0, most = 0;  // aims between these, in degrees from the right; the bow doesn't follow a finger beyond them
  FIELDS(ArcherDrag, least, most)

  bool takesPresses() const override { return !isShooting(); }
  void onPress(PointerEvent& e) override;
  void onRelease(PointerEvent& e) override;
  bool takesDrags() const override { return !isShooting(); }
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;

 protected:
  void awake() override;

 private:
  void letGo();
  Ref<LineVisual> way_;
  bool isDrawn_ = false;
};

class Archer : public Bow {
 public:
  double speed = 20;      // of the swing, in degrees a second
  Ref<Button> shoot_btn;  // sleeps until the arrow has arrived
  FIELDS(Archer, speed, shoot_btn)
  ACTIONS(Archer, RotateBow, ReturnStartRotation, ShootArrow)

  void RotateBow();            // up, and then down
  void ReturnStartRotation();  // down, and then up
  void ShootArrow();
  void ShootFinish() override;
};
