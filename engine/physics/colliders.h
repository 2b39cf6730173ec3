// What the files of this folder share: the list of all colliders that are shown and switched on, in the order in which they appeared.
#pragma once
#include "engine/physics/collider.h"
#include "engine/scene/world.h"

std::vector<Collider*>& shownColliders();  // check isActive(): what was just destroyed stays until the end of the frame

inline std::uint64_t nextAppearance() {
  static std::uint64_t last = 0;
  return ++last;
}

// Neighbours that lie side by side without a gap don't touch, whatever the rounding errors.
constexpr float kTouchDepth = 1e-3f;

// A thing that goes farther than this within a frame has jumped: nothing on its way is touched or pushed. The fastest flights of lessons
// cross the screen in half a second, 0.64 units in each frame.
constexpr float kJump = 3;

void stepBodies();
void forgetBodies();
