// The flying saucer: the rod in its light is caught, and only what was caught is judged.
#include "engine/ui/button.h"
#include "kinder/suite/play/test_suite_game.h"
#include "kinder/suite/rods/flying_saucer/questions.h"
#include "lesson/pieces/rod_question.h"

TEST(FlyingSaucer, EachMissingRodFlies) {
  for (const saucer::Questions* questions : {&saucer::kEasy, &saucer::kNormal, &saucer::kHard})
    for (auto [part, whole] : *questions) EXPECT_TRUE(whole - part >= 1 && whole - part <= 5 && whole <= 10) << part << ", " << whole;
}

namespace {
void catchRod(Play& play, bool right) {
  Ref<RodQuestion> sum = findFirst<RodQuestion>();
  Ref<SceneObject> rod;
  play.until([&] {
    List<Ref<SceneObject>> rods = find("Saucer")->child("Rods")->children();
    if (!find("Light") || distance(rods[0]->position(), rods[1]->position()) < 2) return false;  // they fly by each other
    rod = rods[distance(find("Light")->position(), rods[0]->position()) < 0.1 ? 0 : 1];
    return rod->position().y < 1 && (rod->get<Image>()->picture[4] - '0' == sum->numbers[1]) == right;
  });
  play.tapAt(rod->position());
}
void press(Play& play) {
  play.until([] { return find("Next")->get<Button>()->interactable; });
  play.tap("Keys/Next");
}
}  // namespace

TEST(FlyingSaucer, TheCaughtRodIsJudged) {
  for (const char* scene : {"Kids1_3UFO", "SaucerMinus"})
    playToTheEnd(scene, [](Play& play, bool right) {
      catchRod(play, right);
      press(play);
    });
}

TEST(FlyingSaucer, ARodOnItsWayIsNotJudged) {
  for (const char* scene : {"Kids1_3UFO", "SaucerMinus"})
    for (bool right : {true, false}) {
      TestLesson lesson(scene);
      catchRod(lesson.play, !right);
      lesson.play.until([] { return find("Next")->get<Button>()->interactable; });
      catchRod(lesson.play, right);  // another thought
      lesson.play.seconds(0.6);
      lesson.play.tapAt(find("Next")->position());
      press(lesson.play);
      EXPECT_EQ(lesson.verdict(), right) << scene;
    }
}

TEST(FlyingSaucer, ARodIsChosenFromTen) {
  for (const char* scene : {"RodKeysPlus", "RodKeysMinus"})
    for (int difficulty : {1, 3}) {
      TestLesson lesson(scene, difficulty);
      for (bool right : {true, false}) {
        Ref<RodQuestion> sum = findFirst<RodQuestion>();
        lesson.play.tap("Keys/10");
        lesson.play.tap(joined("Keys/", right ? sum->numbers[1] : sum->numbers[1] + 1));  // another thought
        lesson.play.tap("Keys/Next");
        EXPECT_EQ(lesson.verdict(), right) << scene;
      }
    }
}

TEST(FlyingSaucer, PressingNextTwiceDoesNotJudgeTheComingQuestion) {
  TestLesson lesson("Kids1_3UFO");
  catchRod(lesson.play, true);
  press(lesson.play);
  Vec2 next = find("Next")->position();
  lesson.play.tapAt(next);
  EXPECT_TRUE(lesson.verdict());
  lesson.play.tapAt(next);
  lesson.play.seconds(4);
  EXPECT_EQ(lesson.controller()->stageCount, 2);
}
