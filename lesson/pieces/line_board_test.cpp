// The line board played with a finger.
#include <gtest/gtest.h>

#include "engine/base/random.h"
#include "engine/play/play.h"
#include "lesson/pieces/line_board.h"

TEST(LineBoard, AFingerReshapesTheSquare) {
  Play play;
  play.open("LineBoard");
  auto& board = dynamic_cast<LineBoard&>(*find("Board")->get<Component>());
  const float cell = board.GRID_WIDTH;
  auto at = [&](double column, double row) { return board.LEFTTOP + Vec2(cell * column, -cell * row); };
  auto corners = [&] { return board.corners().count(); };
  EXPECT_EQ(board.GetRectangleArea(), 9);

  play.dragFrom(at(1.5, 3), at(1.4, 4.2));  // a side, split
  EXPECT_EQ(corners(), 5);
  play.dragFrom(at(1, 4), at(1.2, 3.1));  // and dropped back
  EXPECT_EQ(corners(), 4);

  play.dragFrom(at(3, 3), at(3, 2));
  EXPECT_EQ(board.GetRectangleArea(), 0);
  play.dragFrom(at(0, 3), at(0, 2));
  EXPECT_EQ(board.GetRectangleArea(), 6);

  play.dragFrom(at(3, 2), at(0, 0));  // the far corner refuses it
  EXPECT_EQ(board.GetRectangleArea(), 6);
  play.dragFrom(at(3, 2), at(3, 0));
  EXPECT_EQ(corners(), 3);
  play.dragFrom(at(3, 0), at(0, 0));  // a triangle keeps its corners
  EXPECT_EQ(corners(), 3);

  play.tap("Again");
  EXPECT_EQ(board.GetRectangleArea(), 9);
  EXPECT_EQ(board.pooledLines[0]->name(), "line_0");
  Random random(3);
  for (int i = 0; i < 300; ++i) {
    play.dragFrom(random.pick(board.pooledLineVertices)->vertexPosition, at(random.real(-1, 11), random.real(-1, 11)), 0.05);
    ASSERT_GE(corners(), 3);
    ASSERT_EQ(corners(), board.pooledLines.count());
  }
  EXPECT_TRUE(play.errors().empty());
}
