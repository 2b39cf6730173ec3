// Bodies: things that fall, roll and pile up on colliders.
//
// A Body moves its object, and with it the colliders on the object and below it. All other colliders of the scene are obstacles, except
// those marked `trigger`: mark touch areas that bodies should pass through. Code may move anything at any time. A body that was moved
// stands still there, unless code gave it a velocity too; an obstacle that moves pushes bodies and carries what lies on it.
#pragma once
#include "engine/scene/component.h"

class Body : public Component {
 public:
  enum Kind { Dynamic, Static };
  Kind kind = Dynamic;  // a static one is an obstacle; it loses its speed, as a hidden one does
  Vec2 velocity;        // units a second
  float spin = 0;       // degrees a second, anticlockwise
  float gravity = 1;    // its share of the world's; 0 floats
  float drag = 0;       // the share of its speed that it loses in a second, roughly
  bool turns = true;
  float bounce = 0;  // 1 comes back as fast as it hit
  float friction = 0.6f;
  FIELDS(Body, kind, velocity, spin, gravity, drag, turns, bounce, friction)

  // For one frame. Every body weighs 1: a force of 1 adds 1 unit a second in each second.
  void push(Vec2 force) { velocity += force * Time::kStep; }
  void stop() { velocity = {}, spin = 0; }

 protected:
  void onEnable() final;
  void onDisable() final;

 private:
  friend class Bodies;
  std::uint64_t appearance_ = 0;
};
ENUM_NAMES(Body::Kind, Dynamic, Static)

// Pushes the bodies that touch its object's colliders, which are best marked `trigger`.
class ForceArea : public Component {
 public:
  float angle = 90;  // degrees anticlockwise from the right
  float strength = 0;
  FIELDS(ForceArea, angle, strength)

 protected:
  void onEnable() final;
  void onDisable() final;
};
