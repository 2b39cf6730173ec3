// What the files of this folder share: the list of all colliders that are shown and switched on, in the order in which they appeared.
#pragma once
#include "engine/physics/collider.h"
#include "engine/scene/world.h"

std::vector<Collider*>& shownColliders();  // check isActive(): what was just destroyed stays until the end of the frame

// Neighbours that lie side by side without a gap don't touch, whatever the rounding errors.
constexpr float kTouchDepth = 1e-3f;
