// Breaths and taps turn the mill, which counts into the answer; the keys do the same.
#include "app/sound_mgr.h"
#include "engine/base/numbers.h"
#include "engine/sound/microphone.h"
#include "lesson/test_lesson.h"

TEST(Lesson23, TheMillCountsBreathsAndTaps) {
  TestLesson lesson("AddSub-2digitNumbers+(-)1digitNumbersB-23", 1, 4);
  auto text = [](const char* path) { return at(path)->getInChildren<Label>()->text; };
  int answer = toInt(text("Question/First")) + toInt(text("Question/Second"));
  lesson.play.tap("Steps/Ten");
  for (int tens = 0; tens < answer / 10 % 10; ++tens) {
    lesson.play.tap("Mill");
    lesson.play.seconds(1.4);
  }
  lesson.play.tap("Steps/One");
  std::string counted = text("Answer/Box");
  Microphone::pretend([] { return 0.3; });
  lesson.play.seconds(1.4);
  EXPECT_EQ(text("Answer/Box"), counted) << "nobody has opened the microphone";
  Microphone::pretend([] { return 0.0; });
  lesson.play.tap("Steps/Blow");
  for (int turns = 0; turns < answer % 10; ++turns) {
    Microphone::pretend([] { return 0.3; });
    lesson.play.seconds(0.31);
    Microphone::pretend([] { return 0.0; });
    lesson.play.seconds(1.4);
  }
  Microphone::pretend({});
  EXPECT_EQ(text("Answer/Box"), std::to_string(answer % 100));
  lesson.play.tap("Answer/Keys/Enter");
  EXPECT_EQ(lesson.verdict(), answer < 100);
  lesson.play.tap("Answer/Keys/7");
  lesson.play.tap("Answer/Keys/Enter");
  lesson.play.until([] { return GameResult::isShowingResult; });
  EXPECT_EQ(toInt(text("Question/First")) + toInt(text("Question/Second")), toInt(text("Answer/Box")));
  EXPECT_FALSE(lesson.verdict());
}

TEST(Lesson23, TheMusicIsSilentAndThenAsItWas) {
  for (bool muted : {true, false}) {
    TestLesson lesson("AddSub-2digitNumbers+(-)1digitNumbersB-23");
    Ref<SoundMgr> sound = SoundMgr::Instance();
    lesson.play.open("StartMenu");
    muted ? sound->Mute_BGM() : sound->Resume_BGM();
    lesson.play.open("AddSub-2digitNumbers+(-)1digitNumbersB-23");
    EXPECT_TRUE(sound->GetBGMMute());
    lesson.play.open("StartMenu");
    EXPECT_EQ(sound->GetBGMMute(), muted);
  }
}
