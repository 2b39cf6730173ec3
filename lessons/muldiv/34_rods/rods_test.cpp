#include "lesson/pieces/area_board.h"
#include "lesson/test_reading.h"

namespace {
void layRods(Play& play, int difficulty, bool right) {
  auto n = numbersIn(textAt("Answer/Panel/Question"));
  int wanted = n[0] / n[1];
  if (difficulty == 1)
    for (int i = 0; i < wanted; ++i) {
      play.drag("Rod", "Board");
      play.seconds(0.3);
    }
  typeOn(play, "Answer/Panel/Keys", right ? wanted : wanted - 1);
  play.tap("Answer/Panel/Keys/Enter");
}
}  // namespace

TEST(Lesson34, RodsFillTheRectangleRowByRow) {
  TestLesson lesson("Multi&Div-PrincipleofDivision-34", 1, 4);
  auto asked = numbersIn(textAt("Answer/Panel/Question"));
  int rods = asked[0] / asked[1];
  for (int i = 0; i < rods; ++i) {
    EXPECT_FALSE(lesson.play.shows("Answer/Panel/Keys"));
    lesson.play.drag("Rod", "Board");
    lesson.play.seconds(0.3);
  }
  EXPECT_EQ(findFirst<AreaBoard>()->high, rods);
  typeOn(lesson.play, "Answer/Panel/Keys", rods);
  lesson.play.tap("Answer/Panel/Keys/Enter");
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson34, ARodLiesWhereItIsDroppedExactlyInItsRow) {
  for (std::uint64_t seed = 1; seed <= 8; ++seed) {  // narrow and wide rectangles
    TestLesson lesson("Multi&Div-PrincipleofDivision-34", 1, seed);
    Ref<AreaBoard> board = findFirst<AreaBoard>();
    for (int row : {0, 1}) {
      lesson.play.dragFrom(at("Rod")->position(), board->corner(board->otherWide / 2.0, row + 0.5));
      lesson.play.seconds(0.3);
      EXPECT_EQ(board->high, row + 1) << board->otherWide << " × " << board->otherHigh;
    }
  }
}

TEST(Lesson34, IsPlayedToItsEnd) { playToItsEnd("Multi&Div-PrincipleofDivision-34", {1, 2, 3}, layRods); }
