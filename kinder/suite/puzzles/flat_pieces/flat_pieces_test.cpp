// Boards of flat pieces: they stay where they are laid, turn by their own step, and go home when all are cleared away.
#include "engine/ui/shapes.h"
#include "lesson/test_lesson.h"

TEST(FlatPieces, APieceStaysTurnsAndGoesHome) {
  const struct {
    const char* scene;
    int pieces;
    double step, large;
  } kBoards[] = {{"TangramBoard", 7, 45, 1}, {"PatternBoard", 6, 60, 1.5}};
  for (const auto& board : kBoards) {
    TestLesson lesson(board.scene);
    EXPECT_EQ(at("Pieces")->children().count(), board.pieces);
    for (const auto& piece : at("Pieces")->children()) {
      const Vec2 home = piece->position(), there(2, 1);
      Vec2 middle;
      const Corners& corners = piece->get<ShapeVisual>()->points;
      for (Vec2 corner : corners) middle += corner / corners.count();
      lesson.play.dragFrom(home + middle, there + middle);
      lesson.play.tap("Keys/Turn");
      lesson.play.seconds(0.3);
      EXPECT_LT(distance(piece->position(), there), 0.1) << board.scene << piece->name;
      EXPECT_FLOAT_EQ(piece->turn, static_cast<float>(-board.step));
      EXPECT_FLOAT_EQ(piece->scale.x, static_cast<float>(board.large));
      lesson.play.tap("Keys/Again");
      lesson.play.seconds(0.3);
      EXPECT_LT(distance(piece->position(), home), 0.01);
      EXPECT_FLOAT_EQ(piece->turn, 0);
      EXPECT_FLOAT_EQ(piece->scale.x, 1);
    }
  }
}
