// The questions of the lessons that add and take away times, for each level.
#pragma once
#include "engine/base/list.h"

struct TimeSum {
  int start, duration;  // in minutes, past twelve and long
};
extern const List<TimeSum> kAddingB[3], kTakingAwayB[3], kAddingC[3], kTakingAwayC[3];
