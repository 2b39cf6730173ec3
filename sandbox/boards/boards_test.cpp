// What boards are laid out like: square ones, grids of cells, and the choice among layouts.
#include "engine/scene/test_world.h"
#include "sandbox/boards/board_selector.h"
#include "sandbox/boards/game_board_square.h"
#include "sandbox/boards/vm_grid.h"

namespace {
std::string place(Vec2 at) { return say(at.x, ",", at.y); }
}  // namespace

class SandboxBoardsTest : public WorldTest {};

TEST_F(SandboxBoardsTest, CellsSurroundTheirUnitOrFillTheirCorners) {
  open(R"xml(<object name="Around"><GameBoardSquare boardUnit="Unit"/><object name="Unit" size="1,0.8"/></object>
    <object name="Between"><GameBoardSquare BOARD_MODE="1" GRID_ROW_COUNT="4" GRID_COLUMN_COUNT="8" leftTopPos="A" rightBotPos="B"/>
      <object name="A" at="-4,3"/><object name="B" at="4,-3"/></object>)xml");
  Ref<GameBoardSquare> around = find("Around")->get<GameBoardSquare>(), between = find("Between")->get<GameBoardSquare>();
  EXPECT_EQ(place(around->LEFTTOP), "-5,4");
  EXPECT_EQ(around->gridVerticesArray.count(), 11);
  EXPECT_EQ(place(around->gridVerticesArray[10][10]), "5,-4");
  EXPECT_EQ(place(around->centerGridVerticesArray[0][0]), "-4.5,3.6");
  EXPECT_EQ(say(between->GRID_WIDTH, " x ", between->GRID_HEIGHT), "1 x 1.5");
}

TEST_F(SandboxBoardsTest, CellsSayWhatTheirBoardIsFor) {
  constexpr Colour blue = Colour::bytes(0, 0, 255), purple = Colour::bytes(149, 84, 247);
  EXPECT_EQ(GameBoardSquare::labelOf(GameBoard::MSQUARE_1, 3, 4).text, "");
  EXPECT_EQ(GameBoardSquare::labelOf(GameBoard::MSQUARE_2, 9, 9).text, "100");
  GridCell product = GameBoardSquare::labelOf(GameBoard::MSQUARE_3, 3, 4), column = GameBoardSquare::labelOf(GameBoard::MSQUARE_7, 5, 9);
  EXPECT_EQ(product.text, "20");
  EXPECT_EQ(product.textColour, blue);
  EXPECT_EQ(column.text, "10");
  EXPECT_EQ(column.textColour, purple);
}

TEST_F(SandboxBoardsTest, ShapesSnapToWholeCells) {
  open(R"xml(<object name="Grid"><VMGrid CellCountX="6" CellCountY="4"/></object>)xml");
  Ref<VMGrid> grid = find("Grid")->get<VMGrid>();
  auto crossing = [&](Vec2 at) { return say(grid->ConvertToGridPosition(at).x, ",", grid->ConvertToGridPosition(at).y); };
  auto size = [&](Vec2 of) { return say(grid->ConvertShapeSizeToGridSize(of).x, ",", grid->ConvertShapeSizeToGridSize(of).y); };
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
  const std::pair<const char*, const char*> rows[] = {
      {"round_1", "round_1"}, {"", "round_1"}, {"plain", "round_1"}, {"x_7", "round_1"}, {"x_one", "round_1"}, {"thumb_0_1", "plain_0"}};
  for (auto [name, chosen] : rows) {
    selector->SelectBoard(name);
    EXPECT_EQ(selector->NowMboardName, chosen) << "after '" << name << "'";
    EXPECT_TRUE(find(chosen)) << "it is the one that shows";
  }
}
