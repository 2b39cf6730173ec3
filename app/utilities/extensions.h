// Small helpers on places, colours, rectangles and children.
#pragma once
#include "app/utilities/data_util.h"
#include "engine/scene/world.h"

struct Extensions {
  static Vec2 WithX(Vec2 v, float x) { return {x, v.y}; }
  static Vec2 WithY(Vec2 v, float y) { return {v.x, y}; }
  static Colour WithAlpha(Colour colour, float a) { return colour.withAlpha(a); }

  // The corners of a (perhaps turned) rectangle in the world.
  static Vec2 GetWorldCornerBottomLeft(const Ref<Transform>& t) { return t->toWorld(t->rect().min); }
  static Vec2 GetWorldCornerTopLeft(const Ref<Transform>& t) { return t->toWorld({t->rect().min.x, t->rect().max.y}); }
  static Vec2 GetWorldCornerTopRight(const Ref<Transform>& t) { return t->toWorld(t->rect().max); }
  static Vec2 GetWorldCornerBottomRight(const Ref<Transform>& t) { return t->toWorld({t->rect().max.x, t->rect().min.y}); }

  static void DestroyAllChildren(const Ref<SceneObject>& parent) {
    for (const Ref<SceneObject>& child : parent->children()) destroy(child);
  }

  static std::string NullableBoolToString(std::optional<bool> value) { return !value ? "null" : *value ? "true" : "false"; }

  // So many of them in random order, none twice.
  template <class T>
  static List<T> SampleList(List<T> list, int count) {
    if (count < 0 || count > list.count()) throw Error("a sample of ", count, " from ", list.count());
    DataUtil::ShuffleList(list);
    list.resize(static_cast<std::size_t>(count));
    return list;
  }
};
