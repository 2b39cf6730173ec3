// Swimming rings: one right ring for each animal, and nothing else is an answer.
#include "engine/ui/image.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
bool hasRing(int animal) { return at(joined("Animals/", animal, "/Ring"))->isShown(); }

// Throws a ring of this size, 1 the largest, whenever an animal of that size is about to come below it.
void watchAndThrow(Play& play, int animal, int ring, double speed) {
  Ref<SceneObject> who = at(joined("Animals/", animal)), hook = at(joined("Hooks/", ring));
  bool isItsSize = std::abs(who->scale.x - (1.2f - 0.2f * static_cast<float>(ring))) < 0.01;
  double ahead = hook->position().x - who->position().x;
  if (who->isShown() && isItsSize && std::abs(ahead - 0.85 * speed) < 0.15 && hook->child("Ring")->get<Image>()->amount == 1) play.tapAt(hook->position());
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
    EXPECT_EQ(most, 11);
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

TEST(RingThrow, TheyWaitForWhoHasGoneAway) {
  TestLesson lesson("RingThrow");
  lesson.play.seconds(200);
  EXPECT_LT(lesson.controller()->stageCount, 4);
  Vec2 rest = at("Animals/1")->position();
  lesson.play.tapAt(at("Hooks/1")->position());
  lesson.play.seconds(2);
  EXPECT_NE(at("Animals/1")->position(), rest);
}

TEST(RingThrow, ARingFallsOnWhileTheNextAnimalComes) {
  TestLesson lesson("RingThrow");
  lesson.play.until([&] { return at("Animals/2")->position().x > at("EndReturn")->position().x - 0.3; });
  lesson.play.tapAt(at("Hooks/3")->position());
  lesson.play.seconds(0.5);
  EXPECT_EQ(lesson.controller()->stageCount, 2);
  EXPECT_TRUE(at("Falling/3")->isShown());
  lesson.play.seconds(0.7);
  EXPECT_FALSE(at("Falling/3")->isShown());
}
