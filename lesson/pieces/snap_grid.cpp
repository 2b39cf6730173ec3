#include "lesson/pieces/snap_grid.h"

#include "engine/base/numbers.h"

void SnapGrid::layOut(GridPoints points) {
  GridPoints::operator=(std::move(points));
  free();
}

void SnapGrid::free() {
  occupied_.clear();
  for (const List<Vec2>& row : *this) occupied_.emplace_back().resize(row.size());
}

bool SnapGrid::holds(int startColumn, int startRow, int columns, int rows) const {
  if (columns < 1 || rows < 1) return true;
  if (startRow < 0 || startRow + rows > count() || startColumn - columns + 1 < 0) return false;
  return std::all_of(begin() + startRow, begin() + startRow + rows, [&](const List<Vec2>& row) { return startColumn < row.count(); });
}

bool SnapGrid::canOccupy(int startColumn, int startRow, int columns, int rows) const {
  if (!holds(startColumn, startRow, columns, rows)) return false;
  for (int row = startRow; row < startRow + rows; ++row)
    for (int column = startColumn; column > startColumn - columns; --column)
      if (occupied_[row][column]) return false;
  return true;
}

void SnapGrid::setOccupied(int startColumn, int startRow, int columns, int rows, bool flag) {
  for (int row = startRow; row < startRow + rows; ++row)
    for (int column = startColumn; column > startColumn - columns; --column) occupied_[row][column] = flag;
}

GridIndex SnapGrid::closest(Vec2 to) const {
  if (empty()) return {-1, -1};
  GridIndex found = VectorUtil::GetClosestVertexIndex(*this, to);
  return distance((*this)[found[0]][found[1]], to) > kReach ? GridIndex{-1, -1} : found;
}

List<std::array<int, 3>> SnapGrid::inReach(Vec2 to) const {
  List<std::array<int, 3>> found;
  for (int row = 0; row < count(); ++row) {
    for (int column = 0; column < (*this)[row].count(); ++column) {
      Vec2 way = (*this)[row][column] - to;
      if (float squared = dot(way, way); squared < kReach * kReach) found.push_back({row, column, static_cast<int>(roundEven(squared * 100))});
    }
  }
  std::stable_sort(found.begin(), found.end(), [](auto& a, auto& b) { return a[2] < b[2]; });
  return found;
}
