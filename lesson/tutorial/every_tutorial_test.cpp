// Every lesson's tutorials: the hand answers a question right, and then the child stands before the first one.
#include "engine/scene/scene_file.h"
#include "lesson/test_lesson.h"

namespace {
// These only show how it is played, and judge nothing.
const std::set<std::pair<std::string, int>> kWithoutVerdict{{"Multi&Div-MultiplicationtableB-211", 1}, {"Multi&Div-Div2digitnumbersB-313", 2}};

void playTutorial(const std::string& scene, int difficulty, int which, double misses) {
  Play play({.difficulty = difficulty, .lesson = which, .handMisses = misses, .fromStart = true});
  play.open(scene);
  Ref<GameController> lesson = findFirst<GameController>();
  if (!lesson || lesson->isKidsGame) return;
  play.until([] { return bool(find("TutorialChooseCanvas")); });
  play.tap("TutorialChooseCanvas/Panel/Yes");
  if (!kWithoutVerdict.contains({scene, which})) play.until([&] { return lesson->rightAnswerCount() > 0; }, 120);
  play.until([&] { return lesson->stageCount == 1 && !lesson->ingTutorial && !find("QuizBanner"); }, 120);
  EXPECT_EQ(lesson->rightAnswerCount(), 0);
  EXPECT_TRUE(play.errors().empty()) << play.errors().front();
}
}  // namespace

class EveryTutorial : public testing::TestWithParam<std::string> {};

TEST_P(EveryTutorial, AnswersItsQuestionRight) {
  for (int which = 1; which <= lessonsIn(GetParam()); ++which)
    for (int difficulty : {1, 2, 3})
      for (double misses : {0.0, 0.2}) {  // exactly, and as a child's finger lands on a tablet
        SCOPED_TRACE(testing::Message() << GetParam() << " --from start --difficulty " << difficulty << " --lesson " << which << ", " << misses << " beside");
        playTutorial(GetParam(), difficulty, which, misses);
      }
}

INSTANTIATE_TEST_SUITE_P(All, EveryTutorial, testing::ValuesIn(sceneNames()), [](const auto& scene) { return testNameOf(scene.param); });
