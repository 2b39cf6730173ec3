/*
 * Draws marks on the corners and sides of a figure and animates why it isn't of a given kind.
 * Corners are read through a helper that wraps round, so loops may ask for the neighbours of the
 * first and last one. Marks are made through proof, their size mostly following the shortest side.
 * showMisfit looks at right angles first and turns to the lengths of sides only when the angles
 * leave nothing to show; both ways end in a pause.
 */
#include "lessons/geometry/pieces/figure_marks.h"

#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"

namespace {
constexpr double kStroke = 0.3, kApart = 0.14, kSquare = 0.36, kArc = 0.55, kWidth = 0.08;  // on small figures
constexpr double kSeen = 0.4;                                                               // a square beyond its corner's dot

// Valid from -count upward: of four corners, -1 is the last and 4 the first again. An empty list
// would divide by zero.
Vec2 corner(const List<Vec2>& corners, int i) { return corners[(i + corners.count()) % corners.count()]; }
double side(const List<Vec2>& corners, int i) { return distance(corner(corners, i), corner(corners, i + 1)); }
double shortestSide(const List<Vec2>& corners) {
  double shortest = side(corners, 0);
  for (int i = 1; i < corners.count(); ++i) shortest = std::min(shortest, side(corners, i));
  return shortest;
}
// On large figures they are larger, and in the smallest squares they keep apart.
double growth(const List<Vec2>& corners) { return std::clamp(shortestSide(corners) / 2.4, 0.6, 1.6); }
void draw(const List<Vec2>& points, double grown) { proof::markLine(points, style::adding, kWidth * std::max(grown, 0.8)); }

double wayOf(Vec2 way) { return std::atan2(way.y, way.x) / kDegree; }
// How far the corner is from 90 degrees, either way: 60 and 120 both give 30.
double fromRight(const List<Vec2>& corners, int i) {  // degrees
  Vec2 a = corner(corners, i + 1) - corner(corners, i), b = corner(corners, i - 1) - corner(corners, i);
  return std::abs(std::abs(std::atan2(cross(a, b), dot(a, b))) / kDegree - 90);
}

// A copy of one side goes where another one begins and points along it.
Routine laySide(Vec2 from, Vec2 to, Vec2 start, Vec2 end) {
  Ref<LineVisual> copy = proof::markLine({from, to}, style::adding, 0.16);
  const double way = wayOf(to - from), turn = std::remainder(wayOf(end - start) - way, 360), length = distance(from, to);
  for (double time = 0; time < 1;) {
    co_await nextFrame();
    // The line may be gone after a frame has passed, so it is looked at before each use.
    if (!copy) co_return;
    time = std::min(1.0, time + Time::delta / 0.8);
    const double share = eased(Ease::CubicInOut, time);
    copy->setPoint(0, lerp(from, start, share));
    // The length stays that of the side itself, so the copy ends at `end` only when both are
    // equally long. Otherwise the difference is left to be seen.
    copy->setPoint(1, lerp(from, start, share) + turned({length, 0}, way + turn * share));
  }
}
// Where the last corner of a parallelogram would be, seen from each corner: the side goes there that stays nearest to the figure.
Routine layOpposite(List<Vec2> corners) {
  // Reads corners 0 to 3, so the figure must have four.
  const Vec2 middle = (corners[0] + corners[1] + corners[2] + corners[3]) / 4;
  // Both neighbours added, less the corner itself: (4, 0) and (1, 3) seen from (0, 0) give (5, 3).
  auto end = [&](int i) { return corner(corners, i + 1) + corner(corners, i - 1) - corner(corners, i); };
  int from = 0;
  for (int i = 1; i < 4; ++i)
    if (distance(end(i), middle) < distance(end(from), middle) - 0.01) from = i;
  // The goal is as far from the previous corner, and in the same direction, as the next corner is
  // from this one. So the side glides there without turning.
  co_await laySide(corner(corners, from), corner(corners, from + 1), corner(corners, from - 1), end(from));
}
}  // namespace

void markGap(Vec2 at, Vec2 one, Vec2 other, double reach) {
  // Signed and at most 180, so that the pie fills the smaller angle. From 20 to -10 degrees it is
  // -30, and the pie starts at -10 with a sweep of 30.
  const double apart = std::remainder(wayOf(other) - wayOf(one), 360);
  Ref<ShapeVisual> gap = proof::mark("Gap")->add<ShapeVisual>();
  gap->object().moveTo(at);
  // The reach is a radius, the size a whole width.
  gap->object().size = Vec2(2, 2) * reach;
  gap->kind = ShapeVisual::Pie;
  gap->colour = style::wrong;
  gap->from = static_cast<float>(wayOf(apart < 0 ? other : one));
  gap->sweep = static_cast<float>(std::abs(apart));
}

void layRightAngle(const List<Vec2>& corners, int i) {
  const Vec2 at = corner(corners, i);
  Vec2 a = corner(corners, i + 1) - at, b = corner(corners, i - 1) - at;
  // After the swap `a` is the side shared with the neighbour that is nearer to 90 degrees, and the
  // new right angle stands on it.
  if (fromRight(corners, i - 1) < fromRight(corners, i + 1)) std::swap(a, b);  // the side that has one already
  // Of the two perpendiculars the one on the side of `b`: for a = (1, 0) and b = (1, -2) the cross
  // is -2 and up is (0, -1).
  const Vec2 along = a.unit(), up = cross(a, b) < 0 ? Vec2(along.y, -along.x) : Vec2(-along.y, along.x);
  // As long as the shorter side, but never under 0.7 or over 1.2, so that the angle stays
  // readable.
  const double reach = std::clamp<double>(std::min(a.length(), b.length()), 0.7, 1.2);
  markGap(at, up, b, reach);
  proof::markLine({at + along * reach, at, at + up * reach}, style::adding, 0.12);
  proof::markLine({at + along * kSeen, at + (along + up) * kSeen, at + up * kSeen}, style::adding, 0.08);
}

void fillFigure(const List<Vec2>& corners) {
  Ref<ShapeVisual> fill = proof::mark("Figure")->add<ShapeVisual>();
  fill->kind = ShapeVisual::Polygon;
  fill->colour = style::sun.withAlpha(0.4);
  // The object stands at the first corner, and the points count from there. The list mustn't be
  // empty.
  fill->object().moveTo(corners[0]);
  for (Vec2 corner : corners) fill->points.push_back(corner - corners[0]);
}

// Gathers the sides as long as side i, and each group of two or more gets one stroke more than the
// group before. A rectangle of 3 by 2 has one stroke on sides 0 and 2, two on sides 1 and 3. Sides
// without a partner get none and use up no number.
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
        // Centres the strokes on the middle: two of them stand at -0.5 and 0.5 times the spacing,
        // three at -1, 0 and 1.
        Vec2 at = middle + along * (kApart * grown * (stroke - (strokes - 1) / 2.0));
        draw({at - across * (kStroke * grown / 2), at + across * (kStroke * grown / 2)}, grown);
      }
    }
  }
}

bool isRightAngle(const List<Vec2>& corners, int i) {
  // Unit vectors make the tolerance one of angle, about 0.06 degrees, whatever the sides' lengths.
  Vec2 a = (corner(corners, i + 1) - corner(corners, i)).unit(), b = (corner(corners, i - 1) - corner(corners, i)).unit();
  return std::abs(dot(a, b)) < 0.001;
}

void markRightAngles(const List<Vec2>& corners) {
  for (int i = 0; i < corners.count(); ++i)
    if (isRightAngle(corners, i)) markAngle(corners, i);
}

void markAngle(const List<Vec2>& corners, int i) {
  Vec2 at = corner(corners, i), a = (corner(corners, i + 1) - at).unit(), b = (corner(corners, i - 1) - at).unit();
  // With a shortest side of 1 the growth is 0.6 and the square would be 0.22. The second term
  // lifts it to 0.32, which still fits the side.
  const double grown = growth(corners), square = std::max(kSquare * grown, std::min(kSeen, shortestSide(corners) * 0.32));
  if (isRightAngle(corners, i)) return draw({at + a * square, at + (a + b) * square, at + b * square}, grown);
  List<Vec2> arc;
  // Points on the chord between the unit vectors are pushed out to the radius, so the arc runs
  // through the smaller angle.
  for (int k = 0; k <= 12; ++k) arc.push_back(at + lerp(a, b, k / 12.0).unit() * (kArc * grown));
  draw(arc, grown);
}

Routine showMisfit(List<Vec2> corners, Figure kind) {
  const int count = corners.count();
  lively::note(0);
  if (kind != Figure::Parallelogram && kind != Figure::Isosceles) {
    // The corner that comes nearest to a right angle, or of four that must all have one, the worst.
    int at = 0;
    // For a right triangle a corner replaces the choice when it is nearer to 90 degrees, for the
    // other kinds when it isn't. So among equally bad corners the last one is taken.
    for (int i = 1; i < count; ++i)
      if ((fromRight(corners, i) < fromRight(corners, at)) == (kind == Figure::RightTriangle)) at = i;
    if (!isRightAngle(corners, at)) {
      layRightAngle(corners, at);
      co_await seconds(1.2);
      co_return;
    }
  }
  // Opposite sides of a parallelogram; of others two that meet, in a triangle those that differ least.
  int shared = 1;
  // Sides i - 1 and i are the two that meet in corner i, which is what compareSides expects.
  auto differ = [&](int i) { return std::abs(side(corners, i) - side(corners, i - 1)); };
  // Only triangles search. It runs up to `count`, which wraps to corner 0; four-sided figures keep
  // corner 1.
  for (int i = 2; i <= count && count == 3; ++i)
    if (differ(i) < differ(shared)) shared = i;
  if (kind == Figure::Parallelogram)
    co_await layOpposite(corners);
  else
    co_await compareSides(corners, shared);
  co_await seconds(0.6);
}

Routine compareSides(List<Vec2> corners, int i) {
  Vec2 shorter = corner(corners, i - 1), longer = corner(corners, i + 1);
  const Vec2 at = corner(corners, i);
  // The shorter side has to be the one that moves: a side of 2 laid on one of 3 leaves 1
  // uncovered.
  if (distance(at, shorter) > distance(at, longer)) std::swap(shorter, longer);
  co_await laySide(at, shorter, at, longer);
}
