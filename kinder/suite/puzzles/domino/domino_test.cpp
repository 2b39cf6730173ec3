// Dominoes: each turn's can be laid as their outlines want them, and a child's fingers lay them.
#include "engine/ui/image.h"
#include "kinder/suite/play/level_key.h"
#include "kinder/suite/play/test_suite_game.h"
#include "kinder/suite/puzzles/domino/turns.h"

namespace {
std::pair<int, int> numbers(const char* group, int k) {
  auto half = [&](const char* name) { return find(group)->child(k)->child(name)->get<Image>()->picture.back() - '0'; };
  return {half("Upper"), half("Lower")};
}

// Takes each domino to the outline that wants its numbers and turns it until they fit.
void lay(Play& play, bool right) {
  bool taken[2] = {};
  for (int k : {0, 1}) {
    auto [upper, lower] = numbers("Pieces", k);
    auto wants = [&](int slot) {
      auto wanted = numbers("Outlines", slot);
      return !taken[slot] && (wanted == std::pair(upper, lower) || wanted == std::pair(lower, upper));
    };
    int slot = wants(0) ? 0 : wants(1) ? 1 : 2;
    ASSERT_LT(slot, 2) << "no outline for this domino";
    taken[slot] = true;
    Ref<SceneObject> piece = find("Pieces")->child(k), outline = find("Outlines")->child(slot);
    play.dragFrom(piece->position(), outline->position());
    play.seconds(0.3);
    EXPECT_LT(distance(piece->position(), outline->position()), 0.01);
    double wanted = outline->turn + (upper == numbers("Outlines", slot).first ? 0 : 180) + (right || k == 0 ? 0 : 180);
    while (std::abs(std::remainder(piece->turn - wanted, 360)) > 1) {
      play.tap(joined("Keys/Turn", k + 1));
      play.seconds(0.2);
    }
  }
}
}  // namespace

TEST(Dominoes, BothHalvesMustFindTheirNumbers) {
  playToTheEnd("Kids1_11Domino", [](Play& play, bool right) {
    lay(play, right);
    play.tap("Keys/Check");
  });
}

TEST(Dominoes, EveryCheckIsJudgedHalfASecondLater) {
  TestLesson lesson("Kids1_11Domino");
  for (bool laid : {false, true}) {
    if (laid) lesson.play.drag("Pieces/1", "Outlines/1");
    lesson.play.seconds(0.5);
    lesson.play.tap("Keys/Check");
    EXPECT_NEAR(lesson.untilSign(), 0.5, 0.1);
    EXPECT_FALSE(lesson.verdict());
  }
}

TEST(Dominoes, TheCarKeepsToItsRoadAndItsTime) {
  TestLesson lesson("Kids1_11Domino");
  const Ref<SceneObject> car = find("Car");
  const Vec2 left = find("RoadLeft")->position(), right = find("RoadRight")->position();
  lesson.play.until([&] { return car->position() == right; });
  const double there = Time::now;
  lay(lesson.play, true);
  lesson.play.tap("Keys/Check");
  lesson.play.until([&] { return car->position() == left; });
  EXPECT_NEAR(Time::now - there, 6, 0.1);
}

TEST(Dominoes, TheChosenLevelCountsFromTheNextTurnOn) {
  TestLesson lesson("Kids1_11Domino", 3);
  findFirst<LevelKey>()->choose(0);
  EXPECT_EQ(numbers("Pieces", 0), std::pair(domino::kHard[0].qus[0], domino::kHard[0].qus[1]));
  lesson.play.tap("Keys/Check");
  lesson.verdict();
  EXPECT_EQ(numbers("Pieces", 0), std::pair(domino::kEasy[1].qus[0], domino::kEasy[1].qus[1]));
}
