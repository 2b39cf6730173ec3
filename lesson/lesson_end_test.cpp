// Lessons played to their end: what a child sees, and what the service has afterwards.
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "lesson/match.h"
#include "lesson/test_balls.h"
#include "lesson/test_lesson.h"
#include "net/network_data.h"
#include "service/behind_test.h"

namespace {
void answerAll(Play& play, int wrongStage) {
  int stages = findFirst<GameController>()->totalStageCount;
  for (int stage = 1; stage <= stages; ++stage) {
    int balls = countCatches(play);
    play.tap(joined("NumberPad/Keys/", stage == wrongStage ? balls - 1 : balls));
    play.until([stage] { return findFirst<GameController>()->stageCount > stage; });
  }
}

void pressOk(Play& play) {
  play.until([] { return bool(find("alertObject")); });
  play.tap("alertObject/Ok");
}

// Asks the service and waits for its answer.
template <class T, class Ask>
std::optional<T> asked(Play& play, Ask ask) {
  std::optional<std::optional<T>> answer;
  ask([&](std::optional<T> a) { answer = std::move(a); });
  play.until([&] { return answer.has_value(); });
  return *answer;
}

// The record that the service answers with.
template <class T, class Ask>
T stored(Play& play, Ask ask) {
  std::optional<MaybeText> reply;
  ask([&](const MaybeText& r) { reply = r; });
  play.until([&] { return reply.has_value(); });
  return readEnvelope<T>(*reply).value();
}

std::string shown(const char* row) { return find("GameResultCanvas")->child(joined("Panel/", row, "/Value"))->get<Label>()->text; }

// A child whom the service knows; its password is "sesame".
UserModel signUp(Play& play, const std::string& email) {
  UserModel child;
  child.Email = email;
  child.Password = child.ConfirmPassword = "sesame";
  child.UserName = "Mina";
  return stored<UserModel>(play, [&](auto done) { NetworkData::RegisterStudent(child, done); });
}

std::string scoresOf(Play& play, int user) {
  auto records =
      asked<List<StudyDataModel>>(play, [&](auto done) { NetworkData::GetStudyResultData(user, GameManager::Instance()->CurrentCategory2->Grade, done); });
  std::string scores;
  for (const StudyDataModel& r : records.value()) scores += joined(r.Score, " ");
  return scores;
}
}  // namespace

TEST(LessonEnd, ASignedInChildKeepsRecordsStarsAndBestScore) {
  ServiceBehindTest service;
  TestLesson lesson("Numbers-1~10-11", 1, 3);
  Ref<GameManager> app = GameManager::Instance();
  app->CurrentUser = signUp(lesson.play, "mina@school.test");
  Cate3GameTest scores;
  scores.UserModelUid = app->CurrentUser->Uid;
  scores.Category2MenuModelId = app->CurrentCategory2->Id;
  app->clickGameScoreData = stored<Cate3GameTest>(lesson.play, [&](auto done) { NetworkData::AddCate3GameTest(scores, done); });

  lesson.play.open("Numbers-1~10-11");
  answerAll(lesson.play, 4);
  pressOk(lesson.play);
  pressOk(lesson.play);
  lesson.play.until([] { return bool(find("GameResultCanvas")); });
  EXPECT_EQ(shown("Right"), "9");
  EXPECT_EQ(shown("Grade"), "A");
  lesson.play.until([] { return shown("Stars") == "18"; }, 6);  // counted one by one
  lesson.play.tap("GameResultCanvas/Panel/OK");
  EXPECT_EQ(sceneName(), "StartMenu");

  EXPECT_EQ(scoresOf(lesson.play, app->CurrentUser->Uid), "10 10 10 0 10 10 10 10 10 10 ");
  EXPECT_EQ(app->clickGameScoreData.GamePoint1, 90);
}

// As the records of this game are stored since ever.
TEST(LessonEnd, TheRollingBallsNumberTheirRecordsFromZero) {
  ServiceBehindTest service;
  TestLesson lesson("Kids1_12Ball");
  int user = signUp(lesson.play, "mina@school.test").Uid;
  GameManager::Instance()->CurrentUser = UserModel{.Uid = user};
  lesson.play.open("Kids1_12Ball");
  lesson.play.until([&] { return lesson.controller()->stageCount == 1; });
  lesson.controller()->totalStageCount = 2;
  for (int stage : {1, 2}) {
    lesson.play.until([&] { return lesson.controller()->stageCount == stage && findFirst<StageLesson>()->takesFingers(); });
    find("Push")->child("Slider")->get<Slider>()->set(0);  // all balls are pushed on board: more than any sum asks for
    lesson.play.frames(2);
    lesson.play.tap("Keys/Check");
    EXPECT_FALSE(lesson.verdict());
  }
  lesson.play.tap("SecondLook/Panel/Leave");
  pressOk(lesson.play);
  pressOk(lesson.play);
  auto records = asked<List<StudyDataModel>>(lesson.play,
                                             [&](auto done) { NetworkData::GetStudyResultData(user, GameManager::Instance()->CurrentCategory2->Grade, done); });
  List<int> numbers;
  for (const StudyDataModel& r : records.value()) numbers.push_back(r.QuestionNumber);
  EXPECT_EQ(numbers, (List<int>{0, 1}));
}

TEST(LessonEnd, AGuestMayLeaveWithoutLoggingIn) {
  TestLesson lesson("Numbers-1~10-11", 1, 4);
  answerAll(lesson.play, 0);
  lesson.play.until([] { return bool(find("alertObject")); });
  lesson.play.tap("alertObject/Answers/Cancel");
  lesson.play.frames(5);
  EXPECT_EQ(sceneName(), "StartMenu");
}

TEST(LessonEnd, AGuestWhoLogsInKeepsTheRecordsOnly) {
  ServiceBehindTest service;
  TestLesson lesson("Numbers-1~10-11", 1, 4);
  int user = signUp(lesson.play, "mina@school.test").Uid;
  answerAll(lesson.play, 1);
  lesson.play.until([] { return bool(find("alertObject")); });
  lesson.play.tap("alertObject/Answers/Ok");
  lesson.play.tap("Login/Email");
  lesson.play.type("mina@school.test");
  lesson.play.tap("Login/Password");
  lesson.play.type("sesame");
  lesson.play.tap("Login/Ok");
  pressOk(lesson.play);
  lesson.play.until([] { return bool(find("GameResultCanvas")); });
  EXPECT_EQ(shown("Right"), "9");
  EXPECT_EQ(shown("Exp"), "0");
  EXPECT_EQ(scoresOf(lesson.play, user), "0 10 10 10 10 10 10 10 10 10 ");
  EXPECT_EQ(GameManager::Instance()->clickGameScoreData.GamePoint1, Cate3GameTest().GamePoint1);
}

TEST(LessonEnd, TheBestScoreIsTheShareOfTheLessonsOwnStages) {
  ServiceBehindTest service;
  for (int stages : {8, 15}) {
    TestLesson lesson("Numbers-1~10-11", 1, 3);
    Ref<GameManager> app = GameManager::Instance();
    app->CurrentUser = UserModel{.Uid = 1};
    app->clickGameScoreData = {.UserModelUid = 1, .Category2MenuModelId = app->CurrentCategory2->Id};
    lesson.controller()->totalStageCount = stages;
    answerAll(lesson.play, 2);
    EXPECT_EQ(app->clickGameScoreData.GamePoint1, stages == 8 ? 87 : 93);
    app->CurrentUser.reset();
  }
}

// Each stage is graded once, however many keys a fist presses.
TEST(LessonEnd, HammeringTheNumberPadGradesAStageOnce) {
  TestLesson lesson("Numbers-1~10-11", 1, 3);
  for (int stage = 1; stage <= 3; ++stage) {
    lesson.play.until([] { return bool(find("NumberPad")); }, 90);
    List<Vec2> keys;
    for (const auto& key : find("NumberPad")->child("Keys")->children()) keys.push_back(key->position());
    for (int tap = 0; lesson.controller()->stageCount == stage; ++tap) lesson.play.tapAt(keys[tap % 10]);
    EXPECT_EQ(lesson.controller()->stageCount, stage + 1);
  }
}

// The match's own overlay ends it, by its clock.
TEST(LessonEnd, AMatchTellsTheScoreAndRecordsNothing) {
  Play play({.fromStart = true});
  play.open("Demo");
  std::vector<int> told;
  auto join = std::exchange(Match::join, nullptr);  // no match is running behind this lesson
  auto tellScore = std::exchange(Match::tellScore, [&](int right) { told.push_back(right); });
  GameManager::Instance()->MultiplayerMode = true;
  play.open("Numbers-1~10-11");
  play.until([] { return bool(find("QuizBanner")); }, 1);  // nobody is asked whether to see the tutorial
  EXPECT_FALSE(find("ButtonHome"));
  findFirst<GameController>()->totalStageCount = 1;
  answerAll(play, 0);
  play.seconds(2);
  EXPECT_EQ(told, std::vector<int>{1});
  EXPECT_FALSE(find("alertObject"));
  GameManager::Instance()->MultiplayerMode = false;
  Match::join = join;
  Match::tellScore = tellScore;
}

TEST(LessonEnd, TheQuestionWhetherToLeaveHoldsTheLesson) {
  TestLesson lesson("Numbers-1~10-11");
  lesson.play.tap("ButtonHome");
  lesson.play.until([] { return bool(find("alertObject")); });
  double now = Time::now;
  lesson.play.seconds(5);
  EXPECT_EQ(Time::now, now);
  lesson.play.tap("alertObject/Answers/Cancel");
  lesson.play.seconds(1);
  EXPECT_GT(Time::now, now);
  EXPECT_EQ(sceneName(), "Numbers-1~10-11");
  lesson.play.tap("ButtonHome");
  lesson.play.tap("alertObject/Answers/Ok");
  lesson.play.frames(5);
  EXPECT_EQ(sceneName(), "StartMenu");
}
