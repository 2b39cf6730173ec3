#include "kinder/suite/patterns/number_grid/grid.h"

namespace number_grid {

int roomInColumn(const Turn& turn, Windows lit, int column) {
  int room = turn.horQ[static_cast<std::size_t>(column)] - '0';
  for (int row = 0; row < turn.rows(); ++row) room -= (lit & window(row * turn.columns() + column)) != 0;
  return room;
}

int roomInRow(const Turn& turn, Windows lit, int row) {
  int room = turn.verQ[static_cast<std::size_t>(row)] - '0';
  for (int column = 0; column < turn.columns(); ++column) room -= (lit & window(row * turn.columns() + column)) != 0;
  return room;
}

Answers solve(const Turn& turn, Windows taken) {
  Answers found;
  for (Windows lit = 1; lit < window(turn.columns() * turn.rows()); ++lit) {
    bool fits = (lit & taken) == taken;
    for (int row = 0; fits && row < turn.rows(); ++row) fits = roomInRow(turn, lit, row) == 0;
    for (int column = 0; fits && column < turn.columns(); ++column) fits = roomInColumn(turn, lit, column) == 0;
    if (!fits) continue;
    found.one = lit;
    found.any |= lit;
  }
  return found;
}

}  // namespace number_grid
