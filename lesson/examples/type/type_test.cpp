// The example: the sum is right, another number is not.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

TEST(LessonTypeExample, TheSumIsRight) {
  TestLesson lesson("TypeExample", 3);
  for (bool right : {true, false}) {
    int sum = static_cast<int>(*evaluate(find("Sum")->get<Label>()->text.substr(0, 7)));
    lesson.play.tap("Answer/Box");
    for (char digit : std::to_string(right ? sum : sum + 1)) lesson.play.tap(joined("Keypad/Keys/", digit));
    lesson.play.tap("Keypad/Keys/Enter");
    EXPECT_EQ(lesson.verdict(), right);
  }
}
