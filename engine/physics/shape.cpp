/*
 * Keeps an outline as convex pieces and answers whether it overlaps another, holds a point or is
 * hit by a moving point. The points of all pieces lie in one vector, each piece naming its range
 * and radius, and box_ grows with them so that meets() can refuse cheaply. Hollow polygons are cut
 * into convex pieces first, because the tests work on convex hulls only. Flat pairs are compared
 * along the normals of their sides; round ones, and cast(), use Box2D's distance.
 */
#include "engine/physics/shape.h"

#include <box2d/b2_distance.h>

namespace {
constexpr float kNothing = 1e-5f;  // lengths below it are rounding errors

// Signed: positive when the points turn the way from x to y. The unit square (0,0) (1,0) (1,1)
// (0,1) sums to 2 and gives 1, backwards -1. One or two points give 0.
float areaOf(std::span<const Vec2> p) {
  float sum = 0;
  for (std::size_t i = 0; i < p.size(); ++i) sum += cross(p[i], p[(i + 1) % p.size()]);
  return sum / 2;
}

// The way from the first to the second set of points, zero when they overlap; Box2D's distance for hulls of any size.
Vec2 between(std::span<const Vec2> a, std::span<const Vec2> b) {
  // Room for twice a piece, as a swept one brings its points at both ends of its way. They are
  // declared out here because the proxies keep pointers into them until b2Distance has run.
  std::array<b2Vec2, Shape::kMostPoints * 2> pa, pb;
  auto fill = [](std::span<const Vec2> from, auto& to) {
    std::transform(from.begin(), from.end(), to.begin(), [](Vec2 v) { return b2Vec2(v.x, v.y); });
    b2DistanceProxy proxy;
    proxy.Set(to.data(), static_cast<int32>(from.size()), 0);
    return proxy;
  };
  b2DistanceInput input;
  input.proxyA = fill(a, pa);
  input.proxyB = fill(b, pb);
  input.transformA.SetIdentity();
  input.transformB.SetIdentity();
  input.useRadii = false;
  b2SimplexCache cache;
  // b2Distance reads the cache as its first guess; a count of 0 makes it start afresh.
  cache.count = 0;
  b2DistanceOutput out;
  b2Distance(&out, &cache, &input);
  return {out.pointB.x - out.pointA.x, out.pointB.y - out.pointA.y};
}

// Whether two hulls share more than `depth`: no side of either, and not the way, shows a gap or less.
bool share(std::span<const Vec2> a, std::span<const Vec2> sidesOfA, std::span<const Vec2> b, Vec2 way, float depth) {
  // Lays both hulls onto the normal of a side. With A over 0 to 1 and B over 0.9 to 1.9 the gap is
  // -0.1, which parts them for a depth of 0.2 but not for 0.05.
  auto parts = [&](Vec2 side) {
    float length = std::sqrt(dot(side, side));
    // Without a length there is no direction, so doubled points and a zero way decide nothing.
    if (length < kNothing) return false;
    Vec2 axis{-side.y / length, side.x / length};
    auto reach = [axis](std::span<const Vec2> points) {
      float low = 1e9f, high = -1e9f;
      for (Vec2 p : points) low = std::min(low, dot(axis, p)), high = std::max(high, dot(axis, p));
      return std::pair(low, high);
    };
    auto [lowA, highA] = reach(a);
    auto [lowB, highB] = reach(b);
    return std::max(lowB - highA, lowA - highB) >= -depth;
  };
  // The sides of A come separately, as a swept `a` is two copies of the points and not in order
  // around a hull. Sweeping adds only sides along the way, which the last line tests.
  for (auto points : {sidesOfA, b})
    for (std::size_t i = 0, n = points.size(); n > 1 && i < n; ++i)
      if (parts(points[(i + 1) % n] - points[i])) return false;
  return !parts(way);
}
}  // namespace

Shape Shape::disc(Vec2 middle, float radius) {
  Shape s;
  s.addConvex({&middle, 1}, radius);
  return s;
}

void Shape::clear() {
  points_.clear();
  pieces_.clear();
  box_ = {};
}

// Callers keep to kMostPoints, by which placeIn(), meets() and between() size their arrays. The
// points must not be a view into points_, which may move while it grows.
void Shape::addConvex(std::span<const Vec2> points, float radius) {
  for (Vec2 p : points) {
    Rect own = Rect{p, p}.grown(radius);
    // The first point replaces the box, so that the default one never counts as part of the
    // outline.
    box_ = points_.empty()
               ? own
               : Rect{{std::min(box_.min.x, own.min.x), std::min(box_.min.y, own.min.y)}, {std::max(box_.max.x, own.max.x), std::max(box_.max.y, own.max.y)}};
    points_.push_back(p);
  }
  pieces_.push_back({static_cast<int>(points_.size() - points.size()), static_cast<int>(points.size()), radius});
}

void Shape::addPolygon(std::span<const Vec2> outline) {
  std::vector<Vec2> rest(outline.begin(), outline.end());
  // From here on a positive bend is an outward corner and a negative one a hollow.
  if (areaOf(rest) < 0) std::reverse(rest.begin(), rest.end());
  auto corner = [&](std::size_t i) { return std::array{rest[(i + rest.size() - 1) % rest.size()], rest[i], rest[(i + 1) % rest.size()]}; };
  auto bend = [](const std::array<Vec2, 3>& c) { return cross(c[1] - c[0], c[2] - c[1]); };
  // Cuts off one corner after the other in which no other point lies, until what is left is convex.
  while (rest.size() >= 3) {
    std::size_t hollow = 0, ear = rest.size();
    // Runs to the end even after an ear is found, since the hollow corners must all be counted.
    for (std::size_t i = 0; i < rest.size(); ++i) {
      auto c = corner(i);
      if (bend(c) < 0) ++hollow;
      if (bend(c) <= 0 || ear < rest.size()) continue;
      bool free = std::none_of(rest.begin(), rest.end(), [&](Vec2 p) {
        return p != c[0] && p != c[1] && p != c[2] && cross(c[1] - c[0], p - c[0]) >= 0 && cross(c[2] - c[1], p - c[1]) >= 0 &&
               cross(c[0] - c[2], p - c[2]) >= 0;
      });
      if (free) ear = i;
    }
    // A convex outline of 40 points loses eight corners first, until 32 are left for one piece.
    if (hollow == 0 && rest.size() <= kMostPoints) return addConvex(rest);
    if (ear == rest.size()) return;  // crosses itself: keep what was found
    addConvex(corner(ear));
    rest.erase(rest.begin() + static_cast<std::ptrdiff_t>(ear));
  }
}

// `out` must be another shape than this one, for it is emptied before the pieces are read.
void Shape::placeIn(const Matrix& place, Shape& out) const {
  out.clear();
  float sx = place.x.length(), sy = place.y.length();
  // Equal lengths at right angles keep a circle a circle, so that scaling the radius is enough.
  bool even = std::abs(sx - sy) <= 1e-3f * sx && std::abs(dot(place.x, place.y)) <= 1e-3f * sx * sy;
  // Written as a negation so that an area that is not a number is refused too.
  if (!(std::abs(place.area()) > kNothing * kNothing) || !std::isfinite(place.area() + place.at.x + place.at.y)) return;
  std::array<Vec2, kMostPoints> placed;
  for (const Piece& p : pieces_) {
    auto from = points(p);
    std::size_t count = from.size();
    // The first eight points go around the back of the start, the others around the front of the
    // end. A disc has both in one place and gets a full ring. The radius is then part of the
    // points and is passed on as 0.
    if (p.radius > 0 && !even) {  // a ring of points, half of them around either end
      constexpr std::size_t kRing = 16;
      Vec2 start = from.front(), end = from.back(), side = end - start;
      double angle = std::atan2(side.y, side.x) / kDegree + 90;
      for (count = 0; count < kRing; ++count)
        placed[count] = place * ((count < kRing / 2 ? start : end) + turned({p.radius, 0}, angle + (static_cast<double>(count) + 0.5) * 360 / kRing));
    } else {
      std::transform(from.begin(), from.end(), placed.begin(), [&](Vec2 v) { return place * v; });
    }
    std::span<const Vec2> made(placed.data(), count);
    float radius = even ? p.radius * sx : 0;
    // The absolute value is needed because a mirroring matrix reverses the order of the points.
    if (radius > kNothing || std::abs(areaOf(made)) > kNothing * kNothing) out.addConvex(made, radius);
  }
}

// The point is a disc without radius, and the negative depth lets points on the very edge count.
bool Shape::holds(Vec2 point) const { return box_.grown(kNothing).holds(point) && meets(disc(point, 0), -kNothing); }

bool Shape::meets(const Shape& other, float depth, Vec2 way) const {
  if (empty() || other.empty()) return false;
  // The box is stretched back to where the shape came from: 0 to 1 with a way of 3 becomes -3 to
  // 1.
  Rect reach = box_;
  (way.x > 0 ? reach.min.x : reach.max.x) -= way.x;
  (way.y > 0 ? reach.min.y : reach.max.y) -= way.y;
  if (!reach.grown(std::max(0.f, -depth)).meets(other.box_)) return false;
  std::array<Vec2, kMostPoints * 2> swept;
  for (const Piece& p : pieces_) {
    std::span<const Vec2> a = points(p);
    // The hull of the points at the end and at the start covers every place between them, as the
    // piece is convex.
    if (way != Vec2()) {
      std::copy(a.begin(), a.end(), swept.begin());
      std::transform(a.begin(), a.end(), swept.begin() + p.count, [way](Vec2 v) { return v - way; });
      a = {swept.data(), a.size() * 2};
    }
    for (const Piece& q : other.pieces_) {
      // Two radii of 0.5 and a depth of 0.1 meet once the middles are closer than 0.9.
      float round = p.radius + q.radius;
      // Sides tell how deep flat shapes share; round ones only need the distance of their middles.
      if (round > 0 ? between(a, other.points(q)).length() < round - depth : share(a, points(p), other.points(q), way, depth)) return true;
    }
  }
  return false;
}

// Steps forward by distances that cannot pass the surface. From (0,0) to (10,0) against a disc of
// radius 1 at (5,0), 4 are left and the way nears by 10, so share becomes 0.4 and the next try
// finds it touching. A start inside gives 0. A piece not reached within 32 tries counts as missed.
float Shape::cast(Vec2 from, Vec2 to) const {
  float first = 2;
  Vec2 way = to - from;
  for (const Piece& p : pieces_) {
    float share = 0;
    for (int tries = 0; tries < 32 && share <= 1; ++tries) {
      Vec2 here = from + way * share, gap = between(points(p), {&here, 1});
      float left = gap.length() - p.radius;
      if (left < 1e-4f) {
        first = std::min(first, share);
        break;
      }
      float nearing = -dot(way, gap.unit());  // no further than to the side that faces the point: it never jumps in
      // Moving away from or along a convex piece can never reach it later; a zero way ends here as
      // well.
      if (nearing <= 0) break;
      share += left / nearing;
    }
  }
  return first;
}
