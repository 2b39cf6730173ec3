// The sums of the train: the first rod, and what it makes with the missing one. A play asks the first ten of a set.
#pragma once
#include <array>

struct QuestionNumberPair {
  int q = 0, a = 0;
};

namespace number_train {
using Sets = std::array<std::array<QuestionNumberPair, 15>, 3>;  // easy, normal, hard
constexpr Sets kTakingAway = {{{{{5, 4}, {7, 4}, {6, 3}, {8, 5}, {5, 3}, {7, 6}, {8, 5}, {5, 4}, {7, 3}, {6, 1}, {8, 4}, {6, 5}, {7, 3}, {8, 5}, {5, 1}}},
                               {{{6, 5}, {8, 6}, {7, 4}, {9, 6}, {6, 4}, {8, 7}, {9, 6}, {7, 5}, {6, 4}, {7, 2}, {9, 5}, {7, 6}, {8, 4}, {9, 6}, {6, 2}}},
                               {{{7, 6}, {9, 7}, {8, 5}, {10, 7}, {7, 5}, {9, 8}, {10, 7}, {7, 6}, {7, 5}, {8, 3}, {10, 6}, {8, 7}, {9, 5}, {10, 7}, {7, 3}}}}};
constexpr Sets kAdding = {{{{{4, 5}, {4, 7}, {3, 6}, {5, 8}, {3, 5}, {6, 7}, {5, 8}, {4, 5}, {3, 7}, {1, 6}, {4, 8}, {5, 6}, {3, 7}, {5, 8}, {1, 5}}},
                           {{{5, 6}, {6, 8}, {4, 7}, {6, 9}, {4, 6}, {7, 8}, {6, 9}, {5, 6}, {4, 8}, {2, 7}, {5, 9}, {6, 7}, {4, 8}, {6, 9}, {2, 6}}},
                           {{{6, 7}, {7, 9}, {5, 8}, {7, 10}, {5, 7}, {8, 9}, {7, 10}, {6, 7}, {5, 9}, {3, 8}, {6, 10}, {7, 8}, {5, 9}, {7, 10}, {3, 7}}}}};

// The longest rod a tap can make before it begins again at 1.
constexpr int longest(bool isPlus, int difficulty, QuestionNumberPair pair) {
  if (difficulty == 1) return isPlus ? pair.a - pair.q : pair.q - pair.a;
  if (difficulty == 2) return isPlus ? 10 - pair.q : pair.q;
  return 10;
}
}  // namespace number_train
