// Two numbers that are added or taken away, and what comes out; a lesson hides one of the three.
#pragma once
#include "app/difficulty.h"
#include "engine/base/list.h"

struct Sum {
  int first = 0, second = 0;
  bool adds = true;

  int result() const { return adds ? first + second : first - second; }
  int number(int which) const { return which == 0 ? first : which == 1 ? second : result(); }
  // The result is easiest to find, the first number hardest.
  static int missingAt(int difficulty) { return byLevel(difficulty, 2, 1, 0); }
};

// How a number grows place by place: 378 by 300 and 370.
inline List<int> byPlaces(int number) {
  List<int> stops;
  for (int worth : {100, 10, 1})
    if (number / worth % 10 > 0) stops.push_back(number / worth * worth);
  return stops;
}
