// Fingers answer each of these lessons, right and wrong, from the first question to the last.
#include "engine/ui/button.h"
#include "lesson/test_reading.h"
#include "lessons/muldiv/pieces/test_field.h"

namespace {
using Answer = void (*)(Play& play, int difficulty, bool right);

// Draws the bow away from what it is to hit.
void shootAt(Play& play, Vec2 target, Vec2 miss = {}) {
  Vec2 archer = at("Archer")->position();
  play.dragFrom(archer + miss, archer + (archer - target).unit() * 1.9 + miss, 0.2);
}

void shoot(Play& play, int /*difficulty*/, bool right) {
  int product = numberAt("Sum/One") * numberAt("Sum/Two");
  for (const auto& balloon : at("Balloons")->children())
    if ((toInt(balloon->getInChildren<Label>()->text) == product) == right) {
      return shootAt(play, balloon->position() + Vec2(0, 0.35));
    }
}

void tapPen(Play& play, int difficulty, bool right) {
  auto known = [](const char* name) { return toInt(textAt(joined("Sum/", name))); };
  int wanted = difficulty == 1 ? known("Left") * known("Right") : known("Answer") / known(difficulty == 2 ? "Left" : "Right");
  play.until([&] { return (numberAt("Marker/Number") == wanted) == right; });
  play.tap("Marker");
  play.until([] { return at("Keys/Check")->get<Button>()->interactable; });
  play.tap("Keys/Check");
}

void layRods(Play& play, int difficulty, bool right) {
  auto n = numbersIn(textAt("Answer/Panel/Question"));
  int wanted = n[0] / n[1];
  if (difficulty == 1)
    for (int i = 0; i < wanted; ++i) {
      play.drag("Rod", "Board");
      play.seconds(0.3);
    }
  typeOn(play, "Answer/Panel/Keys", right ? wanted : wanted - 1);
  play.tap("Answer/Panel/Keys/Enter");
}

void findRest(Play& play, int difficulty, bool right) {
  auto n = numbersIn(textAt("Answer/Panel/Question"));
  int wanted = difficulty == 1 ? n[1] / n[0] : difficulty == 2 ? (n[0] - n[2]) / n[1] : n[0] * n[1] + n[2];
  if (!right) --wanted;
  if (difficulty == 1) {
    for (int i = 0; i < wanted; ++i) play.tap("Rods/More");
    return play.tap("Keys/Check");
  }
  typeOn(play, "Answer/Panel/Keys", wanted);
  play.tap("Answer/Panel/Keys/Enter");
}

void countSlices(Play& play, int /*difficulty*/, bool right) {
  auto n = numbersIn(textAt("First/Question"));
  for (int i = 1; i <= 4; ++i)
    if (std::string key = joined("First/Keys/Answers/", i); (toInt(at(key)->get<Button>()->text) == (n[0] - n[2]) / n[1]) == right) return play.tap(key);
}

void divideDial(Play& play, int /*difficulty*/, bool right) {
  auto n = numbersIn(textAt("Second/Question"));
  typeOn(play, "Second/Answer/Keys", n[0] / n[1]);
  play.tap("Second/Answer/Boxes/Rest");
  typeOn(play, "Second/Answer/Keys", right ? n[0] % n[1] : n[1]);
  play.tap("Second/Answer/Keys/Enter");
}

void countAnts(Play& play, int difficulty, bool right) {
  int wanted = numberAt("First/Sum/Ants") / numberAt("First/Sum/Houses");
  if (difficulty == 2) {
    typeOn(play, "First/Answer/Keys", right ? wanted : wanted + 1);
    return play.tap("First/Answer/Keys/Enter");
  }
  play.until([&] { return play.shows("First/Choices/1"); });
  for (int i = 1; i <= 3; ++i)
    if (std::string key = joined("First/Choices/", i); (toInt(at(key)->get<Button>()->text) == wanted) == right) return play.tap(key);
}

void findSide(Play& play, int /*difficulty*/, bool right) {
  auto n = numbersIn(textAt("Second/Answer/Panel/Question"));
  typeOn(play, "Second/Answer/Panel/Keys", n[0] / n[1] + (right ? 0 : 1));
  play.tap("Second/Answer/Panel/Keys/Enter");
}

void makeField(Play& play, int difficulty, bool right) {
  auto n = numbersIn(textAt("Play/Question"));
  if (difficulty == 1) {
    pullField(play, n[0] + (right ? 0 : n[0] % 10 == 9 ? -1 : 1), n[1]);
    return play.tap("Play/Keys/Check");
  }
  const int parts[] = {n[0] / 10 * 10, right ? n[0] % 10 : (n[0] + 1) % 10, n[1] / 10 * 10, n[1] % 10};
  for (int i = 0; i < 4; ++i) {
    play.tap(joined("Play/Typed/Boxes/", i + 1));
    typeOn(play, "Play/Typed/Keys", parts[i]);
  }
  play.tap("Play/Typed/Keys/Enter");
}

const struct {
  const char* scene;
  int lesson;
  Answer answer;
} kLessons[] = {
    {"Multi&Div-MultiplicationtableB-211", 1, shoot},    {"Multi&Div-MultiplicationtableC-212", 1, tapPen},
    {"Multi&Div-PrincipleofDivision-34", 1, layRods},    {"Multi&Div-Div2digitnumbersA-312", 1, findRest},
    {"Multi&Div-Div2digitnumbersB-313", 1, countSlices}, {"Multi&Div-Div2digitnumbersB-313", 2, divideDial},
    {"Multi&Div-Div3digitnumbersA-44", 1, countAnts},    {"Multi&Div-Div3digitnumbersA-44", 2, findSide},
    {"Multi&Div-Multi2digitnumbers-311", 1, makeField},  {"Multi&Div-Multi2&3digitnumbers-43", 1, makeField},
};
}  // namespace

TEST(MultiplyingAndDividing, IsPlayedToItsEndWithFingers) {
  for (const auto& [scene, which, answer] : kLessons)
    for (int difficulty : {1, 2, 3}) {
      TestLesson lesson(scene, difficulty, 4, which);
      for (int stage = 1; stage <= 10; ++stage) {
        bool right = stage % 3 != 0;
        answer(lesson.play, difficulty, right);
        ASSERT_EQ(lesson.verdict(), right) << scene << " lesson " << which << " difficulty " << difficulty << " stage " << stage;
      }
      EXPECT_EQ(lesson.controller()->rightAnswerCount(), 7);
    }
}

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
