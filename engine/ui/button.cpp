/*
 * Sends a button's event, finds its natural size and draws its key, unless an Image on the same
 * object stands in for the key. OnButtonFace follows the press by applying only the change since
 * its last call.
 */
#include "engine/ui/button.h"

#include "engine/ui/image.h"

COMPONENT(Button)
COMPONENT(OnButtonFace)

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

void OnButtonFace::lateUpdate() {
  Ref<Button> button = object().getInParents<Button>();
  double share = button->pressedShare();
  if (button->get<Image>()) {  // a picture gives way instead
    double size = 1 - 0.06 * share;
    // New size over old leaves other scaling intact: a full press multiplies by 0.94 / 1, letting
    // go by 1 / 0.94.
    object().scale = object().scale * (size / std::exchange(shrunk_, size));
    return;
  }
  auto down = static_cast<float>(style::pressed * share * button->pixel());
  object().at.y += std::exchange(down_, down) - down;
}
