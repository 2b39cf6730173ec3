// The wind leaves as many rods as are missing; two rods make ten.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"
#include "lessons/addsub/19_make_ten/fruit_box.h"

namespace {
const char* scene = "AddSub-Make10-19";
int number(const std::string& path) { return toInt(at(path)->getInChildren<Label>()->text, -1); }
int rods() {
  int count = 0;
  for (const auto& rod : at("Ten/Frame/Rods")->children()) count += rod->isShown();
  return count;
}
}  // namespace

TEST(Lesson19, TheMillIsStoppedAtTheMissingNumber) {
  TestLesson lesson(scene, 2, 3);
  for (bool right : {true, false}) {
    const int missing = 10 - number("Sum/Second"), wanted = right ? missing : missing % 9 + 1;
    lesson.play.tap("Ten/Mill");
    lesson.play.until([&] { return number("Ten/Count") == wanted; });
    EXPECT_EQ(rods(), wanted);
    lesson.play.tap("WindKeys/Check");
    const double answered = Time::now;
    EXPECT_EQ(number("Sum/Third"), wanted);
    lesson.play.until([] { return GameResult::isShowingResult; });
    EXPECT_NEAR(Time::now - answered, 2, 0.1);
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson19, TheWindWaitsWhileTheTickIsHeld) {
  TestLesson lesson(scene, 1, 3);
  const int missing = 10 - number("Sum/Second");
  lesson.play.tap("Ten/Mill");
  lesson.play.until([&] { return number("Ten/Count") == missing; });
  lesson.play.seconds(1.9);
  lesson.play.tapSlowly(at("WindKeys/Check")->position());
  EXPECT_EQ(number("Sum/Third"), missing);
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson19, TheCounterSaysHowManyRodsThereAreWhicheverWayTheWindBlows) {
  TestLesson lesson(scene, 1, 3);
  lesson.play.tap("Ten/Mill");
  lesson.play.seconds(8.5);
  EXPECT_EQ(rods(), 6);
  struct {
    const char* key;
    List<int> rods;
  } ways[] = {{"WindKeys/Add", {6, 7, 8}}, {"WindKeys/Sub", {8, 7, 6, 5, 4, 3, 2, 1, 0, 10, 9}}};
  for (auto& way : ways) {
    lesson.play.tap(way.key);
    for (int wanted : way.rods) {
      lesson.play.seconds(2);
      EXPECT_EQ(rods(), wanted);
      EXPECT_EQ(number("Ten/Count"), wanted);
    }
  }
}

TEST(Lesson19, AllNumbersComeBeforeOneComesAgainInAnotherOrder) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(scene, difficulty, 7);
    const int many = byLevel(difficulty, 6, 9, 10);
    std::vector<int> given{number(difficulty == 3 ? "Sum/First" : "Sum/Second")};
    lesson.questions(2 * many - 1, [&] { given.push_back(number(difficulty == 3 ? "Sum/First" : "Sum/Second")); });
    const std::vector<int> first(given.begin(), given.begin() + many), second(given.begin() + many, given.end());
    EXPECT_EQ(std::set<int>(first.begin(), first.end()).size(), static_cast<std::size_t>(many));
    EXPECT_EQ(std::set<int>(second.begin(), second.end()).size(), static_cast<std::size_t>(many));
    EXPECT_NE(first, second);
  }
}

TEST(Lesson19, TwoRodsThatMakeTenAreRight) {
  TestLesson lesson(scene, 3);
  lesson.play.tap("RodKeys/Check");  // no rod was picked
  lesson.play.seconds(3);
  EXPECT_EQ(lesson.controller()->stageCount, 1);
  for (bool right : {true, false}) {
    const int missing = 10 - number("Sum/First");
    lesson.play.tap(joined("RodKeys/Numbers/", right ? missing : missing % 10 + 1));
    lesson.play.tap("RodKeys/Check");
    lesson.play.until([] { return GameResult::isShowingResult; });
    EXPECT_NEAR(at("Rods/Given")->position().y, at("Rods/Chosen")->position().y, 1e-3);
    EXPECT_EQ(lesson.verdict(), right);
    EXPECT_GT(at("Rods/Given")->position().y, at("Rods/Chosen")->position().y + 0.5);
  }
}

TEST(Lesson19, FruitIsCountedInItsBoxAndJudgesNothing) {
  TestLesson lesson(scene, 1);
  int shown = 3;
  auto press = [&](const char* key, int times) {
    while (times-- > 0) lesson.play.tap(joined("Fruit/Keys/", key));
    shown = 0;
    for (const auto& place : at("Fruit/Places")->children()) shown += place->isShown();
    EXPECT_EQ(number("Fruit/Number"), shown);
    return shown;
  };
  EXPECT_EQ(press("More", 7), 10);
  EXPECT_EQ(press("More", 1), 1);
  EXPECT_EQ(press("Less", 2), 0);
  EXPECT_EQ(lesson.controller()->stageCount, 1);
}

TEST(Lesson19, TheFruitBoxIsEmptiedAndFilledAndDrawsAKindForEachPlace) {
  TestLesson lesson(scene, 1);
  Ref<FruitBox> box = findFirst<FruitBox>();
  auto shown = [&] { return std::ranges::count_if(box->places, [](const auto& place) { return place->isShown(); }); };
  box->isAddable = false;  // these three don't heed it
  box->HideFruit();
  EXPECT_EQ(shown(), 0);
  box->TotalFruitShow();
  EXPECT_EQ(shown(), 3);
  std::set<int> kinds;
  for (int draws = 0; draws < 10; ++draws) {
    box->AddFruitList();
    EXPECT_EQ(box->temp_fruit.count(), box->places.count());
    kinds.insert(box->temp_fruit.begin(), box->temp_fruit.end());
  }
  EXPECT_EQ(kinds, (std::set<int>{0, 1, 2}));
}
