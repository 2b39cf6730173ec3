// The flying saucer: the rod in its light is caught, and only what was caught is judged.
#include "engine/ui/button.h"
#include "kinder/pieces/hand_hint.h"
#include "kinder/suite/play/test_suite_game.h"
#include "kinder/suite/rods/flying_saucer/questions.h"
#include "lesson/pieces/rod_question.h"

TEST(FlyingSaucer, EachMissingRodFlies) {
  for (const saucer::Questions* questions : {&saucer::kEasy, &saucer::kNormal, &saucer::kHard})
    for (auto [part, whole] : *questions) EXPECT_TRUE(whole - part >= 1 && whole - part <= 5 && whole <= 10) << part << ", " << whole;
}

namespace {
// Presses the key that is awake while its rod has the right length, or another one.
void catchRod(Play& play, bool right) {
  play.until([] { return bool(findFirst<RodQuestion>()); });
  Ref<RodQuestion> sum = findFirst<RodQuestion>();
  std::string key;
  play.until([&] {
    for (const char* name : {"Rod1", "Rod2"}) {
      Ref<SceneObject> each = find("Keys")->child(name), rod = each->child("Rod");
      if (!each->get<Button>()->interactable || rod->opacity == 0) continue;
      if ((rod->get<Image>()->picture[4] - '0' == sum->numbers[1]) == right) key = joined("Keys/", name);
    }
    return !key.empty();
  });
  play.tap(key);
}
bool canCheck() { return find("Next")->get<Button>()->interactable; }
void press(Play& play) {
  play.until(canCheck);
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

TEST(FlyingSaucer, TheLastRodCountsAndTheTickWakesTwoSecondsAfterTheFirst) {
  for (const char* scene : {"Kids1_3UFO", "SaucerMinus"})
    for (bool right : {true, false}) {
      TestLesson lesson(scene);
      catchRod(lesson.play, !right);
      lesson.play.seconds(1.9);
      EXPECT_FALSE(canCheck());
      lesson.play.seconds(0.2);
      EXPECT_TRUE(canCheck());
      catchRod(lesson.play, right);  // another thought, which counts at once
      lesson.play.tap("Keys/Next");
      EXPECT_EQ(lesson.verdict(), right) << scene;
    }
}

TEST(FlyingSaucer, TheHandShowsTheKeyOfTheRodThatFits) {
  for (const char* scene : {"Kids1_3UFO", "SaucerMinus"})
    for (int difficulty : {1, 2, 3}) {
      TestLesson lesson(scene, difficulty);
      lesson.play.until([] { return bool(findFirst<RodQuestion>()); });
      const std::string& rod = findFirst<HandHint>()->way[0]->child("Rod")->get<Image>()->picture;
      EXPECT_EQ(rod[4] - '0', findFirst<RodQuestion>()->numbers[1]) << scene << ", " << difficulty;
    }
}

TEST(FlyingSaucer, ARodIsChosenFromTen) {
  for (const char* scene : {"RodKeysPlus", "RodKeysMinus"})
    playToTheEnd(scene, [](Play& play, bool right) {
      const int missing = findFirst<RodQuestion>()->numbers[1];
      play.tap("Keys/10");
      play.tap(joined("Keys/", right ? missing : missing + 1));  // another thought
      play.tap("Keys/Next");
    });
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
