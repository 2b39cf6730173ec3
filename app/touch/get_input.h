// Questions about the first finger in this frame, what lies at a place, and what is among the objects of a touch.
#pragma once
#include "engine/input/fingers.h"
#include "engine/scene/canvas.h"

struct GetInput {
  static bool IfInput() { return in(Finger::Began); }
  static bool InputDown() { return IfInput(); }
  static bool InputUp() { return in(Finger::Ended); }
  static bool IsDragging() { return in(Finger::Moved); }  // a resting finger is not

  // In pixels from the lower left; the origin when the finger does something else, and so the world place of that corner.
  static Vec2 GetInputBeganPosition() { return pixel(Finger::Began); }
  static Vec2 GetInputEndPosition() { return pixel(Finger::Ended); }
  static Vec2 GetInputDraggingPosition() { return pixel(Finger::Moved); }
  static Vec2 GetInputBeganWorldPosition() { return GetWorldPosition(GetInputBeganPosition()); }
  static Vec2 GetInputEndWorldPosition() { return GetWorldPosition(GetInputEndPosition()); }
  static Vec2 GetInputDraggingWorldPosition() { return GetWorldPosition(GetInputDraggingPosition()); }

  static Vec2 GetWorldPosition(Vec2 pos) { return Camera::toWorld(flipped(pos)); }
  static Vec2 GetWorldPositionV3(Vec2 pos) { return GetWorldPosition(pos); }
  // A screen place, counted from the middle of a rectangle that covers the screen; the origin without one.
  static Vec2 GetWorldToScreenPosition(Vec2 pos, const Ref<Transform>& canvasRect);

  // The topmost object whose collider lies at a place, or none; the names are empty unless a touch begins.
  static std::string GetRaycasthit2DObjectName();
  static Ref<SceneObject> GetRaycasthit2DObject() { return GetRaycasthit2DObject(GetInputBeganWorldPosition()); }
  static Ref<SceneObject> GetRaycasthit2DObject(Vec2 pos);
  // All of them, topmost first; empty unless a touch begins.
  static List<std::string> GetRaycasthit2DAllObjectName() { return GetRaycasthit2DAllObjectName(GetInputBeganWorldPosition()); }
  static List<std::string> GetRaycasthit2DAllObjectName(Vec2 touchPos);
  static List<Ref<SceneObject>> GetRaycasthit2DAllObject(Vec2 touchPos);

  using Objects = List<Ref<SceneObject>>;
  // Searches take the first that fits; an empty name or tag fits nothing.
  static bool IsGameObjectInArray(const Objects& all, std::string_view objName) { return bool(GetGameObjectFromRaycastedArray(all, objName)); }
  static bool IsGameObjectInArray(const Objects& all, const Ref<SceneObject>& obj) { return obj && all.has(obj); }
  static bool IsGameObjectInArrayTag(const Objects& all, std::string_view objTag) { return bool(GetGameObjectFromRaycastedArrayTag(all, objTag)); }
  static Ref<SceneObject> GetGameObjectFromRaycastedArray(const Objects& all, std::string_view objName) {
    return first(all, objName, [&](auto& o) { return o->name == objName; });
  }
  static Ref<SceneObject> GetGameObjectFromRaycastedArrayTag(const Objects& all, std::string_view objTag) {
    return first(all, objTag, [&](auto& o) { return o->tag == objTag; });
  }
  static Ref<SceneObject> GetContainedGameObjectFromRaycastedArray(const Objects& all, std::string_view objName) {
    return first(all, objName, [&](auto& o) { return o->name.find(objName) != std::string::npos; });
  }
  template <class T>
  static Ref<T> GetComponentInArray(const Objects& all) {
    for (auto& o : all)
      if (Ref<T> part = o ? o->template get<T>() : Ref<T>()) return part;
    return {};
  }

 private:
  static bool in(Finger::Phase phase) { return !fingers().all().empty() && fingers().all()[0].phase == phase; }
  static Vec2 flipped(Vec2 pixel) { return {pixel.x, Screen::pixels.y - pixel.y}; }
  static Vec2 pixel(Finger::Phase phase) { return in(phase) ? flipped(fingers().all()[0].pixel) : Vec2(); }
  template <class F>
  static Ref<SceneObject> first(const Objects& all, std::string_view wanted, F fits) {
    for (auto& o : all)
      if (!wanted.empty() && o && fits(o)) return o;
    return {};
  }
};
