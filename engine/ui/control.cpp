#include "engine/ui/control.h"

#include "engine/ui/block.h"

Vec2 Control::reach() const {
  double k = pixel();
  Vec2 size = drawnSize() / k;
  return Vec2(std::max(8.f, (130 - size.x) / 2), std::max(8.f, (130 - size.y) / 2)) * k;
}

double Control::pressedShare() const {
  if (isPale()) return 0;
  if (isHeld(object())) heldAt_ = Time::realNow;
  return heldAt_ < 0 ? 0 : std::clamp(1 - (Time::realNow - heldAt_) / 0.12, 0.0, 1.0);
}

Control::KeyParts Control::keyParts(const std::string& picture) const {
  Vec2 face = drawnSize() / pixel();
  KeyParts p{{}, face - Vec2(48, 16), 0};
  if (picture.empty()) return p;
  Vec2 own = Painter::pictureSize(picture);
  p.icon = own * std::min(face.y * (text.empty() ? 0.66 : 0.56) / own.y, p.words.x * (text.empty() ? 1 : 0.4) / own.x);
  p.gap = text.empty() ? 0 : 24;
  p.words.x -= static_cast<float>(p.icon.x + p.gap);
  return p;
}

void Control::drawKey(Painter& painter, const Matrix& place, Colour tint, const std::string& picture, bool chosen, double radius, Colour chosenFace) {
  double k = pixel();
  Rect box{bounds().min / k, bounds().max / k};
  Matrix pixels = inPixels(place);
  Block block;
  block.face = chosen ? chosenFace : colour.withAlpha(1);
  block.radius = radius;
  block.lip = box.size().y > 180 ? style::bigLip : style::lip;
  block.down = chosen ? 1 : pressedShare();
  block.flat = isPale();
  block.opacity = tint.a * (isPale() ? 0.45f : 1);
  Rect face = block.draw(painter, pixels, box);

  auto [icon, room, gap] = keyParts(picture);
  Colour visible = Colour().withAlpha(block.opacity);
  double left = face.middle().x;
  if (!text.empty()) {
    TextStyle style = textStyle(font);
    style.colour = style::textOn(block.face);
    const TextLayout& words = caption_.of(text, style, room, true);
    left -= (icon.x + gap + words.size.x) / 2;
    painter.text(pixels * Matrix::placed({left + icon.x + gap + words.size.x / 2, face.middle().y}), words, visible);
  } else {
    left -= icon.x / 2;
  }
  if (icon.x > 0) painter.picture(picture, pixels * Matrix::placed({left + icon.x / 2, face.middle().y}), icon, visible);
}
