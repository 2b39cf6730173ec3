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

namespace {
// The finger takes a piece off the tray, so that its square `o` comes to lie there.
void lay(Play& play, int piece, Vec2 place) {
  const Ref<CubeFigure> kind = at(joined("Tiles/", piece))->get<CubeFigure>();
  const Vec2 grip = kind->position(), toMiddle = kind->object().toWorld(kind->bounds().middle()) - grip;
  const double larger = 1 / kind->object().scale.x;  // on the board, round the same middle
  play.dragFrom(grip, place - toMiddle * (1 - larger) - Vec2(-1, 1));
}
List<Ref<CubeFigure>> onBoard() {
  List<Ref<CubeFigure>> all = findAll<CubeFigure>();
  std::erase_if(all, [](const auto& figure) { return figure->object().scale.x != 1; });
  return all;
}
}  // namespace

// Pieces are turned and flipped before they are dragged to their place; the last one hands the board in.
TEST(Lesson46, AFullBoardIsRightAndAGapIsWrong) {
  TestLesson lesson("Geometry-MovingPolygon-46", 2);
  for (bool right : {true, false, true}) {
    if (!right) {
      lay(lesson.play, 2, at("Middle")->position());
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
      lesson.play.tap(joined("Tiles/", piece));
      for (int i = 0; i < how.turns; ++i) lesson.play.tap("Keys/Turn");
      if (how.mirrored) lesson.play.tap("Keys/Flip");
      lay(lesson.play, piece, first + how.cell * side);
    }
    EXPECT_TRUE(lesson.verdict());
  }
}

TEST(Lesson46, AsksForEveryBoard) {
  std::set<std::string> seen;
  for (unsigned seed : {1u, 2u, 3u}) {
    TestLesson lesson("Geometry-MovingPolygon-46", 1, seed);
    for (int question = 1; question < 10; ++question) {
      std::string cells;
      for (const auto& cell : at("Cells")->children())
        if (cell->isShown()) cells += joined(cell->position().x, ",", cell->position().y, " ");
      seen.insert(cells);
      lesson.play.tap("Keys/Check");
      EXPECT_FALSE(lesson.verdict());
    }
  }
  EXPECT_EQ(seen.size(), pentomino::boards(1).size());
}

TEST(Lesson46, APieceSettlesOnlyOverFreeCells) {
  TestLesson lesson("Geometry-MovingPolygon-46", 2, 9006);
  Vec2 aim;  // the middle of a column of five
  for (const auto& cell : at("Cells")->children()) {
    int below = 0;
    for (const auto& other : at("Cells")->children())
      for (int i = 1; i < 5; ++i) below += other->isShown() && distance(other->position(), cell->position() - Vec2(0, 1.2 * i)) < 0.1;
    if (cell->isShown() && below == 4) aim = cell->position() - Vec2(0, 2.4);
  }
  const struct {
    Vec2 beside;
    bool settles;
  } drops[] = {{{0, 0}, true}, {{0.3, -0.4}, true}, {{0, 0.7}, false}, {{0.5, 0.5}, false}};
  for (const auto& [beside, settles] : drops) {
    lesson.play.tap("Keys/Again");
    lay(lesson.play, 5, aim + beside);
    const auto laid = onBoard();
    ASSERT_EQ(laid.count(), settles) << beside.x << ", " << beside.y;
    if (settles) EXPECT_LT(distance(laid[0]->position(), aim), 0.01);
  }
  lesson.play.tap("Keys/Again");
  lay(lesson.play, 5, aim);
  lay(lesson.play, 5, aim);
  EXPECT_EQ(onBoard().count(), 1) << "two pieces share their cells";
  lesson.play.tapAt(aim);  // moves none
  ASSERT_EQ(onBoard().count(), 1);
  EXPECT_LT(distance(onBoard()[0]->position(), aim), 0.01);
}

TEST(Lesson46, AFlippedPieceTurnsTheOtherWayAndClearPutsItBack) {
  TestLesson lesson("Geometry-MovingPolygon-46", 2);
  const Ref<SceneObject> piece = at("Tiles/4");
  const float side = piece->get<CubeFigure>()->side;
  const Vec2 up = piece->toWorld({0, side}) - piece->position();
  auto upNow = [&] { return piece->toWorld({0, side}) - piece->position(); };
  lesson.play.tap("Tiles/4");
  lesson.play.tap("Keys/Turn");
  EXPECT_GT(upNow().x, 0);
  lesson.play.tap("Keys/Again");
  EXPECT_LT(distance(upNow(), up), 0.01);
  lesson.play.tap("Keys/Flip");
  lesson.play.tap("Keys/Turn");
  EXPECT_LT(upNow().x, 0);
}
