// The wind leaves as many cubes as are missing; two rods make ten.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

TEST(Lesson19, TheMillIsStoppedAtTheMissingNumber) {
  TestLesson lesson("AddSub-Make10-19", 2, 3);
  auto number = [](const char* path) { return toInt(at(path)->getInChildren<Label>()->text); };
  for (bool right : {true, false}) {
    int missing = 10 - number("Sum/Given"), cubes = 0;
    lesson.play.tap("Cubes/Mill");
    lesson.play.until([&] { return number("Cubes/Count") == missing + (right ? 0 : 1); });
    for (const auto& cube : at("Cubes/Ten")->children()) cubes += cube->isShown();
    EXPECT_EQ(cubes, number("Cubes/Count"));
    lesson.play.tap("WindKeys/Check");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson19, TenRodsAreAskedOneAfterTheOther) {
  TestLesson lesson("AddSub-Make10-19", 3);
  std::set<std::string> given;
  for (int stage = 1; stage <= 10; ++stage) {
    std::string number = at("Sum/Given")->get<Label>()->text;
    given.insert(number);
    lesson.play.tap(joined("RodKeys/Numbers/", 10 - toInt(number)));
    lesson.play.tap("RodKeys/Check");
    if (stage < 10) EXPECT_TRUE(lesson.verdict());
  }
  EXPECT_EQ(given.size(), 10u);
}
