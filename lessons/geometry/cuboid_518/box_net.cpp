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
  while (!open.empty()) {
    std::size_t face = open.back();
    open.pop_back();
    for (std::size_t next = 0; next < 6; ++next) {
      Vec2 way = cells[next] - cells[face];
      if (laid[next] || std::abs(way.x) + std::abs(way.y) != 1) continue;
      laid[next] = true;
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
  if (scale == 0) scale = fitting();
  for (Rect& f : faces_) f = {(f.min - all.middle()) * static_cast<float>(scale), (f.max - all.middle()) * static_cast<float>(scale)};
}

double BoxNet::fitting() const {
  Vec2 room = object().fullSize();
  return std::min(room.x / whole_.x, room.y / whole_.y);
}

int BoxNet::faceAt(Vec2 world) const {
  for (int i = 0; i < 6; ++i)
    if (faces_[static_cast<std::size_t>(i)].holds(object().toOwn(world))) return i;
  return -1;
}

void BoxNet::onClick(PointerEvent& e) {
  if (int face = faceAt(e.world); face >= 0) picked(face);
}

void BoxNet::draw(Painter& painter, const Matrix& place, Colour tint) {
  double k = pixel();
  Matrix pixels = inPixels(place);
  for (std::size_t i = 0; i < 6; ++i) {
    Rect box{faces_[i].min / k, faces_[i].max / k};
    painter.box(pixels, box, 6, style::ink.withAlpha(tint.a));
    const Colour face = colours.empty() ? Colour::hex(0xF6DFB4) : colours[static_cast<int>(i) % colours.count()];
    painter.box(pixels, {box.min + Vec2(5, 5), box.max - Vec2(5, 5)}, 4, face * tint);
    if (static_cast<int>(i) < signs.count() && !signs[static_cast<int>(i)].empty()) {
      TextStyle font = textStyle(Font::Number);
      font.colour = style::ink;
      painter.text(pixels * Matrix::placed(box.middle()), layOut(signs[static_cast<int>(i)], font, {}), tint);
    }
  }
}
