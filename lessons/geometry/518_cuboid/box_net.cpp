#include "lessons/geometry/518_cuboid/box_net.h"

#include "engine/draw/painter.h"
#include "engine/draw/text.h"
#include "engine/scene/time.h"
#include "engine/ui/label.h"

COMPONENT(BoxNet)

std::array<Vec2, 6> netCells(int net) {
  std::array<Vec2, 6> cells;
  Vec2 at;
  for (const char* c = kNets[net]; *c; ++c) {
    if (*c >= '0' && *c <= '5') cells[static_cast<std::size_t>(*c - '0')] = at;
    at = *c == '/' ? Vec2(0, at.y - 1) : at + Vec2(1, 0);
  }
  return cells;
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
  folded = turned_ = 0;
  size_ = size_ * static_cast<float>(scale);
  flat_ = Solid::net(rows_, size_, 0, {});
}

void BoxNet::update() {
  constexpr double kRound = 12;  // seconds
  if (turns && folded >= 1) turned_ = std::fmod(turned_ + Time::delta * 360 / kRound, 720);
}

// The box is seen from its corner, and while it turns from above and from below by turns.
Pose BoxNet::view() const {
  const double lies = object().turn, above = 26 * std::cos(turned_ / 2 * kDegree), beside = std::remainder(32 + turned_, 360);
  return Pose::turned({0, 0, 1}, -lies) * Pose::turned({1, 0, 0}, above * folded) * Pose::turned({0, 1, 0}, beside * folded) * Pose::turned({0, 0, 1}, lies);
}

void BoxNet::closeWith(int face) {
  folded = 1;
  const Vec3 out = Solid::net(rows_, size_, 1, {}).faces[face].out();
  double best = -1;
  for (int start = 0; start < 720; start += 30) {
    const double before = std::exchange(turned_, start);
    const double seen = (view() * out).z;
    if (seen > best + 0.01)
      best = seen;
    else
      turned_ = before;
  }
}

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
    if (i < signs.count() && !signs[i].empty() && !inside) {
      TextStyle font = textStyle(Font::Number);
      font.colour = style::textOn(face);
      // Upright, however the face lies: signs pressed flat with it can't be read.
      painter.text(Matrix::placed(m.at, 0, Vec2(1, 1) * std::sqrt(std::abs(m.area()))), layOut(signs[i], font, {}), tint);
    }
  }
}
