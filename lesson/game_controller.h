// The frame around every lesson: tutorial, task banner, ten stages, points, records, and the way home.
//
// Most lessons derive from StageLesson (stage_lesson.h), which also owns the loop of question, verdict and next question.
#pragma once
#include "app/game_manager.h"
#include "app/touch/user_input.h"
#include "engine/ui/label.h"
#include "net/savings.h"
#include "net/study_data_kit.h"

class PopUpQuizText;
class TutorialController;

class GameController : public Component, public IKTouchRecognizer {
 public:
  // One scripted tutorial for each difficulty; where none is named, the scene's first one.
  Ref<SceneObject> EasyTutorialController, NormalTutorialController, HardTutorialController;
  Ref<SceneObject> NowTutorialController;
  Ref<SceneObject> popUpQuizText;  // the task's banner; the scene's own when nothing is said
  bool isKidsGame = false;         // starts at once: no tutorial, no banner
  Ref<Label> currentStageText, totalStageText;
  int stageCount = 0;  // 1 for the first question
  int totalStageCount = 10;
  int firstRecord = 1;  // the number under which the first question is recorded; stored records of some games begin with 0
  Ref<SceneObject> btnCheckResult, btnDifficulty, btnNext, btnHome;
  bool ingTutorial = false;
  FIELDS(GameController, EasyTutorialController, NormalTutorialController, HardTutorialController, NowTutorialController, popUpQuizText, isKidsGame,
         currentStageText, totalStageText, totalStageCount, firstRecord, btnCheckResult, btnDifficulty, btnNext, btnHome)
  ACTIONS(GameController, HomeBtnClicked, NextBtnClicked, CheckResult, ExitGame)

  int difficulty = 0;  // a GameManager::Difficulty, known from SetThisGame() on
  int rightAnswerCount() const { return rightAnswerCount_; }
  bool isFinished() const { return finished_; }
  int starPoints() const { return getTotalPoint_; }  // after the end; before it, the stages answered right

  // What each lesson supplies.
  virtual void SetThisGame() = 0;  // once, when the difficulty is known and every start() of the scene has run
  virtual void ResetGame() = 0;    // the next stage, or FinishGame() after the last
  virtual void HomeBtnClicked() = 0;
  virtual void NextBtnClicked() = 0;
  virtual void CheckResult() = 0;
  // No: a game beside it runs the play and counts its questions; SetThisGame() and ResetGame() are never called from here.
  virtual bool hasStartProcedure() const { return true; }

  void ExitGame();  // to the lesson's menu, if the child says so
  bool asksToLeave() const { return asksToLeave_; }

  // Set by the stage tool and tests: the next lesson begins with its first question, which takes fingers at once.
  static inline bool atFirstQuestion = false;

 protected:
  void awake() override;  // a subclass that declares its own loses the frame

  // Asks whether to leave; the lesson stands still meanwhile.
  void askToLeave(std::function<void()> leave);

  void StartStage() { stageStartTime_ = Time::now + Time::missed; }
  // Records the stage: 1 right, 0 wrong. What a tutorial plays for show is not recorded.
  void FinishStage(int result);
  void SetCurrentStageText(int count);  // shows `stageCount`, 10 at most; the argument is not looked at
  void FinishGame();
  void forgetAnswers();                 // a play that begins anew, before its end
  void setRightAnswerCount(int count);  // told to the others in a match
  // What a tutorial plays before the first real question: nothing of it counts.
  bool isForShow() const;
  bool isQuick() const { return isQuick_; }

 private:
  Routine startLesson();
  Routine playTutorial();
  void addPoints();
  void offerLogin();
  void uploadRecords();
  void UpdateScoreData(int score);

  int rightAnswerCount_ = 0;
  StudyDataKit studyDataKit_;
  Savings savings_;  // at the end
  int getTotalPoint_ = 0, getTotalExp_ = 0;
  double stageStartTime_ = 0;
  bool counts_ = false, finished_ = false, asksToLeave_ = false, isQuick_ = false;
};
