// Tutorials, the frame's start, and what a lesson leaves behind.
#include "lesson/pieces/proof.h"
#include "lesson/test_balls.h"
#include "lesson/test_lesson.h"
#include "lesson/tutorial/page_tutorial.h"
#include "lesson/tutorial/tutorial_actions.h"
#include "lesson/tutorial/tutorial_choose.h"

namespace {
struct FromStart {
  Play play{{.fromStart = true}};
  FromStart() {
    play.open("Numbers-1~10-11");
    play.until([] { return bool(find("TutorialChooseCanvas")); });
  }
  Ref<GameController> lesson() { return findFirst<GameController>(); }
  ~FromStart() { EXPECT_TRUE(play.errors().empty()) << play.errors().front(); }
};
}  // namespace

TEST(Tutorial, PlaysTheLessonForShowAndLeavesNothing) {
  FromStart start;
  start.play.tap("TutorialChooseCanvas/Panel/Yes");
  start.play.until([] { return bool(find("TutorialStartCanvas")); });
  EXPECT_EQ(Time::scale, 0);
  start.play.until([] { return GameResult::isShowingResult; }, 120);  // the hand has answered
  start.play.until([&] { return start.lesson()->stageCount == 1 && !start.lesson()->ingTutorial && !find("QuizBanner"); }, 120);
  EXPECT_EQ(start.lesson()->rightAnswerCount(), 0);
  EXPECT_EQ(Time::scale, 1);
}

// Whatever the hand was doing: after the banner the child stands before an untouched first question.
TEST(Tutorial, CanBeSkippedAtAnyMoment) {
  bool (*moments[])() = {
      [] { return bool(find("SkipButton")); },     // the card has just come to rest
      [] { return bool(find("NumberPad")); },      // about to answer
      [] { return proof::marks().count() == 2; },  // the answer is being laid out
      [] { return proof::marks().count() == 3; },  // the verdict is about to show
      [] { return GameResult::isShowingResult; },  // it shows
  };
  for (auto moment : moments) {
    FromStart start;
    start.play.tap("TutorialChooseCanvas/Panel/Yes");
    start.play.until([] { return bool(find("SkipButton")); });
    start.play.until(moment);
    start.play.tap("SkipButton");
    start.play.until([] { return bool(find("QuizBanner")); }, 5);
    EXPECT_FALSE(start.lesson()->ingTutorial);
    EXPECT_EQ(start.lesson()->stageCount, 0);
    start.play.until([&] { return start.lesson()->stageCount == 1; });
    EXPECT_GE(countCatches(start.play), 3);  // a whole question, counted from the start
    EXPECT_EQ(start.lesson()->stageCount, 1);
    EXPECT_EQ(start.lesson()->rightAnswerCount(), 0);
    EXPECT_EQ(start.lesson()->starPoints(), 0);
    EXPECT_FALSE(GameResult::isShowingResult);
    EXPECT_TRUE(UserInput::Instance->shouldAutoUpdateTouches);
  }
}

TEST(QuizBanner, WaitsBehindTheQuestionWhetherToLeave) {
  for (double asked : {1., 20.}) {  // answered before the banner's time is over, and after it
    FromStart start;
    auto waits = [&] { return find("QuizBanner") && Time::scale == 0 && !UserInput::Instance->shouldAutoUpdateTouches; };
    start.play.tap("TutorialChooseCanvas/Panel/No");
    start.play.until([] { return bool(find("QuizBanner")); });
    start.play.tap("ButtonHome");
    start.play.seconds(asked);
    EXPECT_TRUE(waits());
    start.play.tap("alertObject/Answers/Cancel");
    if (asked < 5) EXPECT_TRUE(waits());
    start.play.until([&] { return UserInput::Instance->shouldAutoUpdateTouches; }, 10);
    EXPECT_EQ(start.lesson()->stageCount, 1);
    EXPECT_EQ(Time::scale, 1);
  }
}

TEST(Tutorial, IsNotOfferedAgainWhereThatWasTicked) {
  FromStart start;
  start.play.tap("TutorialChooseCanvas/Panel/Never");
  EXPECT_TRUE(TutorialChoose::GetNeverSeeTutorial("Numbers-1~10-11"));
  EXPECT_FALSE(TutorialChoose::GetNeverSeeTutorial("Numbers-1~10-12"));
  start.play.open("Numbers-1~10-11");
  start.play.until([] { return bool(find("QuizBanner")); }, 5);
  EXPECT_FALSE(find("TutorialChooseCanvas"));
}

// What a step shows for a while goes with a tutorial that ends meanwhile.
TEST(Tutorial, LeavesNothingShownBehind) {
  FromStart start;
  Ref<SceneObject> hint = makeObject("Hint"), tutorial = at("Tutorial");
  hint->hide();
  for (const auto& step : tutorial->children()) destroy(step);
  Ref<TutorialActionSetActive> shows = makeObject("Shows", tutorial)->add<TutorialActionSetActive>();
  shows->targetActionObjects = {hint};
  shows->TurnAfterAction = true;
  start.play.tap("TutorialChooseCanvas/Panel/Yes");
  start.play.until([&] { return hint->isShown(); });
  start.play.until([] { return bool(find("QuizBanner")); });
  EXPECT_FALSE(hint->isShown());
}

TEST(Tutorial, PagesAreTurnedAndTheNextTouchBegins) {
  Play play;
  play.open("Demo");
  Ref<Tutorial> pages = makeObject("Pages")->add<Tutorial>();
  std::vector<int> told;
  pages->SetCallback([&](int page) { told.push_back(page); });
  for (int i = 0; i < 2; ++i) pages->panelsNormal.push_back(makeObject("Page", pages));
  play.frames(1);
  pages->StartTutorial(2);
  pages->OnNextBtn();
  pages->OnNextBtn();
  play.tapAt({0, 0});
  EXPECT_EQ(told, (std::vector<int>{0, 1, 2, Tutorial::TUTORIAL_END}));
  EXPECT_FALSE(pages);
}
