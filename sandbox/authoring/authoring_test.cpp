// The app's own questions are written, saved and fetched again.
#include <gtest/gtest.h>

#include "engine/play/play.h"
#include "sandbox/hub/v_manipulation_controller.h"
#include "service/behind_test.h"

TEST(AuthoringAid, WritesTheAppsOwnQuestions) {
  ServiceBehindTest service;
  Play play({.language = "ko"});
  play.open("Demo");
  VManipulationController::whenOpened = [] { makeFrom("sandbox/authoring/authoring-aid"); };
  changeScene("vManipulation");
  auto hub = [] { return findFirst<VManipulationController>(); };
  auto settle = [&] { play.until([&] { return hub() && (!hub()->isBusy() || play.shows("alertObject")); }); };
  auto press = [&](const std::string& key) {
    play.tap("AuthoringAid/Open");
    play.tap("AuthoringAid/Sheet/" + key);
    settle();
  };
  auto numbers = [&] {
    std::string all;
    for (const TestModel& question : hub()->vmQuestions.questions) all += joined(question.QuestionNumber, ":", question.TeacherId, " ");
    return all;
  };
  play.frames(2);
  VManipulationController::whenOpened = {};
  settle();
  play.drag("Hor7", "Play");
  press("After");
  play.seconds(1);
  play.tap("alertObject/Answers/Ok");  // one more question
  settle();
  play.drag("Hor3", "Play");
  press("Store");
  EXPECT_EQ(numbers(), "1:-1 2:-1 ");
  play.seconds(1);
  play.tap("alertObject/Ok");
  settle();
  press("Delete");
  press("Delete");  // number 1 too: a question 0 there is not
  EXPECT_EQ(hub()->vmQuestions.number, 1);
  play.seconds(1);
  play.tap("alertObject/Answers/Cancel");
  settle();
  service.restart();
  press("Load");
  EXPECT_EQ(numbers(), "1:-1 2:-1 ");
  EXPECT_EQ(play.errors(), std::vector<std::string>());
}
