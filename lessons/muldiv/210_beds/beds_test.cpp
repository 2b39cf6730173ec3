#include "lesson/pieces/area_board.h"
#include "lesson/test_reading.h"

TEST(Lesson210, RowsAndColumnsAreFilledUntilTheyAreEnough) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Multi&Div-MultiplicationtableA-210", difficulty, 2);
    for (bool right : {true, false}) {
      auto asked = numbersIn(textAt("Question"));
      int wanted = difficulty == 1 ? asked[1] : asked[1] / asked[0], to = right ? wanted : wanted - 1;
      Ref<AreaBoard> board = findFirst<AreaBoard>();
      lesson.play.dragFrom(board->corner(0.5, 0.5), difficulty == 3 ? board->corner(0.5, to) : board->corner(to, 0.5));
      lesson.play.tap("Keys/Check");
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
  }
}
