// Lessons played to their end: what a child sees, and what the service has afterwards.
#include "engine/ui/label.h"
#include "lesson/test_lesson.h"
#include "net/network_data.h"
#include "service/behind_test.h"

namespace {
// Answers at the number pad by what the test may know: the balls that the glove has caught.
void answerAll(TestLesson& lesson, int wrongStage) {
  for (int stage = 1; stage <= 10; ++stage) {
    std::set<std::string> caught;
    lesson.play.until(
        [&] {
          for (const auto& ball : world().scene().child("Balls")->children())
            if (!ball->isShown()) caught.insert(ball->name);
          return world().scene().child("NumberPad")->isShown();
        },
        90);
    int balls = static_cast<int>(caught.size());
    lesson.play.tap(say("NumberPad/Keys/", stage == wrongStage ? balls - 1 : balls));
    lesson.play.until([] { return GameResult::isShowingResult; });
    lesson.play.until([] { return !GameResult::isShowingResult; });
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

std::string shown(const char* row) { return find("GameResultCanvas")->child(say("Panel/", row, "/Value"))->get<Label>()->text; }
}  // namespace

TEST(LessonEnd, ASignedInChildKeepsRecordsStarsAndBestScore) {
  ServiceBehindTest service;
  TestLesson lesson("Numbers-1~10-11", 1, 3);
  Ref<GameManager> app = GameManager::Instance();

  UserModel child;
  child.Email = "mina@school.test";
  child.Password = child.ConfirmPassword = "sesame";
  child.UserName = "Mina";
  MaybeText reply;
  bool answered = false;
  NetworkData::RegisterStudent(child, [&](const MaybeText& r) { reply = r, answered = true; });
  lesson.play.until([&] { return answered; });
  ASSERT_TRUE(readEnvelope<UserModel>(reply)) << reply;
  app->CurrentUser = readEnvelope<UserModel>(reply).value();
  int chapter = app->CurrentCategory2->Id, user = app->CurrentUser->Uid;
  Cate3GameTest scores;
  scores.UserModelUid = user;
  scores.Category2MenuModelId = chapter;
  answered = false;
  NetworkData::AddCate3GameTest(scores, [&](const MaybeText& r) { reply = r, answered = true; });
  lesson.play.until([&] { return answered; });
  ASSERT_TRUE(readEnvelope<Cate3GameTest>(reply)) << reply;
  app->clickGameScoreData = readEnvelope<Cate3GameTest>(reply).value();

  lesson.play.open("Numbers-1~10-11");
  answerAll(lesson, 4);
  pressOk(lesson.play);
  pressOk(lesson.play);
  lesson.play.until([] { return bool(find("GameResultCanvas")); });
  EXPECT_EQ(shown("Right"), "9");
  EXPECT_EQ(shown("Grade"), "A");
  EXPECT_EQ(shown("Stars"), "18");
  lesson.play.tap("GameResultCanvas/Panel/OK");
  EXPECT_EQ(sceneName(), "StartMenu");

  auto records = asked<List<StudyDataModel>>(lesson.play, [&](auto done) { NetworkData::GetStudyResultData(user, app->CurrentCategory2->Grade, done); });
  ASSERT_TRUE(records);
  ASSERT_EQ(records->size(), 10u);
  int sum = 0;
  for (const StudyDataModel& r : *records) sum += r.Score;
  EXPECT_EQ(sum, 90);
  EXPECT_EQ(app->clickGameScoreData.GamePoint1, 90);
}

TEST(LessonEnd, AGuestMayLeaveWithoutLoggingIn) {
  TestLesson lesson("Numbers-1~10-11", 1, 4);
  answerAll(lesson, 0);
  lesson.play.until([] { return bool(find("alertObject")); });
  lesson.play.tap("alertObject/Answers/Cancel");
  lesson.play.frames(5);
  EXPECT_EQ(sceneName(), "StartMenu");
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
