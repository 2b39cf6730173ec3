#include "lesson/test_reading.h"

namespace {
// Draws the bow away from what it is to hit.
void shootAt(Play& play, Vec2 target, Vec2 miss = {}) {
  Vec2 archer = at("Archer")->position();
  play.dragFrom(archer + miss, archer + (archer - target).unit() * 2.8 + miss, 0.1);
}

void shoot(Play& play, int, bool right) {
  int product = numberAt("Sum/One") * numberAt("Sum/Two");
  for (const auto& balloon : at("Balloons")->children())
    if ((toInt(balloon->getInChildren<Label>()->text) == product) == right) return shootAt(play, balloon->position() + Vec2(0, 0.35));
}
}  // namespace

TEST(Lesson211, AShotHitsTheBalloonThatItAimsAt) {
  for (int i = 1; i <= 5; ++i)
    for (double moment : {0.0, 2.6, 3.2, 3.8, 4.4, 5.0}) {  // from the second on all hover
      TestLesson lesson("Multi&Div-MultiplicationtableB-211", 1, 13);
      lesson.play.seconds(moment);
      const int aimedAt = numberAt(joined("Balloons/", i));
      shootAt(lesson.play, at(joined("Balloons/", i))->position() + Vec2(0, 0.35), {0.03f, -0.04f});
      lesson.play.seconds(0.6);
      EXPECT_EQ(numberAt("Sum/Three"), aimedAt) << "balloon " << i << " after " << moment;
    }
}

TEST(Lesson211, ATapOnTheBowShootsWhereItAims) {
  TestLesson lesson("Multi&Div-MultiplicationtableB-211", 1, 13);
  const Vec2 bow = at("Archer")->position();
  auto arrowFlies = [&] { return distance(at("Archer/Arrow")->position(), bow) > 3; };
  lesson.play.dragFrom(bow, bow + Vec2(0.02f, 0.02f), 0.1);
  lesson.play.seconds(0.2);
  EXPECT_TRUE(arrowFlies());
  lesson.play.seconds(0.5);
  EXPECT_EQ(textAt("Sum/Three"), "?");
  const float aim = at("Archer")->turn;
  lesson.play.hold(bow);
  lesson.play.hold(bow + Vec2(-0.5f, 1));  // the bow doesn't follow: it would aim at the ground
  EXPECT_EQ(at("Archer")->turn, aim);
  lesson.play.hold(bow + Vec2(-1, -0.5f));
  EXPECT_NEAR(at("Archer")->turn, 26.565, 0.01);
  lesson.play.lift();
}

TEST(Lesson211, NextJudgesThisQuestionsShotOnly) {
  TestLesson lesson("Multi&Div-MultiplicationtableB-211", 1, 13);
  shoot(lesson.play, 1, true);
  EXPECT_TRUE(lesson.verdict());
  lesson.play.tap("Keys/Next");
  EXPECT_FALSE(lesson.verdict());
}

TEST(Lesson211, InTheTutorialAHitBringsItsNumberWithoutAVerdict) {
  TestLesson lesson("Multi&Div-MultiplicationtableB-211", 1, 13);
  const int product = numberAt("Sum/One") * numberAt("Sum/Two");
  lesson.controller()->ingTutorial = true;
  shoot(lesson.play, 1, true);
  lesson.play.seconds(1);
  EXPECT_EQ(numberAt("Sum/Three"), product);
  EXPECT_FALSE(GameResult::isShowingResult);
}

TEST(Lesson211, IsPlayedToItsEnd) { playToItsEnd("Multi&Div-MultiplicationtableB-211", {1, 2, 3}, shoot); }
