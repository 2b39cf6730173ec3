#include "engine/ui/slider.h"

#include "engine/draw/painter.h"

COMPONENT(Slider)

namespace {
constexpr double kHandle = 96;
}

double Slider::value() const { return std::clamp<double>(value_, min, std::max(min, max)); }

void Slider::set(double value) {
  if (whole) value = std::nearbyint(value);
  value = std::clamp<double>(value, min, std::max(min, max));
  if (!(value == value)) return;
  double before = this->value();
  value_ = value;
  if (value != before) changed(value);
}

double Slider::track() const {
  Vec2 size = drawnSize();
  return std::max((vertical ? size.y : size.x) - kHandle * pixel(), 1e-6);
}

Vec2 Slider::handle() const {
  double share = max > min ? (value() - min) / (max - min) - 0.5 : -0.5;
  return bounds().middle() + (vertical ? Vec2(0, 1) : Vec2(1, 0)) * (share * track());
}

void Slider::onPress(PointerEvent& e) {
  Vec2 off = object().toOwn(e.world) - handle();
  bool onHandle = off.length() < kHandle * pixel() * 0.6;
  grabbed_ = onHandle ? (vertical ? off.y : off.x) : 0;
  if (!onHandle) onDrag(e);
}

void Slider::onDrag(PointerEvent& e) {
  if (!interactable) return;
  Vec2 at = object().toOwn(e.world) - bounds().middle();
  set(min + (max - min) * (((vertical ? at.y : at.x) - grabbed_) / track() + 0.5));
}

void Slider::draw(Painter& painter, const Matrix& place, Colour tint) {
  double k = pixel();
  Matrix pixels = inPixels(place);
  Vec2 middle = bounds().middle() / k, at = handle() / k, along = vertical ? Vec2(0, 1) : Vec2(1, 0);
  Vec2 start = middle - along * (track() / k / 2), end = middle + along * (track() / k / 2);
  painter.pushTint(Colour().withAlpha(tint.a * (interactable ? 1 : 0.45f)));
  auto bar = [&](Vec2 from, Vec2 to, double width, Colour colour) {
    Vec2 ends[] = {from, to};
    painter.line(pixels, ends, {.width = width, .colour = colour});
  };
  bar(start, end, 32, style::ink);
  bar(start, end, 20, style::white);
  if (at != start) bar(start, at, 20, colour == Colour() ? style::sun : colour.withAlpha(1));
  double down = pressedShare(), size = kHandle - 16;
  Rect face = Rect::around(at - Vec2(0, style::pressed * 0.5 * down), Vec2(size, size));
  painter.ellipse(pixels, {face.min - Vec2(0, style::lip + 6), face.max - Vec2(0, style::lip + 6)}, style::ink.withAlpha(0.16));
  painter.ellipse(pixels, Rect::around(at - Vec2(0, style::lip * 0.7), Vec2(size, size)), style::lipOf(style::white));
  painter.ellipse(pixels, face, style::white.times(1 - 0.06 * down));
  painter.popTint();
}
