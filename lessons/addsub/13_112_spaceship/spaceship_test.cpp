// The questions of the spaceship lessons, and what catching a rod brings.
#include "lesson/hidden_operand.h"
#include "lesson/test_lesson.h"
#include "lessons/addsub/13_112_spaceship/spaceship_game.h"

static const struct {
  const char* scene;
  const SpaceshipRules& rules;
} lessons[] = {
    {"AddSub-~10A-13_1", sumsTo10},
    {"AddSub-~10A-13_2", differencesTo10},
    {"AddSub-11~20-112_1", sumsTo18},
    {"AddSub-11~20-112_2", differencesTo18},
};

TEST(SpaceshipQuestions, EachCanBeAnsweredWithARod) {
  for (const auto& [scene, rules] : lessons)
    for (const auto& questions : {rules.first, rules.questions.easyQ, rules.questions.normalQ, rules.questions.hardQ})
      for (SpaceshipQuestion question : questions) {
        RodSum::Numbers numbers = rules.numbers(question);
        EXPECT_TRUE(rules.holds(numbers) && std::ranges::all_of(numbers, [](int n) { return n >= 1 && n <= 10; }))
            << scene << ' ' << question.q << ' ' << question.a;
      }
}

namespace {
class ShipLesson : public TestLesson {
 public:
  using TestLesson::TestLesson;
  Ref<SpaceshipGame> game() const { return as<SpaceshipGame>(controller()); }
  const RodSum& sum() const { return *game()->sum; }
  void tapShip() { play.tapAt(game()->position()); }
  bool canEnter() const { return game()->enterBtn->interactable; }

  // Catches the first rod that comes, and waits for it.
  void catchRod() {
    while (sum().reply() == 0) {
      play.seconds(0.2);
      tapShip();
    }
    play.until([this] { return canEnter(); });
  }
  void answer(int length) {
    if (sum().reply() == 0) catchRod();
    while (sum().reply() != length) play.tap(sum().reply() < length ? "Keys/Add" : "Keys/Sub");
    play.tap("Keys/Enter");
  }
};
}  // namespace

TEST(Spaceship, PlaysToItsEndWithEachAnswerCountedOnce) {
  for (const auto& l : lessons)
    for (int difficulty : {1, 2, 3}) {
      SCOPED_TRACE(testing::Message() << l.scene << " difficulty " << difficulty);
      ShipLesson lesson(l.scene, difficulty, 3);
      for (int stage = 1; stage <= 10; ++stage) {
        ASSERT_EQ(lesson.game()->stageCount, stage);
        bool right = stage % 4 != 0;
        int missing = lesson.sum().missingNumber();
        lesson.answer(right ? missing : missing % 10 + 1);
        for (int i = 0; i < 5; ++i) lesson.play.tapAt(lesson.game()->enterBtn->position()), lesson.tapShip();  // an eager child
        EXPECT_EQ(lesson.verdict(), right);
      }
      EXPECT_EQ(lesson.game()->rightAnswerCount(), 8);
    }
}

TEST(Spaceship, TheMissingRodIsTheResultThenTheSecondThenTheFirstNumber) {
  struct {
    int difficulty;
    RodSum::Numbers numbers;
  } boards[] = {{1, {3, 1, 0}}, {2, {2, 0, 6}}, {3, {0, 3, 7}}};
  for (auto& board : boards) {
    ShipLesson lesson("AddSub-~10A-13_1", board.difficulty);
    EXPECT_EQ(lesson.sum().numbersWithReply(), board.numbers);
    EXPECT_EQ(lesson.sum().missingNumber(), 4);
  }
}

TEST(Spaceship, KeysChangeTheRodInACircleButNotAnEmptyPlace) {
  ShipLesson lesson("AddSub-~10A-13_1");
  lesson.play.tap("Keys/Add");
  EXPECT_EQ(lesson.sum().reply(), 0);
  lesson.catchRod();
  ASSERT_EQ(lesson.sum().reply(), 1);
  lesson.play.tap("Keys/Sub");
  EXPECT_EQ(lesson.sum().reply(), 10);
  lesson.play.tap("Keys/Add");
  EXPECT_EQ(lesson.sum().reply(), 1);
}

TEST(Spaceship, AnEmptyPlaceIsAWrongAnswer) {
  for (const auto& l : lessons) {
    ShipLesson lesson(l.scene);
    EXPECT_EQ(lesson.sum().replyText()->text, "0") << l.scene;
    lesson.play.tap("Keys/Enter");
    EXPECT_FALSE(lesson.verdict()) << l.scene;
  }
}

TEST(Spaceship, TheRightRodStandsThereBeforeTheSign) {
  const struct {
    const char* scene;
    int difficulty;
    bool right;
    double rodAfter, signAfter;  // seconds
  } answers[] = {
      {"AddSub-~10A-13_1", 1, true, 0, 0.5},    {"AddSub-~10A-13_2", 2, false, 1, 3},     {"AddSub-11~20-112_1", 1, true, 0, 2},
      {"AddSub-11~20-112_1", 3, false, 1.5, 3}, {"AddSub-11~20-112_2", 2, false, 0.5, 2},
  };
  for (const auto& a : answers) {
    SCOPED_TRACE(testing::Message() << a.scene << " difficulty " << a.difficulty);
    ShipLesson lesson(a.scene, a.difficulty);
    const int missing = lesson.sum().missingNumber();
    lesson.answer(a.right ? missing : missing % 10 + 1);
    const double answered = Time::now;
    lesson.play.until([&] { return lesson.sum().reply() == missing; });
    EXPECT_NEAR(Time::now - answered, a.rodAfter, 0.1);
    lesson.play.until([] { return GameResult::isShowingResult; });
    EXPECT_NEAR(Time::now - answered, a.signAfter, 0.1);
  }
}

TEST(Spaceship, OneKeyLeadsToTheNextQuestionWithoutAVerdict) {
  ShipLesson lesson("AddSub-~10A-13_1");
  lesson.play.tap("Keys/Next");
  EXPECT_EQ(lesson.controller()->stageCount, 2);
  EXPECT_FALSE(GameResult::isShowingResult);
}

TEST(Spaceship, FlyingRodsStayShorterThanTheRodTheyAreTakenFrom) {
  ShipLesson lesson("AddSub-~10A-13_2", 1);  // 5 - 1
  std::set<int> seen;
  for (int i = 0; i < 200; ++i) {
    lesson.play.seconds(0.1);
    if (auto rod = lesson.game()->frontRod()) seen.insert(rod->value());
  }
  EXPECT_EQ(seen, (std::set<int>{1, 2, 3, 4}));
}

TEST(Spaceship, TheTutorialCatchesTheMissingRodAndCanBeSkippedOnItsWay) {
  for (const auto& l : lessons)
    for (int difficulty : {1, 2, 3})
      for (bool skipped : {false, true}) {
        SCOPED_TRACE(testing::Message() << l.scene << " difficulty " << difficulty);
        Play play({.difficulty = difficulty, .fromStart = true});
        play.open(l.scene);
        play.until([] { return bool(find("TutorialChooseCanvas")); });
        play.tap("TutorialChooseCanvas/Panel/Yes");
        Ref<SpaceshipGame> game = findFirst<SpaceshipGame>();
        play.until([&] { return game->sum->reply() != 0; });
        EXPECT_EQ(game->sum->reply(), game->sum->missingNumber());
        play.seconds(0.5);
        if (skipped)
          play.tap("SkipButton");
        else {
          play.until([] { return GameResult::isShowingResult && GameResult::Instance()->correctPanel->isShown(); });
          play.until([] { return !GameResult::isShowingResult; });
          play.until([&] { return !game->ingTutorial; }, 0.5);  // the hand doesn't rest on the next question's tick
        }
        play.until([&] { return game->stageCount == 1 && !game->ingTutorial && !find("QuizBanner"); });
        EXPECT_EQ(game->sum->reply(), 0);
        EXPECT_LT(distance(game->sum->replyRod()->position(), game->sum->gap->position()), 1e-4);
        EXPECT_TRUE(play.errors().empty()) << play.errors().front();
      }
}
