// Points of boards: which are near, and which of many is the nearest.
#pragma once
#include <array>

#include "engine/scene/scene_object.h"

using GridIndex = std::array<int, 2>;  // row, column; row 0 at the top, column 0 at the left
using GridPoints = List<List<Vec2>>;   // [row][column]

struct VectorUtil {
  static Vec2 GetVector2Position(const Ref<SceneObject>& go) { return go->position(); }
  static bool IsApproximatePosition(Vec2 pos1, Vec2 pos2) { return distance(pos1, pos2) < 0.05f; }
  static bool IsPositionInRange(Vec2 objPos, Vec2 targetPos, float range) { return distance(objPos, targetPos) <= range; }

  // The first of equally near points; the very first point when none lies within about 22 units.
  static GridIndex GetClosestVertexIndex(const GridPoints& points, Vec2 currentPosition);
  static Vec2 GetClosestVertexPosition(const GridPoints& points, Vec2 currentPosition);
  static Vec2 GetClosestPositionFromArrayPositions(const List<Vec2>& points, Vec2 currentPosition);
};
