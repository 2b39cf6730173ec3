// The maths tools by taps and drags: a teacher makes questions, a child solves them, the teacher marks the answers.
#include <gtest/gtest.h>

#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "engine/play/look_check.h"
#include "engine/play/play.h"
#include "engine/web/http.h"
#include "lesson/pieces/game_board.h"
#include "lesson/verdict/game_result.h"
#include "net/network_data.h"
#include "sandbox/boards/simple_liner.h"
#include "sandbox/hub/test_board.h"
#include "sandbox/hub/v_manipulation_controller.h"
#include "sandbox/sets/board_questions.h"
#include "service/behind_test.h"

using Hub = VManipulationController;
using Mode = Hub::ManipulationModeEnum;

// Plays the sandbox without a service: questions come from Hub::prepared, which a test sets before
// it calls enter.
class SandboxTest : public testing::Test {
 protected:
  SandboxTest() : play({.language = "en"}) { play.open("Demo"); }
  // The questions and the teacher are static members of the hub, so without these resets they
  // would reach the next test. The message reads front() only when the expectation fails, which
  // means there is an error to read.
  ~SandboxTest() override {
    EXPECT_TRUE(play.errors().empty()) << play.errors().front();
    Hub::prepared.reset();
    Hub::TeacherUserModel.reset();
  }

  Ref<Hub> hub() { return findFirst<Hub>(); }
  // The mode has to be set before the scene changes, as the hub starts in it. The two frames come
  // before settle because settle also accepts a scene without a hub, and could otherwise return
  // before the new one is there.
  void enter(Mode mode) {
    Hub::ManipulationMode = mode;
    changeScene("vManipulation");
    play.frames(2);
    settle();
  }
  // Waits until the hub has finished its routine. An open dialog ends the wait too, since a
  // routine that waits for an answer can't finish before a test gives one. No hub at all counts as
  // settled, which covers taps that leave the scene.
  void settle() {
    play.until([this] { return !hub() || !hub()->isBusy() || play.shows("alertObject"); });
  }
  void tap(const std::string& what) {
    play.tap(what);
    settle();
  }
  // The button is a path inside the dialog: "Ok" for one with a single button, "Answers/Ok" or
  // "Answers/Cancel" for a question with two.
  void answer(const std::string& button) {
    play.until([&] { return play.shows("alertObject"); });
    play.seconds(1);
    tap("alertObject/" + button);
  }
  // Builds the stored form of a board, as it stands in a question's Question and Answer and in a
  // child's UserAnswer.
  static std::string board(std::initializer_list<VMSB::Piece> pieces, int type = Hub::kStartBoard) {
    VMSB saved;
    saved.Type = type;
    saved.ObjectDatas = List<VMSB::Piece>(pieces);
    return saved.text();
  }
  std::string asked() { return find("alertObject")->child("Message")->get<Label>()->text; }
  // Names the pieces in the order in which the board returns them, each followed by a space: two
  // rods read "Hor7 Hor3 ", an empty board "". Pieces other than rods are listed as well.
  std::string rodsOnBoard() {
    std::string all;
    for (const VMSB::Piece& piece : hub()->CurrentBoardController->GetVMObjectDatas()) all += piece->PrefabType + " ";
    return all;
  }

  Play play;
};

// Adds a service behind the app, so that accounts, question sets and marks go through requests as
// they do in use.
class SandboxWithServiceTest : public SandboxTest {
 protected:
  // With a teacher's email the account is a student's who belongs to that teacher; without one it
  // is registered as a teacher's. The reply fills a local variable by reference, so the requests
  // have to finish before the function returns.
  UserModel signUp(const std::string& email, const std::string& teacher = "") {
    UserModel user, made;
    user.Email = email;
    user.UserName = "Somebody";
    user.Password = user.ConfirmPassword = "sesame";
    user.InstitutionId = teacher;
    user.Country = "Korea";
    (teacher.empty() ? NetworkData::RegisterTeacher : NetworkData::RegisterStudent)(
        user, [&](const MaybeText& reply) { made = readEnvelope<UserModel>(reply).value(); });
    finishRequests();
    return made;
  }
  // On the teacher's study page.
  void openRecordsOf(const UserModel& child) {
    // The teacher has to accept the child first. CurrentUser must be the teacher by now, as the
    // email is taken from there.
    NetworkData::ApproveStudentToTeachersList(GameManager::Instance()->CurrentUser->Email, child.Uid, 1, [](auto&) {});
    finishRequests();
    play.open("MyPage");
    play.seconds(1);
    play.tap("Students");
    play.seconds(1);
    play.tap("GoAssessment");
    play.seconds(1);
  }
  // Sets, menu key and chapter decide together which questions are opened and where answers are
  // stored, so a test that comes back to the same set has to choose the same item.
  void choose(const std::string& item) {
    Ref<GameManager> app = GameManager::Instance();
    app->CurrentCategory2 = app->AllCategory2List[20];
    app->CurrentCategory3 = Category3MenuModel{.MenuKey = item};
  }

  // Gives the service the app's own questions for a chapter, item and language from toolSet.
  ServiceBehindTest service{[](auto& chapter, auto& item, auto& language, bool) { return toolSet(chapter, item, language); }};
};

// Follows one set through all three modes. The teacher makes two questions, the child answers
// both, the teacher gives 10 and 4, and the marks are read back from the service and from the
// marking view.
TEST_F(SandboxWithServiceTest, AQuestionIsMadeSolvedAndMarked) {
  UserModel teacher = signUp("teacher@school.test"), child = signUp("child@school.test", teacher.Email);
  Ref<GameManager> app = GameManager::Instance();
  choose(NetworkData::MENUKEY_VMANIPULATIONTEACHER);
  // The hub's teacher stays set while the child solves. That is why Next saves the child's answers
  // for marking and shows no verdict.
  Hub::TeacherUserModel = app->CurrentUser = teacher;

  enter(Mode::MakeQuestion);
  play.drag("Hor7", "Play");
  tap("Question");
  play.type("7 and what make ten?");
  tap("Editor/Sheet/Ok");
  // Saves question 1 and moves to number 2, which doesn't exist yet, so the hub asks whether to
  // add it.
  tap("Next");
  answer("Answers/Ok");  // one more question
  play.drag("Hor3", "Play");
  tap("Save");
  answer("Ok");
  // The questions have to outlast a restart before the child opens them.
  service.restart();

  app->CurrentUser = child;
  enter(Mode::SolveQuestion);
  EXPECT_EQ(hub()->QuestionWords->text, "7 and what make ten?");
  EXPECT_EQ(rodsOnBoard(), "Hor7 ");
  // The child lays a second rod beside the given one, which makes the answer "Hor7 Hor2 ".
  play.dragFrom(find("Hor2")->position(), {3, -2});
  tap("Next");
  EXPECT_EQ(rodsOnBoard(), "Hor3 ");
  EXPECT_FALSE(play.shows("Top/Question")) << "no words were written for this one";
  // Going back must show the child's saved answer and not the bare question.
  tap("Back");
  EXPECT_EQ(rodsOnBoard(), "Hor7 Hor2 ");
  // Two calls without waiting between them. Only one may count: from question 1 the stage must
  // read "2 / 2", whereas a second step would run past the end and ask whether the child is done.
  hub()->NextBtnClicked();  // in a hurry
  hub()->NextBtnClicked();
  settle();
  EXPECT_EQ(hub()->StageText->text, "2 / 2");
  // With the service down the upload fails. The hub says so and loads the last question again, so
  // the answers are still there for the second try after the restart.
  service.stop();
  tap("Next");
  answer("Answers/Ok");  // done, but nobody takes it
  answer("Ok");
  EXPECT_EQ(rodsOnBoard(), "Hor3 ");
  service.restart();
  tap("Next");
  answer("Answers/Ok");
  answer("Ok");
  play.until([] { return sceneName() == "StartMenu"; });

  app->CurrentUser = teacher;
  openRecordsOf(child);
  play.tap("StudentDetailPanel/List/Rows/v.manipulation_teacher/Value/GradingButton");
  play.until([] { return sceneName() == "vManipulation"; });
  // The button opened the scene without enter, so its two frames and settle are repeated here.
  play.frames(2);
  settle();
  EXPECT_EQ(rodsOnBoard(), "Hor7 Hor2 ");
  tap("Marks/10");
  answer("Ok");
  EXPECT_EQ(rodsOnBoard(), "Hor3 ");
  // The last mark leads past the end of the set. The three answers that follow close the message
  // about the score, agree that marking is complete, and close the message that it was saved.
  tap("Marks/4");
  answer("Ok");
  answer("Answers/Ok");
  answer("Ok");
  play.until([] { return sceneName() == "StartMenu"; });

  std::string marks;
  const Category2MenuModel& chapter = app->AllCategory2List[20];
  // Each record adds its number and score to the string, so marks of 10 and 4 read "1:10 2:4 ".
  // The string is complete only after finishRequests.
  NetworkData::GetStudyResultData(child.Uid, chapter.Grade, chapter.Chapter, NetworkData::MENUKEY_VMANIPULATIONTEACHER, [&](auto records) {
    for (const StudyDataModel& record : records.value()) marks += joined(record.QuestionNumber, ":", record.Score, " ");
  });
  finishRequests();
  EXPECT_EQ(marks, "1:10 2:4 ");
  openRecordsOf(child);
  play.tap("StudentDetailPanel/List/Rows/v.manipulation_teacher/Value/RegradingButton");
  play.until([] { return sceneName() == "vManipulation"; });
  play.frames(2);
  settle();
  // Opened again for regrading, the view begins at question 1 with the button of the stored mark
  // chosen.
  EXPECT_TRUE(find("Marks")->child("10")->get<Button>()->chosen) << "as it was marked";
  EXPECT_EQ(hub()->StageText->text, "1 / 2");
}

// The app's own questions where a teacher marks: the answer and its example stand side by side.
TEST_F(SandboxWithServiceTest, TheAppsOwnQuestionsAreMarkedByHandWhereTheChapterWantsIt) {
  UserModel teacher = signUp("teacher@school.test"), child = signUp("child@school.test", teacher.Email);
  Ref<GameManager> app = GameManager::Instance();
  choose(NetworkData::MENUKEY_VMANIPULATION);
  // Without a film's address the questions begin at once; otherwise the choice of watching it
  // would come first.
  app->CurrentCategory2->URLTutorialVM = "";
  // This flag makes isGradedByHand true, so Next saves the answers without comparing them with
  // their examples.
  app->CurrentCategory2->VManipulationGradingManually = true;
  app->CurrentUser = child;
  enter(Mode::SolveQuestion);
  answer("Ok");  // a teacher will look at it
  // As many taps as there are questions: the last one runs past the end and brings up the question
  // whether to hand the answers in.
  for (int left = hub()->vmQuestions.total; left > 0; --left) tap("Next");
  // A score of -1 means that nobody has marked the answer yet.
  EXPECT_EQ(hub()->studyDataKit.GetOneStudyData(1)->Score, -1);
  answer("Answers/Ok");
  answer("Ok");
  play.until([] { return sceneName() == "StartMenu"; });

  choose(NetworkData::MENUKEY_VMANIPULATION);
  Hub::TeacherUserModel = app->CurrentUser = teacher;
  // Marking needs to know whose answers to fetch, besides the teacher who marks them.
  app->CurrentStudentModel = child;
  enter(Mode::Grading);
  EXPECT_TRUE(hub()->ExampleCaption->isShown());
  EXPECT_TRUE(hub()->CurrentBoardController->gameBoardForGrading->isShown());
}

// A guest's answers have no owner until the login at the end, which sets the user on them before
// they are uploaded. The test then counts what is stored under the child.
TEST_F(SandboxWithServiceTest, AGuestsAnswersGoToWhoeverLogsInAtTheEnd) {
  UserModel child = signUp("child@school.test");
  Ref<GameManager> app = GameManager::Instance();
  choose(NetworkData::MENUKEY_VMANIPULATION);
  // A copy, as the records are asked for by grade and chapter after the scene has gone.
  const Category2MenuModel chapter = *app->CurrentCategory2;
  app->CurrentCategory2->URLTutorialVM = "";
  app->CurrentUser.reset();
  enter(Mode::SolveQuestion);
  int count = hub()->vmQuestions.total;
  // No teacher is set here, so each Next shows a verdict, and tap waits until it is over before
  // the next one.
  for (int left = count; left > 0; --left) tap("Next");
  play.seconds(1);
  // These taps go to play directly. The fixture's tap would wait for the hub, which stays busy
  // until the login has succeeded or been given up.
  play.tap("alertObject/Answers/Ok");
  play.seconds(1);
  play.tap("Login/Email");
  play.type(child.Email);
  play.tap("Login/Password");
  play.type("sesame");
  play.tap("Login/Ok");
  answer("Ok");
  play.until([] { return sceneName() == "StartMenu"; });
  int stored = 0;
  NetworkData::GetStudyResultData(child.Uid, chapter.Grade, chapter.Chapter, NetworkData::MENUKEY_VMANIPULATION,
                                  [&](auto records) { stored = records.value().count(); });
  finishRequests();
  EXPECT_EQ(stored, count);
}

// The app's own questions, after the film that shows how. Where no film was made, it goes straight on.
TEST_F(SandboxWithServiceTest, AFilmComesBeforeTheFirstQuestion) {
  Ref<GameManager> app = GameManager::Instance();
  choose(NetworkData::MENUKEY_VMANIPULATION);
  // The loop doesn't stop at the first match, so the last chapter with a film is used.
  for (const Category2MenuModel& chapter : app->AllCategory2List)
    if (!chapter.URLTutorialVM.empty()) app->CurrentCategory2 = chapter;
  // Written out instead of calling enter, whose settle knows only the usual dialog and would wait
  // behind the choice of the film.
  Hub::ManipulationMode = Mode::SolveQuestion;
  changeScene("vManipulation");
  play.until([&] { return play.shows("TutorialChooseCanvas"); });
  play.tap("TutorialChooseCanvas/Panel/Yes");
  play.seconds(7);
  // The film may have ended by itself after seven seconds, and then there is nothing to skip.
  if (play.shows("SkipButton")) play.tap("SkipButton");
  settle();
  EXPECT_FALSE(find("Tutorial"));
  EXPECT_GE(hub()->vmQuestions.total, 5);
}

// A lost connection must not begin a new set, which would replace the one on the service.
TEST_F(SandboxWithServiceTest, WithoutAnAnswerNoNewSetBegins) {
  choose(NetworkData::MENUKEY_VMANIPULATIONTEACHER);
  // The account has to be made before the next line, which sends all later requests to a place
  // where nothing answers.
  Hub::TeacherUserModel = GameManager::Instance()->CurrentUser = signUp("teacher@school.test");
  setOption("server", "http://127.0.0.1:1");
  enter(Mode::MakeQuestion);
  // An empty set here could be taken for a new teacher's. The hub has to report the failure and
  // leave instead, so that nothing can be saved over the stored questions.
  EXPECT_TRUE(hub()->vmQuestions.questions.empty());
  answer("Ok");
  play.until([] { return sceneName() == "StartMenu"; });
}

// The question holds a rod and the place for the answer; the example has the same two and a Hor3
// on that place. The first question is solved and must get 10, the second is left as it is and
// must get 0.
TEST_F(SandboxTest, AnAnswerIsComparedWithItsExample) {
  TestModel question;
  question.QuestionNumber = 1;
  auto seven = record<VMSB::ObjNR>({2, 6}, "Hor7"), three = record<VMSB::ObjNR>({2, 9}, "Hor3");
  auto where = record<VMSB::ObjAn>({2, 9}, "Center");
  question.Question = board({seven, where});
  question.Answer = board({seven, three, where});
  TestModel next = question;
  next.QuestionNumber = 2;
  Hub::prepared = Hub::Prepared{.questions = {question, next}};
  enter(Mode::SolveQuestion);
  // The board returns its pieces in its own order, not in the order they were stored: the question
  // had Hor7 first.
  EXPECT_EQ(rodsOnBoard(), "Center Hor7 ");

  // Gives the world position of a grid point. The board is looked up at each call, since moving to
  // another question may load a new one.
  auto cell = [&](int row, int column) {
    Ref<GameBoard> play = hub()->CurrentBoardController->gameBoard->get<GameBoard>();
    return play->object().toWorld(play->centerGridVerticesArray[row][column]);
  };
  play.dragFrom(cell(2, 9), cell(7, 9));  // the child can't move the place of the answer
  play.dragFrom(find("Hor3")->position(), cell(2, 9));
  EXPECT_EQ(rodsOnBoard(), "Center Hor7 Hor3 ");
  // The rod is taken off the place and put back. The place itself must not come along, or the
  // answer would no longer match.
  play.dragFrom(cell(2, 9), cell(5, 9));  // but what lies on it
  play.dragFrom(cell(5, 9), cell(2, 9));
  // Without settle, which would wait until the verdict is gone. The calls and the drag below have
  // to fall within it.
  play.tap("Next");
  play.seconds(0.2);
  hub()->NextBtnClicked();  // nothing works while the verdict shows
  hub()->BackBtnClicked();
  play.dragFrom(cell(2, 9), cell(5, 9));
  settle();
  // One step, from the tap alone. Had the extra Next or Back counted, the number would be 3 or 1.
  EXPECT_EQ(hub()->vmQuestions.number, 2);
  EXPECT_EQ(hub()->studyDataKit.GetOneStudyData(1)->Score, 10);
  tap("Next");
  EXPECT_EQ(hub()->studyDataKit.GetOneStudyData(2)->Score, 0);
}

// Both questions use the same board, but the first is answered with a rod and the second with a
// shape. Opening the common pieces for the first must not leave them open for the second.
TEST_F(SandboxTest, TheBoardsOwnTrayIsOpenUntilTheOtherIsAskedFor) {
  auto half = record<VMSB::ObjFS>({2, 6});
  TestModel rods{.QuestionNumber = 1, .Question = board({}), .Answer = board({record<VMSB::ObjNR>({2, 6}, "Hor7")})}, shapes = rods;
  shapes.QuestionNumber = 2;
  shapes.Answer = board({half});
  Hub::prepared = Hub::Prepared{.questions = {rods, shapes}};
  enter(Mode::SolveQuestion);
  EXPECT_EQ(hub()->ForTeacherController->MainLeftBoardButton->text, "Number rods");
  for (int question : {1, 2}) {
    EXPECT_TRUE(play.shows("Tray/Lying")) << question;
    tap("CommonPieces");
    EXPECT_TRUE(play.shows("Panel/Shape")) << question;
    // Wrong answers move on as well. After the second question the set is over, and settle stops
    // at the dialog that follows.
    tap("Next");
  }
}

// A mark belongs to one version of the answer: it is given by Next, withdrawn when the child comes
// back, and given again by the following Next.
TEST_F(SandboxTest, AnAnswerIsKeptUntilItIsGivenAgain) {
  TestModel first{.QuestionNumber = 1, .Question = board({record<VMSB::ObjNR>({2, 6}, "Hor7")})}, second = first;  // without an answer anything is right
  second.QuestionNumber = 2;
  Hub::prepared = Hub::Prepared{.questions = {first, second}};
  enter(Mode::SolveQuestion);
  auto mark = [this] { return hub()->studyDataKit.GetOneStudyData(1)->Score; };
  play.drag("Hor3", "Play");
  tap("Next");
  EXPECT_EQ(mark(), 10);
  play.tapAt(hub()->BackButton->position());
  settle();
  // The first tap went from question 2 to question 1. This one finds question 1 showing, saves it
  // once more without a verdict and stays there, as there is nothing before it.
  play.tapAt(hub()->BackButton->position());
  settle();
  EXPECT_EQ(mark(), -1) << "it waits, as it may still change";
  play.drag("Hor1", "Play");
  tap("Clear");
  // Clearing while solving loads the last saved answer, so Hor3 stays and only the unsaved Hor1
  // goes.
  EXPECT_EQ(rodsOnBoard(), "Hor7 Hor3 ");
  tap("Next");
  EXPECT_EQ(mark(), 10);
}

TEST_F(SandboxTest, EverybodyMayLeave) {
  TestModel question{.QuestionNumber = 1, .Question = board({})};
  StudyDataModel given{.QuestionNumber = 1, .UserAnswer = board({})};
  // The guest's number is no user type: it stands for having no user at all.
  constexpr int kGuest = -1, kAdministrator = 0, kStudent = 1, kTeacher = 2;
  // One row for each kind of question on leaving. Only a student who solves is asked about
  // unfinished work, and a teacher who marks about the marks; free play asks the plain question
  // even of a student.
  const struct {
    int user;
    Mode mode;
    const char* asked;
  } rows[] = {
      {kGuest, Mode::SolveQuestion, "VMani_ExitConfirm"}, {kAdministrator, Mode::SolveQuestion, "VMani_ExitConfirm"},
      {kStudent, Mode::SolveQuestion, "VMani_SolveExit"}, {kTeacher, Mode::SolveQuestion, "VMani_ExitConfirm"},
      {kTeacher, Mode::Grading, "VMani_GradeExit"},       {kStudent, Mode::Free, "VMani_ExitConfirm"},
  };
  for (auto& row : rows) {
    SCOPED_TRACE(joined("user ", row.user, ", mode ", static_cast<int>(row.mode)));
    // A reference to the app's user, so each row changes it before the scene opens.
    auto& user = GameManager::Instance()->CurrentUser;
    user.reset();
    if (row.user != kGuest) user = UserModel{.Uid = 1, .UserType = row.user};
    Hub::prepared = Hub::Prepared{.questions = {question}, .answers = {given}};
    enter(row.mode);
    tap("Home");
    EXPECT_EQ(asked(), GetTranslation(row.asked));
    // Cancel has to leave the hub where it is, so that Home can be tapped and answered a second
    // time.
    answer("Answers/Cancel");
    EXPECT_TRUE(hub());
    tap("Home");
    answer("Answers/Ok");
    play.until([] { return sceneName() == "StartMenu"; });
  }
}

// What is stored may come from elsewhere.
TEST_F(SandboxTest, WhatCannotBeShownStopsNobody) {
  // The second question names board 99, which doesn't exist. The first is sound, so that the
  // failure comes while moving through the set and not on opening it.
  TestModel first{.QuestionNumber = 1, .Question = board({record<VMSB::ObjNR>({2, 6}, "Hor7")})}, second{.QuestionNumber = 2, .Question = board({}, 99)};
  Hub::TeacherUserModel = GameManager::Instance()->CurrentUser = UserModel{.Uid = 1, .UserType = 2};
  Hub::prepared = Hub::Prepared{.questions = {first, second}};
  enter(Mode::Grading);
  // Without an answer the board stays empty; showing the question's Hor7 would make it look like
  // the child's work. A mark can be given all the same.
  EXPECT_EQ(rodsOnBoard(), "") << "the child hasn't answered";
  tap("Marks/3");
  answer("Ok");
  // The mark's message is closed first, then the next board fails to load. This message leads out
  // of the scene.
  EXPECT_EQ(asked(), GetTranslation("VMani_FetchQuestionFail")) << "there is no such board";
  answer("Ok");
  play.until([] { return sceneName() == "StartMenu"; });
}

TEST_F(SandboxTest, AQuestionIsNoLongerThanItsRoom) {
  TestModel question{.QuestionNumber = 1, .Question = board({})};
  Hub::TeacherUserModel = UserModel{.Uid = 1, .UserType = 2};
  Hub::prepared = Hub::Prepared{.questions = {question}};
  enter(Mode::MakeQuestion);
  tap("Top/Question");
  std::string words;
  // One round is 24 bytes in UTF-8, seven syllables of three bytes and three single ones, so 25
  // rounds are 600. The text taken must be the beginning of that, longer than 200 bytes and
  // shorter than the whole.
  for (int i = 0; i < 25; ++i) words += "사탕을 나누어요. ";
  play.type(words);
  tap("Editor/Sheet/Ok");
  const std::string& taken = hub()->QuestionWords->text;
  EXPECT_TRUE(words.starts_with(taken) && taken.size() > 200 && taken.size() < words.size()) << taken;
  EXPECT_TRUE(hub()->QuestionWords->fits());
}

// Choosing another board replaces the pieces but must keep the words. A board with a text field of
// its own takes them over into that field.
TEST_F(SandboxTest, AQuestionsWordsStayWhenItsBoardIsChosen) {
  Hub::TeacherUserModel = UserModel{.Uid = 1, .UserType = 2};
  Hub::prepared = Hub::Prepared{.questions = {TestModel{.QuestionNumber = 1, .Question = board({})}}};
  enter(Mode::MakeQuestion);
  tap("Top/Question");
  play.type("Which is longer?");
  tap("Editor/Sheet/Ok");
  auto choose = [&](const char* group, const char* key) {
    tap("Tools");
    tap(joined("Picker/Categories/", group));
    tap(key);
  };
  choose("Measuring", "Board11");
  EXPECT_EQ(hub()->QuestionWords->text, "Which is longer?");
  choose("Graphs", "Board29");  // it has a field of its own for them
  hub()->SaveQuestionBoard();
  // SaveQuestionBoard stores the heading's words in ImageUrl and the pieces in Question. Finding
  // the words in Question and nothing in ImageUrl shows that they moved and aren't kept twice.
  EXPECT_NE(hub()->vmQuestions.current()->Question.find("Which is longer?"), std::string::npos);
  EXPECT_EQ(hub()->vmQuestions.current()->ImageUrl, "");
}

// A child's band alone doesn't tell which figure was to become wider.
TEST_F(SandboxTest, ATeacherSeesTheQuestionBesideTheAnswerOnTheMathsBoard) {
  // One side of a band, from the first point to the second. A band pulled flat between two points
  // has two sides, there and back.
  auto side = [](int column, int row, int column2, int row2) {
    auto line = record<VMSB::ObjMb>({column, row}, "LineBlue");
    line->GridX2 = column2, line->GridY2 = row2;
    return line;
  };
  constexpr int kMathBoard = 8;
  auto saved = [&](std::initializer_list<VMSB::Piece> pieces) {
    // The helper board() sets no layout, so its text is read again to add one before it is saved.
    VMSB all = *VMSB::read(board(pieces, kMathBoard));
    all.MboName = "gameBoardSquareGrid_0";
    return all.text();
  };
  TestModel question{.QuestionNumber = 1, .Question = saved({side(1, 1, 3, 1), side(3, 1, 1, 1)})};
  // The value SaveQuestionBoard gives to a teacher's question.
  question.QuestionType = 1;
  StudyDataModel answer{.QuestionNumber = 1, .UserAnswer = saved({side(1, 1, 5, 1), side(5, 1, 1, 1), side(2, 2, 2, 4), side(2, 4, 2, 2)})};
  Hub::TeacherUserModel = UserModel{.Uid = 1, .UserType = 2};
  Hub::prepared = Hub::Prepared{.questions = {question}, .answers = {answer}};
  enter(Mode::Grading);
  Ref<VMController> shown = hub()->CurrentBoardController;
  // The question's one band has two sides. The child's board has four: the band stretched from
  // column 3 to column 5, and another one in column 2.
  EXPECT_EQ(shown->gameBoardForGrading->all<Line>().count(), 2);
  EXPECT_EQ(shown->gameBoard->all<Line>().count(), 4);
  EXPECT_EQ(hub()->ExampleCaption->getInChildren<Label>()->text, GetTranslation("VMani_QuestionBeside"));
}

// Without a user, a chapter or a question: choose a tool, play, and go back.
TEST_F(SandboxTest, AnybodyPlaysFromTheStartView) {
  play.open("Splash");
  play.tap("Tools");
  play.until([] { return sceneName() == "vManipulation"; });
  play.frames(2);
  settle();
  tap("Picker/Categories/Numbers");
  tap("Board1");
  EXPECT_EQ(hub()->CurrentBoardController->VMIndex, 1);
  // With no user and the start view as the way in, leaving goes back to Splash and not to
  // StartMenu.
  tap("Home");
  answer("Answers/Ok");
  play.until([] { return sceneName() == "Splash"; });
}

// Sets pieces of many kinds on a board, reads them back and compares the whole text, so a lost
// field or a changed order fails too. The samples include an unclosed tag, a fraction with an
// empty half and two pieces on the same point.
TEST_F(SandboxTest, EverythingOnABoardComesBackAsItWas) {
  Hub::prepared = Hub::Prepared{};
  enter(Mode::Free);
  auto number = record<VMSB::ObjNS>({0, 0});
  number->Number = 12;
  auto words = record<VMSB::ObjQT>({9, 7});
  words->Text = "<b>몇 개?";
  auto fraction = record<VMSB::ObjFN>({0, 2});
  fraction->UpNum = "1", fraction->DownNum = "";
  auto shape = record<VMSB::ObjFS>({0, 4});
  shape->SpriteIdx = 3;
  auto sign = record<VMSB::ObjNR>({5, 5}, "Sign");
  sign->SignType = "Divide";
  VMSB board;
  board.ObjectDatas = List<VMSB::Piece>{
      number, words, fraction, shape, record<VMSB::ObjCS>({0, 6}, "Less"), record<VMSB::ObjAn>({3, 3}, "Big"), record<VMSB::ObjNR>({3, 3}, "Ver5"), sign};
  // Taken before the unwanted pieces are added, as it is what must be left when they have been
  // dropped.
  std::string text = board.text();
  // Of what others have stored, places beside the board and unknown kinds are left out.
  for (auto [row, column] : {std::pair(-1, 0), {40, 0}, {0, 99}, {0, 3}}) board.ObjectDatas.push_back(record<VMSB::ObjNR>({row, column}, "Hor5"));
  board.ObjectDatas.push_back(record<VMSB::ObjNR>({5, 5}, "Hor11"));
  board.ObjectDatas.push_back(record<VMSB::ObjGr>());
  Ref<VMController> shown = hub()->CurrentBoardController;
  shown->SetVMObjectsBySavedData(board.ObjectDatas, true, false);
  board.ObjectDatas = shown->GetVMObjectDatas();
  EXPECT_EQ(board.text(), text);
  shown->ResetBtnClicked(false);
  EXPECT_TRUE(shown->GetVMObjectDatas().empty());
}

// Of the same kind as the last one; only graphs begin with bars.
TEST(QuestionSet, GoesOnWithTheTeachersKindOfQuestion) {
  // Board 12 keeps kind 2 for the next question, while board 16 starts again with kind 0 although
  // kind 2 was chosen just before.
  for (auto [clockOrGraph, kind] : {std::pair(12, 2), {16, 0}}) {
    TestBoard board(clockOrGraph, "make");
    // Taps Next through whatever questions the set already has, until the hub asks whether to add
    // one, and agrees.
    auto addOne = [&] {
      while (!board.play.shows("alertObject")) board.tap("Next");
      board.play.seconds(1);
      board.tap("alertObject/Answers/Ok");
    };
    addOne();
    board.hub()->QuestionModeDropdown->choose(2);
    addOne();
    EXPECT_EQ(board.shown()->GetQuestionSubType(), kind);
    EXPECT_EQ(board.hub()->QuestionModeDropdown->chosen(), kind);
  }
}

// A set can begin only when it has a number 1, and putting a number that exists replaces that
// question. So 2, 3, 5 and twice 1 make four questions.
TEST(QuestionSet, CountsFromOneAndEndsAtAGap) {
  QuestionSet set;
  for (int number : {2, 3, 5}) set.put(TestModel{.QuestionNumber = number});
  EXPECT_FALSE(set.begins());
  set.put(TestModel{.QuestionNumber = 1, .Question = "old"});
  set.put(TestModel{.QuestionNumber = 1, .Question = "new"});
  EXPECT_TRUE(set.begins());
  EXPECT_EQ(set.questions.count(), 4);
  EXPECT_EQ(set.current()->Question, "new");
  set.back();
  // Already at the first question, back stays there.
  EXPECT_EQ(set.number, 1);
  set.number = 4;
  EXPECT_FALSE(set.current());
  // Removing 3 moves the later questions down by one: 1, 2, 3, 5 becomes 1, 2, 4, and number 4 is
  // no longer a gap.
  set.remove(3);
  EXPECT_TRUE(set.current());  // the former fifth
}
