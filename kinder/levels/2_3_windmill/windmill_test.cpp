// Turns count, by taps and by breath; a tap during a turn doesn't.
#include "engine/base/numbers.h"
#include "engine/sound/microphone.h"
#include "lesson/test_lesson.h"

TEST(KidsPinwheel, AsManyTurnsAsTheNumberSaysAreRight) {
  TestLesson lesson("Kids2_3Windmill", 1, 5);
  auto gusts = [] {
    return std::ranges::count_if(find("Winds")->children(), [](auto& wind) { return wind->position().x > 0; });  // the others wait at the pool
  };
  for (int stage = 1; stage <= 3; ++stage) {
    int asked = toInt(at("Asked/Digit")->get<Label>()->text);
    bool right = stage != 2;
    for (int turn = 0; turn < (right ? asked : asked - 1); ++turn) {
      lesson.play.tapAt(find("Wheel")->position());
      lesson.play.tapAt(find("Wheel")->position());
      lesson.play.seconds(1.1);
    }
    EXPECT_EQ(gusts(), right ? asked : asked - 1);
    lesson.play.tap("Keys/Check");
    EXPECT_LT(lesson.untilSign(), 0.1);
    lesson.play.seconds(1);
    EXPECT_EQ(gusts(), right ? asked : asked - 1) << "the child's number stays";
    lesson.play.tapAt(at("Pinwheel/Wheel")->position());  // it still turns, and changes nothing
    EXPECT_EQ(lesson.verdict(), right);
  }
  Microphone::pretend([] { return 0.3; });
  lesson.play.seconds(3);
  EXPECT_EQ(gusts(), 0) << "nobody has opened the microphone";
  lesson.play.tap("Keys/Blow");
  lesson.play.seconds(3);
  Microphone::pretend([] { return 0.0; });
  EXPECT_GE(gusts(), 1);
  Microphone::pretend({});
}
