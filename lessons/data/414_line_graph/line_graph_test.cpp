// The points are pulled to the lines that the values name.
#include "lesson/test_lesson.h"

TEST(Lesson414, AllFivePointsMustStandAtTheirValues) {
  for (int difficulty : {1, 3}) {
    TestLesson lesson("Data&Graph-LineGraph-414", difficulty, 3);
    for (int stage = 1; stage <= 3; ++stage) {
      bool right = stage != 2;
      for (int i = 1; i <= 5; ++i) {
        std::string value = at(joined("Values/", i, "/Text"))->get<Label>()->text;
        int level = 0;
        while (at("Graph/Axis")->child(level)->get<Label>()->text != value) ++level;
        if (!right && i == 3) level = (level + 1) % 7;
        Vec2 point = at(joined("Graph/Points/", i))->position();
        lesson.play.dragFrom(point, {point.x, at("Graph/Axis")->child(level)->position().y});
      }
      lesson.play.tap("Keys/Check");
      EXPECT_EQ(lesson.verdict(), right);
    }
  }
}
