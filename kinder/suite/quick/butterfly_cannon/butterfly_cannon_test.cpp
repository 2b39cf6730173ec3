// The butterfly cannon: what was hit is compared with the rod once the fifth butterfly has flown by.
#include "kinder/suite/play/test_suite_game.h"
#include "kinder/suite/quick/butterfly_cannon/butterflies.h"

namespace {
int number(const std::string& path) { return std::stoi(world().scene().child(path)->getInChildren<Label>()->text); }

// Which butterflies make the sum, a bit for each; 0 when none do.
template <class Numbers>
int makes(const Numbers& numbers, int sum) {
  for (int some = 1; some < 32; ++some) {
    int left = sum;
    for (int i = 0; i < 5; ++i) left -= some >> i & 1 ? numbers[static_cast<std::size_t>(i)] : 0;
    if (left == 0) return some;
  }
  return 0;
}

// Hits these with the middle cannon as they fly over it.
void hit(Play& play, int some) {
  for (int i = 0; i < 5; ++i) {
    if (!(some >> i & 1)) continue;
    Ref<SceneObject> butterfly = world().scene().child(joined("Butterflies/", i + 1)), cannon = world().scene().child("Cannons/2");
    play.until([&] { return std::abs(butterfly->position().x + 1 - cannon->position().x) < 0.2; });
    int before = number("Board/Hit");
    play.tapAt(cannon->position());
    play.tapAt(cannon->position());  // not loaded yet
    play.seconds(0.5);
    EXPECT_EQ(number("Board/Hit"), before + number(joined("Butterflies/", i + 1)));
  }
}
}  // namespace

TEST(ButterflyCannon, EachSumCanBeMade) {
  for (int stage = 1; stage <= 10; ++stage) {
    EXPECT_TRUE(makes(butterflies::kEasy, butterflies::target(1, stage)));
    EXPECT_TRUE(makes(butterflies::kNormal, butterflies::target(2, stage)));
    EXPECT_TRUE(makes(butterflies::kHard, butterflies::target(3, stage)));
  }
}

TEST(ButterflyCannon, TheSumOfTheHitsIsJudged) {
  playToTheEnd("ButterflyCannon", [](Play& play, bool right) {
    std::array<int, 5> numbers;
    for (int i = 0; i < 5; ++i) numbers[static_cast<std::size_t>(i)] = number(joined("Butterflies/", i + 1));
    hit(play, makes(numbers, number("Board/Asked") - !right));
  });
}

TEST(ButterflyCannon, TheLastButterflyIsSeenToPassOnAWideScreenToo) {
  Play play({.difficulty = 3, .width = 2400});
  play.open("ButterflyCannon");
  play.until([] { return findFirst<GameController>()->stageCount == 1; });
  hit(play, makes(butterflies::kHard, number("Board/Asked")));
  play.until([] { return findFirst<GameController>()->stageCount == 2; });
  EXPECT_EQ(findFirst<GameController>()->rightAnswerCount(), 1);
}
