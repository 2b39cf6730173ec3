// The suite's play clock, what it stores for each scene, and its result screens.
#pragma once
#include "engine/ui/label.h"
#include "kinder/suite/play/run_once.h"

class BrimoGameManager : public RunOnce<BrimoGameManager> {
 public:
  static constexpr const char* OBJECT = "GameManager";
  static constexpr int EASY = 0, NORMAL = 1, HARD = 2;

  void StartGame();   // the clock begins at 0
  void FinishGame();  // stores the time and the day for this scene
  ACTIONS(BrimoGameManager, StartGame, FinishGame, SetUserDifficultyPref)

  std::string GetGameInfoTime(const std::string& scene) const;
  std::string GetGameInfoDate(const std::string& scene) const;
  void SetUserDifficultyPref(int difficulty);  // for this scene
  int GetUserGameDifficultyPref() const;

  int ButterflyRodGamePoint = 0, ButterflyRodGameLevelPoint = 0;  // counted by the butterfly games
  int minutes() const { return minute; }
  float seconds() const { return second; }

  struct StageData {
    std::string sceneName, totalStageCount, correctAnswerCount, totalTime, rate, achievement;
    Ref<SceneObject> resultPanel;
  };
  // Fills and shows the panel, whose button leads back to the chapters.
  static void SetResultScreen(const StageData& data);

 protected:
  void update() override;

 private:
  bool isTimer = false;
  float second = 0;
  int minute = 0;
};

// Shows the play's Score for as long as it is open.
class BrimoResultForm : public Component {
 public:
  Ref<Worded> totalQuestion, totalTime, rightAnswer, rightAnswerRate, achievement;
  List<std::string> grade;  // the last whose threshold is at least the rate is shown
  List<float> gradelvl;
  Ref<SceneObject> panel, next, review;
  FIELDS(BrimoResultForm, totalQuestion, totalTime, rightAnswer, rightAnswerRate, achievement, grade, gradelvl, panel, next, review)
  ACTIONS(BrimoResultForm, ShowHide)

  void ShowHide();  // on to the review of the answers

 protected:
  void update() override;
};
