// Finds what a child could not read or touch in the scene that is shown now.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/scene_object.h"

// What else a finger takes hold of, told by the folder that knows it: pieces of a tray, for one.
struct AlsoTaken {
  explicit AlsoTaken(std::function<List<Ref<SceneObject>>()> things);
};

// One line for each control with less than 130 design pixels to touch, each piece with less than 84, each text smaller than a note, and each that leaves its
// room.
std::vector<std::string> lookFaults();
