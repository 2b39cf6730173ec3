#include "lessons/geometry/46_pieces/boards.h"

namespace pentomino {
List<Vec2> cellsOf(std::string_view board) {
  List<Vec2> cells;
  Vec2 at;
  for (char c : board) {
    if (c == '#') cells.push_back(at);
    at = c == '/' ? Vec2(0, at.y - 1) : at + Vec2(1, 0);
  }
  return cells;
}

namespace {
// The first cell must be covered by some piece: one after another is tried there.
List<Laid> fillWith(List<int> pieces, const List<Vec2>& cells, bool repeats) {
  for (int piece : pieces) {
    Cells shape = readCells(kPieces[piece]);
    for (const Placing& how : placings(shape, cells)) {
      Cells covered = placed(shape, how);
      if (!covered.has(cells[0])) continue;
      List<Vec2> rest = cells;
      for (Vec2 cell : covered) rest.remove(cell);
      if (rest.empty()) return {{piece, how}};
      List<int> left = pieces;
      if (!repeats) left.remove(piece);
      List<Laid> others = fillWith(left, rest, repeats);
      if (others.empty()) continue;
      others.push_back({piece, how});
      return others;
    }
  }
  return {};
}
}  // namespace

List<Laid> fill(const List<Vec2>& cells) {
  const List<int> all{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11};
  List<Laid> pieces = fillWith(all, cells, false);
  return pieces.empty() ? fillWith(all, cells, true) : pieces;
}
}  // namespace pentomino
