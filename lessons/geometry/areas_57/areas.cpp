#include "lessons/geometry/areas_57/areas.h"

#include "app/model/scene_entry.h"

namespace {
using P = Vec2;

AreaQuestion rectangle(int w, int h) { return {double(w * h), w, h, {P(0, 0), P(0, h), P(w, h), P(w, 0)}, {}}; }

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
  }
  return all;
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
