#include "kinder/suite/play/brimo_game_manager.h"

#include "engine/base/numbers.h"
#include "engine/data/settings.h"
#include "engine/ui/button.h"
#include "kinder/suite/play/scene_manager_math.h"
#include "kinder/suite/play/score.h"

COMPONENT(BrimoGameManager)
COMPONENT(BrimoResultForm)

void BrimoGameManager::StartGame() {
  second = 0;
  minute = 0;
  isTimer = true;
}

// What is over a full minute is dropped, and after 61 minutes the clock stops.
void BrimoGameManager::update() {
  if (!isTimer) return;
  second += static_cast<float>(Time::delta);
  if (second > 60) {
    second = 0;
    ++minute;
  }
  if (minute > 60) isTimer = false;
}

void BrimoGameManager::FinishGame() {
  Settings::save(sceneName() + "_time", joined(minute, " : ", numberText(second)));
  Settings::save(sceneName() + "_date", suiteDate());
}

std::string BrimoGameManager::GetGameInfoTime(const std::string& scene) const { return Settings::text(scene + "_time", "00 : 00"); }
std::string BrimoGameManager::GetGameInfoDate(const std::string& scene) const { return Settings::text(scene + "_date", suiteDate()); }
void BrimoGameManager::SetUserDifficultyPref(int difficulty) { Settings::save(sceneName() + "_difficulty", std::to_string(difficulty)); }
int BrimoGameManager::GetUserGameDifficultyPref() const { return toInt(Settings::text(sceneName() + "_difficulty", "0")); }

void BrimoGameManager::SetResultScreen(const StageData& data) {
  if (!data.resultPanel) return;
  data.resultPanel->show();
  const std::pair<const char*, const std::string&> lines[] = {{"ButtonTotal/TotalQuestion", data.totalStageCount},
                                                              {"ButtonTotalTime/TotalTime", data.totalTime},
                                                              {"ButtonRate/RightAnswerRate", data.rate},
                                                              {"ButtonRight/RightAnswer", data.correctAnswerCount},
                                                              {"ButtonAchieve/Achievement", data.achievement}};
  for (const auto& [label, text] : lines) data.resultPanel->child(label)->get<Worded>()->text = text;
  data.resultPanel->child("Button")->get<Button>()->pressed.add([] { SceneManagerMath::Instance()->goToChapter(); });
}

void BrimoResultForm::update() {
  Score::RateRightAnswer = Score::TotalQuestion > 0 ? Score::RightAnswer / Score::TotalQuestion * 100 : 0;
  totalQuestion->text = numberText(Score::TotalQuestion, "0");
  totalTime->text = numberText(Score::TotalTimeMin, "00") + ":" + numberText(Score::TotalTimeSec, "00");
  rightAnswer->text = numberText(Score::RightAnswer, "0");
  rightAnswerRate->text = numberText(Score::RateRightAnswer, "0") + "%";
  if (Score::TotalQuestion <= 0) return;
  for (std::size_t i = 0; i < grade.size(); ++i)
    if (gradelvl[i] >= Score::RateRightAnswer) achievement->text = grade[i];
}

void BrimoResultForm::ShowHide() {
  next->hide();
  panel->hide();
  review->show();
}
