// Places in rows that pieces snap to, and which of them are taken.
//
// A piece takes a block of columns and rows: from its place to the left and down.
#pragma once
#include "lesson/pieces/vector_util.h"

class SnapGrid : public GridPoints {
 public:
  static constexpr float kReach = 1;  // how far from a place a piece still snaps to it

  void layOut(GridPoints points);  // with nothing taken
  void free();

  // Whether the whole block lies in the grid, and whether it is free as well; one of no columns or rows always is.
  bool holds(int startColumn, int startRow, int columns, int rows) const;
  bool canOccupy(int startColumn, int startRow, int columns, int rows) const;
  void setOccupied(int startColumn, int startRow, int columns, int rows, bool flag);
  bool isOccupied(int row, int column) const { return occupied_[row][column]; }

  // The first of equally near places.
  GridIndex closest(Vec2 to) const;                 // -1, -1 beyond reach
  List<std::array<int, 3>> inReach(Vec2 to) const;  // row, column, and 100 times the squared distance; the nearest first

 private:
  List<List<bool>> occupied_;
};
