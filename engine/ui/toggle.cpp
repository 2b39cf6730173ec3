#include "engine/ui/toggle.h"

#include "engine/scene/world.h"
#include "engine/ui/block.h"

COMPONENT(ToggleGroup)
COMPONENT(Toggle)

Ref<Toggle> ToggleGroup::on() const {
  for (SceneObject* root : {&world().scene(), &world().kept()})
    for (const Ref<Toggle>& t : root->all<Toggle>())
      if (t->on() && t->group.get() == this) return t;
  return {};
}

void Toggle::set(bool on) {
  if (on == on_) return;
  Ref<Toggle> before = on && group ? group->on() : nullptr;
  on_ = on;
  if (before) {
    before->on_ = false;
    before->changed(false);
  }
  changed(on);
}

void Toggle::onClick(PointerEvent&) {
  if (!interactable) return;
  showPress();
  if (!on_ || !group || group->canBeOff) set(!on_);
}

Rect Toggle::naturalBounds() const { return aroundPivot({text.empty() ? 96 : measure(text, textStyle(font)).x + 96 + 24, 96}); }

void Toggle::draw(Painter& painter, const Matrix& place, Colour tint) {
  if (look == Key) return drawKey(painter, place, tint, picture, on_, style::key, onColour);
  double k = pixel();
  Rect box{bounds().min / k, bounds().max / k};
  Matrix pixels = inPixels(place);
  float opacity = tint.a * (interactable ? 1 : 0.45f);

  double side = std::min(box.size().y, 80.f);
  Rect square = Rect::around({box.min.x + box.size().y / 2, box.middle().y}, {side, side});
  painter.pushTint(Colour().withAlpha(opacity));
  painter.box(pixels, square, 22, style::ink);
  painter.box(pixels, square.grown(-7), 16, on_ ? style::sun : lerp(style::white, style::chosen, pressedShare()));
  if (on_) {
    Vec2 tick[] = {{-0.24, 0.02}, {-0.06, -0.18}, {0.25, 0.2}};
    for (Vec2& p : tick) p = square.middle() + p * side;
    painter.line(pixels, tick, {.width = 12, .colour = style::ink});
  }
  if (!text.empty()) {
    TextStyle style = textStyle(font);
    style.colour = colour == Colour() ? style::ink : colour.withAlpha(1);
    style.across = Align::Start;
    Rect room{{square.max.x + 24, box.min.y}, box.max};
    painter.text(pixels * Matrix::placed(room.middle()), caption_.of(text, style, room.size(), true));
  }
  painter.popTint();
}
