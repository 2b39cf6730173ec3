// Plain shapes and lines.
#include "engine/draw/painter_parts.h"

namespace {
// Points of an arc that look round at this radius in pixels.
int steps(double pixels, double sweep) { return wholeBetween(std::ceil(std::abs(sweep) / 360 * (6 + 4.4 * std::sqrt(std::abs(pixels)))), 2, 256); }
}  // namespace

// Moves `local` to the screen in place, so callers pass points they no longer need; most pass the
// shared `points`.
void Painter::Parts::fill(const Matrix& place, std::vector<Vec2>& local, Fill fill) {
  Colour tint = tints.back();
  Matrix m = screen * place;
  if (fill.top == fill.bottom) {
    Colour all = fill.top * tint;
    for (Vec2& p : local) p = m * p;
    triangles.fill(local, {&all, 1});
  } else if (!local.empty()) {
    auto [low, high] = std::minmax_element(local.begin(), local.end(), [](Vec2 a, Vec2 b) { return a.y < b.y; });
    // The least span keeps a flat shape from dividing by zero.
    float from = low->y, span = std::max(high->y - from, 1e-6f);
    std::vector<Colour> colours;
    // Colours come first, while the points still have their local heights: the next loop
    // overwrites them with pixels.
    for (Vec2 p : local) colours.push_back(lerp(fill.bottom, fill.top, (p.y - from) / span) * tint);
    for (Vec2& p : local) p = m * p;
    triangles.fill(local, colours);
  }
  close();
}

// Adds to `points` without clearing them, so that several arcs can make one outline. Both ends are
// included: n steps give n + 1 points, and a full turn ends where it began. `scale` turns the
// radii into pixels just to choose n: a full circle of radius 100 pixels gets 50 steps.
void Painter::Parts::addArc(Vec2 middle, Vec2 radii, double from, double sweep, double scale) {
  int n = steps(std::max(radii.x, radii.y) * scale, sweep);
  double x = std::cos(from * kDegree), y = std::sin(from * kDegree), cosine = std::cos(sweep / n * kDegree), sine = std::sin(sweep / n * kDegree);
  for (int i = 0; i <= n; ++i) {  // turned on step by step: far cheaper than a sine for each point
    points.push_back(middle + Vec2(x, y) * radii);
    double next = x * cosine - y * sine;
    y = x * sine + y * cosine;
    x = next;
  }
}

// A box whose short sides are half circles, or a circle: one rectangle that the graphics card rounds off. False for one too large for that.
bool Painter::Parts::pill(const Matrix& place, Rect box, Fill fill) {
  Vec2 half = box.size() / 2;
  Matrix m = screen * place;
  // The axes must stand at right angles and be equally long, or the round ends would have to be
  // ellipses on the screen.
  bool evenly = std::abs(dot(m.x, m.y)) < 1e-4f * m.x.length() * m.x.length() && std::abs(m.x.length() - m.y.length()) < 1e-3f * m.x.length();
  double thick = 2 * std::min(half.x, half.y) * scaleOf(m);
  if (fill.top != fill.bottom || !evenly || !(half.x > 0 && half.y > 0) || thick < 1 || thick > Vertex::kWidest) return false;
  // The line runs between the middles of the two end circles. A box of 10 x 4 has reach 3 and
  // thickness 4, and the round ends add 2 on each side to make up the 10. For a circle the reach
  // is 0 and both ends fall on one point.
  Vec2 reach = half.x > half.y ? Vec2(half.x - half.y, 0) : Vec2(0, half.y - half.x), middle = box.middle();
  if (2 * reach.length() * scaleOf(m) > Vertex::kLongest) return false;
  Vec2 ends[] = {m * (middle - reach), m * (middle + reach)};
  triangles.stroke(ends, thick, fill.top * tints.back(), false);
  close();
  return true;
}

void Painter::box(const Matrix& place, Rect box, double radius, Fill fill) {
  Parts& p = *parts_;
  Vec2 size = box.size();
  double r = std::min({radius, std::abs(size.x) / 2.0, std::abs(size.y) / 2.0});
  // With the radius cut to half the short side, a box of 10 x 4 and radius 5 has r = 2 and is
  // tried as a pill. Where pill() refuses, nothing has been added yet and the outline below takes
  // over.
  if (r > 0 && 2 * r >= std::min(std::abs(size.x), std::abs(size.y)) && p.pill(place, box, fill)) return;
  p.points.clear();
  if (r <= 0) {
    p.points = {box.min, {box.max.x, box.min.y}, box.max, {box.min.x, box.max.y}};
  } else {
    double k = p.scale(place);
    Rect in{box.min + Vec2(r, r), box.max - Vec2(r, r)};
    // The arcs go anticlockwise from the upper right, each starting on the side where the last one
    // ended; the straight sides come from joining them.
    p.addArc(in.max, {r, r}, 0, 90, k);
    p.addArc({in.min.x, in.max.y}, {r, r}, 90, 90, k);
    p.addArc(in.min, {r, r}, 180, 90, k);
    p.addArc({in.max.x, in.min.y}, {r, r}, 270, 90, k);
  }
  p.fill(place, p.points, fill);
}

void Painter::ellipse(const Matrix& place, Rect box, Fill fill) {
  Vec2 size = box.size();
  // Only for equal sides: pill() would give a longer box straight sides in place of an ellipse.
  if (size.x == size.y && parts_->pill(place, box, fill)) return;
  parts_->points.clear();
  parts_->addArc(box.middle(), box.size() / 2, 0, 360, parts_->scale(place));
  parts_->fill(place, parts_->points, fill);
}

void Painter::pie(const Matrix& place, Vec2 middle, double radius, double from, double sweep, Fill fill) {
  // A full turn is drawn without the middle, which would otherwise leave a cut from the rim
  // inwards in the outline.
  if (std::abs(sweep) >= 360) return ellipse(place, Rect::around(middle, Vec2(2, 2) * radius), fill);
  parts_->points.assign(1, middle);
  parts_->addArc(middle, {radius, radius}, from, sweep, parts_->scale(place));
  parts_->fill(place, parts_->points, fill);
}

void Painter::arc(const Matrix& place, Vec2 middle, double radius, double from, double sweep, const Stroke& stroke) {
  Stroke s = stroke;
  // The sweep alone decides this, whatever the caller's stroke says: a part of a circle is not
  // joined up across its opening.
  s.closed = std::abs(sweep) >= 360;
  parts_->points.clear();
  parts_->addArc(middle, {radius, radius}, from, s.closed ? 360 : sweep, parts_->scale(place));
  // A copy is needed because line() clears the shared `points` before it reads the ones it is
  // given.
  std::vector<Vec2> points = parts_->points;
  line(place, points, s);
}

void Painter::polygon(const Matrix& place, std::span<const Vec2> points, Fill fill) {
  // Copied because fill() overwrites its points, and the caller's are const.
  parts_->points.assign(points.begin(), points.end());
  parts_->fill(place, parts_->points, fill);
}

void Painter::line(const Matrix& place, std::span<const Vec2> points, const Stroke& stroke) {
  Parts& p = *parts_;
  Matrix m = p.screen * place;
  double k = scaleOf(m);
  p.points.clear();
  for (Vec2 at : points) p.points.push_back(m * at);
  Colour colour = stroke.colour * p.tints.back();
  // The points are in pixels by now, so dash and gap are scaled by k just as the width is. Each
  // dash is an open line of its own, even on a closed stroke.
  if (stroke.gap > 0)
    for (auto& piece : dashes(p.points, stroke.dash * k, stroke.gap * k, stroke.closed)) p.triangles.stroke(piece, stroke.width * k, colour, false);
  else
    p.triangles.stroke(p.points, stroke.width * k, colour, stroke.closed);
  p.close();
}

void Painter::mesh(const Matrix& place, std::span<const Vec2> points, std::span<const int> triangles, Colour colour) {
  Parts& p = *parts_;
  Matrix m = p.screen * place;
  p.points.clear();
  // Every point is kept, in its order, because `triangles` refers to the points by number.
  for (Vec2 at : points) p.points.push_back(m * at);
  p.triangles.mesh(p.points, triangles, colour * p.tints.back());
  p.close();
}
