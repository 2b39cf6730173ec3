#include "lesson/test_reading.h"

namespace {
// Draws the bow away from what it is to hit.
void shootAt(Play& play, Vec2 target, Vec2 miss = {}) {
  Vec2 archer = at("Archer")->position();
  play.dragFrom(archer + miss, archer + (archer - target).unit() * 1.9 + miss, 0.2);
}

void shoot(Play& play, int, bool right) {
  int product = numberAt("Sum/One") * numberAt("Sum/Two");
  for (const auto& balloon : at("Balloons")->children())
    if ((toInt(balloon->getInChildren<Label>()->text) == product) == right) return shootAt(play, balloon->position() + Vec2(0, 0.35));
}
}  // namespace

TEST(Lesson211, AShotHitsTheBalloonThatItAimsAt) {
  for (int i = 1; i <= 6; ++i)
    for (double moment : {0.0, 0.8, 1.5, 2.3}) {
      TestLesson lesson("Multi&Div-MultiplicationtableB-211", 1, 13);
      lesson.play.seconds(moment);
      const int aimedAt = numberAt(joined("Balloons/", i));
      shootAt(lesson.play, at(joined("Balloons/", i))->position() + Vec2(0, 0.35), {0.04f, -0.06f});
      lesson.play.seconds(0.6);
      EXPECT_EQ(numberAt("Sum/Three"), aimedAt) << "balloon " << i << " after " << moment;
    }
}

TEST(Lesson211, ATapOnTheBowShootsNothing) {
  TestLesson lesson("Multi&Div-MultiplicationtableB-211", 1, 13);
  Vec2 finger = at("Archer")->position() + Vec2(0.9f, 0.9f);
  lesson.play.dragFrom(finger, finger + Vec2(0.1f, 0.1f), 0.1);
  lesson.play.seconds(1);
  EXPECT_EQ(textAt("Sum/Three"), "?");
}

TEST(Lesson211, IsPlayedToItsEnd) { playToItsEnd("Multi&Div-MultiplicationtableB-211", {1, 2, 3}, shoot); }
