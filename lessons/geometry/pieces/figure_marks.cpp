#include "lessons/geometry/pieces/figure_marks.h"

#include "lesson/pieces/proof.h"

namespace {
constexpr double kStroke = 0.3, kApart = 0.14, kSquare = 0.36, kArc = 0.55, kWidth = 0.08;  // on small figures

Vec2 corner(const List<Vec2>& corners, int i) { return corners[(i + corners.count()) % corners.count()]; }
double side(const List<Vec2>& corners, int i) { return distance(corner(corners, i), corner(corners, i + 1)); }
// On large figures they are larger, and in the smallest squares they keep apart.
double growth(const List<Vec2>& corners) {
  double shortest = side(corners, 0);
  for (int i = 1; i < corners.count(); ++i) shortest = std::min(shortest, side(corners, i));
  return std::clamp(shortest / 2.4, 0.6, 1.6);
}
void draw(const List<Vec2>& points, double grown) { proof::markLine(points, style::adding, kWidth * std::max(grown, 0.8)); }
}  // namespace

void markEqualSides(const List<Vec2>& corners) {
  int strokes = 0;
  const double grown = growth(corners);
  List<bool> done(corners.size(), false);
  for (int i = 0; i < corners.count(); ++i) {
    List<int> equal;
    for (int k = i; k < corners.count(); ++k)
      if (!done[k] && std::abs(side(corners, k) - side(corners, i)) < 0.01) equal.push_back(k);
    if (done[i] || equal.count() < 2) continue;
    ++strokes;
    for (int k : equal) {
      done[k] = true;
      Vec2 along = (corner(corners, k + 1) - corner(corners, k)).unit(), across{-along.y, along.x},
           middle = lerp(corner(corners, k), corner(corners, k + 1), 0.5);
      for (int stroke = 0; stroke < strokes; ++stroke) {
        Vec2 at = middle + along * (kApart * grown * (stroke - (strokes - 1) / 2.0));
        draw({at - across * (kStroke * grown / 2), at + across * (kStroke * grown / 2)}, grown);
      }
    }
  }
}

bool isRightAngle(const List<Vec2>& corners, int i) {
  Vec2 a = (corner(corners, i + 1) - corner(corners, i)).unit(), b = (corner(corners, i - 1) - corner(corners, i)).unit();
  return std::abs(dot(a, b)) < 0.001;
}

void markRightAngles(const List<Vec2>& corners) {
  for (int i = 0; i < corners.count(); ++i)
    if (isRightAngle(corners, i)) markAngle(corners, i);
}

void markAngle(const List<Vec2>& corners, int i) {
  Vec2 at = corner(corners, i), a = (corner(corners, i + 1) - at).unit(), b = (corner(corners, i - 1) - at).unit();
  const double grown = growth(corners), square = kSquare * grown;
  if (isRightAngle(corners, i)) return draw({at + a * square, at + (a + b) * square, at + b * square}, grown);
  List<Vec2> arc;
  for (int k = 0; k <= 12; ++k) arc.push_back(at + lerp(a, b, k / 12.0).unit() * (kArc * grown));
  draw(arc, grown);
}
