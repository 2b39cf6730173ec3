#include "lessons/geometry/cuboid_518/box_net.h"

#include "engine/draw/painter.h"
#include "engine/draw/text.h"
#include "engine/ui/label.h"

COMPONENT(BoxNet)

namespace {
// Width and height of each face, in length X, height Y and depth Z.
constexpr const char* kSizes[] = {"XYXYYZYZXZXZ", "XYXYZYZYXZXZ", "XYXYZYZYXZXZ", "XYXYZYYZXZZX", "XYXYZYYZXZXZ", "XYYXYZYZXZXZ",
                                  "XYXYYZZYXZXZ", "XYXYYZZYXZXZ", "XYYXYZZYXZZX", "XYYXYZYZXZXZ", "XYXYZYZYXZZX"};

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
  std::array<Vec2, 6> cells = netCells(net);
  auto size = [&](std::size_t face) {
    return Vec2(lengths[static_cast<std::size_t>(kSizes[net][face * 2] - 'X')], lengths[static_cast<std::size_t>(kSizes[net][face * 2 + 1] - 'X')]);
  };
  std::array<bool, 6> laid{};
  std::vector<std::size_t> open{0};
  faces_[0] = Rect::around({}, size(0));
  laid[0] = true;
  hinge_.fill(-1);
  while (!open.empty()) {
    std::size_t face = open.back();
    open.pop_back();
    for (std::size_t next = 0; next < 6; ++next) {
      Vec2 way = cells[next] - cells[face];
      if (laid[next] || std::abs(way.x) + std::abs(way.y) != 1) continue;
      laid[next] = true;
      hinge_[next] = static_cast<int>(face);
      faces_[next] = Rect::around(faces_[face].middle() + way * (faces_[face].size() + size(next)) / 2, size(next));
      open.push_back(next);
    }
  }
  Rect all = faces_[0];
  for (const Rect& f : faces_) {
    all.min = {std::min(all.min.x, f.min.x), std::min(all.min.y, f.min.y)};
    all.max = {std::max(all.max.x, f.max.x), std::max(all.max.y, f.max.y)};
  }
  whole_ = all.size();
  Vec2 most;
  for (Vec2 cell : cells) most = {std::max(most.x, cell.x), std::max(most.y, -cell.y)};
  object().turn = most.y > most.x ? 90 : 0;  // lying there is more room
  if (scale == 0) scale = fitting();
  step_ = scale / 2;
  folded = 0;
  for (Rect& f : faces_) f = {(f.min - all.middle()) * static_cast<float>(scale), (f.max - all.middle()) * static_cast<float>(scale)};
}

double BoxNet::fitting() const {
  Vec2 room = object().fullSize();
  Vec2 lying = object().turn == 0 ? whole_ : Vec2(whole_.y, whole_.x);
  return std::min(room.x / lying.x, room.y / lying.y);
}

int BoxNet::faceAt(Vec2 world) const {
  for (int i = 0; i < 6; ++i)
    if (faces_[static_cast<std::size_t>(i)].holds(object().toOwn(world))) return i;
  return -1;
}

void BoxNet::onClick(PointerEvent& e) {
  if (int face = faceAt(e.world); face >= 0) picked(face);
}

BoxNet::Pose BoxNet::poseOf(std::size_t face) const {
  struct Point {
    double x, y, z;  // z towards the viewer
  };
  const double quarter = 90 * folded * kDegree, aside = (object().turn == 0 ? 32 : 24) * folded * kDegree, above = 24 * folded * kDegree;
  auto placed = [&](Vec2 flat) {
    Point p{flat.x, flat.y, 0};
    // Back round its own hinge, then round that of the face on which it hangs, and so on.
    for (std::size_t f = face; hinge_[f] >= 0; f = static_cast<std::size_t>(hinge_[f])) {
      const Rect &own = faces_[f], &other = faces_[static_cast<std::size_t>(hinge_[f])];
      Vec2 apart = own.middle() - other.middle();
      bool level = std::abs(apart.x) > std::abs(apart.y);  // they lie side by side
      double way = (level ? apart.x : apart.y) > 0 ? 1 : -1,
             edge = level ? other.middle().x + way * other.size().x / 2 : other.middle().y + way * other.size().y / 2;
      double& along = level ? p.x : p.y;
      double out = (along - edge) * way, z = p.z;
      along = edge + way * (out * std::cos(quarter) + z * std::sin(quarter));
      p.z = z * std::cos(quarter) - out * std::sin(quarter);
    }
    // Then the whole box turns, so that three sides can be seen.
    Point q{p.x * std::cos(aside) + p.z * std::sin(aside), p.y, p.z * std::cos(aside) - p.x * std::sin(aside)};
    return Point{q.x, q.y * std::cos(above) - q.z * std::sin(above), q.z * std::cos(above) + q.y * std::sin(above)};
  };
  auto seen = [](const Point& p) { return Vec2(p.x, p.y); };
  Vec2 m = faces_[face].middle();
  Point middle = placed(m);
  return {{seen(placed(m + Vec2(1, 0))) - seen(middle), seen(placed(m + Vec2(0, 1))) - seen(middle), seen(middle)}, -middle.z};
}

void BoxNet::draw(Painter& painter, const Matrix& place, Colour tint) {
  const double k = pixel();
  const Matrix pixels = inPixels(place);
  std::array<Pose, 6> poses;
  std::array<std::size_t, 6> order;
  Vec2 middle;
  for (std::size_t i = 0; i < 6; ++i) {
    poses[i] = poseOf(i);
    order[i] = i;
    middle += poses[i].place.at / 6;
  }
  std::ranges::stable_sort(order, std::greater(), [&](std::size_t i) { return folded > 0 ? poses[i].away : 0; });
  for (std::size_t i : order) {
    Matrix own = poses[i].place;
    own.at = (own.at - middle * folded) / k;
    if (std::abs(own.area()) < 0.01) continue;  // on edge
    const Matrix m = pixels * own;
    const bool inside = own.area() < 0;
    const Vec2 half = faces_[i].size() / 2 / k;
    const Rect box{-half, half};
    painter.box(m, box, 6, style::ink.withAlpha(tint.a));
    Colour face = colours.empty() ? Colour::hex(0xF6DFB4) : colours[static_cast<int>(i) % colours.count()];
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
    if (static_cast<int>(i) < signs.count() && !signs[static_cast<int>(i)].empty()) {
      TextStyle font = textStyle(Font::Number);
      font.colour = style::ink;
      painter.text(m * Matrix::placed({}, -object().turn), layOut(signs[static_cast<int>(i)], font, {}), tint);
    }
  }
}
