// What boards are laid out like: the places that saved boards name by row and column, grids of cells, and the choice among layouts.
#include "engine/scene/test_world.h"
#include "sandbox/boards/board_selector.h"
#include "sandbox/boards/game_board_patternblock.h"
#include "sandbox/boards/game_board_square.h"
#include "sandbox/boards/vm_grid.h"

class SandboxBoardsTest : public WorldTest {};

TEST_F(SandboxBoardsTest, RowsOfTrianglesAreShiftedByHalfASide) {
  open(
      R"xml(<object name="Board"><GameBoardPatternblock leftTopPos="First" rightBotPos="Last"/><object name="First" at="-8,9"/><object name="Last" at="8,-9"/></object>)xml");
  const SnapGrid& points = find("Board")->get<GameBoard>()->gridVerticesArray;
  EXPECT_EQ(points.count(), 10);
  EXPECT_EQ(points[0].count(), 8);
  EXPECT_EQ(points[0][0], Vec2(-7, 9));
  EXPECT_EQ(points[1][0], Vec2(-8, 7));
  EXPECT_EQ(points[1][8], Vec2(8, 7));
}

TEST_F(SandboxBoardsTest, SquaresFillTheRoomOrGoByTheirUnit) {
  open(
      R"xml(<object name="Divided"><GameBoardSquare BOARD_MODE="1" GRID_ROW_COUNT="4" GRID_COLUMN_COUNT="8" leftTopPos="First" rightBotPos="Last"/><object name="First" at="-4,3"/><object name="Last" at="4,-3"/></object>
      <object name="Board"><GameBoardSquare boardUnit="Unit"/><object name="Unit" size="1,0.8"/></object>)xml");
  Ref<GameBoard> divided = find("Divided")->get<GameBoard>(), board = find("Board")->get<GameBoard>();
  EXPECT_EQ(Vec2(divided->GRID_WIDTH, divided->GRID_HEIGHT), Vec2(1, 1.5));
  EXPECT_EQ(board->LEFTTOP, Vec2(-5, 4));
  EXPECT_LT(distance(board->centerGridVerticesArray[0][0], {-4.5, 3.6}), 1e-5);
  EXPECT_LT(distance(board->gridVerticesArray[10][10], {5, -4}), 1e-5);
}

TEST(SquareLabels, TellNumbersProductsOrColumns) {
  const struct {
    int boardType, row, column;
    const char* text;
    Colour colour;
  } cases[] = {
      {GameBoard::MSQUARE_1, 3, 4, "", style::ink},
      {GameBoard::MSQUARE_2, 3, 4, "35", style::ink},
      {GameBoard::MSQUARE_2, 9, 9, "100", style::ink},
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

TEST_F(SandboxBoardsTest, ShapesSnapToWholeCells) {
  open(R"xml(<object name="Grid"><VMGrid CellCountX="6" CellCountY="4"/></object>)xml");
  Ref<VMGrid> grid = find("Grid")->get<VMGrid>();
  auto crossing = [&](Vec2 at) { return joined(grid->ConvertToGridPosition(at).x, ",", grid->ConvertToGridPosition(at).y); };
  auto size = [&](Vec2 of) { return joined(grid->ConvertShapeSizeToGridSize(of).x, ",", grid->ConvertShapeSizeToGridSize(of).y); };
  EXPECT_EQ(crossing({2.4, 2.6}), "2,3");
  EXPECT_EQ(crossing({-0.7, -3}), "0,0");
  EXPECT_EQ(crossing({50, 0}), "6,0");
  EXPECT_EQ(size({2.5, 1.5}), "2,2");
  EXPECT_EQ(size({0.2, 9}), "1,4");
}

TEST_F(SandboxBoardsTest, ALayoutIsChosenByTheNumberInItsName) {
  open(R"xml(<object name="Boards"><BoardSelector gameBoards="plain_0, round_1" thumbs="/Keys/thumb_0, /Keys/thumb_1"/>
    <object name="plain_0"><GameBoardSquare boardUnit="Unit"/><object name="Unit" size="1"/></object>
    <object name="round_1" shown="false"><GameBoardSquare boardUnit="Unit"/><object name="Unit" size="1"/></object></object>
    <canvas name="Keys"><button name="thumb_0"/><button name="thumb_1"/></canvas>)xml");
  Ref<BoardSelector> selector = find("Boards")->get<BoardSelector>();
  const std::pair<const char*, const char*> rows[] = {{"round_1", "round_1"}, {"", "round_1"},      {"plain", "round_1"},
                                                      {"x_7", "round_1"},     {"x_one", "round_1"}, {"thumb_0_1", "plain_0"}};
  for (auto [name, chosen] : rows) {
    selector->SelectBoard(name);
    EXPECT_EQ(selector->NowMboardName, chosen) << "after '" << name << "'";
    EXPECT_TRUE(find(chosen)) << "it is the one that shows";
  }
}
