// All ways to lay marbles out that lesson 520 shows, by the numbers of their colours.
#pragma once
#include "engine/base/list.h"

// Easy: two of four colours. Normal: one of four and one of four others (4 to 7). Hard: all four.
inline List<List<int>> arrangements(int difficulty) {
  if (difficulty == 3)
    return {{3, 2, 1, 0}, {2, 3, 1, 0}, {3, 1, 2, 0}, {1, 3, 2, 0}, {1, 2, 3, 0}, {2, 1, 3, 0}, {3, 2, 0, 1}, {2, 3, 0, 1},
            {3, 0, 2, 1}, {0, 3, 2, 1}, {2, 0, 3, 1}, {0, 2, 3, 1}, {3, 1, 0, 2}, {1, 3, 0, 2}, {3, 0, 1, 2}, {0, 3, 1, 2},
            {1, 0, 3, 2}, {0, 1, 3, 2}, {2, 1, 0, 3}, {1, 2, 0, 3}, {2, 0, 1, 3}, {0, 2, 1, 3}, {1, 0, 2, 3}, {0, 1, 2, 3}};
  if (difficulty == 2) return {{1, 4}, {2, 4}, {3, 4}, {3, 7}, {2, 6}, {0, 5}, {2, 5}, {3, 5}, {0, 6}, {1, 6}, {3, 6}, {0, 4}, {1, 5}, {0, 7}, {1, 7}, {2, 7}};
  return {{0, 1}, {0, 2}, {0, 3}, {1, 0}, {1, 2}, {1, 3}, {2, 0}, {2, 1}, {2, 3}, {3, 0}, {3, 1}, {3, 2}};
}
