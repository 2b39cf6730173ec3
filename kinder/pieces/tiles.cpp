#include "kinder/pieces/tiles.h"

COMPONENT(RodTile)
COMPONENT(Tile2)

void RodTile::settle(Vec2 finger) {
  Ref<SceneObject> slot = nearestPlace(finger);
  slot && !on(slot) ? put(slot) : goHome();
}

void Tile2::settle(Vec2 finger) {
  Ref<SceneObject> slot = nearestPlace(finger);
  slot && !on(slot) ? put(slot) : stayHere();
}
