// Colliders: shapes that can be touched. They follow their object's place, turn, scale and mirrors, in the world and on canvases alike,
// and every question below is answered for where things are at this moment. Hidden, switched off and destroyed ones are never found.
#pragma once
#include "engine/physics/shape.h"
#include "engine/scene/component.h"

class Collider : public Component {
 public:
  bool trigger = false;  // bodies pass through it
  Vec2 offset;           // from the middle of the object's rectangle, in the object's own units like all measures here
  Event entered, left;   // another collider began or ceased to touch this one; they hand on its object. See trigger.h
  FIELDS(Collider, trigger, offset, entered, left)

  bool holds(Vec2 world) const;
  bool touches(const Ref<Collider>& other) const;
  // All others that it touches, topmost first.
  List<Ref<Collider>> touched(std::uint32_t layers = ~0u) const;
  // Its outline in the world, as of now; valid until the next call.
  const Shape& shape() const;
  // A number that is new and larger at each showing.
  std::uint64_t appearance() const { return appearance_; }

 protected:
  void onEnable() final;
  void onDisable() final;
  // Adds its pieces, in the object's own space around `middle`.
  virtual void outline(Shape& shape, Vec2 middle) const = 0;

 private:
  friend class Triggers;
  enum class Heard { No, Yes, NotYet };
  Heard heard();  // whether anybody wants to know what touches it
  mutable Shape own_, placed_;
  std::uint64_t appearance_ = 0;
  Vec2 was_;                           // its middle at the last test of triggers
  bool fresh_ = true;                  // not yet tested since it appeared
  const Component* newest_ = nullptr;  // of the object's components when listeners_ was found out
  bool listeners_ = false;
};

class CircleCollider : public Collider {
 public:
  float radius = 0.5f;
  FIELDS(CircleCollider, radius)

 protected:
  void outline(Shape& shape, Vec2 middle) const override;
};

class BoxCollider : public Collider {
 public:
  Vec2 size;  // 0: the object's rectangle, or its picture's
  FIELDS(BoxCollider, size)

 protected:
  void outline(Shape& shape, Vec2 middle) const override;
};

class CapsuleCollider : public Collider {
 public:
  Vec2 size{1, 2};  // over all; the shorter sides are half circles
  FIELDS(CapsuleCollider, size)

 protected:
  void outline(Shape& shape, Vec2 middle) const override;
};

// Corners in a scene file: "0,0 2,0 1,1.5".
struct Corners : List<Vec2> {};
void read(const Text& text, Corners& out);

class PolygonCollider : public Collider {
 public:
  Corners points;  // hollow outlines work, crossing ones don't
  FIELDS(PolygonCollider, points)

 protected:
  void outline(Shape& shape, Vec2 middle) const override;
};

// What lies at a place of the world, topmost first; `layers` has a bit for each layer of objects that counts.
List<Ref<Collider>> hitsAt(Vec2 world, std::uint32_t layers = ~0u);
Ref<Collider> hitAt(Vec2 world, std::uint32_t layers = ~0u);
List<Ref<Collider>> hitsInCircle(Vec2 world, double radius, std::uint32_t layers = ~0u);

// The first thing on the way from one place to another, none if the way is free. What holds the start comes first, topmost before others.
struct RayHit {
  Ref<Collider> collider;
  Vec2 at;
};
RayHit castRay(Vec2 from, Vec2 to, std::uint32_t layers = ~0u);
