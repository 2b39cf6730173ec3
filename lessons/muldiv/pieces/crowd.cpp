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
