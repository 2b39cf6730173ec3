// What the suite's boards are laid with. A slot holds one tile, and one that is taken holds it against every other, even against the tile that was
// just lifted out of it.
//
//   <image …><BoxCollider/><RodTile places="/Slots/*"/></image>
#pragma once
#include "engine/physics/trigger.h"
#include "lesson/pieces/drag_piece.h"

class SlotTile : public DragPiece {
 protected:
  // The nearest of all slots that the tile touches, if that one is free. Where it touches none, one in reach counts.
  Ref<SceneObject> freeSlot(Vec2 finger) const;
};

// A rod, domino or cube: it goes home from anywhere but a free slot.
class RodTile : public SlotTile {
 protected:
  void settle(Vec2 finger) override;
};

// A number card: it stays wherever it is dropped.
class Tile2 : public SlotTile {
 public:
  Tile2() { held = 1.1f; }

 protected:
  void settle(Vec2 finger) override;
};

// An area that sends every slot which comes into it far below the board, straight down.
class SlotItemReturnOrigin : public Component, public TriggerListener {
 public:
  void onTriggerEnter(Collider& met) override;
};
