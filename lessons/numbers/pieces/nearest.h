// The numbers that lie nearest to another one, in the order in which they were offered.
//
//   Nearest nearest{target};
//   for (int number : all) nearest.offer(number);
//   judge(nearest.all.has(laid));
#pragma once
#include "engine/base/list.h"

struct Nearest {
  int to = 0;
  List<int> all;

  void offer(int number) {
    const int closer = all.empty() ? 1 : std::abs(all[0] - to) - std::abs(number - to);
    if (closer > 0) all.clear();
    if (closer >= 0 && !all.has(number)) all.push_back(number);
  }
};
