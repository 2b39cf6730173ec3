#include "lesson/pieces/vector_util.h"

namespace {
constexpr float kFarthest = 500;  // squared

// The place of the first point nearer than `best`, which it lowers; -1 when there is none.
int nearest(const List<Vec2>& points, Vec2 to, float& best) {
  int found = -1;
  for (int i = 0; i < points.count(); ++i) {
    Vec2 way = points[i] - to;
    if (float d = dot(way, way); d < best) best = d, found = i;
  }
  return found;
}
}  // namespace

GridIndex VectorUtil::GetClosestVertexIndex(const GridPoints& points, Vec2 currentPosition) {
  GridIndex found{0, 0};
  float best = kFarthest;
  for (int row = 0; row < points.count(); ++row)
    if (int column = nearest(points[row], currentPosition, best); column >= 0) found = {row, column};
  return found;
}

Vec2 VectorUtil::GetClosestVertexPosition(const GridPoints& points, Vec2 currentPosition) {
  auto [row, column] = GetClosestVertexIndex(points, currentPosition);
  return points[row][column];
}

Vec2 VectorUtil::GetClosestPositionFromArrayPositions(const List<Vec2>& points, Vec2 currentPosition) {
  float best = kFarthest;
  return points[std::max(nearest(points, currentPosition, best), 0)];
}
