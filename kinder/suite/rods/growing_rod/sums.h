// What the growing rod is asked, and how it grows.
#pragma once
#include <array>

namespace growing_rod {
struct Pair {
  int one, two;
};
constexpr int kLongest = 7;
constexpr std::array<Pair, 10> kAdding = {{{1, 2}, {2, 2}, {3, 1}, {2, 3}, {4, 1}, {3, 3}, {1, 5}, {4, 3}, {5, 2}, {3, 4}}};
constexpr std::array<Pair, 10> kTakingAway = {{{3, 1}, {4, 2}, {5, 1}, {5, 3}, {6, 2}, {6, 4}, {7, 2}, {7, 5}, {8, 3}, {9, 4}}};

// The length that follows: up to the longest and from 1 again, or from the first rod's down to nothing.
constexpr int next(bool isPlus, int first, int length) {
  if (isPlus) return length >= kLongest ? 1 : length + 1;
  return length == 0 ? first : length - 1;
}
}  // namespace growing_rod
