// Swimming rings: one right ring for each animal, and nothing else is an answer.
#include "engine/ui/image.h"
#include "kinder/suite/play/level_key.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
bool hasRing(int animal) { return at(joined("Animals/", animal, "/Ring"))->isShown(); }

// Throws a ring of this size, 1 the largest, whenever an animal of that size is about to come below it.
void watchAndThrow(Play& play, int animal, int ring, double speed) {
  Ref<SceneObject> who = at(joined("Animals/", animal)), hook = at(joined("Hooks/", ring));
  bool isItsSize = std::abs(who->scale.x - (1.2f - 0.2f * static_cast<float>(ring))) < 0.01;
  double ahead = hook->position().x - who->position().x;
  if (who->isShown() && isItsSize && std::abs(ahead - 0.85 * speed) < 0.15 && hook->child("Reload")->get<Image>()->amount == 1) play.tapAt(hook->position());
}
}  // namespace

TEST(RingThrow, EachAnimalTakesOneRingThatFits) {
  for (int difficulty : {1, 3}) {
    TestLesson lesson("RingThrow", difficulty);
    int most = 0;
    lesson.play.until(
        [&] {
          for (int animal : {1, 2})
            for (int ring : {1, 2, 3}) watchAndThrow(lesson.play, animal, ring, difficulty == 1 ? 1 : 2);
          most = std::max(most, lesson.controller()->stageCount);
          return lesson.controller()->isFinished();
        },
        200);
    EXPECT_EQ(lesson.controller()->rightAnswerCount(), 10);
    EXPECT_EQ(most, 11);  // the end counts as one
  }
}

TEST(RingThrow, ARingOfAnotherSizeFallsIntoTheSand) {
  TestLesson lesson("RingThrow");
  Ref<SceneObject> bear = at("Animals/1");
  lesson.play.until([&] { return bear->position().x > at("Hooks/2")->position().x - 1; });
  lesson.play.tapAt(at("Hooks/2")->position());
  lesson.play.tapAt(at("Hooks/2")->position());  // it has to come back first
  lesson.play.seconds(1.5);
  EXPECT_FALSE(hasRing(1));
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 0);
}

TEST(RingThrow, WhoGoesByWithoutARingIsNoAnswerAndTheWalkGoesOn) {
  TestLesson lesson("RingThrow");
  EXPECT_TRUE(at("Animals/1")->isShown() && at("Animals/2")->isShown());
  lesson.play.seconds(25);
  EXPECT_EQ(lesson.controller()->stageCount, 2);
  findFirst<LevelKey>()->choose(2);
  const float before = at("Animals/1")->position().x;
  lesson.play.seconds(1);
  EXPECT_NEAR(at("Animals/1")->position().x - before, 1, 0.1);  // the others come faster from the next arrival on
  lesson.play.until([&] { return lesson.controller()->isFinished(); }, 100);
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 0);
  EXPECT_EQ(lesson.controller()->starPoints(), 0);
}

TEST(RingThrow, ARingFallsOnWhileTheNextAnimalComes) {
  TestLesson lesson("RingThrow");
  lesson.play.until([&] { return at("Animals/2")->position().x > at("EndReturn")->position().x - 0.3; });
  lesson.play.tapAt(at("Hooks/3")->position());
  const double thrown = Time::now;
  lesson.play.seconds(0.5);
  EXPECT_LT(at("Animals/2")->position().x, 0);
  EXPECT_TRUE(at("Falling/3")->isShown());
  lesson.play.until([] { return !at("Falling/3")->isShown(); });
  EXPECT_NEAR(Time::now - thrown, 2, 0.1);
}
