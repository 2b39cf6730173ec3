#include "engine/ui/slider.h"
#include "lesson/test_reading.h"

TEST(Lesson65, EveryTotalCanBeSharedInItsRatio) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Proportionality-Ratio-65", difficulty);
    for (int stage = 1; stage <= 15; ++stage) {
      int all = numberAt("Question/All");
      auto ratio = numbersIn(textAt("Question/Ratio"));
      ASSERT_EQ(all % (ratio[0] + ratio[1]), 0) << textAt("Question/Ratio");
      at("Bar/Slider")->get<Slider>()->set(all / (ratio[0] + ratio[1]) * ratio[0] + (stage == 3));
      lesson.touched();
      lesson.play.tap("Keys/Check");
      EXPECT_EQ(lesson.verdict(), stage != 3) << textAt("Question/Ratio");
    }
    EXPECT_EQ(lesson.rightAnswersAtTheEnd(), 14);
  }
}
