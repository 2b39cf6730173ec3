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
      for (int tap = 0; tap < 2; ++tap) lesson.play.tap("Keys/Next");  // a double tap is one
      lesson.play.seconds(0.5);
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
    lesson.touched();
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
  lesson.goOn();
  EXPECT_EQ(marked(), (List<int>{9, 11, 25, 27}));
  EXPECT_EQ(findFirst<LevelBoard>()->counter->text, "2번 문제");
  lesson.goOn(28);
  EXPECT_EQ(marked(), (List<int>{1, 10, 11}));
  EXPECT_EQ(shownIn("Dots"), 17);
  lesson.goOn();
  EXPECT_EQ(marked(), (List<int>{10, 12, 26, 28})) << "it begins anew";
}

namespace {
void countAll(Play& play, bool right) {
  int all = shownIn("Balls") + shownIn("Balls2");
  play.tap(joined("NumberPad/Keys/", right ? all : all - 1));
}
}  // namespace

TEST(BallLevels, SmallAndBigBallsCountAlike) { playToTheEnd("BallQuiz", countAll); }

TEST(BallLevels, WrongAnswersComeOnceMoreAndChangeNoScore) {
  for (const char* way : {"SecondLook/Panel/Leave", "Top/menuBarPrefab/ButtonHome"}) {
    TestLesson lesson("BallQuiz", 3);
    Play& play = lesson.play;
    for (int question = 1; question <= 10; ++question) {
      if (question == 3)
        play.tap("Unanswered/Next");  // passed over: neither right nor wrong
      else
        countAll(play, question != 2 && question != 5);
      lesson.verdict();
    }
    EXPECT_TRUE(play.shows("SecondLook/Panel"));
    EXPECT_FALSE(play.shows("alertObject"));
    play.tap("SecondLook/Panel/Review");
    lesson.untilRead();
    EXPECT_EQ(lesson.controller()->totalStageCount, 2);
    EXPECT_EQ(shownIn("Balls") + shownIn("Balls2"), 4);  // the second question without the level's two more
    countAll(play, true);
    lesson.verdict();
    countAll(play, false);
    lesson.verdict();
    EXPECT_FALSE(play.shows("SecondLook/Panel/Review"));
    play.tap(way);
    EXPECT_EQ(lesson.rightAnswersAtTheEnd(), 7);
    play.frames(2);
    EXPECT_EQ(Settings::text("1-3_Title_1stPt"), "7");
  }
}

TEST(BallLevels, NextGoesOnWithoutAnAnswerByOneQuestion) {
  TestLesson lesson("BallQuiz");
  Play& play = lesson.play;
  play.tap("Unanswered/Next");
  play.tapAt(find("Unanswered")->child("Next")->position());
  play.seconds(4.2);
  EXPECT_EQ(lesson.controller()->stageCount, 2);
  play.seconds(6);
  EXPECT_EQ(lesson.controller()->stageCount, 2);
}
