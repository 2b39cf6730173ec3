// The average is worked out from the numbers below the bars.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

TEST(Lesson519, TheAverageIsRightFromTheFirstStageOn) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Data&Graph-Average-519", difficulty, 3);
    for (int stage = 1; stage <= 3; ++stage) {
      int sum = 0;
      for (const auto& value : at("Graph/Values")->children()) sum += toInt(value->get<Label>()->text);
      EXPECT_EQ(sum % 6, 0);
      int answer = sum / 6 + (stage == 2);
      if (difficulty == 3) {
        for (char digit : (stage == 3 ? "0" : "") + std::to_string(answer)) lesson.play.tap(joined("Answer/Panel/Keys/", digit));
        lesson.play.tap("Answer/Panel/Keys/Enter");
      } else {
        EXPECT_FALSE(at("Keys/Check")->isShown());
        Vec2 grip = find("Level")->position();
        lesson.play.dragFrom(grip, {grip.x, -3.15 + 5.4 * answer / (difficulty == 1 ? 20 : 50)});
        // What is too much and what is missing make up for each other at the average only.
        if (difficulty == 1) EXPECT_EQ(at("Sum/Remainder/Text")->get<Label>()->text == "0", stage != 2);
        EXPECT_EQ(at("Level/Value")->get<Label>()->text, std::to_string(answer));
        lesson.play.tap("Keys/Check");
      }
      // The sign comes at once. After a wrong answer the average stands there in red.
      EXPECT_LT(lesson.untilSign(), 0.1);
      const Ref<Label> shown = at(difficulty == 3 ? "Answer/Entry/Box/Text" : "Sum/Share/Text")->get<Label>();
      EXPECT_EQ(toInt(shown->text), sum / 6);
      EXPECT_EQ(shown->colour == Colour::hex(0xFF0000), stage == 2);
      EXPECT_EQ(lesson.verdict(), stage != 2) << "difficulty " << difficulty;
    }
  }
}

TEST(Lesson519, AFourthDigitIsRefusedAndNothingIsNoAnswer) {
  TestLesson lesson("Data&Graph-Average-519", 3);
  lesson.play.tap("Answer/Panel/Keys/Enter");
  for (char digit : {'7', '1', '2', '3'}) lesson.play.tap(joined("Answer/Panel/Keys/", digit));
  EXPECT_EQ(at("Answer/Entry/Box/Text")->get<Label>()->text, "712");
  lesson.play.tap("Answer/Panel/Keys/Clear");
  lesson.play.tap("Answer/Panel/Keys/Enter");
  lesson.play.seconds(1);
  EXPECT_FALSE(GameResult::isShowingResult);
}
