// The missing container is worked out from the row, and taken from the truck in time.
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

static bool isGap(const std::string& picture) { return picture == "slot" || picture.ends_with("??"); }

TEST(Lesson111, TheContainerThatGoesOnWithThePatternIsRight) {
  auto pictures = [](const char* where) {
    List<std::string> all;
    for (const auto& c : at(where)->children()) all.push_back(c->get<Image>()->picture);
    return all;
  };
  // With the gap filled by it, each value follows from a step, or repeats after at most four.
  auto fits = [](List<std::string> row, const std::string& with) {
    *std::ranges::find_if(row, isGap) = with;
    auto number = [&](int i) { return std::atoi(row[i].substr(row[i].rfind(':') + 1).c_str()); };
    if (number(0))
      for (int i = 2; i < 8; ++i)
        if (number(i) - number(i - 1) != number(1) - number(0)) return false;
    if (number(0)) return true;
    for (int period = 2; period <= 4; ++period) {
      bool repeats = true;
      for (int i = period; i < 8; ++i) repeats = repeats && row[i] == row[i - period];
      if (repeats) return true;
    }
    return false;
  };
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Pattern-PatternA-111", difficulty, 2);
    for (int stage = 1; stage <= 10; ++stage) {
      bool right = stage % 3 != 0;
      auto below = [&] {
        double hook = at("Crane")->position().x;
        for (const auto& c : at("Truck/Load")->children())
          if (std::abs(c->position().x - hook) < 0.3) return fits(pictures("Dock/Row"), c->get<Image>()->picture) == right;
        return false;
      };
      lesson.play.seconds(1);
      lesson.play.until(below);
      const List<std::string> row = pictures("Dock/Row");
      const auto gap = std::ranges::find_if(row, isGap) - row.begin();
      lesson.play.tap("Crane");
      EXPECT_NEAR(lesson.untilSign(), 4.5, 0.2);
      const std::string filled = pictures("Dock/Row")[gap];
      EXPECT_EQ(filled.ends_with("??"), difficulty == Hard && !right);
      EXPECT_NE(filled, "slot");
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty << " stage " << stage;
    }
  }
}

TEST(Lesson111, PressedOnItsWayTheCraneGoesStraightDownThere) {
  TestLesson lesson("Pattern-PatternA-111");
  lesson.play.until([] { return at("Crane")->position().x > 6; });
  lesson.play.tap("Crane");
  const Vec2 pressed = at("Crane")->position();
  lesson.play.seconds(0.3);
  EXPECT_LT(at("Crane")->position().y, pressed.y - 0.3);
  EXPECT_NEAR(at("Crane")->position().x, pressed.x, 0.01);
}
