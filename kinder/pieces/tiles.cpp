#include "kinder/pieces/tiles.h"

COMPONENT(RodTile)
COMPONENT(Tile2)

Ref<SceneObject> SlotTile::freeSlot(Vec2 finger) const {
  Ref<SceneObject> slot = nearestPlace(position());
  if (!slot) slot = nearestPlace(finger);
  return slot && !on(slot) ? slot : Ref<SceneObject>();
}

void RodTile::settle(Vec2 finger) {
  Ref<SceneObject> slot = freeSlot(finger);
  slot ? put(slot) : goHome();
}

void Tile2::settle(Vec2 finger) {
  Ref<SceneObject> slot = freeSlot(finger);
  slot ? put(slot) : stayHere();
}
