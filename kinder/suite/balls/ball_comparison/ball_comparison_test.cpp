// Balls on a seesaw: burst until both sides have as many.
#include "engine/ui/button.h"
#include "kinder/suite/balls/ball_comparison/balls.h"
#include "kinder/suite/play/level_key.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
int count(const char* side) { return std::stoi(find("Seesaw")->child(joined(side, "/Plate/Number"))->get<Label>()->text); }
void settle(Play& play) {
  play.until([] { return find("Next")->get<Button>()->interactable; });
  play.seconds(2);  // until they lie still
}
void burst(Play& play, const char* group) {
  for (const Ref<SceneObject>& ball : find(group)->children())
    if (ball->isShown()) return play.tapAt(ball->position());
}
}  // namespace

TEST(BallComparison, AsManyOnBothSidesAreRight) {
  playToTheEnd("Kids1_1Ball", [](Play& play, bool right) {
    settle(play);
    EXPECT_TRUE(count("Left") <= 5 && count("Right") <= 5);
    while (right && count("Left") != count("Right")) {
      const char* more = count("Left") > count("Right") ? "Left" : "Right";
      int before = count(more);
      burst(play, *more == 'L' ? "Balls" : "Balls2");
      play.seconds(0.1);
      EXPECT_EQ(count(more), before - 1);
    }
    if (!right && count("Left") == count("Right")) burst(play, "Balls");
    play.seconds(0.1);
    play.tap("Keys/Next");
  });
}

TEST(BallComparison, NoBallsAtAllAreWrongAndOneCheckIsOneAnswer) {
  TestLesson lesson("Kids1_1Ball");
  Vec2 next = find("Next")->position();
  lesson.play.tapAt(next);  // while they fall
  settle(lesson.play);
  EXPECT_EQ(lesson.controller()->stageCount, 1);
  for (const char* group : {"Balls", "Balls2"})
    for (int i = 0; i < 5; ++i) burst(lesson.play, group);
  lesson.play.seconds(0.1);
  EXPECT_EQ(count("Left") + count("Right"), 0);
  for (int i = 0; i < 5; ++i) lesson.play.tapAt(next);
  EXPECT_FALSE(lesson.verdict());
  EXPECT_EQ(lesson.controller()->stageCount, 2);
}

TEST(BallComparison, AnotherLevelCountsFromTheNextQuestionOnButNotForTheReward) {
  TestLesson lesson("Kids1_1Ball", 1);
  findFirst<LevelKey>()->choose(1);  // before the balls fall
  settle(lesson.play);
  lesson.play.tap("LevelBar/Level");
  lesson.play.tap("LevelList/Panel/View/Rows/Row2");
  EXPECT_EQ(chosenLevel(), 3);
  EXPECT_EQ(count("Right"), balls::kNormal[0].qus2);
  lesson.play.tap("Keys/Next");
  lesson.verdict();
  settle(lesson.play);
  EXPECT_EQ(count("Right"), balls::kHard[1].qus2);
  EXPECT_EQ(count("Left"), balls::kHard[1].qus1);
  EXPECT_EQ(lesson.controller()->difficulty, 1);
}

TEST(BallComparison, AFingerThatGlidesBurstsTheFirstBallThatItMeets) {
  TestLesson lesson("Kids1_1Ball", 3);
  lesson.play.seconds(2.9);
  EXPECT_FALSE(find("Next")->get<Button>()->interactable) << "the board is still empty";
  settle(lesson.play);
  const int before = count("Left") + count("Right");
  Vec2 ball;
  for (const Ref<SceneObject>& each : find("Balls")->children())
    if (each->isShown()) ball = each->position();
  lesson.play.dragFrom(Vec2(-3.9, 2.4), ball);
  lesson.play.seconds(0.2);
  EXPECT_EQ(count("Left") + count("Right"), before - 1) << "one at each press, however many lie on its way";
}
