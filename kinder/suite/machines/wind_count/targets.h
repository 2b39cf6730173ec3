// How far the windmill has to count, and how fast it does.
#pragma once
#include <algorithm>
#include <array>

namespace wind_count {
using Targets = std::array<int, 10>;
constexpr Targets kEasy = {2, 3, 1, 4, 2, 5, 3, 4, 1, 5}, kNormal = {3, 5, 4, 7, 6, 3, 8, 5, 7, 4}, kHard = {6, 8, 5, 10, 7, 9, 6, 10, 8, 9};

// Seconds from one count to the next, and for the sails' five turns. A level is the loudness times 400; what is louder than these counts as they do.
constexpr double kStrongest = 100, kFastestSails = 25;
constexpr double beat(double level) { return 3 - 0.02 * std::min(level, kStrongest); }
constexpr double turning(double level) { return 30 - std::min(level, kFastestSails); }
}  // namespace wind_count
