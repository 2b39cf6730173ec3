// A round board of pegs.
#include "lesson/pieces/circle_board.h"
#include "engine/scene/test_world.h"

class CircleBoardTest : public WorldTest {
 protected:
  Ref<CircleBoard> made(const std::string& type) {
    open(
        R"xml(<object name="Pegs" at="2,1"><CircleBoard circular="Spoke" txtPrefab="Text" mBoardType=")xml" + type +
        R"xml("/><object name="Spoke"><object/><object at="0,1"/><object at="0,2"/><object at="0,3"/></object><label name="Text" shown="false"/></object>)xml");
    return world().scene().child("Pegs")->get<CircleBoard>();
  }
};

TEST_F(CircleBoardTest, PegsLieRoundTheMiddle) {
  auto board = made("4");
  EXPECT_LT(distance(board->peg(0, 17), {2, 1}), 1e-5);
  EXPECT_LT(distance(board->peg(3, 0), {2, 4}), 1e-5);
  EXPECT_LT(distance(board->peg(3, 6), {-1, 1}), 1e-5);  // anticlockwise
  EXPECT_LT(distance(board->peg(2, 12), {2, -1}), 1e-5);
  EXPECT_TRUE(board->IsPositionInBoardCorner({4.9, 3.9}));
  EXPECT_FALSE(board->IsPositionInBoardCorner({5.1, 1}));
  EXPECT_EQ(board->object().childCount(), 25);  // 24 spokes and the text
}

TEST_F(CircleBoardTest, HoursOrDegreesStandBesideTheRings) {
  EXPECT_EQ(made("5")->object().childCount(), 25 + 8);
  EXPECT_LT(distance(world().scene().child("Pegs/9")->position(), {1.3, 1}), 1e-5);
  EXPECT_EQ(made("6")->object().childCount(), 25 + 5);
  EXPECT_LT(distance(world().scene().child("Pegs/90°")->position(), {4.4, 1}), 1e-5);
}
