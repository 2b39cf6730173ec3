#include "kinder/pieces/several.h"

#include "engine/draw/painter.h"

COMPONENT(Several)

Rect Several::naturalBounds() const { return aroundPivot(Vec2(std::clamp(count, 1, kRow), std::max((count + kRow - 1) / kRow, 1)) * side); }

void Several::draw(Painter& painter, const Matrix& place, Colour tint) {
  Matrix pixels = inPixels(place);
  Rect box = naturalBounds();
  Vec2 first(box.min.x + side / 2, box.max.y - side / 2);
  for (int i = 0; i < count; ++i) {
    Matrix at = pixels;
    at.at = pixels * (first + Vec2(i % kRow, -(i / kRow)) * side);
    painter.picture(picture, at, Vec2(0.9, 0.9) * side, i < count - pale ? tint : tint.withAlpha(tint.a * 0.3));
  }
}
