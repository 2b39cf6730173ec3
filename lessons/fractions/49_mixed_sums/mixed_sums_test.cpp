#include "engine/ui/image.h"
#include "lesson/test_reading.h"

TEST(Lesson49, AnyNumbersThatMakeTheSumTrueAreRight) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Fractions-Add&SubtofFractions(likequantities)-49", difficulty, 3);
    for (int stage = 1; stage <= 8; ++stage) {
      List<std::string> gaps;
      for (const auto& box : at("Answer/Boxes")->children())
        if (box->isShown()) gaps.push_back(box->name);
      ASSERT_EQ(gaps.count(), difficulty);
      int d = numberAt("Sum/First/Deno");
      bool adds = at("Sum/Sign")->get<Image>()->picture == "sign:plus";
      auto isTrue = [&](const List<int>& filled) {
        auto parts = [&](const std::string& number) {
          auto part = [&](const std::string& gap, const std::string& text) {
            return gaps.has(number + gap) ? filled[gaps.find(number + gap)] : toInt(textAt(joined("Sum/", number, "/", text)));
          };
          return part("Whole", "Whole") * d + part("Numerator", "Num");
        };
        return parts("First") + (adds ? parts("Second") : -parts("Second")) == parts("Result");
      };
      List<List<int>> right;
      for (int i = 0; i < 20 * 20 * 20; ++i)
        if (List<int> filled{i % 20, i / 20 % 20, i / 400}; (difficulty == 3 || i < 400) && (difficulty > 1 || i < 20) && isTrue(filled))
          right.push_back(filled);
      EXPECT_GE(right.count(), difficulty == 3 ? 2 : 1);
      // Not the one that was drawn, where there is another; each fourth time nearly so.
      List<int> filled = right[stage % right.count()];
      filled[0] += stage % 4 == 0;
      for (int i = 0; i < gaps.count(); ++i) {
        lesson.play.tap("Answer/Boxes/" + gaps[i]);
        lesson.play.seconds(0.5);  // the keys come down
        typeOn(lesson.play, "Keypad/Keys", filled[i]);
      }
      lesson.play.tap("Keypad/Keys/Enter");
      EXPECT_EQ(lesson.verdict(), stage % 4 != 0) << "difficulty " << difficulty << " stage " << stage;
    }
  }
}

TEST(Lesson49, EnterJudgesABlankThatIsLeft) {
  TestLesson lesson("Fractions-Add&SubtofFractions(likequantities)-49", 1, 3);
  const auto boxes = at("Answer/Boxes")->children();
  const std::string gap = (*std::ranges::find_if(boxes, [](auto& box) { return box->isShown(); }))->name;
  lesson.play.tap("Answer/Boxes/" + gap);
  lesson.play.seconds(0.5);
  typeOn(lesson.play, "Keypad/Keys", 7);
  lesson.play.tap("Keypad/Keys/Clear");
  EXPECT_EQ(textAt("Answer/Boxes/" + gap), "??");
  lesson.play.tap("Keypad/Keys/Enter");
  EXPECT_FALSE(lesson.verdict());
}
