// How hard the play is. The numbers are stored and sent.
#pragma once

enum Difficulty { Easy = 1, Normal = 2, Hard = 3 };

// byLevel(difficulty, 5, 20, 49): a difficulty that was never chosen is easy.
template <class T>
constexpr const T& byLevel(int difficulty, const T& easy, const T& normal, const T& hard) {
  return difficulty == Hard ? hard : difficulty == Normal ? normal : easy;
}
