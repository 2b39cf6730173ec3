// Every lesson's tutorials: the hand answers a question right, and then the child stands before the first one.
#include "engine/scene/scene_file.h"
#include "lesson/test_lesson.h"

TEST(EveryTutorial, AnswersItsQuestionRight) {
  int played = 0;
  for (const std::string& scene : sceneNames())
    for (int difficulty : {1, 2, 3}) {
      SCOPED_TRACE(testing::Message() << scene << " --from start --difficulty " << difficulty);
      Play play({.difficulty = difficulty, .fromStart = true});
      play.open(scene);
      Ref<GameController> lesson = findFirst<GameController>();
      if (!lesson || lesson->isKidsGame) continue;
      if (!(difficulty == 1 ? lesson->EasyTutorialController : difficulty == 2 ? lesson->NormalTutorialController : lesson->HardTutorialController)) continue;
      ++played;
      play.until([] { return bool(find("TutorialChooseCanvas")); });
      play.tap("TutorialChooseCanvas/Panel/Yes");
      play.until([] { return GameResult::isShowingResult; }, 120);
      EXPECT_TRUE(GameResult::Instance()->correctPanel->isShown());
      play.until([&] { return lesson->stageCount == 1 && !lesson->ingTutorial && !find("QuizBanner"); }, 120);
      EXPECT_EQ(lesson->rightAnswerCount(), 0);
      EXPECT_TRUE(play.errors().empty()) << play.errors().front();
    }
  EXPECT_GT(played, 0);
}
