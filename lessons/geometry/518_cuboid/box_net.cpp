#include "lessons/geometry/518_cuboid/box_net.h"

#include "engine/draw/painter.h"
#include "engine/draw/text.h"
#include "engine/ui/label.h"

COMPONENT(BoxNet)

namespace {
// A box that rolls over the ground leaves on each cell the side that lies below.
struct Rolled {
  int below = 0, above = 1, north = 2, south = 3, east = 4, west = 5;
  Rolled to(Vec2 way) const {
    if (way.x > 0) return {east, west, north, south, above, below};
    if (way.x < 0) return {west, east, north, south, below, above};
    if (way.y > 0) return {north, south, above, below, east, west};
    return {south, north, below, above, east, west};
  }
  Rolled spun() const { return {below, above, west, east, north, south}; }
};

// A share of the shortest turn from one pose to another one.
Pose between(const Pose& from, const Pose& to, double share) {
  const Pose back{{from.x.x, from.y.x, from.z.x}, {from.x.y, from.y.y, from.z.y}, {from.x.z, from.y.z, from.z.z}}, way = to * back;
  const float trace = way.x.x + way.y.y + way.z.z, rest = 1 - trace;
  if (trace > 2.9999f) return to;
  // Each of these lies along the axis; the longest one tells it best.
  const Vec3 along[] = {{2 * way.x.x + rest, way.x.y + way.y.x, way.x.z + way.z.x},
                        {way.x.y + way.y.x, 2 * way.y.y + rest, way.y.z + way.z.y},
                        {way.x.z + way.z.x, way.y.z + way.z.y, 2 * way.z.z + rest}};
  Vec3 axis = *std::ranges::max_element(along, {}, [](Vec3 v) { return dot(v, v); });
  if (dot(axis, Vec3{way.y.z - way.z.y, way.z.x - way.x.z, way.x.y - way.y.x}) < 0) axis = axis * -1;
  return Pose::turned(axis, std::acos(std::clamp((trace - 1) / 2, -1.f, 1.f)) / kDegree * share) * from;
}
}  // namespace

std::array<Vec2, 6> netCells(int net) {
  std::array<Vec2, 6> cells;
  Vec2 at;
  for (const char* c = kNets[net]; *c; ++c) {
    if (*c >= '0' && *c <= '5') cells[static_cast<std::size_t>(*c - '0')] = at;
    at = *c == '/' ? Vec2(0, at.y - 1) : at + Vec2(1, 0);
  }
  return cells;
}

std::array<int, 6> netSides(int net, int turn) {
  std::array<Vec2, 6> cells = netCells(net);
  std::array<int, 6> sides;
  sides.fill(-1);
  Rolled first;
  static const Vec2 rolls[] = {{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}};
  int side = turn / 4;
  if (side == 5)
    first = first.to({1, 0}).to({1, 0});
  else if (side > 0)
    first = first.to(rolls[side]);
  for (int i = 0; i < turn % 4; ++i) first = first.spun();
  // From cell to cell.
  std::vector<std::pair<std::size_t, Rolled>> open{{0, first}};
  while (!open.empty()) {
    auto [face, box] = open.back();
    open.pop_back();
    sides[face] = box.below;
    for (std::size_t next = 0; next < 6; ++next)
      if (Vec2 way = cells[next] - cells[face]; sides[next] < 0 && std::abs(way.x) + std::abs(way.y) == 1) open.emplace_back(next, box.to(way));
  }
  return sides;
}

void BoxNet::lay(int net, std::array<double, 3> lengths, double scale) {
  rows_ = kNets[net];
  size_ = {static_cast<float>(lengths[0]), static_cast<float>(lengths[1]), static_cast<float>(lengths[2])};
  Vec2 half;
  for (const Face& face : Solid::net(rows_, size_, 0, {}).faces)
    half = {std::max(half.x, std::abs(face.middle.x) + face.size.x / 2), std::max(half.y, std::abs(face.middle.y) + face.size.y / 2)};
  whole_ = half * 2;
  Vec2 most;
  for (Vec2 cell : netCells(net)) most = {std::max(most.x, cell.x), std::max(most.y, -cell.y)};
  // Lying there is more room; what takes the fingers turns with it.
  if (room_ == Vec2()) room_ = object().size;
  const bool stands = most.y > most.x;
  object().turn = stands ? 90 : 0;
  object().size = stands ? Vec2(room_.y, room_.x) : room_;
  if (scale == 0) scale = fitting();
  step_ = scale / 2;
  folded = rolled = 0;
  size_ = size_ * static_cast<float>(scale);
  flat_ = Solid::net(rows_, size_, 0, {});
}

void BoxNet::look(int front, int above) {
  const Solid box = Solid::net(rows_, size_, 1, {});
  const Vec3 z = box.faces[front].out(), y = box.faces[above].out(), x = cross(y, z);
  looked_ = Pose::turned({0, 0, 1}, -object().turn) * Pose::turned({1, 0, 0}, 24) * Pose::turned({0, 1, 0}, 32) *
            Pose{{x.x, y.x, z.x}, {x.y, y.y, z.y}, {x.z, y.z, z.z}};
}

// The box turns while it folds, so that three sides can be seen.
Pose BoxNet::view() const {
  const Pose corner = Pose::turned({1, 0, 0}, 24 * folded) * Pose::turned({0, 1, 0}, (object().turn == 0 ? 32 : 24) * folded);
  return rolled > 0 ? between(corner, looked_, rolled) : corner;
}

Vec3 BoxNet::facing(int face) const { return Pose::turned({0, 0, 1}, object().turn) * (view() * Solid::net(rows_, size_, 1, {}).faces[face].out()); }

double BoxNet::fitting() const {
  const Vec2 room = object().fullSize();
  return std::min(room.x / whole_.x, room.y / whole_.y);
}

void BoxNet::onClick(PointerEvent& e) {
  if (int face = flat_.faceAt(object().toOwn(e.world), {}); face >= 0) picked(face);
}

void BoxNet::draw(Painter& painter, const Matrix& place, Colour tint) {
  const double k = pixel();
  const Matrix pixels = inPixels(place);
  const Solid bent = folded > 0 ? Solid::net(rows_, size_, folded, {}) : Solid();
  const List<Face>& faces = folded > 0 ? bent.faces : flat_.faces;
  const Pose view = this->view();
  List<int> order;
  for (int i = 0; i < faces.count(); ++i) order.push_back(i);
  std::ranges::stable_sort(order, {}, [&](int i) { return (view * faces[i].middle).z; });
  for (int i : order) {
    Matrix own = faces[i].matrix(view);
    own.at = own.at / k;
    if (std::abs(own.area()) < 0.01) continue;  // on edge
    const Matrix m = pixels * own;
    const bool inside = own.area() < 0;
    const Vec2 half = faces[i].size / 2 / k;
    const Rect box{-half, half};
    painter.box(m, box, 6, style::ink.withAlpha(tint.a));
    Colour face = colours.empty() ? Colour::hex(0xF6DFB4) : colours[i % colours.count()];
    face = face.times(inside ? 0.72 : 1 - 0.22 * folded * (1 - std::abs(own.area())));
    painter.box(m, {box.min + Vec2(5, 5), box.max - Vec2(5, 5)}, 4, face * tint);
    for (double at = -half.x + step_ / k; lines && at < half.x - 2; at += step_ / k)
      painter.line(m, std::array{Vec2(at, -half.y), Vec2(at, half.y)}, {.width = 2, .colour = style::ink.withAlpha(0.35 * tint.a)});
    for (double at = -half.y + step_ / k; lines && at < half.y - 2; at += step_ / k)
      painter.line(m, std::array{Vec2(-half.x, at), Vec2(half.x, at)}, {.width = 2, .colour = style::ink.withAlpha(0.35 * tint.a)});
    if (ribbon && folded >= 1) {
      double wide = std::min(half.x, half.y) * 0.3;
      painter.box(m, {{-wide / 2, -half.y}, {wide / 2, half.y}}, 0, style::adding * tint);
      painter.box(m, {{-half.x, -wide / 2}, {half.x, wide / 2}}, 0, style::adding * tint);
    }
    if (i < signs.count() && !signs[i].empty()) {
      TextStyle font = textStyle(Font::Number);
      font.colour = style::textOn(face);
      // Upright, however the face lies.
      const double lies = std::atan2(own.x.y, own.x.x) / kDegree + object().turn;
      painter.text(m * Matrix::placed({}, -90 * std::round(lies / 90)), layOut(signs[i], font, {}), tint);
    }
  }
}
