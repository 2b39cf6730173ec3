#include "engine/ui/control.h"

#include "engine/ui/block.h"

Vec2 Control::reach() const {
  double k = pixel();
  Vec2 size = drawnSize() / k;
  return Vec2(std::max(8.f, (130 - size.x) / 2), std::max(8.f, (130 - size.y) / 2)) * k;
}

double Control::pressedShare() const {
  if (!interactable) return 0;
  if (isHeld(object())) heldAt_ = Time::realNow;
  return heldAt_ < 0 ? 0 : std::clamp(1 - (Time::realNow - heldAt_) / 0.12, 0.0, 1.0);
}

void Control::drawKey(Painter& painter, const Matrix& place, Colour tint, const std::string& picture, bool chosen, double radius) {
  double k = pixel();
  Rect box{bounds().min / k, bounds().max / k};
  Matrix pixels = inPixels(place);
  Block block;
  block.face = chosen ? style::sun : colour.withAlpha(1);
  block.radius = radius;
  block.lip = box.size().y > 180 ? style::bigLip : style::lip;
  block.down = chosen ? 1 : pressedShare();
  block.flat = !interactable;
  block.opacity = tint.a * (interactable ? 1 : 0.45f);
  Rect face = block.draw(painter, pixels, box);

  // Picture and words stand in the middle together, and the words keep to what room there is.
  Vec2 room = face.size() - Vec2(48, 24);
  Colour visible = Colour().withAlpha(block.opacity);
  Vec2 icon;
  if (!picture.empty()) {
    Vec2 own = Painter::pictureSize(picture);
    icon = own * std::min(face.size().y * (text.empty() ? 0.66 : 0.56) / own.y, room.x * (text.empty() ? 1 : 0.4) / own.x);
  }
  double gap = icon.x > 0 && !text.empty() ? 24 : 0, left = face.middle().x;
  if (!text.empty()) {
    TextStyle style = textStyle(font);
    style.colour = style::textOn(block.face);
    Vec2 free{room.x - icon.x - gap, room.y};
    const TextLayout& words = caption_.of(text, style, free, true);
    left -= (icon.x + gap + words.size.x) / 2;
    painter.text(pixels * Matrix::placed({left + icon.x + gap + words.size.x / 2, face.middle().y}), words, visible);
  } else {
    left -= icon.x / 2;
  }
  if (icon.x > 0) painter.picture(picture, pixels * Matrix::placed({left + icon.x / 2, face.middle().y}), icon, visible);
}
