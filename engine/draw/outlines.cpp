/*
 * Turns short lists of corners into denser outlines: arcs in place of corners, a curve through
 * given points, or a star made by switching between two radii, each returned as a new list.
 */
#include "engine/draw/outlines.h"

std::vector<Vec2> rounded(std::span<const Vec2> p, double radius, bool inner) {
  std::vector<Vec2> out;
  std::size_t n = p.size();
  double area = 0;
  // Twice the signed area. Its sign tells which way round the corners run, so a turn of the other
  // sign is a corner that points inwards.
  for (std::size_t i = 0; i < n; ++i) area += cross(p[i], p[(i + 1) % n]);
  for (std::size_t i = 0; i < n; ++i) {
    Vec2 here = p[i], in = here - p[(i + n - 1) % n], next = p[(i + 1) % n] - here, a = in.unit(), b = next.unit();
    double turn = std::atan2(cross(a, b), dot(a, b));
    if (std::abs(turn) < 0.01 || (!inner && turn * area < 0)) {
      out.push_back(here);
      continue;
    }
    // The arc touches both edges this far from the corner, at most half an edge.
    double reach = std::min({radius * std::tan(std::abs(turn) / 2), in.length() / 2.0, next.length() / 2.0});
    // A short edge shrinks the radius too: a right angle with radius 5 between edges of 4 gets
    // reach 2 and radius 2.
    double r = reach / std::tan(std::abs(turn) / 2);
    Vec2 side = Vec2(-a.y, a.x) * (turn > 0 ? 1 : -1), from = here - a * reach, middle = from + side * r;
    int steps = std::max(2, static_cast<int>(std::abs(turn) / 0.2));
    for (int k = 0; k <= steps; ++k) out.push_back(middle + turned(from - middle, turn / kDegree * k / steps));
  }
  return out;
}

std::vector<Vec2> smooth(std::span<const Vec2> p, bool closed) {
  std::vector<Vec2> out;
  auto n = static_cast<std::ptrdiff_t>(p.size());
  if (n < 3) return {p.begin(), p.end()};
  auto at = [&](std::ptrdiff_t i) { return p[static_cast<std::size_t>(closed ? (i + n) % n : std::clamp<std::ptrdiff_t>(i, 0, n - 1))]; };
  constexpr int kSteps = 10;
  for (std::ptrdiff_t i = 0; i < n - (closed ? 0 : 1); ++i) {
    Vec2 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
    for (int k = 0; k < kSteps; ++k) {
      double t = static_cast<double>(k) / kSteps;
      // At t = 0 this is exactly b; c comes as the start of the next piece, so an open line still
      // needs its last point.
      out.push_back((b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) / 2);
    }
  }
  if (!closed) out.push_back(p.back());
  return out;
}

std::vector<Vec2> starOutline(int tips, double radius, double innerRadius) {
  std::vector<Vec2> out;
  // Five tips give ten points, 36 degrees apart.
  for (int i = 0; i < 2 * tips; ++i) out.push_back(turned(Vec2(i % 2 ? innerRadius : radius, 0), 90 + 180.0 * i / tips));
  return out;
}
