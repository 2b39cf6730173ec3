#include "lesson/pieces/dot_board.h"

void DotBoard::SetupGridInfo() {
  LINE_COLOR = LINE_COLOR_DEFAULT;
  layOut(leftTopPos->position(), rightBotPos->position(), GRID_ROW_COUNT, GRID_COLUMN_COUNT);
  GRID_WIDTH = std::abs(RIGHTTOP.x - LEFTTOP.x) / static_cast<float>(GRID_ROW_COUNT);
  GRID_HEIGHT = std::abs(LEFTTOP.y - LEFTBOT.y) / static_cast<float>(GRID_COLUMN_COUNT);
}

void DotBoard::SetupGridInfo(int rows, int columns) { SetupGridInfo(leftTopPos, rightBotPos, rows, columns); }

void DotBoard::SetupGridInfo(const Ref<Transform>& leftTop, const Ref<Transform>& rightBottom, int rows, int columns) {
  leftTopPos = leftTop, rightBotPos = rightBottom;
  GRID_ROW_COUNT = rows, GRID_COLUMN_COUNT = columns;
  SetupGridInfo();
}

void DotBoard::GetFigureLine(const List<GridVertex>& corners) {
  if (corners.count() < 3) return;
  List<Vec2> points;
  for (GridVertex c : corners) points.push_back(gridVerticesArray[c.y][c.x]);
  polygon(points);
}

void DotBoard::GetTriangleLine(const List<GridVertex>& corners) {
  if (corners.count() == 3) GetFigureLine({{corners[0].y, corners[0].x}, {corners[1].y, corners[1].x}, {corners[2].y, corners[2].x}});
}

void DotBoard::LineInputBegin(Vec2 position) {
  GRAB_VERTEX_DISTANCE = GRID_WIDTH > 1 ? 0.5f : 0.3f;
  GridLineEditor::LineInputBegin(position);
}
