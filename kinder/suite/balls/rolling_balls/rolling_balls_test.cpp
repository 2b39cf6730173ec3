// Balls that fly into the glove: the count of those caught is right, also before all have come.
#include <set>

#include "engine/ui/button.h"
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

TEST(RollingBalls, BeforeTheFirstBallIsCaughtThereIsNothingToAnswer) {
  TestLesson lesson("RollingBalls");
  for (int taps = 0; taps < 4; ++taps, lesson.play.seconds(1)) lesson.play.tapAt(find("NumberPad")->child("Keys/5")->position());
  EXPECT_EQ(shownIn("AnswerBalls"), 0);
  EXPECT_EQ(lesson.controller()->stageCount, 1);
}

TEST(RollingBalls, AnEarlyAnswerIsJudgedByTheBallsCaughtSoFar) {
  TestLesson lesson("RollingBalls");
  lesson.play.seconds(7.5);  // the second one has arrived, the others are on their way
  lesson.play.tap("NumberPad/Keys/2");
  lesson.play.seconds(1.4);
  EXPECT_EQ(shownIn("AnswerBalls"), 2);
  EXPECT_EQ(find("NumberPad")->child("Keys/2")->get<Button>()->colour, style::sun);  // the right key's
  EXPECT_TRUE(lesson.verdict());
}
