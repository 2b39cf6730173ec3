#include "kinder/suite/puzzles/tetromino/targets.h"

namespace tetromino {

List<Vec2> cellsOf(const Target& target) {
  int rows = 1 + static_cast<int>(std::ranges::count(target.rows, '/'));
  int columns = static_cast<int>(std::min(target.rows.find('/'), target.rows.size()));
  List<Vec2> cells;
  Vec2 at((kColumns - columns) / 2, rows - 1);
  float left = at.x;
  for (char c : target.rows) {
    if (c == '/') {
      at = {left, at.y - 1};
      continue;
    }
    if (c == 'x') cells.push_back(at);
    at.x += 1;
  }
  return cells;
}

std::optional<std::pair<Placing, Placing>> solve(const Target& target) {
  Cells first = readCells(kPieces[target.drag1]), second = readCells(kPieces[target.drag2]);
  std::optional<std::pair<Placing, Placing>> best;
  auto effort = [](const Placing& p) { return 10 * p.mirrored + (p.turns > 0); };
  for (const Placing& one : placings(first, cellsOf(target))) {
    List<Vec2> rest = cellsOf(target);
    for (Vec2 cell : placed(first, one)) rest.remove(cell);
    List<Placing> others = placings(second, rest);
    if (others.empty() || rest.size() != second.size()) continue;
    if (!best || effort(one) + effort(others[0]) < effort(best->first) + effort(best->second)) best = {one, others[0]};
  }
  return best;
}

}  // namespace tetromino
