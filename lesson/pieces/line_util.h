// Where two straight lines, thought without ends, cross. No lesson uses it yet.
#pragma once
#include "engine/base/geometry.h"

struct LineUtil {
  static bool IsLinesIntersect(Vec2 A1, Vec2 A2, Vec2 B1, Vec2 B2) { return cross(B2 - B1, A2 - A1) != 0; }
  // 0, 0 when they are parallel; `found` tells that from a crossing there.
  static Vec2 GetIntersectionPointCoordinates(Vec2 A1, Vec2 A2, Vec2 B1, Vec2 B2, bool& found) {
    found = IsLinesIntersect(A1, A2, B1, B2);
    return found ? B1 + (B2 - B1) * (cross(A1 - B1, A2 - A1) / cross(B2 - B1, A2 - A1)) : Vec2();
  }
  static Vec2 GetIntersectionPoint(Vec2 A1, Vec2 A2, Vec2 B1, Vec2 B2) {
    bool found;
    return GetIntersectionPointCoordinates(A1, A2, B1, B2, found);
  }
};
