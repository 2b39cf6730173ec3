#include "engine/ui/slider.h"
#include "lesson/test_reading.h"

TEST(Lesson65, EveryTotalCanBeSharedInItsRatio) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Proportionality-Ratio-65", difficulty);
    for (int stage = 1; stage <= 15; ++stage) {
      const std::string asked = textAt("Question/Text");
      const List<int> numbers = numbersIn(asked);  // the total, and its ratio
      const int all = numbers[0], one = numbers[1], cells = one + numbers[2];
      ASSERT_EQ(all % cells, 0) << asked;
      ASSERT_NE(asked.find("?? : ??"), std::string::npos) << asked;
      Ref<Slider> slider = at("Bar/Slider")->get<Slider>();
      if (difficulty == 2 && stage == 5) EXPECT_EQ(slider->value(), 80);  // the total before
      slider->set(all / cells * one + (stage == 3));
      lesson.touched();
      lesson.play.tap("Keys/Check");
      const std::string right = joined(all / cells * one, " : ", all / cells * numbers[2]);
      EXPECT_NE(textAt("Question/Text").find(right), std::string::npos) << right;
      EXPECT_EQ(lesson.verdict(), stage != 3) << asked;
    }
    EXPECT_EQ(lesson.rightAnswersAtTheEnd(), 14);
  }
}

TEST(Lesson65, CellsCountTheWholePartsOfTheFirstShare) {
  TestLesson lesson("Proportionality-Ratio-65", 3);  // 69 as 1 : 2
  for (auto [share, cells] : {std::pair(0, 0), {22, 0}, {23, 1}, {45, 1}, {46, 2}, {69, 3}}) {
    at("Bar/Slider")->get<Slider>()->set(share);
    int first = 0;
    for (const auto& cell : at("Cells")->children()) first += cell->isShown() && cell->get<Visual>()->colour == style::numbers;
    EXPECT_EQ(first, cells) << share;
  }
}

TEST(Lesson65, TheSharesComeBackHalfASecondAfterAChange) {
  TestLesson lesson("Proportionality-Ratio-65", 1);
  lesson.play.seconds(1);
  EXPECT_TRUE(at("AnswerBox")->isShown());
  at("Bar/Slider")->get<Slider>()->set(0);
  EXPECT_FALSE(at("AnswerBox")->isShown());
  lesson.play.seconds(0.6);
  EXPECT_TRUE(at("AnswerBox")->isShown());
}
