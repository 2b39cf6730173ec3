/*
 * Works out once, from the middles, the directions to the first corners and the two senses of
 * rotation, how `from` comes onto `to`. Each frame then rebuilds the points from `from`, so no
 * error adds up. The copy keeps the shape of `from`, and both lists need a first corner.
 */
#include "lessons/geometry/pieces/carry.h"

#include "lesson/pieces/proof.h"

namespace {
constexpr double kTime = 0.9;

bool isAnticlockwise(const List<Vec2>& corners) {
  double twice = 0;
  for (int i = 0; i < corners.count(); ++i) twice += cross(corners[i], corners[(i + 1) % corners.count()]);
  return twice > 0;
}
double wayOf(Vec2 way) { return std::atan2(way.y, way.x) / kDegree; }
}  // namespace

Vec2 middleOf(const List<Vec2>& corners) {
  Vec2 middle;
  for (Vec2 corner : corners) middle += corner / static_cast<float>(corners.count());
  return middle;
}

Routine carry(List<Vec2> from, List<Vec2> to) {
  Ref<ShapeVisual> copy = proof::mark("Copy")->add<ShapeVisual>();
  copy->kind = ShapeVisual::Polygon;
  copy->colour = style::numbers.withAlpha(0.45);
  copy->rim = 8;
  copy->rimColour = style::numbers;
  const Vec2 start = middleOf(from), end = middleOf(to), centre = (start + end) / 2;
  const bool folds = isAnticlockwise(from) != isAnticlockwise(to);
  // The remainder picks the shorter way round: from 170 to -170 degrees is a turn of 20, not -340.
  const double first = wayOf(from[0] - start), last = wayOf(to[0] - end), turn = std::remainder(last - first, 360);
  const bool turnsRound = !folds && std::abs(std::abs(turn) - 180) < 1;  // the centre, which stays where it is
  // Mirroring in the mean direction takes the first onto the last: with 30 and 90 the crease lies
  // at 60.
  const Vec2 crease = turned({1, 0}, (first + last) / 2), across(-crease.y, crease.x);
  for (double time = 0; time < 1 && copy;) {
    co_await nextFrame();
    if (!copy) break;
    time = std::min(1.0, time + Time::delta / kTime);
    const double way = eased(Ease::CubicInOut, time);
    const Vec2 at = turnsRound ? centre + turned(start - centre, turn * way) : lerp(start, end, way);
    copy->points.clear();
    for (Vec2 corner : from) {
      const Vec2 p = corner - start;
      // In a fold the distance from the crease shrinks to 0 at half way and ends negated.
      copy->points.push_back(at + (folds ? crease * dot(p, crease) + across * (dot(p, across) * (1 - 2 * way)) : turned(p, turn * way)));
    }
  }
}
