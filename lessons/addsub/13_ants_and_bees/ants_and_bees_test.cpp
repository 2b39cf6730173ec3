// The total can be typed at any time; for the verdict all animals come to be counted.
#include "engine/base/numbers.h"
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

TEST(AntsAndBees, TheirTotalIsRight) {
  TestLesson lesson("AntsAndBees", 3, 2);
  auto number = [](const char* name) { return toInt(at(joined("Sum/", name))->get<Label>()->text); };
  auto toBeCounted = [] {
    int count = 0;
    for (const auto& animal : world().scene().all<Image>())
      count += animal->isShown() && (animal->picture == "ant" || animal->picture == "honeybee") && std::abs(animal->position().y + 2.5) < 0.6;
    return count;
  };
  for (int stage = 1; stage <= 10; ++stage) {
    bool right = stage != 3;
    int total = number("Ants") + number("Bees");
    lesson.play.seconds(2.0 * (stage % 4));  // they are on their way
    for (char digit : std::to_string(right ? total : total - 1)) lesson.play.tap(joined("Answer/Keys/", std::string(1, digit)));
    lesson.play.tap("Answer/Keys/Enter");
    lesson.play.until([] { return GameResult::isShowingResult; });
    EXPECT_EQ(toBeCounted(), total);
    EXPECT_EQ(lesson.verdict(), right);
  }
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 9);
  EXPECT_TRUE(lesson.controller()->isFinished());
}
