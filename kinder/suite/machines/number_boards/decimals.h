// The questions of the boards of decimals and fractions.
#pragma once
#include "engine/base/random.h"

namespace number_boards {
// Two decimals whose sum stays below one.
struct Decimals {
  double one, two;
  static Decimals draw(Random& random) {
    double one = random.real(0.09, 0.9);
    return {one, random.real(std::min(0.09, 0.9 - one), std::max(0.09, 0.9 - one))};
  }
};

// Two fractions with one denominator.
struct Fractions {
  int up1 = 0, up2 = 0, down = 0;
  static Fractions draw(Random& random, const Fractions& last) {
    int down = random.between(2, 9), up = random.between(1, down - 1);
    return {up, up == last.up2 ? down - up : random.between(1, std::max(up - 1, 1)), down};
  }
};
}  // namespace number_boards
