// Marbles can be counted into the box and out again; what counts is the answer.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

TEST(LessonMarbles, AreCountedIntoTheBoxAndOutAgain) {
  TestLesson lesson("MarbleSums", 2, 5);
  auto number = [](const char* name) { return toInt(world().scene().child(say("Sum/", name))->get<Label>()->text, -1); };
  lesson.play.until([&] { return number("Second") >= 0; });
  lesson.play.seconds(1);
  int left = number("First") - number("Second");
  auto box = world().scene().child("Box")->children();
  auto inBox = [&] {
    int count = 0;
    for (const auto& marble : world().scene().child("Blue")->children())
      for (const auto& place : box) count += marble->isShown() && distance(marble->position(), place->position()) < 0.05;
    return count;
  };
  for (const auto& marble : world().scene().child("Blue")->children())
    if (marble->isShown()) lesson.play.tapAt(marble->position()), lesson.play.seconds(0.4);
  EXPECT_EQ(inBox(), left);
  lesson.play.tapAt(box[0]->position());
  lesson.play.seconds(2);
  EXPECT_EQ(inBox(), left - 1);
  for (char digit : std::to_string(left)) lesson.play.tap(say("Answer/Keys/", std::string(1, digit)));
  lesson.play.tap("Answer/Keys/Enter");
  EXPECT_TRUE(lesson.verdict());

  // Another answer, typed before the marbles have come: they lie in the box all the same.
  lesson.play.tap("Answer/Keys/9");
  lesson.play.tap("Answer/Keys/9");
  lesson.play.tap("Answer/Keys/Enter");
  lesson.play.until([] { return GameResult::isShowingResult; });
  EXPECT_EQ(inBox(), number("First") - number("Second"));
  EXPECT_FALSE(lesson.verdict());
}
