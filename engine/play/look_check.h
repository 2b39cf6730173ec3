// Finds what a child could not read or touch in the scene that is shown now.
#pragma once
#include <string>
#include <vector>

// One line for each control with less than 130 design pixels to touch, each text smaller than a note, and each that leaves its room.
std::vector<std::string> lookFaults();
