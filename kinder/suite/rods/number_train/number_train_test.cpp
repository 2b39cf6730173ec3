// The number train: the wagon that makes it as long as the platform is right, and each tap that leads there can be made.
#include "engine/ui/label.h"
#include "kinder/pieces/hand_hint.h"
#include "kinder/suite/play/test_suite_game.h"
#include "kinder/suite/rods/number_train/question_sets.h"

TEST(NumberTrain, TheMissingWagonCanBeReachedByTaps) {
  for (bool isPlus : {true, false})
    for (int difficulty : {1, 2, 3})
      for (QuestionNumberPair pair : (isPlus ? number_train::kAdding : number_train::kTakingAway)[static_cast<std::size_t>(difficulty - 1)]) {
        int missing = isPlus ? pair.a - pair.q : pair.q - pair.a;
        EXPECT_TRUE(missing >= 1 && missing <= number_train::longest(isPlus, difficulty, pair)) << pair.q << ", " << pair.a;
        EXPECT_LE(std::max(pair.q, pair.a), 10);
      }
}

namespace {
int shown(const char* label) { return std::stoi(find("Board")->child(label)->get<Label>()->text); }
}  // namespace

TEST(NumberTrain, TapsMakeTheWagonFit) {
  for (const char* scene : {"Kids1_10NumberRod", "NumberTrainMinus"}) {
    playToTheEnd(scene, [](Play& play, bool right) {
      int missing = std::abs(shown("Result") - shown("Given"));
      while ((shown("Made") == missing) != right) play.tap("AnswerTouchChecker");
      play.tap("Keys/Check");
    });
  }
}

TEST(NumberTrain, TheHandShowsTheTickWhenTheFirstWagonFitsAlready) {
  for (int difficulty : {1, 2}) {
    Play play({.difficulty = difficulty});
    play.open("Kids1_10NumberRod");
    play.seconds(1);
    EXPECT_EQ(shown("Result") - shown("Given"), 1);
    EXPECT_EQ(findFirst<HandHint>()->way[0]->name, "Check");
  }
}
