#include "lessons/muldiv/pieces/crowd.h"

#include "engine/draw/painter.h"
#include "engine/ui/element.h"

COMPONENT(Crowd)

void Crowd::send(int i, Vec2 to, double seconds, bool staysThere) {
  Vec2 from = at(i);
  all_[i] = {from, to, Time::now, seconds, all_[i].look, all_[i].shown, staysThere};
}

Vec2 Crowd::at(int i) const {
  const One& one = all_[i];
  if (one.seconds <= 0) return one.to;
  return lerp(one.from, one.to, eased(Ease::SineInOut, std::min((Time::now - one.begun) / one.seconds, 1.0)));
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
    const bool turned = one.to.x > one.from.x && one.look < turning;
    Matrix at = place * Matrix::placed(this->at(i), 0, Vec2(turned ? -pixel : pixel, pixel));
    painter.picture(pictures[one.look], at, natural[one.look] * sizeOf(i), tint);
  }
}
