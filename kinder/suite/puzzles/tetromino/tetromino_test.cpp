// Temples of two pieces: each can be built, and a child's fingers build them.
#include "engine/ui/image.h"
#include "kinder/suite/play/test_suite_game.h"
#include "kinder/suite/puzzles/tetromino/targets.h"

using namespace tetromino;

TEST(Tetromino, EachBuildingHoldsItsTwoPieces) {
  int level = 0;
  for (std::span<const Target> targets : {std::span(kEasy), std::span(kNormal), std::span(kHard)}) {
    EXPECT_EQ(targets.size(), 10u);
    bool turned = false, flipped = false;
    for (const Target& target : targets) {
      EXPECT_EQ(cellsOf(target).size(), 8u) << target.rows;
      auto solution = solve(target);
      ASSERT_TRUE(solution) << target.rows;
      turned |= solution->first.turns || solution->second.turns;
      bool flip = solution->first.mirrored || solution->second.mirrored;
      flipped |= flip;
      EXPECT_TRUE(flip || level < 2) << target.rows;
    }
    EXPECT_EQ(turned, level > 0);
    EXPECT_EQ(flipped, level > 1);
    ++level;
  }
}

namespace {
// The building on the screen, as its row of the table.
Target shownTarget() {
  for (std::span<const Target> targets : {std::span(kEasy), std::span(kNormal), std::span(kHard)})
    for (const Target& target : targets) {
      bool same = readCells(kPieces[target.drag1]) == find("Pieces")->child("1")->get<CubeFigure>()->cells &&
                  readCells(kPieces[target.drag2]) == find("Pieces")->child("2")->get<CubeFigure>()->cells;
      List<Vec2> cells = cellsOf(target);
      for (int i = 0; i < kColumns * kRows; ++i)
        same = same && cells.has({i % kColumns * 1.0, kRows - 1.0 - i / kColumns}) == (find("Cells")->child(i)->get<Image>()->picture == "slot");
      if (same) return target;
    }
  throw Error("an unknown building");
}

void lay(Play& play, const char* piece, const Placing& how) {
  int cell = static_cast<int>(how.cell.x) + kColumns * (kRows - 1 - static_cast<int>(how.cell.y));
  play.dragFrom(find("Pieces")->child(piece)->position(), find("Cells")->child(cell)->position());
  // Which way the keys turn and flip hangs on what they did to the other piece.
  Ref<SceneObject> laid = find("Pieces")->child(piece);
  if (laid->mirrored != how.mirrored) play.tap("Keys/Flip");
  auto isTurned = [&] { return std::abs(std::remainder(laid->turn + 90 * how.turns, 360)) < 1; };
  for (int turns = 0; turns < 4 && !isTurned(); ++turns, play.seconds(0.3)) play.tap("Keys/Turn");
  play.seconds(0.3);
}
}  // namespace

TEST(Tetromino, TurnsAndFlipsBuildEachTemple) {
  playToTheEnd("Kids2_8Pentomino", [](Play& play, bool right) {
    auto [first, second] = *solve(shownTarget());
    lay(play, "1", first);
    if (!right) second.cell = second.cell == Vec2(0, kRows - 1) || first.cell == Vec2(0, kRows - 1) ? Vec2(kColumns - 1, 0) : Vec2(0, kRows - 1);
    lay(play, "2", second);
    play.tap("Keys/Check");
  });
}

TEST(Tetromino, APieceSlidesToTheNearestCellThatItTouchesAndTwoMayOverlap) {
  TestLesson lesson("Kids2_8Pentomino");
  Ref<SceneObject> first = find("Pieces")->child("1"), second = find("Pieces")->child("2"), cells = find("Cells");
  lesson.play.dragFrom(first->position(), cells->child(kColumns)->position() - Vec2(1.8, 0));  // its right half lies on the board
  lesson.play.seconds(0.3);
  EXPECT_LT(distance(first->position(), cells->child(kColumns)->position()), 0.01);
  lesson.play.dragFrom(second->position(), first->position());
  lesson.play.seconds(0.3);
  EXPECT_LT(distance(first->position(), second->position()), 0.01);
}

TEST(Tetromino, TurnAndFlipGoByWhatTheyDidBefore) {
  TestLesson lesson("Kids2_8Pentomino");
  Ref<SceneObject> first = find("Pieces")->child("1"), second = find("Pieces")->child("2");
  lesson.play.tap("Pieces/1");
  lesson.play.tap("Keys/Turn");
  lesson.play.seconds(0.3);
  EXPECT_FLOAT_EQ(first->turn, -90);
  lesson.play.tap("Pieces/2");
  lesson.play.tap("Keys/Flip");  // top to bottom, as the other one was turned once
  EXPECT_TRUE(second->mirrored);
  EXPECT_FLOAT_EQ(second->turn, 180);
  lesson.play.tap("Pieces/1");
  lesson.play.tap("Keys/Turn");  // anticlockwise, as the other one was flipped once
  lesson.play.seconds(0.3);
  EXPECT_FLOAT_EQ(first->turn, 0);
}
