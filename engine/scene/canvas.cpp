/*
 * Converts between world and screen through Camera::view(), the rectangle that screen canvases are
 * fitted to as well. The camera enabled last is the current one. Canvases are listed while enabled
 * and fitted twice a frame, in their own update and after all updates.
 */
#include "engine/scene/canvas.h"

#include "engine/scene/world.h"

COMPONENT(Camera)
COMPONENT(Canvas)
COMPONENT(Clip)
COMPONENT(Mask)
COMPONENT(Raised)

namespace {
Ref<Camera>& current() {
  static Ref<Camera> camera;
  return camera;
}
std::vector<Canvas*> shownCanvases;
constexpr double kShape = 1920.0 / 1080;
}  // namespace

void Camera::onEnable() { current() = this; }
void Camera::onDisable() {
  // Another camera may have been enabled since, and that one stays current.
  if (current() == Ref<Camera>(this)) current() = nullptr;
}
Ref<Camera> Camera::main() { return current(); }

Rect Camera::view() {
  Ref<Camera> camera = current();
  Vec2 middle = camera ? camera->position() : Vec2();
  double half = camera ? camera->halfHeight : 5.4, shape = Screen::pixels.x / Screen::pixels.y;
  // At 4:3 half grows from 5.4 to 7.2, which keeps the width at 19.2.
  if (shape < kShape) half *= kShape / shape;
  return Rect::around(middle, Vec2(2 * half * shape, 2 * half));
}

Vec2 Camera::toWorld(Vec2 p) {
  Rect v = view();
  return v.min + Vec2(p.x / Screen::pixels.x, 1 - p.y / Screen::pixels.y) * v.size();
}
Vec2 Camera::toViewport(Vec2 world) { return (world - view().min) / view().size(); }
Vec2 Camera::toScreen(Vec2 world) {
  Vec2 v = toViewport(world);
  return Vec2(v.x, 1 - v.y) * Screen::pixels;
}

void Canvas::onEnable() { shownCanvases.push_back(this); }
void Canvas::onDisable() { std::erase(shownCanvases, this); }

// Once more when everybody has moved the camera, or they would drag behind it.
void fitCanvases() {
  for (Canvas* canvas : shownCanvases)
    if (canvas->isActive()) canvas->fit();
}
static FrameCall afterUpdates(Phase::AfterUpdates, fitCanvases);

void Canvas::fit() {
  SceneObject& o = object();
  if (kind == World) {
    o.scale = Vec2(1, 1) / unitsPerWorld;
    return;
  }
  Rect view = Camera::view();
  // 1080 units over the view's height at 16:9 and wider, 1920 over its width on narrower screens.
  double shape = Screen::pixels.x / Screen::pixels.y;
  double unit = shape < kShape ? view.size().x / 19.2 : view.size().y / 10.8;
  o.scale = Vec2(1, 1) * (unit / unitsPerWorld);
  // With a view of 19.2 x 10.8 and 100 units per world unit, the scale is 0.01 and the size 1920 x
  // 1080.
  o.size = view.size() / o.scale.x;
  o.moveTo(view.middle());
}
