// A test by taps, with the web service behind it: answered in all ways, saved, and marked by a teacher.
#include <gtest/gtest.h>

#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "app/model/score_record.h"
#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "engine/base/numbers.h"
#include "engine/data/base64.h"
#include "engine/play/play.h"
#include "engine/web/http.h"
#include "lesson/verdict/game_result.h"
#include "menu/start/unlock_rule.h"
#include "menu/tests/test_controller.h"
#include "net/network_data.h"
#include "questions/sets.h"
#include "service/behind_test.h"
#include "service/shaky_way.h"

namespace {
using enum TestEntry::TestModeEnum;
using enum UserAnswerModeEnum;

// So many questions, alike for all chapters: "1 + 2", chosen or typed in turns.
TestMaker short_(int count) {
  return [=](const Category2MenuModel&, const std::string& item, const std::string&, bool chooses) {
    List<TestModel> all;
    for (int i = 1; i <= count && item != "steam"; ++i) {
      TestModel q;
      q.QuestionNumber = i;
      q.Question = joined(i, " + 1 = □\\nWhich number?");
      q.Answer = i % 2 ? joined(i + 1, "\n0\n99") : joined(i + 1);
      q.AnsTChoice = i % 2 == 1;
      q.AnsTDraw = chooses;
      all.push_back(q);
    }
    return all;
  };
}

class TestScene : public testing::Test {
 protected:
  explicit TestScene(TestMaker maker = testSet) : service(std::move(maker)), play({.language = "en"}) {
    play.open("Demo");
    student = signUp("mina@school.test");
    app()->CurrentUser = app()->CurrentStudentModel = student;
    chapter = *app()->GetCategoryByName("3", "5");
  }
  ~TestScene() override { EXPECT_TRUE(play.errors().empty()) << play.errors().front(); }

  static Ref<GameManager> app() { return GameManager::Instance(); }
  static Ref<TestController> controller() { return findFirst<TestController>(); }
  static UserModel signUp(const std::string& email) {
    UserModel user, made;
    user.Email = user.UserName = email;
    user.Password = user.ConfirmPassword = "sesame";
    user.Country = "Korea";
    NetworkData::RegisterStudent(user, [&](const MaybeText& reply) { made = readEnvelope<UserModel>(reply).value(); });
    finishRequests();
    return made;
  }

  void open(TestEntry::TestModeEnum mode, UserAnswerModeEnum answers, const std::string& item = "test1") {
    app()->CurrentCategory2 = chapter;
    app()->CurrentCategory3 = *std::ranges::find_if(app()->AllCategory3List, [&](auto& row) { return row.MenuKey == item; });
    TestEntry::TestStudyMode = mode;
    TestEntry::UserAnswerMode = answers;
    SceneMgr::Instance()->ChangeScene(SRScenes::TestAndSTEAM.name, false);
    play.until([] { return sceneName() == SRScenes::TestAndSTEAM.name; });
    if (item != "steam") stands(1);
  }
  void stands(int question) {
    play.until([=] { return controller() && controller()->questionNumber == question && !controller()->isSubmitting; });
  }
  // By choice or on the keys; wrong there is an empty box.
  void answer(bool right) {
    const TestModel& q = controller()->NowTestData();
    if (q.GetAnsType() == AnswerMode2Enum::WriteEquation) {
      for (char digit : right ? std::string(q.CorrectAnswer) : "") play.tap(joined("Answer/Equation/Keys/", digit));
      return play.tap("Answer/Equation/Keys/Enter");
    }
    int choice = q.AnswerCandidates->find(std::string(q.CorrectAnswer));
    play.tap(joined("Answer/Choices/Keys/", (right ? choice : (choice + 1) % q.AnswerCandidates->count()) + 1));
  }
  std::string message(const std::string& button = "Ok") {
    play.until([&] { return play.shows("alertObject/" + button); });
    std::string words = find("alertObject")->child("Message")->get<Worded>()->text;
    play.tap("alertObject/" + button);
    play.seconds(0.5);
    return words;
  }
  Cate3GameTest scores() {
    std::optional<Cate3GameTest> found;
    NetworkData::GetCate3GameTest(student.Uid, chapter.Id, [&](const MaybeText& reply) { found = readEnvelope<Cate3GameTest>(reply); });
    finishRequests();
    return found.value_or(Cate3GameTest());
  }
  // "10 0 - …" of one attempt at a test
  std::string marks(int attempt, int questions, int test = 0) {
    Cate3GameTest record = scores();
    std::string all;
    for (int q = 1; q <= questions; ++q) {
      int mark = ScoreRecord::Mark(record, test, attempt, q);
      all += (q > 1 ? " " : "") + (mark == -1 ? "-" : std::to_string(mark));
    }
    return all;
  }
  List<StudyDataModel> answers(const std::string& item = "test1") {
    List<StudyDataModel> all;
    NetworkData::GetStudyResultData(student.Uid, chapter.Grade, chapter.Chapter, item, [&](auto found) { all = found.value_or(all); });
    finishRequests();
    return all;
  }

  ServiceBehindTest service;
  Play play;
  UserModel student;
  Category2MenuModel chapter;
};
class ShortTest : public TestScene {
 protected:
  ShortTest() : TestScene(short_(2)) {}
};
}  // namespace

// The road through a chapter: with a good test the next lesson opens, and the badge counts the attempt.
TEST_F(TestScene, ChosenAnswersAreMarkedAndOpenTheNextLesson) {
  open(NewStudy, Multiple, "test2");
  for (int question = 1; question <= 10; ++question) {
    stands(question);
    answer(question != 3);
    for (Vec2 where : {Vec2(-8.5, 4.4), Vec2(2.6, 0), Vec2(2.6, 1)}) play.tapAt(where);  // while the verdict is seen, nothing else counts
  }
  EXPECT_EQ(message(), GetTranslation("Test_LastQuestionFinished"));
  EXPECT_EQ(message(), GetTranslation("Study_SavedDataSucceed"));
  EXPECT_EQ(marks(1, 10, 1), "10 10 0 10 10 10 10 10 10 10");
  EXPECT_TRUE(CheckOpen3Cate(5, scores(), 2).open);
  EXPECT_FALSE(CheckOpen3Cate(7, scores(), 2).open);
  EXPECT_EQ(UsedAttempts(scores(), 1, answers("test2")[0].Score), 1);
}

TEST_F(ShortTest, WhatIsTypedOrDrawnWaitsForATeacherWhoMarksIt) {
  open(NewStudy, Extended);
  play.tap("Write/Type");
  play.tap("Write/Send");
  EXPECT_EQ(message(), GetTranslation("Test_InputAnswerNotValidTxt"));
  play.tap("Write/Typed");
  play.type("two");
  play.tap("Write/Send");
  play.tap("Canvas/Back");  // during the badge
  play.tap("Write/Send");
  stands(2);
  play.dragFrom({4, 1}, {7, -1});
  std::string drawing = toBase64(controller()->StudentAnswerDrawable->png());
  play.tap("Write/Send");
  play.seconds(0.5);
  play.dragFrom({4, -1}, {7, 1});  // too late to belong to the answer
  EXPECT_EQ(message(), GetTranslation("Test_LastQuestionFinished"));
  EXPECT_EQ(message(), GetTranslation("Study_SavedDataSucceed"));
  auto sent = answers();
  ASSERT_EQ(sent.count(), 2);
  EXPECT_EQ(std::string(sent[0].UserAnswer), "two");
  EXPECT_EQ(std::string(sent[1].UserAnswer), drawing);
  EXPECT_EQ(sent[1].UserAnswerType, 2);
  EXPECT_EQ(sent[1].Score, -1);
  EXPECT_EQ(sent[1].AnsTChoice, false) << "else the study page offers no marking";
  EXPECT_EQ(marks(1, 2), "- -");

  app()->CurrentUser = UserModel{.Uid = 77, .UserType = 2};
  open(Mark, Multiple);  // as the last student left it
  EXPECT_EQ(controller()->CorrectAnswerText->text, "2");
  EXPECT_EQ(controller()->MarkStudentAnswerText->text, "two");
  play.tap("Marks/Right");
  EXPECT_EQ(message(), formatted(GetTranslation("VMani_GiveScore"), 10));
  stands(2);
  EXPECT_TRUE(play.shows("Marks/Drawn"));
  play.tap("Canvas/Back");
  stands(1);
  play.tap("Marks/Wrong");  // a teacher may think again
  message();
  stands(2);
  play.tap("Marks/Right");
  message();
  EXPECT_EQ(message(), GetTranslation("Study_SavedDataSucceed"));
  EXPECT_EQ(marks(1, 2), "0 10");
  EXPECT_EQ(marks(2, 2), "- -");
  EXPECT_EQ(answers()[0].Score, 0);
  EXPECT_EQ(answers()[1].Score, 10);
  EXPECT_EQ(std::string(answers()[1].UserAnswer), drawing);
}

// Each request at the end is lost once, then its answer: nothing may be missing afterwards, and no attempt may count twice.
TEST_F(ShortTest, IsSavedOnceWhateverGetsLost) {
  for (int attempt = 0; ShakyWay::Loss what : {ShakyWay::Request, ShakyWay::Answer})
    for (int lost = 0; lost < 3 && attempt < 3; ++lost) {
      if (what == ShakyWay::Answer && lost != 2) continue;
      open(NewStudy, Multiple);
      answer(true);
      stands(2);
      answer(attempt == 1);
      EXPECT_EQ(message(), GetTranslation("Test_LastQuestionFinished"));
      {
        ShakyWay way(lost, what);
        play.until([&] { return play.shows("NetworkError/Retry") || play.shows("alertObject/Ok"); });
        if (play.shows("NetworkError/Retry")) play.tap("NetworkError/Retry");
        EXPECT_EQ(message(), GetTranslation("Study_SavedDataSucceed"));
      }
      ++attempt;
      EXPECT_EQ(marks(attempt, 2), attempt == 2 ? "10 10" : "10 0") << "request " << lost;
      if (attempt < 3) EXPECT_EQ(marks(attempt + 1, 2), "- -");
    }
}

TEST_F(ShortTest, GivenUpItShowsTheLastQuestionAndASecondTryWritesTheSameAttempt) {
  open(NewStudy, Multiple);
  answer(true);
  stands(2);
  answer(false);
  {
    ShakyWay way;
    way.cut = true;
    message();
    play.until([&] { return play.shows("NetworkError/Exit"); });
    play.tap("NetworkError/Exit");
    EXPECT_EQ(message(), GetTranslation("Study_FailedToSaveData"));
    stands(2);
  }
  answer(true);
  message();
  EXPECT_EQ(message(), GetTranslation("Study_SavedDataSucceed"));
  EXPECT_EQ(marks(1, 2), "10 10");
  EXPECT_EQ(marks(2, 2), "- -");
}

TEST_F(ShortTest, AGuestMayLogInAtTheEnd) {
  app()->SignOut();
  app()->clickGameScoreData = ScoreRecord::Make(student.Uid, chapter.Id);  // of who played before
  open(NewStudy, Extended);
  play.tap("Write/Send");  // a blank sheet is an answer
  stands(2);
  play.tap("Write/Send");
  message();
  EXPECT_EQ(message("Answers/Ok"), GetTranslation("Test_LoginToSave"));
  play.seconds(1);
  play.until([&] { return play.shows("Login/Email"); });
  play.tap("Login/Email");
  play.type("mina@school.test");
  play.tap("Login/Password");
  play.type("sesame");
  play.tap("Login/Ok");
  play.seconds(1);
  EXPECT_EQ(message(), GetTranslation("Study_SavedDataSucceed"));
  EXPECT_EQ(answers().count(), 2);
  EXPECT_EQ(scores().ID, 0) << "nobody has marked anything";
}

TEST_F(ShortTest, WithoutQuestionsItSaysSoAndLeadsBack) {
  open(NewStudy, Multiple, "steam");
  EXPECT_EQ(message(), GetTranslation("Study_NoContentsFound"));
  play.until([] { return sceneName() == "StartMenu"; });
}

TEST(TestAnswers, KeysIgnoreBlanksCommasAndMinus) {
  struct {
    const char *answer, *typed;
    bool same;
  } const cases[] = {{"1000", "1,000", true}, {"5", "-5", true}, {"2+3", "2 + 3", true}, {"a", "A", false}, {"12\n13", "12", false}, {"12", "", false}};
  for (auto& c : cases) EXPECT_EQ(TestAnswers::IsSameEquation(c.answer, c.typed), c.same) << c.answer << " " << c.typed;
  TestModel question;
  question.Answer = "4\n5\n";
  EXPECT_EQ(TestAnswers::Candidates(question), (List<std::string>{"4", "5", ""}));
}

TEST(TestMarks, FillTheFirstFreeAttemptOrReplaceTheLatestMark) {
  constexpr int kTest2 = 4;
  Cate3GameTest record = ScoreRecord::Make(1, 2);
  for (int mark : {10, 0, 10, 0}) {
    TestMarks marks(kTest2);
    marks.set(3, mark, false);
    marks.putInto(record);
    marks.putInto(record);  // sent again
  }
  auto all = [&] { return List<int>{ScoreRecord::Mark(record, 1, 1, 3), ScoreRecord::Mark(record, 1, 2, 3), ScoreRecord::Mark(record, 1, 3, 3)}; };
  EXPECT_EQ(all(), (List<int>{10, 0, 10})) << "the fourth finds no room";
  TestMarks again(kTest2);
  again.set(3, 5, true);
  again.set(4, 5, true);
  again.set(11, 5, false);
  again.putInto(record);
  EXPECT_EQ(all(), (List<int>{10, 0, 5}));
  EXPECT_EQ(ScoreRecord::LastFilled(record, 1, 4), 0) << "there was no mark to replace";
}
