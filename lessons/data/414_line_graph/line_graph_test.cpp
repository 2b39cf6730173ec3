// The points are pulled to the lines that the values name.
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

TEST(Lesson414, AllFivePointsMustStandAtTheirValues) {
  for (int difficulty : {1, 3}) {
    TestLesson lesson("Data&Graph-LineGraph-414", difficulty, 3);
    for (int stage = 1; stage <= 3; ++stage) {
      bool right = stage != 2;
      for (int i = 1; i <= 5; ++i) {
        const std::string value = at(joined("Values/", i, "/Text"))->get<Label>()->text;  // "C : 52"
        int level = 0;
        while (!value.ends_with(" " + at("Graph/Axis")->child(level)->get<Label>()->text)) ++level;
        if (!right && i == 3) level = (level + 1) % 7;
        Vec2 point = at(joined("Graph/Points/", i))->position();
        lesson.play.dragFrom(point, {point.x, at("Graph/Axis")->child(level)->position().y});
      }
      // A second for each point, and each value keeps its mark.
      lesson.play.tap("Keys/Check");
      EXPECT_NEAR(lesson.untilSign(), 5, 0.2);
      auto colour = [](int value) { return at(joined("Values/", value))->get<Image>()->colour; };
      for (int i : {1, 2, 4, 5}) EXPECT_EQ(colour(i) == colour(3), right) << i;
      EXPECT_EQ(lesson.verdict(), right);
    }
  }
}
