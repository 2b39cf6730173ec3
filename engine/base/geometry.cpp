#include "engine/base/geometry.h"

std::vector<Vec2> smoothCurve(const std::vector<Vec2>& points, int pieces) {
  std::vector<Vec2> out{points.front()};
  auto at = [&](std::ptrdiff_t i) { return points[static_cast<std::size_t>(std::clamp<std::ptrdiff_t>(i, 0, std::ssize(points) - 1))]; };
  for (std::ptrdiff_t i = 0; i + 1 < std::ssize(points); ++i) {
    Vec2 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
    for (int k = 1; k <= pieces; ++k) {
      double t = double(k) / pieces;
      out.push_back(0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t)));
    }
  }
  return out;
}
