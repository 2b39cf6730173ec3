// The sets of balls that fall one after the other.
#pragma once
#include <array>

namespace ball_levels {
struct Set {
  int count;
  bool second;  // which kind of ball
  int bigFrom;  // the first large one, counted from 1; 0 when there is none
};
constexpr std::array<Set, 24> kSets = {{{4, false, 0}, {4, true, 0},  {5, false, 0}, {3, true, 0}, {7, false, 0}, {10, true, 0},
                                        {2, false, 1}, {5, true, 1},  {7, false, 1}, {4, true, 1}, {6, false, 1}, {8, true, 1},
                                        {3, false, 0}, {10, true, 0}, {6, false, 0}, {5, true, 0}, {8, false, 0}, {10, true, 0},
                                        {8, false, 5}, {5, true, 4},  {4, false, 3}, {8, true, 5}, {6, false, 4}, {10, false, 6}}};
}  // namespace ball_levels
