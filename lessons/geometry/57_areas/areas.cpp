#include "lessons/geometry/57_areas/areas.h"

#include <set>

#include "app/model/scene_entry.h"

namespace {
using P = Vec2;

AreaQuestion rectangle(int w, int h) {
  const P a(0, 0), b(0, h), c(w, h), d(w, 0);
  return {double(w * h), w, h, {a, b, c, d}, {{a, b}, {b, c}, {c, d}, {d, a}}};
}

struct Triangle {
  int wide, high, normalApex, hardApex;  // the column, or the row, in which the apex lies
};
const Triangle kTriangles[] = {{3, 3, 2, 2}, {3, 4, 2, 2}, {3, 5, 2, 3}, {3, 6, 2, 2}, {3, 7, 2, 2}, {4, 3, 2, 2},
                               {5, 3, 2, 2}, {6, 3, 3, 1}, {7, 3, 3, 2}, {4, 4, 2, 3}, {5, 4, 3, 1}, {6, 4, 2, 2}};
AreaQuestion triangle(const Triangle& t, int difficulty) {
  int w = t.wide, h = t.high;
  AreaQuestion q{w * h / 2.0, w, h, {}, {{P(0, 0), P(0, h)}, {P(0, 0), P(w, 0)}}};
  if (difficulty == 1) {
    q.corners = {P(0, h), P(w, 0), P(w, h)};
  } else if (difficulty == 2) {
    q.corners = {P(0, h), P(t.normalApex, 0), P(w, h)};
    q.hintLines.push_back({P(w, 0), P(w, h)});
    q.hintLines.push_back({P(t.normalApex, 0), P(t.normalApex, h)});
  } else {
    q.corners = {P(0, t.hardApex), P(w, 0), P(w, h)};
    q.hintLines.push_back({P(0, h), P(w, h)});
    q.hintLines.push_back({P(0, t.hardApex), P(w, t.hardApex)});
  }
  return q;
}

struct Trapezium {
  int topFrom, topTo, bottom, high;
};
const Trapezium kEasy[] = {{2, 4, 4, 3}, {2, 5, 5, 4}, {2, 6, 6, 5}, {2, 5, 5, 6}, {4, 6, 6, 7}, {4, 6, 6, 3}, {2, 7, 7, 3}, {4, 7, 7, 3}, {2, 6, 6, 4}};
const Trapezium kHard[] = {{2, 4, 6, 3}, {2, 5, 7, 4}, {2, 4, 6, 5}, {2, 3, 5, 6}, {2, 4, 6, 7}, {4, 5, 7, 3},
                           {2, 3, 7, 5}, {4, 5, 7, 3}, {2, 4, 6, 4}, {4, 5, 7, 3}, {2, 4, 6, 4}};
AreaQuestion trapezium(const Trapezium& t) {
  double left = t.topFrom / 2, right = (t.topTo + t.bottom) / 2;
  int top = t.topTo - t.topFrom, h = t.high;
  return {(top + t.bottom) * h / 2.0,
          t.bottom,
          h,
          {P(t.topFrom, 0), P(0, h), P(t.bottom, h), P(t.topTo, 0)},
          {{P(left, h), P(left, 0)}, {P(left, 0), P(right, 0)}, {P(right, 0), P(right, h)}},
          top};
}
// On its side: the bases stand at the left and the right edge.
AreaQuestion lyingTrapezium(int leftFrom, int leftTo, int rightFrom, int rightTo) {
  int left = leftTo - leftFrom, right = rightTo - rightFrom;
  return {(left + right) * 7 / 2.0, std::max(left, right), 7, {P(0, leftFrom), P(0, leftTo), P(7, rightTo), P(7, rightFrom)}, {}, std::min(left, right)};
}

AreaQuestion parallelogram(int shift, int w, int h) {
  return {double(w * h), w, h, {P(shift, 0), P(0, h), P(w, h), P(shift + w, 0)}, {{P(0, h), P(0, 0)}, {P(0, 0), P(w, 0)}, {P(w, 0), P(w, h)}}};
}
AreaQuestion lyingParallelogram(int leftFrom, int side) {
  double end = side;
  return {
      side * 7.0, side, 7, {P(0, leftFrom), P(0, leftFrom + side), P(7, side), P(7, 0)}, {{P(7, end), P(0, end)}, {P(0, end), P(0, 0)}, {P(0, 0), P(7, 0)}}};
}
}  // namespace

List<AreaQuestion> areaQuestions(int figure, int difficulty) {
  List<AreaQuestion> all;
  if (figure == AreaEntry::RECTANGLE) {
    for (auto [w, h] : {std::pair(2, 2), {3, 2}, {2, 3}, {4, 2}, {2, 4}, {5, 2}, {2, 5}, {6, 2}, {2, 6}, {7, 2}, {2, 7}, {3, 3}})
      all.push_back(rectangle(w, h));
  } else if (figure == AreaEntry::TRIANGLE) {
    for (const Triangle& t : kTriangles) all.push_back(triangle(t, difficulty));
  } else if (figure == AreaEntry::PARALLELOGRAM) {
    struct {
      int shift, wide, high;
    } const rows[] = {{1, 3, 3}, {2, 3, 4}, {3, 3, 5}, {2, 3, 6}, {3, 3, 7}, {2, 4, 3}, {2, 5, 3}, {1, 6, 3}, {2, 4, 4}, {0, 0, 0}, {2, 5, 4}};
    for (const auto& r : rows) all.push_back(r.wide ? parallelogram(r.shift, r.wide, r.high) : lyingParallelogram(2, 4));
    all.push_back(lyingParallelogram(3, 3));
  } else if (difficulty == 1) {
    for (const Trapezium& t : kEasy) all.push_back(trapezium(t));
    for (auto [from, to] : {std::pair(2, 4), {2, 5}, {4, 6}}) all.push_back(lyingTrapezium(from, to, 0, to));
  } else {
    for (const Trapezium& t : kHard) all.push_back(trapezium(t));
    all.push_back(lyingTrapezium(2, 4, 0, 6));
    all.back().hintLines = {{P(7, 5), P(0, 5)}, {P(0, 5), P(0, 1)}, {P(0, 1), P(7, 1)}};
  }
  return all;
}

List<Vec2> mirrored(List<Vec2> corners) {
  for (Vec2& corner : corners) std::swap(corner.x, corner.y);
  return corners;
}

namespace {
// The figure as if its base lay below: its sides on the upper and on the lower row. A triangle has one corner above.
struct Upright {
  bool lies = false;  // on its side; then columns are rows here
  float high = 0, top[2], bottom[2];
  explicit Upright(const AreaQuestion& q) {
    std::set<float> rows;
    for (Vec2 corner : q.corners) rows.insert(corner.y);
    lies = rows.size() > 2;
    const List<Vec2> corners = lies ? mirrored(q.corners) : q.corners;
    for (Vec2 corner : corners) high = std::max(high, corner.y);
    for (float* side : {top, bottom}) {
      side[0] = 99, side[1] = -99;
      for (Vec2 corner : corners)
        if (corner.y == (side == top ? 0 : high)) side[0] = std::min(side[0], corner.x), side[1] = std::max(side[1], corner.x);
    }
  }
  Vec2 back(Vec2 dot) const { return lies ? Vec2(dot.y, dot.x) : dot; }
};
}  // namespace

List<Measure> measuresOf(const AreaQuestion& question) {
  const Upright u(question);
  const float left = std::min(u.top[0], u.bottom[0]);
  List<Measure> all;
  auto add = [&](float length, Vec2 middle, Vec2 away) { all.push_back({static_cast<int>(length), u.back(middle), u.back(away)}); };
  add(u.bottom[1] - u.bottom[0], {(u.bottom[0] + u.bottom[1]) / 2, u.high}, {0, 1});
  add(u.high, {left, u.high / 2}, {-1, 0});
  if (question.top) add(u.top[1] - u.top[0], {(u.top[0] + u.top[1]) / 2, 0}, {0, -1});
  return all;
}

List<MovedPart> movedParts(const AreaQuestion& question) {
  const Upright u(question);
  List<MovedPart> all;
  // Turned round the middle of its first and its last corner, or moved aside.
  auto add = [&](List<Vec2> from, float aside = 0) {
    MovedPart part;
    for (Vec2 dot : from) {
      part.from.push_back(u.back(dot));
      part.to.push_back(u.back(aside != 0 ? dot + Vec2(aside, 0) : from.front() + from.back() - dot));
    }
    all.push_back(part);
  };
  for (int side : {0, 1}) {
    const float top = u.top[side], bottom = u.bottom[side], middle = (top + bottom) / 2;
    if (top == bottom) continue;
    if (question.corners.count() == 3) {
      add({{bottom, u.high}, {top, u.high}, {top, 0}});
    } else if (question.top) {
      const bool below = (bottom < top) == (side == 0);  // there it reaches further out
      const Vec2 tip(below ? bottom : top, below ? u.high : 0), other(below ? top : bottom, below ? 0 : u.high);
      add({tip, {middle, tip.y}, {middle, u.high / 2}, other});
      all.back().from.pop_back(), all.back().to.pop_back();
    } else if (side == 1) {
      add({{bottom, 0}, {top, 0}, {bottom, u.high}}, u.bottom[0] - u.bottom[1]);
    }
  }
  return all;
}

std::pair<double, double> spanOf(const List<Vec2>& corners, double row) {
  double from = 99, to = -99;
  for (int i = 0; i < corners.count(); ++i) {
    Vec2 a = corners[i], b = corners[(i + 1) % corners.count()];
    if ((a.y - row) * (b.y - row) > 0 || a.y == b.y) continue;
    const double x = a.x + (b.x - a.x) * (row - a.y) / (b.y - a.y);
    from = std::min(from, x), to = std::max(to, x);
  }
  return from > to ? std::pair(0.0, 0.0) : std::pair(from, to);
}

List<Vec2> stripOf(const List<Vec2>& corners, int row) {
  List<Vec2> strip = corners;
  for (int side : {1, -1}) {  // cut off above, then below
    float edge = static_cast<float>(side == 1 ? row : row + 1);
    auto in = [&](Vec2 p) { return (p.y - edge) * static_cast<float>(side) >= 0; };
    List<Vec2> kept;
    for (int i = 0; i < strip.count(); ++i) {
      Vec2 a = strip[i], b = strip[(i + 1) % strip.count()];
      if (in(a)) kept.push_back(a);
      if (in(a) != in(b)) kept.push_back(lerp(a, b, (edge - a.y) / (b.y - a.y)));
    }
    strip = kept;
  }
  return strip;
}
