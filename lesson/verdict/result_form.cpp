#include "lesson/verdict/result_form.h"

#include "app/localisation/lean_localization.h"
#include "engine/base/numbers.h"
#include "lesson/game_controller.h"

COMPONENT(ResultForm)
COMPONENT(menuBarPrefab)

int ResultForm::rate(int right, int total) { return total > 0 ? static_cast<int>(roundEven(static_cast<float>(right) / static_cast<float>(total) * 100)) : 0; }

const char* ResultForm::grade(int rate) { return rate >= 90 ? "A" : rate >= 80 ? "B" : rate >= 70 ? "C" : rate >= 60 ? "D" : "F"; }

void ResultForm::ShowInfo(const GameResultData& data) {
  int percent = rate(data.rightAnswer, data.totalQuestion), time = toInt(data.totalTime);
  auto write = [](const Ref<Worded>& label, std::string text) {
    if (label) label->text = std::move(text);
  };
  write(totalQuestion, std::to_string(data.totalQuestion));
  write(totalTime, say(time / 60, GetTranslation("GameResult_minute"), " ", time % 60, GetTranslation("GameResult_second")));
  write(rightAnswer, std::to_string(data.rightAnswer));
  write(rightAnswerRate, say(percent, "%"));
  write(achievement, grade(percent));
  write(exp, std::to_string(data.exp));
  write(point, std::to_string(data.point));
}

void ResultForm::OKBtnClicked() {
  if (callback_) callback_();
}

void GameResultPanel::ShowResultCanvas(const ResultForm::GameResultData& data, std::function<void()> callback) {
  Ref<ResultForm> form = makeFrom("Prefabs/GameResultCanvas")->get<ResultForm>();
  form->ShowInfo(data);
  form->AddButtonListener(std::move(callback));
}

void menuBarPrefab::start() {
  if (Ref<SceneObject> lesson = find("GameController")) gameController = lesson->getInParents<GameController>();
}

void menuBarPrefab::update() {
  if (!gameController || !gameController->hasStartProcedure()) return;
  currentStageText->text = std::to_string(std::min(gameController->stageCount, gameController->totalStageCount));
  totalStageText->text = std::to_string(gameController->totalStageCount);
}

void menuBarPrefab::HomeBtnFun() {
  if (gameController) gameController->ExitGame();
}
