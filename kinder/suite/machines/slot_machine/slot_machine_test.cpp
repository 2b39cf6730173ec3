// The slot machine: equal reels are pressed, and a pull over them says that all differ.
#include "kinder/pieces/reel.h"
#include "kinder/suite/machines/slot_machine/questions.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
Ref<SceneObject> reel(int i) { return find("Machine")->child(std::to_string(i + 1)); }
int shown(int i) { return reel(i)->getInChildren<Reel>()->cardValue; }
bool stands() { return shown(0) && shown(1) && shown(2); }

void pull(Play& play) {
  play.tap("Lever");
  play.until([] { return !stands(); });
  play.until(stands);
  play.seconds(0.1);
}
}  // namespace

TEST(SlotMachine, PressedReelsArePutAgainstEachOther) {
  const struct {
    slot_machine::Qus question;
    int most;
    bool allDiffer;
  } rows[] = {{{2, 2, 4}, 2, false}, {{1, 4, 1}, 2, false}, {{3, 3, 3}, 3, false}, {{0, 1, 5}, 1, true}};
  for (const auto& [question, most, allDiffer] : rows) {
    EXPECT_EQ(question.most(), most);
    EXPECT_EQ(question.allDiffer(), allDiffer);
  }
}

TEST(SlotMachine, ThePullAfterTheLastAnswerEndsThePlay) {
  for (int difficulty : {1, 3}) {
    TestLesson lesson("SlotMachine", difficulty);
    Play& play = lesson.play;
    play.tap("Machine/1");  // before the lever it does nothing
    pull(play);
    int rightPulls = 0;
    for (int question = 1; question <= 10; ++question) {
      ASSERT_EQ(lesson.controller()->stageCount, question);
      int answers = lesson.controller()->rightAnswerCount();
      bool right = question % 3 != 0, allEqual = shown(0) == shown(1) && shown(1) == shown(2),
           allDiffer = shown(0) != shown(1) && shown(1) != shown(2) && shown(0) != shown(2);
      if (right ? allDiffer : allEqual) {
        rightPulls += right;
        play.seconds(2.1);
        pull(play);
      } else {
        for (int i = 0; i < 3; ++i)
          if (!right || shown(i) == shown((i + 1) % 3) || shown(i) == shown((i + 2) % 3)) play.tapAt(reel(i)->position());
        play.seconds(5);
        for (int i = 0; i < 3; ++i) play.tapAt(reel(i)->position());  // no answer to the next question
        EXPECT_EQ(lesson.controller()->stageCount, question);         // it waits for the lever
        EXPECT_FALSE(lesson.controller()->isFinished());
        question < 10 ? pull(play) : play.tap("Lever");
      }
      EXPECT_EQ(lesson.controller()->rightAnswerCount() > answers, right) << question;
    }
    play.until([&] { return lesson.controller()->isFinished(); });
    EXPECT_EQ(Settings::text("1-8_Title_1stPt"), std::to_string(rightPulls));
  }
}

TEST(SlotMachine, APullThatAnswersSpinsAtOnceAndPressedReelsDontHoldTheLeverUp) {
  TestLesson lesson("SlotMachine");
  Play& play = lesson.play;
  play.tap("Lever");
  play.seconds(5.2);  // 2, 2, 4: the last reel still falls into its place
  play.tap("Machine/1");
  play.tap("Machine/2");
  play.frames(3);
  EXPECT_FALSE(play.shows("Machine/1/Mark"));
  play.seconds(3);
  play.tap("Lever");
  play.frames(3);
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 1);
  EXPECT_FALSE(stands());
  play.seconds(8.1);  // 0, 1, 5
  ASSERT_TRUE(stands());
  play.tap("Lever");
  play.frames(5);
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 2);
  EXPECT_FALSE(stands()) << "the sign shows while they run";
}
