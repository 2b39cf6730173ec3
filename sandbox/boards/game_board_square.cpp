/*
 * Measures a board of squares, labels its cells and keeps which of them pieces cover; a second
 * component paints it all. The setup lays the corner points first, derives each cell's middle from
 * them and hands both to the snap grids that placing and painting read. Laying a piece and picking
 * it up both find its cells by where its squares are, so both must see it in the same spot. Grey
 * marks live in boardCells, taken cells in centerGridVerticesArray.
 */
#include "sandbox/boards/game_board_square.h"

#include "engine/draw/painter.h"
#include "engine/ui/block.h"
#include "lesson/pieces/dot_grid.h"
#include "lesson/pieces/vm_object.h"

COMPONENT(GameBoardSquare)
COMPONENT(BoardFace)

void GameBoardSquare::SetUpGameBoard() {
  if (isGround) rules_.orderOfRows = 1;
  Vec2 leftTop, rightBottom;
  if (BOARD_MODE == BOARD_SQUARE_INFLATE) {
    // The unit is one cell: 1 by 0.8 with ten rows and ten columns gives a half of (5, 4), so
    // around a unit at the origin the board reaches from (-5, 4) to (5, -4).
    Vec2 middle = object().toOwn(boardUnit->position()), half = boardUnit->fullSize() * boardUnit->scale * Vec2(GRID_COLUMN_COUNT, GRID_ROW_COUNT) / 2;
    leftTop = middle + Vec2(-half.x, half.y);
    rightBottom = middle + Vec2(half.x, -half.y);
    boardUnit->hide();
  } else {
    leftTop = object().toOwn(leftTopPos->position());
    rightBottom = object().toOwn(rightBotPos->position());
  }
  setCorners(leftTop, rightBottom);

  DotGrid corners, middles;
  corners.layOut(leftTop, rightBottom, GRID_ROW_COUNT, GRID_COLUMN_COUNT);
  GRID_WIDTH = corners.GRID_WIDTH;
  GRID_HEIGHT = corners.GRID_HEIGHT;
  // From a corner to the middle of the cell right of it and below; y grows upwards, hence the
  // minus.
  Vec2 half(GRID_WIDTH / 2, -GRID_HEIGHT / 2);
  GridPoints cells;
  for (int i = 0; i < GRID_ROW_COUNT; ++i) {
    boardCells.emplace_back();
    cells.emplace_back();
    for (int j = 0; j < GRID_COLUMN_COUNT; ++j) {
      boardCells[i].push_back(labelOf(mBoardType, i, j));
      cells[i].push_back(corners.gridVerticesArray[i][j] + half);
    }
  }
  // Only now, as the loop above still reads the corners that are moved away here.
  gridVerticesArray.layOut(std::move(corners.gridVerticesArray));
  centerGridVerticesArray.layOut(std::move(cells));
  SORTORDER = GRID_ROW_COUNT * GRID_COLUMN_COUNT;
}

void GameBoardSquare::SetUpGameBoardSquare(int rows, int columns) {
  GRID_ROW_COUNT = rows;
  GRID_COLUMN_COUNT = columns;
  // The setup appends to boardCells; without this the old labels would stay in front and the new
  // ones land behind them in the same rows.
  boardCells.clear();
  // Named with its class, so an override in a derived board isn't run.
  GameBoardSquare::SetUpGameBoard();
}

GridCell GameBoardSquare::labelOf(int boardType, int row, int column) {
  constexpr Colour red = Colour::bytes(255, 0, 0), blue = Colour::bytes(0, 0, 255), black = Colour::bytes(0, 0, 0);
  constexpr Colour yellow = Colour::bytes(255, 235, 4), green = Colour::bytes(0, 255, 0), purple = Colour::bytes(149, 84, 247);
  // The ten is fixed, whatever the number of columns: row 3, column 4 gives 3 * 10 + 4 + 1 = 35.
  if (boardType == MSQUARE_2) return {std::to_string(row * 10 + column + 1)};
  if (boardType == MSQUARE_3) {
    constexpr Colour ofRow[] = {black, blue, red, blue, black, red, black, blue, red};
    return {std::to_string((row + 1) * (column + 1)), row < 9 ? ofRow[row] : black};
  }
  if (boardType == MSQUARE_7) {
    constexpr Colour ofColumn[] = {red, yellow, green, blue, purple, blue, green, yellow, red, purple};
    // Columns from the tenth on share the last colour.
    return {std::to_string(column + 1), ofColumn[std::min(column, 9)]};
  }
  return {};
}

GridIndex GameBoardSquare::cellAt(Vec2 world) const {
  Vec2 place = (object().toOwn(world) - LEFTTOP) / Vec2(GRID_WIDTH, -GRID_HEIGHT);
  // Checked before the cast, which cuts towards zero: -0.3 would otherwise count as column 0. The
  // right and lower edges themselves are already outside.
  bool inside = place.x >= 0 && place.y >= 0 && place.x < GRID_COLUMN_COUNT && place.y < GRID_ROW_COUNT;
  return inside ? GridIndex{static_cast<int>(place.y), static_cast<int>(place.x)} : GridIndex{-1, -1};
}

// Takes the distance to the nearest grid line in either direction: 2.95 cells across is 0.05 from
// a line and counts as between, 2.9 doesn't.
bool GameBoardSquare::isBetweenCells(Vec2 world) const {
  constexpr float kNear = 0.06f;  // of a cell: a finger seldom lets go exactly above it
  Vec2 place = (object().toOwn(world) - LEFTTOP) / Vec2(GRID_WIDTH, -GRID_HEIGHT);
  return std::abs(place.x - std::round(place.x)) < kNear || std::abs(place.y - std::round(place.y)) < kNear;
}

void GameBoardSquare::PlacePentaminoOnBoard(const Ref<SceneObject>& pentomino, bool transparent) {
  prepare();
  // A GridIndex has the row first, while CanOccupyCenterSpace and setOccupied take the column
  // first.
  List<GridIndex> cells;
  for (const Ref<SceneObject>& square : pentomino->children())
    if (GridIndex cell = cellAt(square->position()); cell[0] >= 0 && !isBetweenCells(square->position()) && CanOccupyCenterSpace(cell[1], cell[0], 1, 1))
      cells.push_back(cell);
  // Cells are marked only after all five were found, so a piece that is turned away leaves no mark
  // on the board.
  if (cells.count() != 5) return destroy(pentomino);
  for (auto [row, column] : cells)
    if (transparent)
      boardCells[row][column].IsGray = true;
    else
      centerGridVerticesArray.setOccupied(column, row, 1, 1, true);
  auto [row, column] = GetClosestGridCenterIndex(pentomino->position());
  pentomino->get<VMObject>()->SetCoordinateOnBoard(row, column);
  // Without a closest middle the row is negative: the piece keeps its place, though the coordinate
  // was handed on above.
  if (row >= 0) pentomino->moveTo(object().toWorld(centerGridVerticesArray[row][column]));
}

// Must run before the piece is moved: the cells are found by where its squares lie now, and from
// another spot it would free those of others.
void GameBoardSquare::ResetOccupiedSpacePentominoOnBoard(const Ref<SceneObject>& pentomino, bool transparent) {
  for (const Ref<SceneObject>& square : pentomino->children()) {
    auto [row, column] = cellAt(square->position());
    if (row < 0) continue;
    if (transparent)
      boardCells[row][column].IsGray = false;
    else
      centerGridVerticesArray.setOccupied(column, row, 1, 1, false);
  }
}

void GameBoardSquare::ClearObjects(bool answersOnly) {
  GameBoard::ClearObjects(answersOnly);
  if (answersOnly) return;
  for (List<GridCell>& row : boardCells)
    for (GridCell& cell : row) cell.IsGray = false;
}

Rect BoardFace::bounds() const {
  Ref<GameBoardSquare> b = board();
  return b && b->IsBoardReady ? Rect{b->LEFTBOT, b->RIGHTTOP}.grown(border) : Rect{};
}

// Paints from back to front: sheet, lines, then each cell's grey mark and words, and the corner
// dots on top.
void BoardFace::draw(Painter& painter, const Matrix& place, Colour tint) {
  Ref<GameBoardSquare> b = board();
  if (!b || !b->IsBoardReady) return;
  constexpr double pixel = 0.01;
  // Panel and words are given in hundredths of a unit; this matrix scales them back, so dividing
  // by pixel cancels out.
  Matrix design = place * Matrix::placed({}, 0, {pixel, pixel});
  Rect all = bounds();
  drawPanel(painter, design, {all.min / pixel, all.max / pixel}, style::white * tint, style::key);
  const SnapGrid& corners = b->gridVerticesArray;
  auto line = [&](Vec2 from, Vec2 to) {
    Vec2 ends[] = {from, to};
    painter.line(place, ends, {.width = 0.03, .colour = lines * tint});
  };
  for (const List<Vec2>& row : corners) line(row[0], row.back());
  for (std::size_t column = 0; column < corners[0].size(); ++column) line(corners[0][column], corners.back()[column]);

  Vec2 cell(b->GRID_WIDTH, b->GRID_HEIGHT);
  TextStyle style = textStyle(Font::Note);
  style.rimColour = style::ink;
  Vec2 room = Vec2(cell.x * 1.2, cell.y) / pixel;  // three digits may reach over the lines
  // One kept layout for each cell, row by row. The size is set before begin() is taken, since
  // growing the vector could invalidate the iterator.
  words_.resize(static_cast<std::size_t>(b->GRID_ROW_COUNT * b->GRID_COLUMN_COUNT));
  auto layout = words_.begin();
  for (int i = 0; i < b->GRID_ROW_COUNT; ++i) {
    // The layout advances in the loop's head, so a cell without words passes over its own and the
    // rest stay matched.
    for (int j = 0; j < b->GRID_COLUMN_COUNT; ++j, ++layout) {
      const GridCell& shown = b->boardCells[i][j];
      Vec2 middle = b->centerGridVerticesArray[i][j];
      if (shown.IsGray) painter.box(place, Rect::around(middle, cell * 0.96), 0.08, style::softInk.withAlpha(0.5) * tint);
      if (shown.text.empty()) continue;
      style.colour = shown.textColour;
      style.rim = style::textOn(shown.textColour) == style::ink ? 2 : 0;  // else yellow can't be read on white
      painter.text(design * Matrix::placed(middle / pixel), layout->of(shown.text, style, room, true), tint);
    }
  }
  if (!b->needDotOnVertex) return;
  for (const List<Vec2>& row : corners)
    for (Vec2 corner : row) painter.ellipse(place, Rect::around(corner, Vec2(0.14, 0.14)), style::softInk * tint);
}
