// The example: the same number is right, another is not.
#include "lesson/test_lesson.h"

TEST(LessonChooseExample, TheSameNumberIsRight) {
  TestLesson lesson("ChooseExample");
  for (bool right : {true, false}) {
    int number = std::stoi(find("Number")->get<Label>()->text);
    lesson.play.tap(joined("NumberPad/Keys/", right ? number : number % 9 + 1));
    EXPECT_EQ(lesson.verdict(), right);
  }
}
