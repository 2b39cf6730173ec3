// Tangled roads: each truck's house, and the one answer that may be changed.
#include "engine/ui/shapes.h"
#include "kinder/suite/paths/tangled_roads/tangles.h"
#include "kinder/suite/play/level_key.h"
#include "kinder/suite/play/test_suite_game.h"

TEST(TangledRoads, NoTwoRoadsShareADotAndEachHasItsOwnEnd) {
  for (const auto* tangles : {&tangles::kEasy, &tangles::kNormal, &tangles::kHard})
    for (const Line27& asked : *tangles) {
      std::set<int> dots, ends;
      for (int colour : {0, 1, 2}) {
        dots.insert(asked.road(colour).begin(), asked.road(colour).end());
        ends.insert(asked.road(colour).back());
        EXPECT_EQ(asked.road(colour).front(), colour);
      }
      EXPECT_EQ(dots.size(), 15u);
      EXPECT_EQ(ends, (std::set<int>{13, 14, 15}));
    }
}

namespace {
void expect(Play& play, int truck, int house) {
  play.tap(joined("Trucks/", truck + 1));
  play.tap(joined("Houses/", house + 1));
}
int houseOf(int truck) {
  Ref<GameController> lesson = findFirst<GameController>();
  const auto& all = byLevel(lesson->difficulty, tangles::kEasy, tangles::kNormal, tangles::kHard);
  return all[static_cast<std::size_t>(lesson->stageCount - 1)].road(truck).back() - tangles::kFirstEnd;
}
Colour yard(int house) { return world().scene().child(joined("Houses/", house + 1, "/Yard"))->get<ShapeVisual>()->colour; }
}  // namespace

TEST(TangledRoads, ThePlayGoesToItsEndAtEachLevel) {
  playToTheEnd("TangledRoads", [](Play& play, bool right) {
    for (int truck : {0, 1, 2}) expect(play, truck, houseOf(right || truck == 2 ? truck : 1 - truck));
    play.tap("Keys/Check");
    play.tapAt(find("Check")->position());  // a second press doesn't judge the coming question
  });
}

TEST(TangledRoads, OneAnswerMayBeChangedAfterTheThird) {
  TestLesson lesson("TangledRoads");
  int first = houseOf(0), second = houseOf(1), third = houseOf(2);
  lesson.play.tap(joined("Trucks/", 2));  // the first is asked about first
  lesson.play.tap(joined("Houses/", 1));
  EXPECT_EQ(yard(0), style::white);
  expect(lesson.play, 0, first), expect(lesson.play, 1, first), expect(lesson.play, 2, third);
  EXPECT_EQ(yard(second), style::white);
  expect(lesson.play, 1, second);
  Colour changed = yard(second);
  EXPECT_NE(changed, style::white);
  expect(lesson.play, 2, second);
  EXPECT_EQ(yard(second), changed);
  lesson.play.tap("Keys/Check");
  EXPECT_FALSE(lesson.verdict());  // the first house has kept the second truck's colour
}

TEST(TangledRoads, TheTickShowsWhoseRoadsEndThereAndLeavesTheAnswers) {
  TestLesson lesson("TangledRoads");
  auto arrived = [](int house) { return at(joined("Houses/", house + 1, "/Arrived"))->get<ShapeVisual>()->colour; };
  const int wrong[] = {houseOf(1), houseOf(0), houseOf(2)};
  for (int truck : {0, 1, 2}) expect(lesson.play, truck, wrong[truck]);
  const Colour expected = yard(wrong[0]), other = yard(wrong[1]);
  EXPECT_EQ(arrived(wrong[0]), style::white);
  lesson.play.tap("Keys/Check");
  const double answered = Time::now;
  EXPECT_EQ(arrived(wrong[0]), other);
  EXPECT_EQ(arrived(wrong[1]), expected);
  lesson.play.seconds(2.3);
  EXPECT_EQ(yard(wrong[0]), expected);
  EXPECT_FALSE(lesson.verdict());
  EXPECT_NEAR(Time::now - answered, 2.5 + findFirst<StageLesson>()->readingTime, 0.1);
}

TEST(TangledRoads, AnotherLevelChangesTheQuestionAtOnce) {
  TestLesson lesson("TangledRoads");
  expect(lesson.play, 0, 0);
  findFirst<LevelKey>()->choose(2);
  lesson.play.frames(2);
  EXPECT_EQ(lesson.controller()->stageCount, 1);
  EXPECT_EQ(yard(0), style::white);
  for (int truck : {0, 1, 2}) expect(lesson.play, truck, tangles::kHard[0].road(truck).back() - tangles::kFirstEnd);
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
}
