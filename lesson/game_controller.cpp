/*
 * Takes a lesson from the opening of its scene to the result panel. Where there is a start
 * procedure, awake() runs startLesson(), which goes through chooser, tutorial and banner before it
 * clears the counts and calls ResetGame(). Until then counts_ is false and FinishStage() records
 * nothing. FinishGame() turns the right answers into points and queues the savings, and
 * uploadRecords() adds the study records, sends them all and opens the result panel. Dialogs for
 * leaving and finishing switch the touches off, and asksToLeave_ and finished_ decide when they
 * may come back.
 */
#include "lesson/game_controller.h"

#include "app/dialogs/lumo_ui_panel.h"
#include "app/localisation/lean_localization.h"
#include "app/model/score_record.h"
#include "app/scene_mgr.h"
#include "engine/play/play.h"
#include "engine/ui/image.h"
#include "lesson/match.h"
#include "lesson/pieces/lively.h"
#include "lesson/pop_up_quiz_text.h"
#include "lesson/tutorial/tutorial_choose.h"
#include "lesson/tutorial/tutorial_controller.h"
#include "lesson/verdict/game_result.h"
#include "lesson/verdict/result_form.h"
#include "net/level_rule.h"
#include "net/network_data.h"
#include "net/user_auth_controller.h"

// Holds the routine that leads up to the first question, which stopping the lesson's own routines must not end.
class LessonStart : public Component {};
COMPONENT(LessonStart)

void GameController::awake() {
  Ref<GameManager> app = GameManager::Instance();
  // A banner set in the scene file is kept; otherwise the first one found in the scene is taken.
  if (!popUpQuizText)
    if (Ref<PopUpQuizText> banner = world().scene().getInChildren<PopUpQuizText>()) popUpQuizText = banner;
  if (app->MultiplayerMode) {
    if (Match::join) Match::join();
    // A scene need not have all of these; what is not found is passed over.
    for (const char* name : {"StageTxt", "Round", "ButtonHome", "menuBarPrefab"})
      if (Ref<SceneObject> o = find(name)) o->hide();
  }
  if (totalStageText) totalStageText->text = std::to_string(totalStageCount);
  UserInput::RegistTouchRecognizer(this);
  StartStage();
  // Without a start procedure there is nothing for show, so answers count from the first stage.
  counts_ = !hasStartProcedure();
  if (hasStartProcedure()) object().add<LessonStart>()->run(startLesson());
  if (app->CurrentUser) studyDataKit_.SetUserId(app->CurrentUser->Uid);  // of a game outside all chapters, too
  if (app->CurrentCategory2)
    studyDataKit_.InitializeStudyDataKit(app->CurrentUser ? app->CurrentUser->Uid : -1, app->CurrentCategory2->Grade, app->CurrentCategory2->Chapter,
                                         app->CurrentCategory3 ? app->CurrentCategory3->MenuKey : MaybeText());
}

namespace {
// Does nothing while there is no input instance.
void dispatchTouches(bool on) {
  if (UserInput::Instance) UserInput::Instance->shouldAutoUpdateTouches = on;
}
}  // namespace

// --- Before the first question ---

Routine GameController::startLesson() {
  // The touches stay off through the whole start and come back only in the last line, after the
  // first question has been set.
  dispatchTouches(false);
  difficulty = GameManager::Instance()->CurrentDifficulty;
  // The exchange uses the flag up: it shortens this start only, and the next one is full unless
  // the flag is set again.
  const bool quick = isQuick_ = std::exchange(atFirstQuestion, false);
  co_await nextFrame();  // every start() of the scene has run then

  // The choice is static and would outlast the lesson. If the chooser is skipped, it stays false
  // and playTutorial() removes the tutorials.
  TutorialChoose::ViewTutorial = false;
  if (!isKidsGame && !quick && !GameManager::Instance()->MultiplayerMode && !TutorialChoose::GetNeverSeeTutorial(sceneName())) {
    Ref<SceneObject> chooser = makeFrom("Prefabs/TutorialChooseCanvas");
    // The reference turns empty once the chooser is destroyed, which is what ends this wait.
    co_await until([chooser] { return !chooser; });
  }
  SetThisGame();
  co_await playTutorial();

  if (!isKidsGame && !quick && popUpQuizText) {
    popUpQuizText->show();
    co_await until([this] { return !popUpQuizText; });
  }
  // What was played for show ends here: a verdict that it still brings must not reach the first question.
  co_await until([this] { return !asksToLeave_ && !GameResult::isShowingResult; });
  // Clearing comes first, because ResetGame() may count on from stageCount, and counts_ must be
  // true before the first real stage can finish.
  forgetAnswers();
  counts_ = true;
  ResetGame();
  // ResetGame() may already have ended the lesson; then the touches stay off for the closing
  // dialog.
  dispatchTouches(!finished_);
}

Routine GameController::playTutorial() {
  // One controller found in the scene stands in for each level that has no tutorial of its own.
  if (Ref<TutorialController> first = world().scene().getInChildren<TutorialController>())
    for (Ref<SceneObject>* tutorial : {&EasyTutorialController, &NormalTutorialController, &HardTutorialController})
      if (!*tutorial) *tutorial = first;
  List<Ref<SceneObject>> all = {EasyTutorialController, NormalTutorialController, HardTutorialController};
  if (!TutorialChoose::ViewTutorial)
    NowTutorialController = nullptr;
  else if (difficulty >= GameManager::Easy && difficulty <= GameManager::Hard)
    NowTutorialController = all[static_cast<std::size_t>(difficulty - 1)];
  // Levels may share one tutorial, so what is compared is the object and not the level; the chosen
  // one survives even if it is listed three times.
  for (const Ref<SceneObject>& tutorial : all)
    if (tutorial && tutorial != NowTutorialController) destroy(tutorial);
  if (!NowTutorialController) co_return;

  ingTutorial = true;
  NowTutorialController->get<TutorialController>()->StartTutorial();
  co_await until([this] { return !NowTutorialController; });
  ingTutorial = false;
  Time::scale = 1;  // a step may have left another
  co_await until([] { return !GameResult::isShowingResult; });
  // The tutorial may have moved the stage number on.
  stageCount = 0;
}

bool GameController::isForShow() const { return !counts_ && TutorialChoose::ViewTutorial; }

// --- Stages ---

void GameController::FinishStage(int result) {
  if (!counts_) return;
  // Until addPoints() runs, this field holds the number of right answers; after it, the points
  // earned.
  if (result == 1) ++getTotalPoint_;
  // Records are numbered from firstRecord: with 0 there, stage 3 goes to record 2. A result of 1
  // is stored as 10, and the time loses its fraction.
  studyDataKit_.SetStudyData(stageCount - 1 + firstRecord, result * 10, "", static_cast<int>(Time::now + Time::missed - stageStartTime_),
                             AnswerModeEnum::Keyboard);
}

void GameController::forgetAnswers() { stageCount = rightAnswerCount_ = getTotalPoint_ = 0; }

void GameController::SetCurrentStageText(int) {
  // A lesson may count one past its last stage before it finishes; the cap keeps 11 from being
  // shown.
  if (currentStageText) currentStageText->text = std::to_string(std::min(stageCount, 10));
}

// In a match each change is also told to the other side, if a receiver is set.
void GameController::setRightAnswerCount(int count) {
  rightAnswerCount_ = count;
  if (GameManager::Instance()->MultiplayerMode && Match::tellScore) Match::tellScore(count);
}

// --- The end ---

// A message of the little star, which cheers for what has been done.
static void showCheer(const std::string& message, const std::function<void()>& then) {
  Ref<LumoUIPanel> dialogs = LumoUIPanel::Instance();
  dialogs->ShowAlertWithSingleButton("", message, "OK", [=](bool) { then(); });
  // The star belongs to the dialog just opened, so it must be fetched before another one can
  // become the newest.
  Ref<SceneObject> star = dialogs->NewestDialog()->child("Friend");
  star->get<Image>()->picture = "star:cheer";
  lively::hop(star);
}

void GameController::FinishGame() {
  LumoUIPanel::Instance()->HideLoadingPanel();
  Ref<GameManager> app = GameManager::Instance();
  // The flag is set even in a match, but a match gets no points and no dialogs here. A second call
  // ends here too, so nothing is added twice.
  if (std::exchange(finished_, true) || app->MultiplayerMode) return;
  dispatchTouches(false);  // a tap on the last dialog must not reach the board behind it
  // addPoints() reads the user's id further down, so it must not be reached without a user.
  if (!app->CurrentUser) return offerLogin();
  addPoints();
  showCheer(GetTranslation("VMani_SolveComplete"), [this] { uploadRecords(); });
}

void GameController::addPoints() {
  struct Reward {
    int factor, experience;
  };
  Reward reward = difficulty == GameManager::Hard ? Reward{4, 16} : difficulty == GameManager::Normal ? Reward{3, 13} : Reward{2, 10};
  // Taken before the count is overwritten with points below. Ten right on Hard give 4 * (10 + 1) =
  // 44 points and 16 + 2 experience; nine right on Normal give 3 * 9 = 27 and 13.
  bool allOfTen = getTotalPoint_ == 10;
  getTotalExp_ = reward.experience + (allOfTen ? 2 : 0);
  getTotalPoint_ = reward.factor * (getTotalPoint_ + (allOfTen ? 1 : 0));
  savings_.add(LevelRule::PlusLevelInfoSaving(10, getTotalPoint_));
  // The share of the lesson's own stages: lessons with 8 or 15 of them open the chapter's next test as well.
  UpdateScoreData(std::min(100, rightAnswerCount_ * 100 / std::max(totalStageCount, 1)));
}

void GameController::offerLogin() {
  LumoUIPanel::Instance()->ShowConfirmDialogueWithTwoButtons("", GetTranslation("GameResult_SaveByLogin"), GetTranslation("Login"),
                                                             GetTranslation("Common_Cancel"), [this](bool login) {
                                                               auto leave = [] { SceneMgr::Instance()->GoLessonMenu(); };
                                                               if (!login) return leave();
                                                               requireUser(
                                                                   [this] {
                                                                     // The kit was set up with -1 for want of a user, so
                                                                     // it needs the real id before the upload.
                                                                     studyDataKit_.SetUserId(GameManager::Instance()->CurrentUser->Uid);
                                                                     uploadRecords();
                                                                   },
                                                                   leave);
                                                             });
}

void GameController::uploadRecords() {
  // Shared, because both callbacks below may run after this function has returned: the first
  // writes the answer and the second reads it.
  auto told = std::make_shared<MaybeText>();  // by the service, of the study records
  savings_.add([=, self = Ref<GameController>(this)](auto done) {
    // The controller may be gone by the time this runs; the step then reports failure and does not
    // touch it.
    if (!self) return done(false);
    self->studyDataKit_.UploadStudyData([=](const MaybeText& result) {
      // If an earlier try failed on the network and this one hears that the records exist, that
      // counts as success. Hearing it at the first try stays as it is and leads to its own
      // message.
      bool again = *told == ApiResultModel::NETWORK_RESULT_FAIL;  // then they may be there already, and only the answer was lost
      *told = again && result == ApiResultModel::NETWORK_RESULT_ALREADY ? MaybeText(ApiResultModel::NETWORK_RESULT_SUCCEED) : result;
      // Only a network failure leaves the step undone; records that are already there need no
      // further try.
      done(result != ApiResultModel::NETWORK_RESULT_FAIL);
    });
  });
  savings_.finish([=, self = Ref<GameController>(this)](bool all) {
    if (!self) return;
    const char* message = !all ? "MyPage_SaveFail" : *told == ApiResultModel::NETWORK_RESULT_ALREADY ? "Test_DataAlready" : "VMani_SaveComplete";
    showCheer(GetTranslation(message), [self] {
      GameResultPanel::ShowResultCanvas(
          {self->totalStageCount, self->rightAnswerCount_, std::to_string(self->studyDataKit_.GetTotalClearTime()), self->getTotalExp_, self->getTotalPoint_},
          [] { SceneMgr::Instance()->GoLessonMenu(); });
    });
  });
}

// The score is a percentage from 0 to 100, and only a better one replaces the stored one.
void GameController::UpdateScoreData(int score) {
  Ref<GameManager> app = GameManager::Instance();
  if (!app->CurrentCategory2 || !app->CurrentCategory3 || difficulty < GameManager::Easy || difficulty > GameManager::Hard) return;
  // The first three slots belong to the chapter's first lesson by difficulty, the last three to
  // its second.
  static constexpr int Cate3GameTest::*kSlots[] = {&Cate3GameTest::GamePoint1, &Cate3GameTest::GamePoint2, &Cate3GameTest::GamePoint3,
                                                   &Cate3GameTest::GamePoint4, &Cate3GameTest::GamePoint5, &Cate3GameTest::GamePoint6};
  int slot = difficulty - 1;
  if (!app->CurrentCategory2->GameSceneName2.empty()) {  // two lessons: the item tells which
    // On Normal the slot is 1: item 5 keeps it and fills GamePoint2, item 13 moves it to 4 and
    // fills GamePoint5. An item that does not match the difficulty saves nothing.
    static constexpr int kFirst[] = {3, 5, 7}, kSecond[] = {12, 13, 14};
    int item = app->CurrentCategory3->Id;
    if (item != kFirst[slot] && item != kSecond[slot]) return;
    if (item == kSecond[slot]) slot += 3;
  }
  // Takes the larger value, so it can be applied to the local record and again to the shared one
  // without lowering either.
  auto raise = [=, best = kSlots[slot]](Cate3GameTest& record) { record.*best = std::max(record.*best, score); };
  int user = app->CurrentUser->Uid, chapter = app->CurrentCategory2->Id;
  // The menu may have had no answer when it asked for the scores: then only the service knows the best one.
  if (Cate3GameTest& scores = app->clickGameScoreData; ScoreRecord::BelongsTo(scores, user, chapter)) {
    // The scores at hand belong to this user and chapter, so a result that does not beat them need
    // not be sent.
    if (score <= scores.*kSlots[slot]) return;
    raise(scores);
  }
  savings_.add([=](auto told) { SharedRecords::changeScores(user, chapter, raise, told); });
}

// --- Leaving early ---

void GameController::ExitGame() {
  askToLeave([] { SceneMgr::Instance()->GoLessonMenu(); });
}

void GameController::askToLeave(std::function<void()> leave) {
  // A second wish to leave while the question is open is dropped, or it would store the halted
  // time as the scale to return to.
  if (std::exchange(asksToLeave_, true)) return;
  double scale = std::exchange(Time::scale, 0);
  dispatchTouches(false);
  LumoUIPanel::Instance()->ShowConfirmDialogueWithTwoButtons("", GetTranslation("ExitGameSceneCanvas_ExitGameScene"), "OK", "Cancel",
                                                             [this, scale, leave = std::move(leave)](bool leaves) {
                                                               // startLesson() waits for this flag, so the first
                                                               // question cannot begin behind the open dialog.
                                                               asksToLeave_ = false;
                                                               // Before the first question the banner may still hold the time, and the start itself lets the
                                                               // touches in.
                                                               Time::scale = leaves || counts_ ? 1 : scale;
                                                               // Staying gives the touches back only during real
                                                               // play. Once the lesson is finished, they remain off
                                                               // for its closing dialogs.
                                                               dispatchTouches(leaves || (counts_ && !finished_));
                                                               if (leaves) leave();
                                                             });
  LumoUIPanel::Instance()->ShowWaysOut();
}

// Tests and the stage tool begin with the first question unless they ask for the start.
static const PlaySetup setup([](const PlayOptions& options, const std::string&) { GameController::atFirstQuestion = !options.fromStart; });
