// What the three reels stop on, and what the child should do about it: press the equal ones, or pull again when all differ.
#pragma once
#include <algorithm>
#include <array>

namespace slot_machine {
struct Qus {
  int q1, q2, q3;  // symbols, 0 to 5

  constexpr int symbol(int reel) const { return std::array{q1, q2, q3}[static_cast<std::size_t>(reel)]; }
  // How many of them go with a reel, itself included.
  constexpr int alike(int reel) const { return (q1 == symbol(reel)) + (q2 == symbol(reel)) + (q3 == symbol(reel)); }
  constexpr int most() const { return std::max({alike(0), alike(1), alike(2)}); }
  constexpr bool allDiffer() const { return most() == 1; }
};
constexpr std::array<Qus, 10> kQuestions{{{2, 2, 4}, {0, 1, 5}, {3, 3, 3}, {1, 4, 1}, {5, 0, 3}, {0, 2, 2}, {4, 4, 4}, {5, 3, 5}, {2, 4, 1}, {1, 1, 0}}};
}  // namespace slot_machine
