/*
 * Plays lesson 312 on its own screen: rods or keys are tapped, and the question, the answer field,
 * the rods' places and the verdict are read back from the scene. What is expected comes from the
 * numbers in the question's text, so it is worked out while that question still stands. The last
 * test hands findRest over as the player of whole rounds.
 */
#include "lesson/test_reading.h"

namespace {
const std::string kScene = "Multi&Div-Div2digitnumbersA-312", kKeys = "Keypad/Panel/Keys";
List<int> asked() { return numbersIn(textAt("Keypad/Panel/Question")); }
int wanted(int difficulty) {
  auto n = asked();
  // With 30 = 4 × 7 + 2, level 1 reads 4, 30, 2 and gets 30 / 4 = 7; level 2 reads 30, 4, 2 and
  // gets 28 / 4 = 7; level 3 has both factors and the rest, and gets 30.
  return difficulty == 1 ? n[1] / n[0] : difficulty == 2 ? (n[0] - n[2]) / n[1] : n[0] * n[1] + n[2];
}
void findRest(Play& play, int difficulty, bool right) {
  // A wrong answer is one too small.
  const int number = wanted(difficulty) - (right ? 0 : 1);
  if (difficulty > 1) return handIn(play, kKeys, number);
  for (int i = 0; i < number; ++i) play.tap("Calcul/More");
  play.tap(kKeys + "/Enter");
}
// Of those on the pile none has reached the board.
int rodsOnBoard() {
  int count = 0;
  for (const auto& rod : at("Rods")->children()) count += rod->position().x < -2.8f && rod->position().y > -3.4f;
  return count;
}
}  // namespace

TEST(Lesson312, TheRestIsAlwaysTooSmallForAnotherRod) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(kScene, difficulty);
    lesson.questions(300, [difficulty] {
      auto n = asked();  // the two that are known, and the rest
      ASSERT_EQ(n.count(), 3);
      const int other = difficulty == 3 ? n[1] : wanted(difficulty), known = difficulty == 2 ? n[1] : n[0];
      // Smaller than both factors, so that it is a proper rest whichever of the two divides.
      EXPECT_LT(n[2], std::min(other, known));
      EXPECT_LE(std::max(other, known), 9);
      if (difficulty == 3) EXPECT_NE(n[0], n[1]);
    });
  }
}

TEST(Lesson312, RodsMoveFromThePileAndBackAndClearPutsAllBack) {
  for (int difficulty : {1, 2}) {
    TestLesson lesson(kScene, difficulty, 2);
    for (int i = 0; i < 12; ++i) lesson.play.tap("Calcul/More");  // two more than there are
    // The count has stopped at ten, so one less is nine.
    lesson.play.tap("Calcul/Less");
    lesson.play.seconds(0.5);
    EXPECT_EQ(rodsOnBoard(), 9);
    EXPECT_EQ(numberAt("Keypad/Panel/Answer"), 9);
    lesson.play.tap(kKeys + "/Clear");
    EXPECT_EQ(rodsOnBoard(), 0);
    EXPECT_EQ(numberAt("Keypad/Panel/Answer"), 0);
  }
}

TEST(Lesson312, AfterEnterTheRodsGoFromTheChildsNumberToTheRightOne) {
  const struct { int difficulty, laid; } kCases[] = {{1, 2}, {1, 10}, {2, 0}, {3, 0}};
  for (const auto& [difficulty, laid] : kCases) {
    TestLesson lesson(kScene, difficulty, 2);
    // At level 3 the rods are the second number, and a rest that is not 0 lies there as one rod
    // more.
    const int rods = difficulty == 3 ? asked()[1] : wanted(difficulty), rest = difficulty == 3 && asked()[2] > 0 ? 1 : 0;
    for (int i = 0; i < laid; ++i) lesson.play.tap("Calcul/More");
    lesson.play.tap(kKeys + "/Enter");
    // Half a second for each rod that comes or goes, and one second on top: with 7 wanted, 2 laid
    // take 3.5 seconds and 10 laid take 2.5.
    EXPECT_NEAR(lesson.untilSign(), std::abs(rods - laid) * 0.5 + 1, 0.3);
    EXPECT_EQ(rodsOnBoard(), rods + rest);
    EXPECT_FALSE(lesson.verdict());
  }
}

TEST(Lesson312, TheSubmitKeyJudgesAtOnceWhatStandsThere) {
  TestLesson lesson(kScene, 1, 2);
  for (int i = wanted(1); i > 0; --i) lesson.play.tap("Calcul/More");
  lesson.play.tap("Actions/Check");
  // The right number is laid already, and this key leaves out the extra second that Enter takes.
  EXPECT_LT(lesson.untilSign(), 0.2);
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson312, IsPlayedToItsEnd) { playToItsEnd(kScene, {1, 2, 3}, findRest); }
