// The total can be typed at any time; whoever is on the way then stays there.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

namespace {
int number(const char* name) { return toInt(at(joined("Sum/", name))->get<Label>()->text); }
std::string answer() { return at("Answer/Box")->getInChildren<Label>()->text; }
void type(TestLesson& lesson, const std::string& digits) {
  if (!at("Keypad/Keys")->isShown()) lesson.play.tap("Answer/Box");
  for (char digit : digits) lesson.play.tap(joined("Keypad/Keys/", std::string(1, digit)));
  lesson.play.tap("Keypad/Keys/Enter");
}
}  // namespace

TEST(AntsAndBees, TheirTotalIsRight) {
  TestLesson lesson("AntsAndBees", 3, 2);
  for (int stage = 1; stage <= 10; ++stage) {
    const bool right = stage != 3;
    const std::string total = std::to_string(number("Ants") + number("Bees") - (right ? 0 : 1));
    lesson.play.seconds(2.0 * (stage % 4));  // they are on their way
    type(lesson, total);
    const double answered = Time::now;
    lesson.play.until([] { return GameResult::isShowingResult; });
    EXPECT_NEAR(Time::now - answered, 2, 0.1);
    lesson.play.seconds(1);
    EXPECT_EQ(answer(), total) << "the right one isn't shown";
    EXPECT_EQ(lesson.verdict(), right);
    EXPECT_GT(Time::now - answered, 6);
    if (stage < 10) EXPECT_EQ(answer(), "?");
  }
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 9);
  EXPECT_TRUE(lesson.controller()->isFinished());
}

TEST(AntsAndBees, EnterWithoutANumberOnlyStopsTheAnimals) {
  TestLesson lesson("AntsAndBees", 3, 2);
  type(lesson, "");
  EXPECT_FALSE(at("Keypad/Keys")->isShown());
  lesson.play.seconds(12);
  EXPECT_FALSE(GameResult::isShowingResult);
  for (const auto& ant : at("Ship")->children()) EXPECT_LT(ant->position().x, -4) << "still on the ship";
  type(lesson, std::to_string(number("Ants") + number("Bees")));
  EXPECT_TRUE(lesson.verdict());
}

TEST(AntsAndBees, WhatWasTypedIsStillThereWhenTheKeysComeAgain) {
  TestLesson lesson("AntsAndBees", 3, 2);
  for (const char* key : {"Answer/Box", "Keypad/Keys/1"}) lesson.play.tap(key);
  lesson.play.seconds(0.5);  // or it would be a double tap
  lesson.play.tap("Answer/Box");
  EXPECT_FALSE(at("Keypad/Keys")->isShown());
  type(lesson, std::to_string(number("Ants") + number("Bees") - 10));
  EXPECT_TRUE(lesson.verdict());
}

TEST(AntsAndBees, AllComeToTheSchoolAndStayThere) {
  TestLesson lesson("AntsAndBees", 3, 2);
  const double sum = at("Sum/Paper")->position().y - at("Sum/Paper")->size.y / 2;
  for (int i = 0; i < 5 + 4 * 9 + 6 * 9; ++i) {
    lesson.play.seconds(1);
    for (const auto& bee : at("Bees")->children()) EXPECT_LT(bee->position().y + bee->size.y / 2, sum) << "hides the numbers";
  }
  for (const char* kind : {"ant", "honeybee"}) {
    int there = 0;
    for (const auto& animal : world().scene().all<Image>())
      there += animal->isShown() && animal->picture == kind && distance(animal->position(), at("School")->position()) < 2;
    EXPECT_EQ(there, number(*kind == 'a' ? "Ants" : "Bees"));
  }
}
