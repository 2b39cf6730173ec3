#include "engine/ui/element.h"

#include "engine/physics/collider.h"

double pixelOf(const SceneObject& object) {
  for (const SceneObject* o = &object; o; o = o->parent().get())
    for (auto& c : o->components())
      if (auto* canvas = dynamic_cast<const Canvas*>(c.get())) return canvas->unitsPerWorld / 100;
  return 0.01;
}

Rect Element::bounds() const {
  if (object().fullSize() != Vec2()) return object().rect();
  Rect natural = naturalBounds();
  double k = pixel();
  return {natural.min * k, natural.max * k};
}

Rect Element::aroundPivot(Vec2 size) const { return {-(object().pivot * size), (Vec2(1, 1) - object().pivot) * size}; }

Matrix Element::inPixels(const Matrix& place) const {
  double k = pixel();
  return place * Matrix{{k, 0}, {0, k}, {}};
}

void setTouchable(const Ref<SceneObject>& object, bool touchable) {
  for (auto& c : object->components()) {
    if (auto* element = dynamic_cast<Element*>(c.get())) element->touchable = touchable;
    if (auto* collider = dynamic_cast<Collider*>(c.get())) collider->setEnabled(touchable);
  }
}
