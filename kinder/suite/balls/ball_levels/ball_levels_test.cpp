// The boards of balls and dots: what falls and what is marked, and the one count that is judged.
#include "engine/ui/image.h"
#include "kinder/pieces/level_board.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
int shownIn(const char* name) {
  int count = 0;
  for (const auto& each : find(name)->children()) count += each->isShown();
  return count;
}
}  // namespace

TEST(BallLevels, OnlyTheFirstCountIsJudged) {
  for (auto [first, second, right] : {std::tuple("4", "4", 1), {"5", "4", 0}}) {
    TestLesson lesson("BallCount");
    Score::Reset();
    EXPECT_EQ(shownIn("Balls"), 4);
    for (const char* entered : {first, second}) {
      lesson.play.tap(std::string("Keys/") + entered);
      lesson.play.tap("Keys/Next");
    }
    EXPECT_EQ(Score::RightAnswer, right);
    EXPECT_EQ(shownIn("Balls"), 5);
  }
}

TEST(BallLevels, AllBallsStayInTheBoxAndNoneFallAfterTheLastSet) {
  TestLesson lesson("BallCount");
  for (int set = 1; set <= 24; ++set) {
    lesson.play.seconds(4);
    for (const auto& ball : find("Balls")->children())
      if (ball->isShown()) {
        EXPECT_TRUE(ball->position().x > -7.8 && ball->position().x < 3.8 && ball->position().y > -4.8 && ball->position().y < 3.3)
            << "set " << set << ": " << ball->position().x << ", " << ball->position().y;
      }
    lesson.play.tap("Keys/Next");
  }
  EXPECT_EQ(shownIn("Balls"), 0);
}

TEST(BallLevels, DotsMarkTheCornersAndTheRoundBoardFollows) {
  TestLesson lesson("DotFigures");
  auto marked = [] {
    List<int> all;
    for (const auto& dot : find("Dots")->children())
      if (dot->isShown() && dot->get<Image>()->picture == "marble:adding") all.push_back(dot->siblingIndex());
    return all;
  };
  lesson.play.tap("Keys/Next");
  EXPECT_EQ(marked(), (List<int>{9, 11, 25, 27}));
  EXPECT_EQ(findFirst<LevelBoard>()->counter->text, "Question no:   2");
  for (int press = 2; press <= 29; ++press) lesson.play.tap("Keys/Next");
  EXPECT_EQ(marked(), (List<int>{1, 10, 11}));
  EXPECT_EQ(shownIn("Dots"), 17);
  lesson.play.tap("Keys/Next");
  EXPECT_TRUE(marked().empty());
}

TEST(BallLevels, SmallAndBigBallsCountAlike) {
  playToTheEnd("BallQuiz", [](Play& play, bool right) {
    int all = shownIn("Balls") + shownIn("Balls2");
    play.tap(say("NumberPad/Keys/", right ? all : all - 1));
  });
}
