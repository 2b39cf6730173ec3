// Balls that fly into the glove: the count of those caught is right, also before all have come.
#include <set>

#include "kinder/suite/play/test_suite_game.h"

namespace {
int shownIn(const char* name) {
  int count = 0;
  for (const auto& each : find(name)->children()) count += each->isShown();
  return count;
}
}  // namespace

TEST(RollingBalls, AllThatWereCaughtAreCounted) {
  playToTheEnd("RollingBalls", [](Play& play, bool right) {
    std::set<int> thrown;
    play.until([&] {
      for (const auto& ball : find("Balls")->children())
        if (ball->isShown()) thrown.insert(ball->siblingIndex());
      return !thrown.empty() && shownIn("Balls") == 0;
    });
    play.tap(joined("NumberPad/Keys/", right ? thrown.size() : thrown.size() - 1));
  });
}

TEST(RollingBalls, AnEarlyAnswerIsJudgedByTheBallsCaughtSoFar) {
  struct {
    double after;
    int pressed;
    bool right;
  } cases[] = {{0.5, 3, false}, {7.5, 2, true}, {7.5, 5, false}};
  for (const auto& c : cases) {
    TestLesson lesson("RollingBalls");
    const int caught = c.after > 1 ? 2 : 0;
    lesson.play.seconds(c.after);
    const int flying = shownIn("Balls");
    lesson.play.tap(joined("NumberPad/Keys/", c.pressed));
    lesson.play.seconds(1.4);
    EXPECT_EQ(shownIn("AnswerBalls"), caught);
    EXPECT_EQ(shownIn("Balls"), flying) << "the others fly on";
    EXPECT_EQ(lesson.verdict(), c.right);
  }
}

TEST(RollingBalls, ThereAreNeverAsManyAsBefore) {
  TestLesson lesson("RollingBalls", 3);
  int last = 0;
  lesson.questions(60, [&] {
    EXPECT_NE(shownIn("Balls"), last);
    last = shownIn("Balls");
  });
}
