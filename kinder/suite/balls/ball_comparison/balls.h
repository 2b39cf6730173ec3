// How many balls fall into the right box and how many into the left one: five at most.
#pragma once
#include <array>

struct BallPair {
  int qus2 = 0, qus1 = 0;
};

namespace balls {
using Pairs = std::array<BallPair, 10>;
constexpr Pairs kEasy = {{{1, 2}, {3, 1}, {2, 3}, {1, 3}, {3, 2}, {2, 1}, {3, 3}, {2, 4}, {4, 3}, {1, 4}}};
constexpr Pairs kNormal = {{{3, 4}, {5, 3}, {2, 5}, {4, 4}, {4, 2}, {3, 5}, {5, 4}, {1, 4}, {4, 5}, {5, 2}}};
constexpr Pairs kHard = {{{4, 5}, {5, 4}, {5, 5}, {3, 5}, {5, 2}, {4, 3}, {5, 1}, {4, 4}, {2, 5}, {5, 3}}};
}  // namespace balls
