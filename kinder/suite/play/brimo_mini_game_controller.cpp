#include "kinder/suite/play/brimo_mini_game_controller.h"

#include "engine/ui/dropdown.h"
#include "kinder/suite/play/answer_sound.h"
#include "kinder/suite/play/score.h"

COMPONENT(BrimoMiniGameController)

// The menu has said how hard the play shall be; games read it from the scene's drop-down, whose levels begin with 0.
void BrimoMiniGameController::awake() {
  GameController::awake();
  difficulty = GameManager::Instance()->CurrentDifficulty;
  if (Ref<Dropdown> level = world().scene().getInChildren<Dropdown>()) level->choose(difficulty - 1);
  // What the last play left, which may have been broken off.
  Score::Reset();
  Score::TimerStart = false;
  AnswerSound::answer.clear();
}

void BrimoMiniGameController::NextStageProcess(int question, bool correct) {
  if (isFinished()) return;  // a game whose board stays live after its last question
  stageCount = question;
  if (correct) setRightAnswerCount(rightAnswerCount() + 1);
  FinishStage(correct);
  StartStage();
}

void reportAnswer(int question, bool right) {
  if (Ref<BrimoMiniGameController> adapter = findFirst<BrimoMiniGameController>()) adapter->NextStageProcess(question, right);
}
void reportEnd() {
  if (Ref<BrimoMiniGameController> adapter = findFirst<BrimoMiniGameController>()) adapter->FinishGameProcess();
}
