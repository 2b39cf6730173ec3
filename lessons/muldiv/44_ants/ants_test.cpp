#include "engine/ui/button.h"
#include "lesson/test_reading.h"
#include "lessons/muldiv/pieces/crowd.h"

namespace {
const std::string kScene = "Multi&Div-Div3digitnumbersA-44";

int antsThere(bool chosen) {
  const Ref<Crowd> ants = findFirst<Crowd>();
  int count = 0;
  for (int i = 0; i < ants->count(); ++i) count += ants->isThere(i) && (!chosen || ants->lookOf(i) == 1);
  return count;
}
int share() { return numberAt("First/Sum/Ants") / numberAt("First/Sum/Houses"); }

void countAnts(Play& play, int difficulty, bool right) {
  if (difficulty == 2) {
    play.tap("First/Answer/Typed");
    return handIn(play, "First/Keypad/Keys", share() + !right);
  }
  if (difficulty == 3) play.tap("First/Answer/Chosen");
  play.until([&] { return play.shows("First/Choices/1"); });
  for (int i = 1; i <= 3; ++i)
    if (std::string key = joined("First/Choices/", i); (toInt(at(key)->get<Button>()->text) == share()) == right) return play.tap(key);
}

void findSide(Play& play, int, bool right) {
  auto n = numbersIn(textAt("Second/Keypad/Panel/Question"));  // 621 ÷ 27 = □, or 621 ÷ □ = 23
  handIn(play, "Second/Keypad/Panel/Keys", n[0] / n[1] + !right);
}
}  // namespace

TEST(Lesson44, TheAnswersComeWhenAllAntsHaveGoneHome) {
  TestLesson lesson(kScene, 1, 2);
  const double from = Time::now;
  lesson.play.seconds(3.6);
  EXPECT_EQ(antsThere(false), numberAt("First/Sum/Ants"));  // they stand below their houses
  EXPECT_EQ(antsThere(true), share());
  lesson.play.until([&] { return lesson.play.shows("First/Choices/1"); });
  EXPECT_NEAR(Time::now - from, 4 + 0.7 * (share() - 1) + 1, 0.6);
}

TEST(Lesson44, AsManyAntsGoHomeAsWereChosenForEachHouse) {
  TestLesson lesson(kScene, 3, 6);
  const Ref<Crowd> ants = findFirst<Crowd>();
  const int all = numberAt("First/Sum/Ants"), houses = numberAt("First/Sum/Houses");
  EXPECT_EQ(ants->count(), all);
  while (antsThere(true) < 3) lesson.play.tapAt(ants->at(antsThere(true) * 5));
  EXPECT_EQ(numberAt("First/Counts/Selected"), 3);
  EXPECT_EQ(numberAt("First/Counts/Total"), all - 3);
  lesson.play.tap("First/Home/Send");
  lesson.play.seconds(2.6);
  EXPECT_EQ(antsThere(false), all - 3 * houses);
  for (int i = 3 * houses; i < all; ++i) lesson.play.tapAt(ants->at(i));
  EXPECT_EQ(numberAt("First/Counts/Selected"), share());  // no more live in one house
}

TEST(Lesson44, TheTutorialSendsAsManyToTheRedHouseAsItAnswers) {
  for (std::uint64_t seed : {1, 2, 3}) {
    Play play({.difficulty = 3, .seed = seed, .fromStart = true});
    play.open(kScene);
    play.until([] { return bool(find("TutorialChooseCanvas")); });
    play.tap("TutorialChooseCanvas/Panel/Yes");
    play.until([&] { return play.shows("First/Choices/1"); }, 30);
    EXPECT_EQ(numberAt("First/Counts/Selected"), share());
    EXPECT_EQ(antsThere(false), 0);  // all have gone home
    EXPECT_TRUE(play.errors().empty()) << play.errors().front();
  }
}

TEST(Lesson44, EnterWithoutANumberOnlyClosesTheKeys) {
  TestLesson lesson(kScene, 2, 3);
  lesson.play.tap("First/Answer/Typed");
  lesson.play.tap("First/Keypad/Keys/Enter");
  EXPECT_FALSE(lesson.play.shows("First/Keypad/Keys/Enter"));
  countAnts(lesson.play, 2, true);
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson44, BothLessonsArePlayedToTheirEnd) {
  playToItsEnd(kScene, {1, 2, 3}, countAnts);
  playToItsEnd(kScene, {1, 2, 3}, findSide, 2);
}
