/*
 * Lays out a lattice of shifted rows on a grid of half sides, and draws it. The setup takes two
 * markers in the board's own coordinates, divides the room between them into 16 by 18 steps and
 * puts points on every second row. The face reads those points and the board's corners, so it
 * shows nothing until IsBoardReady is set.
 */
#include "sandbox/boards/game_board_patternblock.h"

#include "engine/draw/painter.h"
#include "engine/ui/block.h"

COMPONENT(GameBoardPatternblock)
COMPONENT(PatternBoardFace)

GameBoardPatternblock::GameBoardPatternblock() : GameBoard({.orderOfRows = 1}) {
  GRID_ROW_COUNT = 18;
  GRID_COLUMN_COUNT = 16;
  isOverrapAllowed = true;
}

void GameBoardPatternblock::SetUpGameBoard() {
  setCorners(object().toOwn(leftTopPos->position()), object().toOwn(rightBotPos->position()));
  GRID_WIDTH = (RIGHTTOP.x - LEFTTOP.x) / static_cast<float>(GRID_COLUMN_COUNT);
  GRID_HEIGHT = (LEFTTOP.y - LEFTBOT.y) / static_cast<float>(GRID_ROW_COUNT);
  GridPoints points;
  for (int row = 0; row <= GRID_ROW_COUNT; row += 2) {
    List<Vec2>& line = points.emplace_back();
    // Rows 0, 4, 8 … start at column 1 and hold 8 points, rows 2, 6, 10 … start at column 0 and
    // hold 9. Two columns make one side, so starting one later shifts by half a side.
    for (int column = row % 4 ? 0 : 1; column <= GRID_COLUMN_COUNT; column += 2) line.push_back(LEFTTOP + Vec2(column, -row) * Vec2(GRID_WIDTH, GRID_HEIGHT));
  }
  gridVerticesArray.layOut(std::move(points));
}

Rect PatternBoardFace::bounds() const {
  constexpr double border = 0.16;
  Ref<GameBoardPatternblock> b = board();
  return b && b->IsBoardReady ? Rect{b->LEFTBOT, b->RIGHTTOP}.grown(border) : Rect{};
}

void PatternBoardFace::draw(Painter& painter, const Matrix& place, Colour tint) {
  Ref<GameBoardPatternblock> b = board();
  if (!b || !b->IsBoardReady) return;
  constexpr double pixel = 0.01;
  Rect all = bounds();
  drawPanel(painter, place * Matrix::placed({}, 0, {pixel, pixel}), {all.min / pixel, all.max / pixel}, style::white * tint, style::key);
  for (const List<Vec2>& row : b->gridVerticesArray)
    for (Vec2 point : row) painter.ellipse(place, Rect::around(point, Vec2(0.1, 0.1)), Colour::hex(0xC3BDD6) * tint);
}
