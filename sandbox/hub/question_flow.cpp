// Moving through a question set: solving, making and marking, the set's end, uploads and the way out.
#include "app/dialogs/lumo_ui_panel.h"
#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "engine/base/numbers.h"
#include "lesson/verdict/game_result.h"
#include "net/network_data.h"
#include "net/reply.h"
#include "net/user_auth_controller.h"
#include "net/with_loading.h"
#include "sandbox/hub/v_manipulation_controller.h"

namespace {
constexpr int kStudent = 1;  // a UserType
}  // namespace

// A reply that the data was there already counts as saved, so sending the same set twice is no
// failure.
bool VManipulationController::isSaved(const MaybeText& reply) {
  return reply == ApiResultModel::NETWORK_RESULT_SUCCEED || reply == ApiResultModel::NETWORK_RESULT_ALREADY;
}

// --- Dialogs ---

Routine VManipulationController::Alert(std::string text) {
  // The dialog calls the taker when it is closed. The lambda holds a copy of the reply, which sees
  // the same answer.
  Reply<bool> read;
  LumoUIPanel::Instance()->ShowAlertWithSingleButton("", text, "OK", read.taker());
  co_await until([=] { return read.here(); });
}

// The answer is left in confirmed_, which the next Confirm overwrites, so callers read it right
// after waiting.
Routine VManipulationController::Confirm(std::string phrase, Asks what, std::string ok, std::string cancel) {
  Reply<bool> answer;
  Ref<LumoUIPanel> dialogs = LumoUIPanel::Instance();
  dialogs->ShowConfirmDialogueWithTwoButtons("", GetTranslation(phrase), ok, cancel, answer.taker());
  if (what == WhetherToLeave) dialogs->ShowWaysOut();
  // Where going on is the expected answer the two buttons change colours. This has to follow the
  // call that shows the dialog, as it works on the newest one.
  if (what == WhetherToGoOn) {
    Ref<SceneObject> answers = dialogs->NewestDialog()->child("Answers");
    std::swap(answers->child("Ok")->get<Button>()->colour, answers->child("Cancel")->get<Button>()->colour);
  }
  co_await until([=] { return answer.here(); });
  confirmed_ = answer.value();
}

// Nothing goes on behind it: the scene changes.
Routine VManipulationController::Leave() {
  SceneMgr::Instance()->GoStartMenu();
  // The condition stays false, so a caller doesn't get past co_await Leave(). SignInAndUpload
  // depends on this: it has no co_return after it.
  co_await until([] { return false; });
}

Routine VManipulationController::Fail(std::string phrase) {
  co_await Alert(GetTranslation(phrase));
  co_await Leave();
}

// --- The keys ---

Routine VManipulationController::Advance() {
  // This may go one past the last question. QuestionNotFoundProcess then adds a question there or
  // steps back.
  ++vmQuestions.number;
  co_await LoadBoard();
}

// The board is saved under the current number, so this has to happen before Advance raises it.
// Free play has no next question, and marking needs a teacher.
Routine VManipulationController::Next() {
  if (Playing() || (Grading() && !TeacherUserModel)) co_return;
  if (Making()) SaveQuestionBoard();
  if (Solving()) {
    // Only the app's own questions get a verdict at once. A teacher's questions, and chapters
    // marked by hand, are saved for a teacher to look at.
    bool atOnce = !TeacherUserModel && !isGradedByHand();
    // GradeNow runs only if a verdict is due. When it can't read the example it returns false, and
    // the answer is saved unmarked as well.
    if (!(atOnce && GradeNow())) {
      SaveAnswerBoard();
    } else {
      // The next board must not replace this one while the verdict is still shown over it.
      co_await until([] { return !GameResult::isShowingResult; });
    }
  }
  co_await Advance();
}

bool VManipulationController::isGradedByHand() const {
  const auto& chapter = GameManager::Instance()->CurrentCategory2;
  return chapter && chapter->VManipulationGradingManually;
}

// Compares the board with the answer's example, which a question without one doesn't need. False for an example that can't be read:
// then a teacher has to look.
bool VManipulationController::GradeNow() {
  const MaybeText& answer = vmQuestions.current()->Answer;
  // No example becomes a board without pieces, while a text that can't be read gives no board at
  // all.
  std::optional<VMSB> example = answer.empty() ? VMSB() : VMSB::read(answer);
  if (!example) return false;
  bool right = CurrentBoardController->CheckBoard(example->ObjectDatas, CurrentBoardController->GetVMObjectDatas());
  const Ref<SceneObject>& board = CurrentBoardController->gameBoard;
  // The board and the canvases on it stay bright during the verdict, so that the child can see
  // what was judged.
  List<Ref<SceneObject>> proof{board};
  for (const Ref<Canvas>& words : board->all<Canvas>()) proof.push_back(&words->object());
  GameResult::keepBright(proof);
  (right ? GameResult::ShowCorrectAnimation : GameResult::ShowWrongAnimation)({});
  studyDataKit.SetStudyData(vmQuestions.number, right ? 10 : 0, GetAnswerBoardJson(), SecondsOnThis(), AnswerModeEnum::Keyboard);
  return true;
}

// Saves before the number changes, like Next, but gives no verdict: an answer that was marked
// waits again until Next. At the first question the number stays and the board is loaded anew.
Routine VManipulationController::Back() {
  if (Making()) SaveQuestionBoard();
  if (Solving()) SaveAnswerBoard();
  vmQuestions.back();
  co_await LoadBoard();
}

// While solving, the cleared board is loaded again, which brings back the question's pieces and
// the last saved answer. While making, it stays empty.
Routine VManipulationController::Reset() {
  if (Grading()) co_return;
  CurrentBoardController->ResetBtnClicked(false);
  if (Solving()) co_await LoadBoard();
}

Routine VManipulationController::Mark(int score) {
  studyDataKit.MarkStudyData(vmQuestions.number, score);
  co_await Alert(formatted(GetTranslation("VMani_GiveScore"), score));
  co_await Advance();
}

// --- Saving ---

void VManipulationController::SaveQuestionBoard() {
  Ref<GameManager> app = GameManager::Instance();
  TestModel question;
  question.Category1 = app->CurrentCategory2->Grade;
  question.Category2 = app->CurrentCategory2->Chapter;
  question.Category3 = app->CurrentCategory3->MenuKey;
  question.TeacherId = TeacherUserModel ? TeacherUserModel->Uid : -1;
  // 1 for a teacher's question, 0 without a teacher, whose id is -1.
  question.QuestionType = question.TeacherId >= 0;
  question.CultureCode = app->LanguageCode;
  question.QuestionNumber = vmQuestions.number;
  VMSB board;
  board.IsQus = true;
  board.Type = CurrentBoardController->VMIndex;
  board.MboName = CurrentBoardController->Layout();
  board.SubType = CurrentBoardController->GetQuestionSubType();
  board.ObjectDatas = CurrentBoardController->GetVMObjectDatas();
  question.Question = board.text();
  // The question's words travel in this field, apart from the board's pieces.
  question.ImageUrl = questionText_;
  // put replaces the whole question of this number, so an example it already had would be lost
  // without this line.
  if (const TestModel* before = vmQuestions.current()) question.Answer = before->Answer;
  vmQuestions.put(std::move(question));
}

// Type and layout come from the question and only the pieces from the board, so the answer can be
// laid out again like its question.
std::string VManipulationController::GetAnswerBoardJson() const {
  VMSB board;
  board.Type = NowQuestion->Type;
  board.MboName = NowQuestion->MboName;
  board.ObjectDatas = CurrentBoardController->GetVMObjectDatas();
  return board.text();
}

void VManipulationController::SaveAnswerBoard() {
  const StudyDataModel* before = studyDataKit.GetOneStudyData(vmQuestions.number);
  // The time adds up over visits: 20 seconds saved earlier and 15 now make 35.
  studyDataKit.SubmitStudyData(vmQuestions.number, GetAnswerBoardJson(), (before ? before->ClearTime : 0) + SecondsOnThis());
}

// --- The end of the set, uploads and the way out ---

Routine VManipulationController::QuestionNotFoundProcess() {
  if (Making()) {
    // The number is already one past the last question, so it is the number a new one would get.
    // At kMost there is still room for one; beyond it there is only the message.
    if (vmQuestions.number <= QuestionSet::kMost) {
      co_await Confirm("VMani_QuestionAdd", WhetherToGoOn);
      if (confirmed_) {
        // The new question starts on the same board as the one before. The number isn't stepped
        // back here, as the question will be saved under it.
        SetVMBoard(CurrentBoardController->VMIndex);
        co_return;
      }
    } else {
      co_await Alert(GetTranslation("VMani_MaxQuestion"));
    }
    vmQuestions.back();
    UpdateStageText();
    co_return;
  }
  // Back to the last question before anything is asked, so that whoever says no finds it again.
  vmQuestions.back();
  UpdateStageText();
  const auto& user = GameManager::Instance()->CurrentUser;
  if (Solving() && !user) {
    co_await SignInAndUpload();
  } else if (Solving() && user->UserType != kStudent) {
    co_await Confirm("VMani_ExitConfirm", WhetherToLeave);
    if (confirmed_) co_await Leave();
  } else {
    co_await Confirm(Grading() ? "VMani_GradeComplete" : "VMani_SolveComplete", WhetherToGoOn);
    confirmed_ ? co_await UploadStudyData() : co_await LoadBoard();
  }
}

Routine VManipulationController::SignInAndUpload() {
  co_await Confirm("GameResult_SaveByLogin", WhetherToChange, GetTranslation("Login"), GetTranslation("Common_Cancel"));
  // A guest who declines to log in leaves without the answers being stored, and so does one who
  // gives up the login below.
  if (!confirmed_) co_await Leave();
  Reply<bool> signedIn;
  requireUser([tell = signedIn.taker()] { tell(true); }, [tell = signedIn.taker()] { tell(false); });
  co_await until([=] { return signedIn.here(); });
  if (!signedIn.value()) co_await Leave();
  // The answers were collected without a user. They need their owner before the upload.
  studyDataKit.SetUserId(GameManager::Instance()->CurrentUser->Uid);
  co_await UploadStudyData();
}

Routine VManipulationController::UploadStudyData() {
  Reply<MaybeText> reply;
  studyDataKit.UploadStudyData(reply.taker());
  co_await until([=] { return reply.here(); });
  bool saved = reply.value() != ApiResultModel::NETWORK_RESULT_FAIL;
  co_await Alert(GetTranslation(saved ? "VMani_SaveComplete" : "VMani_NetworkFail"));
  // After a failure the board is loaded again and the answers are kept, so passing the end once
  // more repeats the upload.
  saved ? co_await Leave() : co_await LoadBoard();
}

// The board in view is saved first, so that the set sent includes it. After a failure the scene
// stays open even when leaving was asked for, and the work can be sent again.
Routine VManipulationController::Upload(bool leaves) {
  SaveQuestionBoard();
  Reply<MaybeText> reply;
  NetworkData::UploadTestData(vmQuestions.questions, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });
  co_await Alert(GetTranslation(isSaved(reply.value()) ? "VMani_SaveComplete" : "VMani_NetworkFail"));
  if (leaves && isSaved(reply.value())) co_await Leave();
}

Routine VManipulationController::SaveToServerAndExit() {
  // Saved before the question is asked, so the work is kept in the set whichever answer follows.
  // An answer needs a current question, which may be missing if none was loaded.
  if (Making()) SaveQuestionBoard();
  if (Solving() && vmQuestions.current()) SaveAnswerBoard();
  const auto& user = GameManager::Instance()->CurrentUser;
  bool student = user && user->UserType == kStudent;
  // The first match counts: a guest or free play gets the plain question whatever the rest would
  // say.
  co_await Confirm(!user || Playing() ? "VMani_ExitConfirm"
                   : Making()         ? "VMani_MakeExit"
                   : Grading()        ? "VMani_GradeExit"
                   : student          ? "VMani_SolveExit"
                                      : "VMani_ExitConfirm",
                   WhetherToLeave);
  if (!confirmed_) co_return;
  if (user && Making()) {
    co_await Upload(true);
    // Upload comes back here if saving failed. Without this return the scene would be left and the
    // questions lost.
    co_return;
  }
  if (!user && IsFromSplashScene) {
    SceneMgr::Instance()->ChangeScene(SRScenes::Splash.name);
    // Waits for the scene to change, as Leave does, so that Leave below doesn't send the guest to
    // the start menu instead.
    co_await until([] { return false; });
  }
  co_await Leave();
}
