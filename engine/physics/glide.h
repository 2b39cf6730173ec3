// Things that are pushed, glide on and come to rest: a view that a finger throws, a ruler, balls that make way for each other.
// For what falls and piles up there is Body.
#pragma once
#include "engine/scene/component.h"

class Glide : public Component {
 public:
  float mass = 1;
  float drag = 1;      // the share of its speed that it loses in a second, roughly
  bool fixed = false;  // stays where it is, whatever pushes it
  Vec2 velocity;       // units a second
  // With a radius it is a circle: it makes way for other such circles and stays within the rectangle of `walls`, if it has any.
  float radius = 0;
  Ref<SceneObject> walls;
  FIELDS(Glide, mass, drag, fixed, velocity, radius, walls)

  // For one frame: pushes of one frame add up.
  void push(Vec2 force) { force_ += force; }
  void stop() { velocity = force_ = {}; }

 protected:
  void onEnable() override;
  void onDisable() override;

 private:
  friend void glideAll();
  void advance();
  void keepWithinWalls();
  static void part(Glide& a, Glide& b);
  Vec2 force_;
};
