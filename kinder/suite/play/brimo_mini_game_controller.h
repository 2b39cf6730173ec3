// Makes a suite game a lesson: what the game tells of its answers is recorded, scored and uploaded like any lesson's stages.
//
// It stands in the scene beside the game, which counts its own questions and reports with the two functions below.
#pragma once
#include "lesson/game_controller.h"

class BrimoMiniGameController : public GameController {
 public:
  // The answer to question `stageCount`; the next question's time begins.
  void NextStageProcess(int stageCount, bool correct);
  void FinishGameProcess() { FinishGame(); }

  // The game does all this itself.
  void SetThisGame() override {}
  void ResetGame() override {}
  void HomeBtnClicked() override {}
  void NextBtnClicked() override {}
  void CheckResult() override {}
  void OnInputBegin(const PointEventData&) override {}
  void OnInputEnd(const PointEventData&) override {}
  void OnInputDrag(const PointEventData&) override {}
  bool hasStartProcedure() const override { return false; }

 protected:
  void awake() override;
};

// For the games: tells the scene's adapter. Without one nothing is recorded, and the game goes on.
void reportAnswer(int question, bool right);
void reportEnd();
