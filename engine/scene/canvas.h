// Canvases and the camera: how design pixels, world units and the screen fit together.
#pragma once
#include "engine/scene/visual.h"

// The screen as it is now, in real pixels.
struct Screen {
  static inline Vec2 pixels{1920, 1080};
};

// What the screen shows of the world. The 19.2 x 10.8 units around the middle are always whole; other shapes show more.
class Camera : public Component {
 public:
  float halfHeight = 5.4f;  // at 16:9 and wider; narrower screens show more above and below
  FIELDS(Camera, halfHeight)

  // The scene's active camera, or one that stands at the origin.
  static Rect view();
  static Vec2 toWorld(Vec2 screenPixels);  // pixels count from the upper left
  static Vec2 toScreen(Vec2 world);
  static Vec2 toViewport(Vec2 world);  // 0,0 lower left, 1,1 upper right
  static Ref<Camera> main();

 protected:
  void onEnable() override;
  void onDisable() override;
};

// Its object's children are laid out in canvas units, design pixels unless `unitsPerWorld` says otherwise.
class Canvas : public Component {
 public:
  enum Kind { World, Screen };
  Kind kind = Screen;  // a world canvas stays where it is; a screen canvas covers the screen, wherever the camera goes
  int order = 0;       // among canvases; the world itself is 0
  float unitsPerWorld = 100;
  FIELDS(Canvas, kind, order, unitsPerWorld)

 protected:
  void awake() override { fit(); }
  void update() override { fit(); }
  void onEnable() override;
  void onDisable() override;

 private:
  friend void fitCanvases();
  void fit();
};
ENUM_NAMES(Canvas::Kind, World, Screen)

// Draws its object, and all below it, among the canvases of this order instead of its own.
class Raised : public Component {
 public:
  int order = 0;
  FIELDS(Raised, order)
};

// Cuts what lies below it off at its object's rectangle.
class Clip : public Component {};

// Shows its object and what lies below only inside what `shape` draws, or with `hole` only outside. The shape itself may be hidden.
class Mask : public Component {
 public:
  Ref<Visual> shape;
  bool hole = false;
  FIELDS(Mask, shape, hole)
};
