// A lesson without content: the smallest complete form of the frame, to start a controller of one's own kind from. No scene uses it.
#include "lesson/game_controller.h"
#include "lesson/verdict/game_result.h"

class GameController_69 : public GameController {
 public:
  ACTIONS(GameController_69, DifficultyMode, GameStartInit, GameEndInit, Grading)

  void SetThisGame() override { ResetGame(); }
  void ResetGame() override {
    StartStage();
    SetCurrentStageText(++stageCount);
    if (stageCount > totalStageCount) return FinishGame();
    canGameInit = false;
  }
  void HomeBtnClicked() override { ExitGame(); }
  void NextBtnClicked() override { CheckResult(); }
  void CheckResult() override {}
  void OnInputBegin(const PointEventData&) override {}
  void OnInputEnd(const PointEventData&) override {}
  void OnInputDrag(const PointEventData&) override {}

  void DifficultyMode() { canGameInit = false; }
  void GameStartInit() { canGameInit = false; }
  void GameEndInit() { canGameInit = canGrading = true; }
  void Grading() {
    if (stageCount == -1)
      GameEndInit();
    else if (std::exchange(canGrading, false))
      run(FinalGrading());
  }

 private:
  // Here the next stage waits until the overlay has gone, instead of being started by it.
  Routine FinalGrading() {
    co_await seconds(2);
    if (isAnswer)
      GameResult::ShowCorrectAnimation([this] {
        FinishStage(1);
        setRightAnswerCount(rightAnswerCount() + 1);
      });
    else
      GameResult::ShowWrongAnimation([this] { FinishStage(0); });
    co_await until([] { return !GameResult::isShowingResult; });
    GameEndInit();
    ResetGame();
  }
  bool canGameInit = true, canGrading = true, isAnswer = false;
};
COMPONENT(GameController_69)
