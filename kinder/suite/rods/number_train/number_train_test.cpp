// The number train: the wagon that makes it as long as the platform is right, and each tap that leads there can be made.
#include "engine/ui/label.h"
#include "kinder/pieces/hand_hint.h"
#include "kinder/suite/play/level_key.h"
#include "kinder/suite/play/test_suite_game.h"
#include "kinder/suite/rods/number_train/question_sets.h"

// Goes through all 15 pairs of each set, though a play asks only ten.
TEST(NumberTrain, TheMissingWagonCanBeReachedByTaps) {
  for (bool isPlus : {true, false})
    for (int difficulty : {1, 2, 3})
      for (QuestionNumberPair pair : (isPlus ? number_train::kAdding : number_train::kTakingAway)[static_cast<std::size_t>(difficulty - 1)]) {
        // The missing wagon is the difference, taken so that it is positive: {4, 7} when adding
        // and {7, 4} when taking away both give 3.
        int missing = isPlus ? pair.a - pair.q : pair.q - pair.a;
        // On level 1 longest() is the missing length itself, so only the lower bound can fail
        // there. On level 2 adding, {6, 8} misses 2 and allows up to 10 - 6 = 4.
        EXPECT_TRUE(missing >= 1 && missing <= number_train::longest(isPlus, difficulty, pair)) << pair.q << ", " << pair.a;
        EXPECT_LE(std::max(pair.q, pair.a), 10);
      }
}

namespace {
// std::stoi throws on a label that does not begin with a number, so this works only for labels
// that hold a number at the time.
int shown(const char* label) { return std::stoi(find("Board")->child(label)->get<Label>()->text); }
}  // namespace

TEST(NumberTrain, TapsMakeTheWagonFit) {
  for (const char* scene : {"Kids1_10NumberRod", "NumberTrainMinus"}) {
    playToTheEnd(scene, [](Play& play, bool right) {
      // Adding makes the result larger than the given rod and taking away makes it smaller;
      // std::abs lets one player serve both scenes. For a right answer the loop below taps until
      // the wagon fits, for a wrong one only as long as it still fits.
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
    // The first adding pairs of these levels are {4, 5} and {5, 6}, so one unit is missing in
    // both.
    EXPECT_EQ(shown("Result") - shown("Given"), 1);
    EXPECT_EQ(findFirst<HandHint>()->way[0]->name, "Check");
  }
}

TEST(NumberTrain, TheStartBeginsAPlayAtTheLevelThatIsChosenThen) {
  Play play({.difficulty = 1, .fromStart = true});
  play.open("Kids1_10NumberRod");
  play.seconds(1);
  Ref<StageLesson> game = findFirst<StageLesson>();
  EXPECT_EQ(game->stageCount, 0);
  play.tap("AnswerTouchChecker");  // the rod grows, but nothing is asked
  play.tapAt(find("Check")->position());
  play.tap("Keys/Start");
  auto answerRight = [&] {
    // Kept before the tap on the tick, so that the wait below ends only when the lesson has gone
    // on to a later stage.
    const int stage = game->stageCount;
    play.seconds(0.6);
    while (shown("Result") - shown("Given") != shown("Made")) play.tap("AnswerTouchChecker");
    play.tap("Keys/Check");
    play.until([&] { return game->stageCount > stage; });
  };
  answerRight();
  answerRight();
  EXPECT_EQ(game->rightAnswerCount(), 2);
  findFirst<LevelKey>()->choose(2);
  // Two questions are answered, so the third pair of the easy set, {3, 6}, must still stand after
  // the choice. The hard set begins with 6, so the two cannot be confused.
  EXPECT_EQ(shown("Given"), number_train::kAdding[0][2].q) << "the level counts from the next start on";
  play.seconds(0.6);
  play.tap("Keys/Start");
  EXPECT_EQ(game->stageCount, 1);
  EXPECT_EQ(game->rightAnswerCount(), 0);
  EXPECT_EQ(shown("Given"), number_train::kAdding[2][0].q);
}
