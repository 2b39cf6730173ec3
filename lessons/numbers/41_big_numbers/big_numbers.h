// What lesson 41 takes for right.
#pragma once
#include <string>

#include "engine/base/list.h"

// All numbers with exactly these digits that lie nearest to the target. The first one is shown: the first that swapping digits leads to.
List<int> closestNumbers(std::string cards, int target);
// As near as those, or nearer with fewer of the three digits and more noughts: both are right. No number begins with 0.
bool isNearest(int number, const std::string& cards, int target);
