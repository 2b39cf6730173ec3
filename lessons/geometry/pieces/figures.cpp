/*
 * Tests figures by their corners and draws random ones by trying until a test agrees. Squares,
 * rectangles, parallelograms and right triangles are compared exactly, which suits whole-numbered
 * corners, while isosceles triangles are judged by rounded angles and sides. randomFigure relies
 * on isFigure, and randomOutline on isShapely, so a stricter test also makes the drawing take more
 * tries.
 */
#include "lessons/geometry/pieces/figures.h"

#include <cmath>

namespace {
bool fits(const List<Vec2>& corners, Vec2 least, Vec2 most) {
  return std::ranges::all_of(corners, [&](Vec2 p) { return p.x >= least.x && p.x <= most.x && p.y >= least.y && p.y <= most.y; });
}

// Two angles count as equal with the sides opposite them, or when they differ by one degree: a hand's tolerance.
bool isIsosceles(const List<Vec2>& p) {
  int angles[3], sides[3];  // a side lies opposite its angle
  for (int i = 0; i < 3; ++i) {
    Vec2 a = p[(i + 1) % 3] - p[i], b = p[(i + 2) % 3] - p[i];
    angles[i] = static_cast<int>(std::nearbyint(std::abs(std::atan2(cross(a, b), dot(a, b))) * 180 / std::numbers::pi));
    sides[i] = static_cast<int>(std::nearbyint((a - b).length()));
    // A triangle that is flat, or nearly so, is none.
    if (angles[i] < 1) return false;
  }
  for (int i = 0; i < 3; ++i) {
    int k = (i + 1) % 3, apart = std::abs(angles[i] - angles[k]);
    // (0, 0), (4, 0), (2, 5) has angles of 68, 68 and 44, and both sides opposite the 68s round to
    // 5.
    if (apart == 1 || (apart == 0 && sides[i] == sides[k])) return true;
  }
  return false;
}
}  // namespace

bool isFigure(const List<Vec2>& p, Figure kind) {
  if (p.empty()) return false;
  if (kind == Figure::Isosceles) return isIsosceles(p);
  if (kind == Figure::RightTriangle) {
    // Corners on one line or on the same dot go first, as two equal corners would give a dot
    // product of 0 below.
    if (cross(p[1] - p[0], p[2] - p[0]) == 0) return false;
    for (int i = 0; i < 3; ++i)
      if (dot(p[(i + 1) % 3] - p[i], p[(i + 2) % 3] - p[i]) == 0) return true;
    return false;
  }
  Vec2 a = p[1] - p[0], b = p[3] - p[0];
  // The diagonals must share their middle. This depends on the order of the corners: the same four
  // dots listed crosswise fail.
  if (p[0] + p[2] != p[1] + p[3] || cross(a, b) == 0) return false;
  bool upright = dot(a, b) == 0;
  return kind == Figure::Parallelogram || (upright && (kind == Figure::Rectangle || dot(a, a) == dot(b, b)));
}

List<Vec2> randomFigure(Random& random, Figure kind, int most, bool tilted) {
  auto step = [&](int least) { return random.between(least, 4); };
  while (true) {
    Vec2 p(random.between(0, most), random.between(0, most)), a(step(1), tilted ? step(1) : 0), b(-a.y, a.x);
    if (kind == Figure::Rectangle || kind == Figure::RightTriangle) b = tilted ? Vec2(-1, 1) * static_cast<float>(step(1)) : Vec2(0, step(1));
    // Now a = (k, k) and b = (-m, m), which are at right angles for any k and m.
    if (tilted && kind != Figure::Square && kind != Figure::Parallelogram) a.y = a.x;
    if (kind == Figure::Parallelogram) b = Vec2(random.between(-2, 2), step(2));
    List<Vec2> corners = {p, p + a, p + a + b, p + b};
    if (kind == Figure::RightTriangle) corners = {p, p + a, p + b};
    // The only way out of the loop, so `most` must leave room for a figure of this kind.
    if (fits(corners, {0, 0}, Vec2(most, most)) && isFigure(corners, kind)) return corners;
  }
}

List<Vec2> randomOutline(Random& random, int corners, Vec2 least, Vec2 most) {
  while (true) {
    List<Vec2> all;
    Vec2 middle;
    while (all.count() < corners) {
      Vec2 p(random.between(static_cast<int>(least.x), static_cast<int>(most.x)), random.between(static_cast<int>(least.y), static_cast<int>(most.y)));
      if (all.has(p)) continue;
      all.push_back(p);
      middle += p / static_cast<float>(corners);
    }
    // Round its middle, so that no two sides cross.
    std::ranges::sort(all, {}, [&](Vec2 p) { return std::atan2(p.y - middle.y, p.x - middle.x); });
    bool round = true;
    // Each corner must lie anticlockwise of the one before, seen from the middle. That leaves out
    // outlines whose middle is outside or on a side.
    for (int i = 0; i < corners; ++i) round = round && cross(all[i] - middle, all[(i + 1) % corners] - middle) > 0.5;
    if (round && isShapely(all)) return all;
  }
}

bool isAmong(const List<Vec2>& corners, const List<List<Vec2>>& figures) {
  // The count must agree too, and starting corner and direction don't matter.
  return std::ranges::any_of(figures, [&](const List<Vec2>& one) { return std::ranges::is_permutation(one, corners); });
}

int crossings(const List<Vec2>& one, const List<Vec2>& other) {
  int all = 0;
  for (int i = 0; i < one.count(); ++i)
    for (int k = 0; k < other.count(); ++k) {
      Vec2 a = one[i], b = one[(i + 1) % one.count()], c = other[k], d = other[(k + 1) % other.count()];
      // Sides with a common end are skipped altogether, even when they lie on each other.
      if (a == c || a == d || b == c || b == d) continue;
      // On different sides of each other, or on each other.
      const bool apart = std::max(a.x, b.x) < std::min(c.x, d.x) || std::max(c.x, d.x) < std::min(a.x, b.x) || std::max(a.y, b.y) < std::min(c.y, d.y) ||
                         std::max(c.y, d.y) < std::min(a.y, b.y);
      // A product of 0 is a touch and counts. Sides on one line have only zeros, so `apart` must
      // tell (0, 0)-(1, 0) from (2, 0)-(3, 0).
      all += !apart && cross(b - a, c - a) * cross(b - a, d - a) <= 0 && cross(d - c, a - c) * cross(d - c, b - c) <= 0;
    }
  return all;
}

bool isShapely(const List<Vec2>& corners) {
  double twice = 0;
  for (int i = 0; i < corners.count(); ++i) {
    Vec2 at = corners[i], a = corners[(i + 1) % corners.count()] - at, b = corners[(i + corners.count() - 1) % corners.count()] - at;
    double angle = std::abs(std::atan2(cross(a, b), dot(a, b))) / kDegree;
    if (angle < 35 || angle > 155) return false;
    twice += cross(at, at + a);
  }
  // Half the sum is the area, which must be at least 4: a square of 2 by 2 just passes.
  return std::abs(twice) / 2 >= 4;
}
