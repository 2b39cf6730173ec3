// The questions of the lessons that add and take away times: B for Easy and for the others, C for each level.
#pragma once
#include "engine/base/list.h"

struct TimeSum {
  int start, duration;  // in minutes, past twelve and long
};
extern const List<TimeSum> kAddingB[2], kTakingAwayB[2], kAddingC[3], kTakingAwayC[3];
