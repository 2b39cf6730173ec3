#include "lesson/pieces/solid.h"

#include "app/pictures/brush.h"

COMPONENT(SolidView)

namespace {
// The eyes of a die, without the die.
void drawPips(Painter& p, const Matrix& m, const Sketch& s) {
  int count = countAt(s, 0, 1, 0, 6);
  Colour colour = colourAt(s, 1, style::ink);
  auto pair = [&](Vec2 at) { disc(p, m, at, 24, colour), disc(p, m, -at, 24, colour); };
  if (count % 2) disc(p, m, {}, 24, colour);
  if (count > 1) pair({-29, 29});
  if (count > 3) pair({29, 29});
  if (count > 5) pair({29, 0});
}
const Drawing pips = picture<120, 120, drawPips>("pips");

// Light comes from the upper left: a top is bright, a right side dark.
Colour shade(Colour colour, Vec3 out) {
  constexpr Vec3 light{-0.45f, 0.75f, 0.5f};
  return lerp(shaded(colour), colour, std::clamp((dot(out, light) + 0.32) / 1.2, 0.0, 1.0));
}

std::array<Vec2, 4> corners(Vec2 half) { return {Vec2(-half.x, -half.y), Vec2(half.x, -half.y), half, Vec2(-half.x, half.y)}; }

// Whether a face lies wholly behind the other's plane, or that one wholly before its own.
bool isBehind(const Face& face, const Face& other, const Pose& pose) {
  auto allBeside = [&](const Face& f, const Face& plane, float side) {
    float way = (pose * plane.out()).z > 0 ? side : -side;
    return std::ranges::all_of(corners(f.size / 2), [&](Vec2 c) { return dot(plane.out(), f.at(c) - plane.middle) * way > -1e-4f * (f.size.x + f.size.y); });
  };
  return allBeside(face, other, -1) || allBeside(other, face, 1);
}

// Those that can be seen, in the order in which they cover each other.
List<const Face*> fromBack(const List<Face>& faces, const Pose& pose, bool open) {
  List<const Face*> left, order;
  for (const Face& f : faces)
    if (open || (pose * f.out()).z > 0) left.push_back(&f);
  std::ranges::sort(left, {}, [&](const Face* f) { return (pose * f->middle).z; });
  while (!left.empty()) {
    auto isLast = [&](const Face* f) {
      return std::ranges::none_of(left, [&](const Face* g) { return g != f && isBehind(*g, *f, pose) && !isBehind(*f, *g, pose); });
    };
    auto next = std::ranges::find_if(left, isLast);
    if (next == left.end()) next = left.begin();
    order.push_back(*next);
    left.erase(next);
  }
  return order;
}

bool inside(Vec2 p, const std::vector<Vec2>& hull) {
  for (std::size_t i = 0; i < hull.size(); ++i)
    if (cross(hull[(i + 1) % hull.size()] - hull[i], p - hull[i]) < 0) return false;
  return hull.size() > 2;
}
}  // namespace

Pose Pose::turned(Vec3 axis, double degrees) {
  Vec3 a = axis.unit();
  float c = static_cast<float>(std::cos(degrees * kDegree)), s = static_cast<float>(std::sin(degrees * kDegree));
  auto turn = [&](Vec3 v) { return v * c + cross(a, v) * s + a * (dot(a, v) * (1 - c)); };
  return {turn({1, 0, 0}), turn({0, 1, 0}), turn({0, 0, 1})};
}

Pose Pose::fromCorner(double right, double above) { return turned({1, 0, 0}, above) * turned({0, 1, 0}, -right); }

Solid Solid::box(Vec3 s, Colour colour, float radius) {
  Solid box;
  box.body = colour;
  auto add = [&](Vec3 right, Vec3 up, Vec2 size) {
    Vec3 out = cross(right, up);
    box.faces.push_back({out * (std::abs(dot(out, s)) / 2), right, up, size, colour, "", radius});
  };
  add({1, 0, 0}, {0, 1, 0}, {s.x, s.y});
  add({-1, 0, 0}, {0, 1, 0}, {s.x, s.y});
  add({0, 0, -1}, {0, 1, 0}, {s.z, s.y});
  add({0, 0, 1}, {0, 1, 0}, {s.z, s.y});
  add({1, 0, 0}, {0, 0, -1}, {s.x, s.z});
  add({1, 0, 0}, {0, 0, 1}, {s.x, s.z});
  return box;
}

Solid Solid::cylinder(Vec3 s, Colour colour) {
  Solid all = box(s, colour, std::min(s.x, s.z) / 2), cylinder;
  cylinder.body = colour;
  cylinder.round = true;
  cylinder.faces = {all.faces[Top], all.faces[Bottom]};
  return cylinder;
}

Solid Solid::die(std::array<int, 3> seen, float side, Colour colour) {
  Solid die = box({side, side, side}, colour, side * 0.22f);
  const char* eyes = style::textOn(colour) == style::white ? ":white" : "";
  auto mark = [&](Side face, int number) { die.faces[face].picture = joined("pips:", number, eyes); };
  auto pair = [&](Side face, Side opposite, int number) { mark(face, number), mark(opposite, number ? 7 - number : 0); };
  pair(Top, Bottom, seen[0]);
  pair(Right, Left, seen[1]);
  pair(Front, Back, seen[2]);
  return die;
}

Solid Solid::net(std::string_view rows, Vec3 size, double folded, Colour colour) {
  struct Cell {
    Vec2 at;
    int face;
  };
  std::vector<Cell> cells;
  Vec2 at;
  for (char c : rows) {
    if (c >= '0' && c <= '5') cells.push_back({at, c - '0'});
    at = c == '/' ? Vec2(0, at.y - 1) : at + Vec2(1, 0);
  }
  Solid net;
  net.body = colour;
  net.open = folded < 1;
  net.faces.resize(6);
  // From face to face: each turns about the edge that joins it to the one before. What it will be in the box tells its size.
  std::array<Face, 6> box;
  auto reach = [&](Vec3 axis) { return std::abs(dot(axis, size)); };
  auto hinge = [](const Face& f, Vec2 way, double degrees) {
    Pose turn = Pose::turned(f.right * -way.y + f.up * way.x, degrees);
    return Face{{}, turn * f.right, turn * f.up};
  };
  auto lay = [&](auto& self, const Cell& cell) -> void {
    for (const Cell& next : cells) {
      Vec2 way = next.at - cell.at;
      Face& face = net.faces[next.face];
      if (face.size != Vec2() || std::abs(way.x) + std::abs(way.y) != 1) continue;
      const Face& before = net.faces[cell.face];
      box[static_cast<std::size_t>(next.face)] = hinge(box[static_cast<std::size_t>(cell.face)], way, 90);
      const Face& end = box[static_cast<std::size_t>(next.face)];
      face = hinge(before, way, 90 * folded);
      face.size = {reach(end.right), reach(end.up)};
      face.colour = colour;
      auto half = [&](const Face& f) { return (f.right * way.x) * (f.size.x / 2) + (f.up * way.y) * (f.size.y / 2); };
      face.middle = before.middle + half(before) + half(face);
      self(self, next);
    }
  };
  box[0] = {{}, {1, 0, 0}, {0, 1, 0}};
  net.faces[0] = box[0];
  net.faces[0].size = {size.x, size.y};
  net.faces[0].colour = colour;
  for (const Cell& cell : cells)
    if (cell.face == 0) lay(lay, cell);
  // Around its middle.
  Vec3 low = net.faces[0].middle, high = low;
  for (const Face& f : net.faces) {
    for (Vec2 c : corners(f.size / 2)) {
      Vec3 p = f.at(c);
      low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
      high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
    }
  }
  for (Face& f : net.faces) f.middle = f.middle - (low + high) * 0.5f;
  return net;
}

std::vector<Vec2> Solid::outline(const Pose& pose) const {
  std::vector<Vec2> points;
  for (const Face& f : faces) {
    auto square = corners(f.size / 2);
    std::vector<Vec2> round = f.radius > 0 ? rounded(square, f.radius) : std::vector<Vec2>(square.begin(), square.end());
    Matrix m = f.matrix(pose);
    for (Vec2 p : round) points.push_back(m * p);
  }
  // The hull: along the lower side from left to right, and back along the upper one.
  std::ranges::sort(points, {}, [](Vec2 p) { return std::pair(p.x, p.y); });
  std::vector<Vec2> hull;
  for (int way = 0; way < 2; ++way, std::ranges::reverse(points)) {
    std::size_t from = hull.size();
    for (Vec2 p : points) {
      while (hull.size() > from + 1 && cross(hull.back() - hull[hull.size() - 2], p - hull.back()) <= 0) hull.pop_back();
      hull.push_back(p);
    }
    hull.pop_back();
  }
  return hull;
}

void Solid::draw(Painter& painter, const Matrix& place, const Pose& pose, Colour tint) const {
  if (!open && !faces.empty()) {
    std::vector<Vec2> hull = outline(pose);
    // A cylinder's side is lit from the left of its axis.
    Vec2 axis = (pose * Vec3{0, 1, 0}).flat();
    Matrix lying = round ? Matrix::placed({}, std::atan2(axis.y, axis.x) / kDegree) : Matrix();
    for (Vec2& p : hull) p = lying.inverse() * p;
    painter.polygon(place * lying, hull, round ? Fill(body * tint, shaded(body) * tint) : Fill(lerp(shaded(body), body, 0.5) * tint));
  }
  for (const Face* f : fromBack(faces, pose, open)) {
    Vec3 out = pose * f->out();
    Matrix m = place * f->matrix(pose);
    painter.box(m, Rect::around({}, f->size), f->radius, (out.z > 0 ? shade(f->colour, out) : shaded(shade(f->colour, -out))) * tint);
    if (f->picture.empty() || out.z <= 0) continue;
    Vec2 natural = Painter::pictureSize(f->picture);
    double k = std::min(f->size.x / natural.x, f->size.y / natural.y);
    painter.picture(f->picture, m * Matrix{{k, 0}, {0, k}, {}}, natural, tint);
  }
}

int Solid::faceAt(Vec2 own, const Pose& pose) const {
  int nearest = -1;
  float depth = 0;
  for (int i = 0; i < faces.count(); ++i) {
    const Face& f = faces[i];
    Vec3 out = pose * f.out();
    if (out.z == 0 || (!open && out.z < 0)) continue;
    Matrix m = f.matrix(pose);
    Vec2 on = m.inverse() * own;
    if (!Rect::around({}, f.size).holds(on)) continue;
    float z = (pose * f.at(on)).z;
    if (nearest < 0 || z > depth) nearest = i, depth = z;
  }
  return nearest;
}

void SolidView::endSpin() {
  if (spin_.done()) return;
  spin_.stop();
  pose = goal_;
}

void SolidView::roll(Vec2 degrees) {
  endSpin();
  pose = Pose::turned({0, 1, 0}, degrees.x) * Pose::turned({1, 0, 0}, -degrees.y) * pose;
  // Many small turns must not bend it.
  pose.x = pose.x.unit();
  pose.z = cross(pose.x, pose.y).unit();
  pose.y = cross(pose.z, pose.x);
}

Tween SolidView::spin(Vec3 axis, double degrees) {
  endSpin();
  Pose from = pose;
  goal_ = from * Pose::turned(axis, degrees);
  return spin_ = number().from(0).to(degrees).in(0.4).each([this, from, axis](double now) { pose = from * Pose::turned(axis, now); });
}

Rect SolidView::bounds() const {
  std::vector<Vec2> hull = solid.outline(pose);
  if (hull.empty()) return {};
  Rect all{hull[0], hull[0]};
  for (Vec2 p : hull) {
    all.min = {std::min(all.min.x, p.x), std::min(all.min.y, p.y)};
    all.max = {std::max(all.max.x, p.x), std::max(all.max.y, p.y)};
  }
  return all;
}

bool SolidView::covers(Vec2 own) const { return inside(own, solid.outline(pose)); }
