#include "kinder/pieces/tiles.h"

COMPONENT(RodTile)
COMPONENT(Tile2)
COMPONENT(SlotItemReturnOrigin)

Ref<SceneObject> SlotTile::freeSlot(Vec2 finger) const {
  auto boxOf = [](const SceneObject& thing) { return thing.matrix().box(boundsOf(thing)); };
  const Rect tile = boxOf(object());
  Ref<SceneObject> slot;
  for (const Ref<SceneObject>& place : places) {
    if (!place->isShown() || !boxOf(*place).meets(tile)) continue;
    if (!slot || distance(place->position(), position()) < distance(slot->position(), position())) slot = place;
  }
  if (!slot) slot = nearestPlace(finger);
  return slot && !on(slot) ? slot : Ref<SceneObject>();
}

void RodTile::settle(Vec2 finger) {
  Ref<SceneObject> slot = freeSlot(finger);
  slot ? put(slot) : goHome();
}

void Tile2::settle(Vec2 finger) {
  object().toFront();  // on a taken slot it covers the card there, instead of lying hidden below it
  Ref<SceneObject> slot = freeSlot(finger);
  slot ? put(slot) : stayHere();
}

void SlotItemReturnOrigin::onTriggerEnter(Collider& met) {
  if (met.object().tag == "Slot") met.moveTo(Vec2(met.position().x, -49));
}
