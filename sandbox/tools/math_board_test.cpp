// The math board played with a finger.
#include "sandbox/tools/math_board.h"

#include <gtest/gtest.h>

#include "sandbox/hub/test_board.h"

class MathBoardTest : public testing::Test {
 protected:
  void enter(const char* mode) {
    play = std::make_unique<Play>(PlayOptions{.language = "en", .board = 8, .mode = mode});
    play->open("vManipulation");
    settle();
  }
  ~MathBoardTest() override { EXPECT_EQ(play->errors(), std::vector<std::string>()); }
  void settle() {
    play->until([this] { return !hub()->isBusy(); });
  }
  Ref<VManipulationController> hub() { return findFirst<VManipulationController>(); }
  ManipulationMboard& tool() { return dynamic_cast<ManipulationMboard&>(*hub()->CurrentBoardController); }
  Vec2 peg(int column, int row) {
    Ref<GameBoard> board = tool().gameBoard->get<GameBoard>();
    return board->object().toWorld(board->gridVerticesArray[row][column]);
  }
  Vec2 cell(int row, int column) {
    Ref<GameBoard> board = tool().gameBoard->get<GameBoard>();
    return board->object().toWorld(board->centerGridVerticesArray[row][column]);
  }
  // A band from the tray, with one end on each of two pegs that lie beside each other, and pulled round four.
  void makeBox(const char* band, int column, int row, int wide, int high) {
    play->dragFrom(find(band)->position(), peg(column, row) + Vec2(0.5, 0));
    play->dragFrom(peg(column + 1, row), peg(column + wide, row));
    Vec2 right = peg(column + wide, row), below = peg(column, row + high);
    play->dragFrom((peg(column, row) + right) / 2, below);
    play->dragFrom((below + right) / 2, peg(column + wide, row + high));
  }
  std::string saved() {
    VMSB board;
    board.ObjectDatas = tool().GetVMObjectDatas();
    return board.text();
  }
  std::unique_ptr<Play> play;
};

TEST_F(MathBoardTest, SquaresOfBandsComeBackAndCanBePulled) {
  enter("free");
  makeBox("LineBlue", 1, 1, 3, 3);
  makeBox("LineRed", 4, 1, 3, 3);
  play->drag("SquareGreen", "gameBoardSquareGrid_0");
  play->dragFrom(find("DotYellow")->position(), peg(9, 5));
  Ref<SimpleLiner> bands = as<SimpleLiner>(tool().gameBoard->get<GameBoard>()->rubberLineController);
  EXPECT_EQ(bands->corners().count(), 8);
  std::string before = saved();
  auto pieces = tool().GetVMObjectDatas();
  EXPECT_EQ(pieces.count(), 10);

  tool().ResetBtnClicked(false);
  EXPECT_TRUE(tool().GetVMObjectDatas().empty());
  // Of what others have stored, unknown kinds and pegs beside the board are left out.
  auto more = pieces;
  more.push_back(record<VMSB::ObjMb>({3, 3}, "LinePink"));
  more.push_back(record<VMSB::ObjMb>({3, 70}, "LineRed"));
  more.push_back(record<VMSB::ObjMb>({-1, 0}, "DotRed"));
  tool().SetVMObjectsBySavedData(more, false, false);
  EXPECT_EQ(saved(), before);

  play->dragFrom(peg(7, 4), peg(9, 6));
  EXPECT_EQ(bands->corners().count(), 8);
  EXPECT_TRUE(tool().CheckBoard(pieces, pieces));
  EXPECT_FALSE(tool().CheckBoard(pieces, tool().GetVMObjectDatas()));
}

TEST_F(MathBoardTest, AQuestionIsLookedAtAndCopied) {
  enter("solve");
  ASSERT_TRUE(tool().IsUsingQuestionBoard());
  EXPECT_TRUE(tool().GetVMObjectDatas().empty());
  auto asked = [this] { return tool().QuestionBoards->child("gameBoardSquareGrid_0/Bands")->all<Line>().count(); };
  int sides = asked();
  EXPECT_GE(sides, 3);

  auto seen = [this] { return std::pair(tool().QuestionBoards->isShown(), tool().gameBoard->isShown()); };
  EXPECT_EQ(seen(), std::pair(false, true));
  play->hold(tool().SeeQuestionToggle->position());
  play->frames(3);
  EXPECT_EQ(seen(), std::pair(true, false));
  play->lift();
  play->frames(3);
  EXPECT_EQ(seen(), std::pair(false, true));

  // Another figure, then the one that is wanted.
  makeBox("LineRed", 0, 0, 2, 2);
  play->tap("Next");
  settle();
  EXPECT_EQ(hub()->studyDataKit.GetOneStudyData(1)->Score, 0);
  play->tap("Back");
  settle();
  EXPECT_EQ(tool().GetVMObjectDatas().count(), 4);
  EXPECT_EQ(asked(), sides);  // it still is there to look at
  tool().SetVMObjectsBySavedData(hub()->NowQuestion->ObjectDatas, false, false);
  play->tap("Next");
  settle();
  EXPECT_EQ(hub()->studyDataKit.GetOneStudyData(1)->Score, 10);
}

// A side that was touched and let go has a corner in its middle; that is no other figure.
TEST_F(MathBoardTest, ACornerOnAStraightSideIsNoMistake) {
  enter("free");
  makeBox("LineBlue", 1, 1, 4, 3);
  auto wanted = tool().GetVMObjectDatas();
  play->dragFrom(peg(3, 1), peg(3, 1));
  play->dragFrom(peg(3, 4), peg(3, 4));
  EXPECT_EQ(tool().GetVMObjectDatas().count(), 6);
  EXPECT_TRUE(tool().CheckBoard(wanted, tool().GetVMObjectDatas()));
  play->dragFrom(peg(3, 4), peg(3, 5));
  EXPECT_FALSE(tool().CheckBoard(wanted, tool().GetVMObjectDatas()));
}

TEST_F(MathBoardTest, EveryLayoutTakesWhatFitsIt) {
  enter("make");
  tool().ResetBtnClicked(false);
  for (int layout = 0; layout < 8; ++layout) {
    play->tap(joined("boardThumb_", layout));
    play->frames(2);
    Ref<GameBoard> board = tool().gameBoard->get<GameBoard>();
    bool round = !board->centerGridVerticesArray.count();
    EXPECT_EQ(board->mBoardType, layout);
    EXPECT_TRUE(tool().gameBoard->name.ends_with(std::to_string(layout)));
    play->dragFrom(find("SquareRed")->position(), round ? peg(9, 3) : cell(3, 4));  // squares need a cell
    play->dragFrom(find("DotBlue")->position(), peg(6, 2));
    play->dragFrom(find("LineGreen")->position(), (peg(3, 3) + peg(4, 3)) / 2);
    EXPECT_EQ(tool().GetVMObjectDatas().count(), round ? 3 : 4) << layout;
  }
  play->tap("boardThumb_7");  // the one that is there stays as it is
  EXPECT_EQ(tool().GetVMObjectDatas().count(), 4);
}

// Figures, rows of numbers and steps on several layouts: first without the last piece or corner, then whole.
TEST(MathBoardQuestions, AreAnsweredByFingers) {
  TestBoard board(8);
  auto lay = [&](const VMSB::Pieces& wanted, int from, int to) {
    Ref<GameBoard> on = board.shown()->gameBoard->get<GameBoard>();
    auto peg = [&](int column, int row) { return on->object().toWorld(on->gridVerticesArray[row][column]); };
    auto corner = [&](int i) { return peg(wanted[i]->GridX, wanted[i]->GridY); };
    Vec2 beside = peg(wanted[0]->GridX + 1, wanted[0]->GridY);
    for (int i = from; i < to; ++i) {
      const VMSB::Obj& piece = *wanted[i];
      Vec2 inTray = board.part("Tray/" + piece.PrefabType)->position();
      if (piece.PrefabType.starts_with("Square"))
        board.play.dragFrom(inTray, on->object().toWorld(on->centerGridVerticesArray[piece.GridX][piece.GridY]));
      else if (i == 0)
        board.play.dragFrom(inTray, (corner(0) + beside) / 2);  // a new band
      else
        board.play.dragFrom(i == 1 ? beside : (corner(i - 1) + corner(0)) / 2, corner(i));
    }
  };
  for (int left = board.hub()->vmQuestions.total; left > 0; --left) {
    SCOPED_TRACE(board.hub()->vmQuestions.current()->ImageUrl);
    VMSB::Pieces wanted = board.expected();
    int last = wanted.count() - 1;
    lay(wanted, 0, last);
    if (left > 1) {  // there is no way back from the set's end
      EXPECT_EQ(board.next(), 0);
      board.back();
    }
    lay(wanted, last, last + 1);
    EXPECT_EQ(board.next(), 10);
  }
}
