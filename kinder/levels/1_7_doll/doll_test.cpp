// The flags are counted as a child does it: by their colours on the field.
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

TEST(KidsFlags, TheAnimalWithTheMostFlagsIsRight) {
  TestLesson lesson("Kids1_7Doll", 2, 3);
  for (int stage = 1; stage <= 4; ++stage) {
    std::map<std::string, int> flags;
    for (const auto& tile : find("Field")->children()) ++flags[tile->child("Flag")->get<Image>()->picture];
    EXPECT_EQ(flags.size(), 4u);
    int most = 0, with = 0;
    for (auto& [flag, count] : flags) most = std::max(most, count);
    for (auto& [flag, count] : flags) with += count == most;
    EXPECT_EQ(with, 1);
    bool right = stage % 2 == 1;
    std::string chosen;
    for (const auto& animal : find("Animals")->children())
      if ((flags[animal->child("Flag")->get<Image>()->picture] == most) == right) chosen = animal->name;
    lesson.play.tap("Animals/" + chosen);
    EXPECT_EQ(lesson.verdict(), right);
  }
}
