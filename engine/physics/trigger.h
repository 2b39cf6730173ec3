// Triggers: components that are told what touches the colliders on their object, whoever moved it: finger, tween, code or gravity.
//
//   class Glove : public Component, public TriggerListener {
//     void onTriggerEnter(Collider& ball) override { … }
//
// Or in a scene file, with an action that takes a Ref<SceneObject>:  <CircleCollider entered="/GameController.CaughtBall"/>
//
// Which pairs are looked at: those in which one object at least has a listener or an event bound; no other mark is needed. The test
// runs once in each frame in which game time passes, before start() and update(). Fast things touch all that lies on their way; a jump
// of more than 3 units in a frame touches only what lies where it ends.
#pragma once
#include "engine/physics/collider.h"

// Both objects hear of a contact. Hidden ones hear nothing, and new ones are left out until their start() has run.
class TriggerListener {
 public:
  virtual ~TriggerListener() = default;
  virtual void onTriggerEnter(Collider&) {}  // also when one is switched on or shown within the other
  virtual void onTriggerStay(Collider&) {}   // each further frame
  virtual void onTriggerExit(Collider&) {}   // also when one is hidden, switched off or destroyed; its fields can still be read
};
