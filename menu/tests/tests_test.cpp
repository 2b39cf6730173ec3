// A test by taps, with the web service behind it: answered, saved, and marked by a teacher.
#include <gtest/gtest.h>

#include "app/game_manager.h"
#include "app/model/score_record.h"
#include "engine/play/play.h"
#include "engine/web/http.h"
#include "lesson/verdict/game_result.h"
#include "menu/tests/test_controller.h"
#include "net/network_data.h"
#include "questions/sets.h"
#include "service/behind_test.h"

namespace {
class TestScene : public testing::Test {
 protected:
  TestScene() : service(testSet), play({.language = "en"}) {
    play.open("Demo");
    UserModel user;
    user.Email = user.UserName = "mina@school.test";
    user.Password = user.ConfirmPassword = "sesame";
    user.Country = "Korea";
    NetworkData::RegisterStudent(user, [&](const MaybeText& reply) { student = readEnvelope<UserModel>(reply).value(); });
    finishRequests();
    app()->CurrentUser = app()->CurrentStudentModel = student;
  }
  ~TestScene() override { EXPECT_TRUE(play.errors().empty()) << play.errors().front(); }

  static Ref<GameManager> app() { return GameManager::Instance(); }
  static Ref<TestController> controller() { return findFirst<TestController>(); }
  void begin(TestEntry::TestModeEnum mode, UserAnswerModeEnum answers, const char* item = "test1") {
    app()->CurrentCategory2 = *app()->GetCategoryByName("3", "5");
    for (const auto& row : app()->AllCategory3List)
      if (row.MenuKey == item) app()->CurrentCategory3 = row;
    TestEntry::TestStudyMode = mode;
    TestEntry::UserAnswerMode = answers;
    play.open("TestAndSTEAM");
    stands(1);
  }
  void stands(int question) {
    play.until([=] { return controller()->questionNumber == question && controller()->QuestionNumberIndicatorNumber->text.starts_with(std::to_string(question)); });
    play.seconds(0.1);
  }
  void choose(bool right) {
    std::string answer = TestAnswers::Candidates(controller()->NowTestData())[0];
    for (const auto& button : controller()->MultipleChoiceAnswerButtons)
      if (button->isShown() && (button->text == answer) == right) return play.tap(say("Canvas/Choices/Buttons/", button->name()));
  }
  Cate3GameTest scores() {
    std::optional<Cate3GameTest> found;
    NetworkData::GetCate3GameTest(student.Uid, app()->CurrentCategory2->Id, [&](const MaybeText& reply) { found = readEnvelope<Cate3GameTest>(reply); });
    finishRequests();
    return found.value_or(Cate3GameTest());
  }

  ServiceBehindTest service;
  Play play;
  UserModel student;
};
}  // namespace

TEST_F(TestScene, ChosenAnswersAreMarkedAndSaved) {
  begin(TestEntry::TestModeEnum::NewStudy, UserAnswerModeEnum::Multiple);
  for (int question = 1; question <= 10; ++question) {
    stands(question);
    choose(question != 3);
    play.tapAt({0, 0});  // no second answer
    play.until([] { return !GameResult::isShowingResult; });
  }
  play.seconds(1);
  play.tap("alertObject/Ok");
  play.seconds(1);
  finishRequests();
  Cate3GameTest saved = scores();
  EXPECT_EQ(ScoreRecord::Mark(saved, 0, 1, 1), 10);
  EXPECT_EQ(ScoreRecord::Mark(saved, 0, 1, 3), 0);
  EXPECT_EQ(ScoreRecord::FirstFree(saved, 0), 2);
}
