#include "lesson/pieces/area_board.h"
#include "lesson/test_reading.h"

namespace {
const std::string kScene = "Multi&Div-MultiplicationtableA-210";

int wanted(int difficulty) {
  auto asked = numbersIn(textAt("Question"));
  return difficulty == 1 ? asked[1] : asked[1] / asked[0];
}
// From the knob's outer half into that column or row.
void fill(Play& play, int difficulty, int count) {
  Ref<AreaBoard> board = findFirst<AreaBoard>();
  const double to = count - 0.8;
  play.dragFrom(board->corner(-0.1, -0.1), difficulty == 3 ? board->corner(0.3, to) : board->corner(to, 0.3), 0.5);
}
}  // namespace

TEST(Lesson210, RowsAndColumnsAreFilledUntilTheyAreEnough) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(kScene, difficulty, 2);
    for (bool right : {true, false}) {
      fill(lesson.play, difficulty, right ? wanted(difficulty) : wanted(difficulty) - 1);
      lesson.play.tap("Keys/Next");
      lesson.play.seconds(0.3);
      EXPECT_TRUE(GameResult::isShowingResult);
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
  }
}

TEST(Lesson210, AFingerColoursWhatItEntersAndTakesItBack) {
  TestLesson lesson(kScene, 1, 2);
  Ref<AreaBoard> board = findFirst<AreaBoard>();
  lesson.play.dragFrom(board->corner(4.5, 0.5), board->corner(4.5, 0.5), 0.1);
  EXPECT_EQ(board->wide, 0);  // a tap colours nothing
  fill(lesson.play, 1, 6);
  EXPECT_EQ(board->wide, 6);
  lesson.play.dragFrom(board->corner(5.5, 0.5), board->corner(3.5, 0.5), 0.5);
  EXPECT_EQ(board->wide, 3);
  lesson.play.tap("Keys/Clear");
  EXPECT_EQ(board->wide, 0);
  EXPECT_EQ(textAt("Result"), "?");
}

TEST(Lesson210, TheTickCountsWhatTheChildColoured) {
  TestLesson lesson(kScene, 2, 2);
  const int area = numberAt("Result");
  const int count = wanted(2) == 3 ? 4 : 3;
  fill(lesson.play, 2, count);
  lesson.play.tap("Keys/Check");
  Ref<AreaBoard> board = findFirst<AreaBoard>();
  for (int i = 0; i <= count; ++i) {
    lesson.play.seconds(i == 0 ? 0.2 : 0.4);
    EXPECT_EQ(board->wide, i);
    EXPECT_EQ(board->otherWide * board->otherHigh, area);
  }
  lesson.play.seconds(1);
  EXPECT_FALSE(GameResult::isShowingResult);
  lesson.play.seconds(0.4);
  EXPECT_TRUE(GameResult::isShowingResult);
  EXPECT_EQ(board->wide, count);
}

TEST(Lesson210, NoNumberFollowsItself) {
  TestLesson lesson(kScene, 1, 2);
  int last = 0;
  lesson.questions(1000, [&] {
    auto asked = numbersIn(textAt("Question"));
    EXPECT_FALSE(asked[0] == 5 && (asked[1] == 2 || last == 2));
    last = asked[1];
  });
}
