// Where a thing stands in its parent: place, turn, scale, and for canvas elements a rectangle with anchors.
#pragma once
#include "engine/base/geometry.h"
#include "engine/scene/thing.h"

// Relative to the parent; change them freely.
struct Placement {
  Vec2 at;          // place; counted from the anchor when the parent has a size
  float depth = 0;  // larger is farther back; decides among equal sorting orders
  float turn = 0;   // degrees anticlockwise
  Vec2 scale{1, 1};
  bool mirrored = false;    // half a turn about the upright axis, after the turn
  bool upsideDown = false;  // half a turn about the level axis, after the turn
  Vec2 size;                // of its rectangle, in the parent's units; 0: none, or the picture's own
  Vec2 pivot{0.5, 0.5};     // the point of its rectangle that lies at `at`
  Vec2 anchor{0.5, 0.5};    // the point of the parent's rectangle that `at` counts from: 0,0 lower left, 1,1 upper right
  Vec2 stretch;             // the share of the parent's size that is added to `size`
  float opacity = 1;        // for itself and all below it
};

class Transform : public Thing, public Placement {
 public:
  // In the world, where 1920 x 1080 design pixels are 19.2 x 10.8 units around the origin.
  Vec2 position() const { return matrix().at; }
  void moveTo(Vec2 world);
  void moveTo(const Ref<Transform>& other) { moveTo(other->position()); }
  void moveBy(Vec2 world) { moveTo(position() + world); }
  float worldDepth() const;
  // Degrees as set along the way up; mirrors are not counted.
  float worldTurn() const;
  void turnTo(double worldDegrees);
  // Turns by degrees anticlockwise as seen on the screen, mirrored or not.
  void turnBy(double degrees);
  Vec2 worldScale() const;

  // From its own space into the world, and into its parent's.
  Matrix matrix() const;
  Matrix localMatrix() const;
  Vec2 toWorld(Vec2 own) const { return matrix() * own; }
  Vec2 toOwn(Vec2 world) const { return matrix().inverse() * world; }

  // Its rectangle with `stretch` worked in, in its own space.
  Vec2 fullSize() const;
  Rect rect() const {
    Vec2 s = fullSize();
    return {-(pivot * s), (Vec2(1, 1) - pivot) * s};
  }
  // The upright rectangle in the world that holds its (perhaps turned) rectangle.
  Rect worldRect() const;
  // Whether a world point lies in its rectangle.
  bool covers(Vec2 world) const { return rect().holds(toOwn(world)); }

 protected:
  SceneObject* parent_ = nullptr;
};
