// Flat figures made on the spot.
#pragma once
#include "engine/scene/world.h"
#include "engine/ui/shapes.h"

struct MeshUtil {
  // Through three points; nothing for any other number of them.
  static Ref<SceneObject> CreateTriagle2D(const List<Vec2>& points, Colour colour, int sortingOrder) {
    return points.count() == 3 ? made("TriangleMesh", points, {0, 1, 2}, colour, sortingOrder) : nullptr;
  }
  // Upright: its fourth corner lies below or above the first, level with the third.
  static Ref<SceneObject> CreatePlane2D(const List<Vec2>& points, Colour colour, int sortingOrder) {
    return points.count() == 3 ? made("PlaneMesh", corners(points), {0, 1, 2, 0, 2, 3}, colour, sortingOrder) : nullptr;
  }
  static void UpdateMesh2DPosition(const Ref<SceneObject>& plane, const List<Vec2>& points) { plane->get<MeshVisual>()->points = corners(points); }

 private:
  static List<Vec2> corners(const List<Vec2>& p) { return {p[0], p[1], p[2], Vec2(p[0].x, p[2].y)}; }
  static Ref<SceneObject> made(const char* name, const List<Vec2>& points, const List<int>& triangles, Colour colour, int order) {
    Ref<SceneObject> object = makeObject(name);
    Ref<MeshVisual> mesh = object->add<MeshVisual>();
    mesh->points = points;
    mesh->triangles = triangles;
    mesh->colour = colour;
    mesh->order = order;
    return object;
  }
};
