#include "engine/ui/element.h"

#include "engine/physics/collider.h"

double Element::pixel() const {
  for (const SceneObject* o = objectPointer(); o; o = o->parent().get())
    for (auto& c : o->components())
      if (auto* canvas = dynamic_cast<const Canvas*>(c.get())) return canvas->unitsPerWorld / 100;
  return 0.01;
}

Rect Element::bounds() const {
  const SceneObject& o = object();
  Vec2 size = o.fullSize();
  if (size != Vec2()) return o.rect();
  size = naturalSize();
  if (size == Vec2()) return {};
  size *= pixel();
  return {-(o.pivot * size), (Vec2(1, 1) - o.pivot) * size};
}

void setTouchable(const Ref<SceneObject>& object, bool touchable) {
  for (auto& c : object->components()) {
    if (auto* element = dynamic_cast<Element*>(c.get())) element->touchable = touchable;
    if (auto* collider = dynamic_cast<Collider*>(c.get())) collider->setEnabled(touchable);
  }
}
