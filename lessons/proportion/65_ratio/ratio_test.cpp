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

// Or a share that is nearly two of three parts would look like one, or like both.
TEST(Lesson65, CellsAreFilledAsFarAsTheShareGoes) {
  TestLesson lesson("Proportionality-Ratio-65", 3);  // 69 as 1 : 2
  for (int share : {0, 23, 34, 46, 60, 69}) {
    at("Bar/Slider")->get<Slider>()->set(share);
    double filled = 0;
    for (const auto& cell : at("Cells")->children())
      if (Ref<SceneObject> first = cell->child("First"); cell->isShown() && first->isShown()) filled += first->size.x / cell->size.x;
    EXPECT_NEAR(filled, share / 23.0, 0.02) << share;
  }
}
