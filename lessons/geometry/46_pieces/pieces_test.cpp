#include "lesson/pieces/cube_figure.h"
#include "lesson/test_reading.h"
#include "lessons/geometry/46_pieces/boards.h"

TEST(Pentominoes, FillEveryBoard) {
  for (int difficulty : {1, 2, 3})
    for (const char* board : pentomino::boards(difficulty)) {
      auto cells = pentomino::cellsOf(board);
      EXPECT_EQ(cells.count(), 5 * (difficulty + 1)) << board;
      EXPECT_EQ(pentomino::fill(cells).count(), difficulty + 1) << board;
    }
}

// Pieces are turned and flipped before they are dragged to their place; the last one hands the board in.
TEST(Lesson46, AFullBoardIsRightAndAGapIsWrong) {
  TestLesson lesson("Geometry-MovingPolygon-46", 2);
  for (bool right : {true, false, true}) {
    if (!right) {
      lesson.play.dragFrom(at("Tiles/2")->position(), at("Middle")->position());
      lesson.play.tap("Keys/Check");  // gives up
      EXPECT_FALSE(lesson.verdict());
      continue;
    }
    List<Vec2> cells;  // as columns and rows of the first one
    const float side = at("Tiles/0")->get<CubeFigure>()->side;
    const Vec2 first = at("Cells/1")->position();
    for (const auto& cell : at("Cells")->children())
      if (cell->isShown()) {
        Vec2 away = (cell->position() - first) / side;
        cells.push_back({std::round(away.x), std::round(away.y)});
      }
    for (const auto& [piece, how] : pentomino::fill(cells)) {
      std::string tile = joined("Tiles/", piece);
      lesson.play.tap(tile);
      for (int i = 0; i < how.turns; ++i) lesson.play.tap("Keys/Turn");
      if (how.mirrored) lesson.play.tap("Keys/Flip");
      lesson.play.dragFrom(at(tile)->position(), first + how.cell * side);
    }
    EXPECT_TRUE(lesson.verdict());
  }
}

TEST(Lesson46, APieceSettlesAtTheNearestFreePlace) {
  TestLesson lesson("Geometry-MovingPolygon-46", 2, 9005);
  for (Vec2 beside : {Vec2(0, 0.6), Vec2(-0.5, 0.5), Vec2(0.6, -0.3)}) {
    lesson.play.tap("Keys/Again");
    Vec2 aim;  // a column of five free cells
    for (const auto& cell : at("Cells")->children()) {
      int below = 0;
      for (const auto& other : at("Cells")->children())
        for (int i = 1; i < 5; ++i) below += other->isShown() && distance(other->position(), cell->position() - Vec2(0, 1.2 * i)) < 0.1;
      if (cell->isShown() && below == 4) aim = cell->position() - Vec2(0, 2.4);
    }
    lesson.play.dragFrom(at("Tiles/5")->position(), aim + beside);
    Ref<CubeFigure> laid;
    for (const auto& figure : findAll<CubeFigure>())
      if (figure->object().scale.x == 1) laid = figure;
    ASSERT_TRUE(laid);
    for (Vec2 square : laid->places())
      EXPECT_TRUE(std::ranges::any_of(at("Cells")->children(), [&](const auto& cell) { return cell->isShown() && distance(cell->position(), square) < 0.05; }));
  }
}
