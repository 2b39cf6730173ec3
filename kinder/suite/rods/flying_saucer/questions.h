// The sums of the flying saucer: a part and the whole. The missing part is always one of the five rods that fly.
#pragma once
#include <array>

struct NumberRodInsert {
  int show1 = 0, show2 = 0;
};

namespace saucer {
using Questions = std::array<NumberRodInsert, 10>;
constexpr Questions kEasy = {{{1, 3}, {2, 3}, {3, 5}, {1, 4}, {2, 5}, {4, 5}, {1, 5}, {3, 4}, {2, 6}, {3, 6}}};
constexpr Questions kNormal = {{{3, 5}, {4, 7}, {2, 7}, {5, 6}, {3, 7}, {6, 8}, {4, 8}, {3, 8}, {5, 8}, {7, 8}}};
constexpr Questions kHard = {{{5, 9}, {7, 9}, {4, 9}, {6, 7}, {7, 10}, {8, 9}, {5, 10}, {6, 9}, {8, 10}, {6, 10}}};
}  // namespace saucer
