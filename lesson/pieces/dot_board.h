// The line board of lessons: a grid of any size, figures through its points, and touches that the lesson hands on.
#pragma once
#include "lesson/pieces/grid_line_editor.h"

class DotBoard : public GridLineEditor {
 public:
  struct GridVertex {
    int x = 0, y = 0;  // column, row
  };

  DotBoard() : GridLineEditor({.grabsLastInReach = false, .mergesWithNeighbours = false, .closesLoneLine = false}) {}

  int GRID_ROW_COUNT = 7, GRID_COLUMN_COUNT = 7;  // cells

  // Takes the corners from the scene's markers. GRID_WIDTH is the whole width over the rows, GRID_HEIGHT the height over the columns;
  // lessons whose grid is no square set both afterwards.
  void SetupGridInfo();
  void SetupGridInfo(int rows, int columns);
  void SetupGridInfo(const Ref<Transform>& leftTop, const Ref<Transform>& rightBottom, int rows, int columns);

  // Closed figures through three or more grid points. A triangle's corners are given the other way round: x is the row, y the column.
  void GetFigureLine(const List<GridVertex>& corners);
  void GetTriangleLine(const List<GridVertex>& corners);
  Ref<Line> MakeLineWithoutVP(Vec2 start, Vec2 end) { return MakeLineWithoutVP(start, end, LINE_SORTORDER); }
  Ref<Line> MakeLineWithoutVP(Vec2 start, Vec2 end, int sortOrder) { return makeFixedLine(linePrefab, start, end, sortOrder); }

  void LineInputBegin(Vec2 position);
};
