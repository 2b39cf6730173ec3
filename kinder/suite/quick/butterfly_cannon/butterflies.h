// What the five butterflies carry, and what they are to make together: always a sum that some of them have.
#pragma once
#include <array>

namespace butterflies {
constexpr std::array<int, 10> kTargets{2, 1, 3, 5, 2, 4, 3, 5, 1, 4};  // one more at Normal, two more at Hard
constexpr std::array<int, 5> kEasy{1, 1, 1, 1, 1}, kNormal{1, 2, 1, 3, 2}, kHard{2, 1, 3, 1, 4};

constexpr int target(int difficulty, int stage) { return kTargets[static_cast<std::size_t>(stage - 1)] + difficulty - 1; }
}  // namespace butterflies
