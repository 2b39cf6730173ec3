// What lesson 41 takes for right.
#pragma once
#include <string>

#include "engine/base/list.h"

// All numbers with exactly these digits that lie nearest to the target. The first one is shown: the first that swapping digits leads to.
List<int> closestNumbers(std::string cards, int target);
