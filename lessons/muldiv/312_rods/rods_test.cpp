#include "lesson/test_reading.h"

namespace {
void findRest(Play& play, int difficulty, bool right) {
  auto n = numbersIn(textAt("Answer/Panel/Question"));
  int wanted = difficulty == 1 ? n[1] / n[0] : difficulty == 2 ? (n[0] - n[2]) / n[1] : n[0] * n[1] + n[2];
  if (!right) --wanted;
  if (difficulty == 1) {
    for (int i = 0; i < wanted; ++i) play.tap("Rods/More");
    return play.tap("Keys/Check");
  }
  typeOn(play, "Answer/Panel/Keys", wanted);
  play.tap("Answer/Panel/Keys/Enter");
}
}  // namespace

TEST(Lesson312, TheRestIsAlwaysTooSmallForAnotherRod) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Multi&Div-Div2digitnumbersA-312", difficulty);
    lesson.questions(300, [difficulty] {
      auto n = numbersIn(textAt("Answer/Panel/Question"));  // the two that are known, and the rest
      ASSERT_EQ(n.count(), 3);
      int other = difficulty == 1 ? n[1] / n[0] : difficulty == 2 ? (n[0] - n[2]) / n[1] : n[1], known = difficulty == 2 ? n[1] : n[0];
      EXPECT_LT(n[2], std::min(other, known));
      EXPECT_LE(std::max(other, known), 9);
    });
  }
}

TEST(Lesson312, IsPlayedToItsEnd) { playToItsEnd("Multi&Div-Div2digitnumbersA-312", {1, 2, 3}, findRest); }
