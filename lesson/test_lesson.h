// For lesson tests: opens a lesson at its first question and waits for verdicts.
#pragma once
#include <gtest/gtest.h>

#include "engine/play/play.h"
#include "engine/scene/scene_file.h"
#include "engine/ui/label.h"
#include "lesson/stage_lesson.h"
#include "lesson/two_lessons.h"
#include "lesson/verdict/game_result.h"

// For tests over all scenes: how many lessons a scene holds. PlayOptions::lesson says which one is opened.
inline int lessonsIn(const std::string& scene) {
  if (scene == "Geometry-Area-57") return 4;  // one for each kind of figure
  return loadScene(scene)->get<TwoLessons>() ? 2 : 1;
}
inline std::string testNameOf(std::string scene) {
  std::ranges::replace_if(
      scene, [](unsigned char c) { return !std::isalnum(c); }, '_');
  return scene;
}

// What stands there: at("Keys/4"), the paths that play.tap() takes, too.
inline Ref<SceneObject> at(const std::string& path) { return world().scene().child(path); }

class TestLesson {
 public:
  explicit TestLesson(const std::string& scene, int difficulty = 1, std::uint64_t seed = 1, int lesson = 1)
      : play({.difficulty = difficulty, .seed = seed, .lesson = lesson}) {
    play.open(scene);
    play.until([this] { return controller() && controller()->stageCount == 1; });
    untilRead();
  }
  ~TestLesson() { EXPECT_TRUE(play.errors().empty()) << play.errors().front(); }

  Ref<GameController> controller() const { return findFirst<GameController>(); }
  // Waits until this stage has its verdict and the next one stands and takes fingers: whether the answer was right.
  bool verdict(double atMost = 60) {
    int stage = controller()->stageCount, right = controller()->rightAnswerCount();
    play.until([&] { return !GameResult::isShowingResult && controller()->stageCount > stage; }, atMost);
    untilRead();
    return controller()->rightAnswerCount() > right;
  }
  // Waits for the verdict's sign: after how many seconds it comes.
  double untilSign() {
    const double from = Time::now;
    play.until([] { return GameResult::isShowingResult; });
    return Time::now - from;
  }
  // For a test that gives its answer by code: the tick is yellow only after a touch.
  void touched() {
    findFirst<StageLesson>()->touched();
    play.frames(1);
  }
  // Presses a board's key for the next question, each time slowly enough to be no double tap.
  void goOn(int presses = 1) {
    for (int press = 1; press <= presses; ++press) {
      play.tap("Keys/Next");
      play.seconds(0.5);
    }
  }
  // A new question takes fingers once it can have been seen.
  void untilRead() {
    if (Ref<StageLesson> lesson = findFirst<StageLesson>()) play.until([&] { return !lesson->isBeingRead(); });
  }
  // After the last question: waits for what a guest is asked then.
  int rightAnswersAtTheEnd() {
    play.until([] { return bool(find("alertObject")); });
    return controller()->rightAnswerCount();
  }
  // Lays out so many questions one after another, to look at each on the screen: lesson.questions(1000, [&] { … }).
  void questions(int count, const std::function<void()>& look) {
    for (int i = 1; i <= count; ++i) {
      controller()->stageCount = 0;
      controller()->ResetGame();
      look();
      if (i % 50 == 0) play.frames(1);  // what was destroyed goes
    }
  }

  Play play;
};
