#include "engine/ui/button.h"

#include "engine/ui/image.h"

COMPONENT(Button)

void Button::press() {
  if (!interactable) return;
  showPress();
  pressed(value.empty() ? Value(Ref<SceneObject>(&object())) : Value(value));
}

Rect Button::naturalBounds() const {
  if (Ref<Image> image = get<Image>()) {
    Rect r = image->bounds();
    return {r.min / pixel(), r.max / pixel()};
  }
  double wide = text.empty() ? 0 : measure(text, textStyle(font)).x + 96;
  return aroundPivot({std::max(wide, 158.0), 158});
}

Vec2 Button::room() const { return get<Image>() ? Vec2() : keyParts(picture).words; }

void Button::draw(Painter& painter, const Matrix& place, Colour tint) {
  if (!get<Image>()) drawKey(painter, place, tint, picture, chosen, radius);
}
