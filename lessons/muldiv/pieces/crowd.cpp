#include "lessons/muldiv/pieces/crowd.h"

#include "engine/draw/painter.h"
#include "engine/ui/element.h"

COMPONENT(Crowd)

void Crowd::send(int i, Vec2 to, double seconds, bool staysThere) {
  Vec2 from = at(i);
  all_[i] = {from, to, Time::now, seconds, all_[i].look, all_[i].shown, staysThere, all_[i].born};
}

Vec2 Crowd::at(int i) const {
  const One& one = all_[i];
  if (one.seconds <= 0) return one.to;
  return lerp(one.from, one.to, eased(Ease::SineInOut, std::min((Time::now - one.begun) / one.seconds, 1.0)));
}

// To one side in a second, to the other in one and a half, each time as far as chance has it.
double Crowd::swayOf(int i) const {
  constexpr double kThere = 1, kBack = 1.5;
  auto chanceOf = [i](int turn) {
    std::uint32_t any = static_cast<std::uint32_t>(i) * 0x9E3779B1u + static_cast<std::uint32_t>(turn) * 0x85EBCA77u;
    any = (any ^ (any >> 15)) * 0x2C1B3C6Du;
    any = (any ^ (any >> 12)) * 0x297A2D39u;
    return (any >> 8) * 0x1p-24;
  };
  auto left = [&](int round) { return -15 * chanceOf(2 * round); };
  auto right = [&](int round) { return round < 0 ? 0 : 15 + 15 * chanceOf(2 * round + 1); };
  const double age = Time::now - all_[i].born;
  const int round = static_cast<int>(age / (kThere + kBack));
  const double now = age - round * (kThere + kBack);
  return now < kThere ? std::lerp(right(round - 1), left(round), eased(Ease::QuadOut, now / kThere))
                      : std::lerp(left(round), right(round), eased(Ease::QuadOut, (now - kThere) / kBack));
}

Rect Crowd::bounds() const {
  std::optional<Rect> all;
  for (int i = 0; i < count(); ++i) {
    if (!isThere(i)) continue;
    const Vec2 at = object().toOwn(this->at(i));
    const Rect one = Rect::around(at, Vec2(sizeOf(i), sizeOf(i)));
    if (!all) all = one;
    all = Rect{{std::min(all->min.x, one.min.x), std::min(all->min.y, one.min.y)}, {std::max(all->max.x, one.max.x), std::max(all->max.y, one.max.y)}};
  }
  return all.value_or(Rect{});
}

void Crowd::draw(Painter& painter, const Matrix& place, Colour tint) {
  double pixel = pixelOf(object());
  List<Vec2> natural;  // one unit large
  for (const std::string& picture : pictures) {
    Vec2 own = Painter::pictureSize(picture);
    natural.push_back(own / (pixel * std::max(own.x, own.y)));
  }
  for (int i = 0; i < count(); ++i) {
    if (!isThere(i)) continue;
    const One& one = all_[i];
    const bool turned = alive && one.to.x > one.from.x;
    Matrix at = place * Matrix::placed(this->at(i), alive ? swayOf(i) : 0, Vec2(turned ? -pixel : pixel, pixel));
    painter.picture(pictures[one.look], at, natural[one.look] * sizeOf(i), tint);
  }
}
