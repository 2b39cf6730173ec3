// Where the places of the tools' boards lie: saved boards name them by their row and column.
#include "engine/scene/test_world.h"
#include "sandbox/boards/game_board_patternblock.h"
#include "sandbox/boards/game_board_square.h"

class GameBoards : public WorldTest {};

// The sheet is 16 wide and 18 high, so a step is 1 each way and two steps make a side.
TEST_F(GameBoards, RowsOfTrianglesAreShiftedByHalfASide) {
  open(
      R"xml(<object name="Board"><GameBoardPatternblock leftTopPos="First" rightBotPos="Last"/><object name="First" at="-8,9"/><object name="Last" at="8,-9"/></object>)xml");
  const SnapGrid& points = find("Board")->get<GameBoard>()->gridVerticesArray;
  // Grid rows 0, 2, … 18.
  EXPECT_EQ(points.count(), 10);
  // Columns 1, 3, … 15: the first row starts one step in, at -8 + 1 = -7.
  EXPECT_EQ(points[0].count(), 8);
  EXPECT_EQ(points[0][0], Vec2(-7, 9));
  EXPECT_EQ(points[1][0], Vec2(-8, 7));
  // The second row starts on the edge, and its ninth point, at column 16, lies on the other edge.
  EXPECT_EQ(points[1][8], Vec2(8, 7));
}

// One board divides the room between its markers: 8 / 8 = 1 wide, 6 / 4 = 1.5 high. The other
// multiplies its unit, ten cells of 1 by 0.8 each way around the origin.
TEST_F(GameBoards, SquaresFillTheRoomOrGoByTheirUnit) {
  open(
      R"xml(<object name="Divided"><GameBoardSquare BOARD_MODE="1" GRID_ROW_COUNT="4" GRID_COLUMN_COUNT="8" leftTopPos="First" rightBotPos="Last"/><object name="First" at="-4,3"/><object name="Last" at="4,-3"/></object>
      <object name="Board"><GameBoardSquare boardUnit="Unit"/><object name="Unit" size="1,0.8"/></object>)xml");
  Ref<GameBoard> divided = find("Divided")->get<GameBoard>(), board = find("Board")->get<GameBoard>();
  EXPECT_EQ(Vec2(divided->GRID_WIDTH, divided->GRID_HEIGHT), Vec2(1, 1.5));
  EXPECT_EQ(board->LEFTTOP, Vec2(-5, 4));
  // Compared by distance, as 0.8 has no exact binary value.
  EXPECT_LT(distance(board->centerGridVerticesArray[0][0], {-4.5, 3.6}), 1e-5);
  EXPECT_LT(distance(board->gridVerticesArray[10][10], {5, -4}), 1e-5);
}

TEST(SquareLabels, TellNumbersProductsOrColumns) {
  // Rows and columns count from 0: row 3, column 4 is the product 4 * 5 = 20 in the fourth row's
  // blue, and column 9 takes the last colour of its list.
  const struct {
    int boardType, row, column;
    const char* text;
    Colour colour;
  } cases[] = {
      {GameBoard::MSQUARE_1, 3, 4, "", style::ink},
      {GameBoard::MSQUARE_2, 3, 4, "35", style::ink},
      {GameBoard::MSQUARE_3, 3, 4, "20", Colour::bytes(0, 0, 255)},
      {GameBoard::MSQUARE_3, 8, 8, "81", Colour::bytes(255, 0, 0)},
      {GameBoard::MSQUARE_7, 5, 9, "10", Colour::bytes(149, 84, 247)},
  };
  for (auto& c : cases) {
    GridCell cell = GameBoardSquare::labelOf(c.boardType, c.row, c.column);
    EXPECT_EQ(cell.text, c.text);
    EXPECT_EQ(cell.textColour, c.colour) << c.text;
  }
}
