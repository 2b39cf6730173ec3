// The suite's way from scene to scene: its menus, and the games that they open.
//
// A game leads back to the menu that opened it. One that a chapter of the app opened knows none of the suite's menus: the start menu stands for them.
#pragma once
#include "kinder/suite/play/run_once.h"

class SceneManagerMath : public RunOnce<SceneManagerMath> {
 public:
  static constexpr const char* OBJECT = "SceneManagerMath";
  static constexpr const char *SCENE_WELCOME = "SuitePlanets", *SCENE_CHAPTER = "SuiteChapters", *SCENE_OPTIONS = "SuiteOptions", *SCENE_SCORES = "SuiteScores",
                              *SCENE_SHELF = "SuiteShelf", *SCENE_BOARDS = "SuiteBoards";

  static void open(const std::string& scene);  // at once
  // To a scene by its name, or to a game by its number in the suite's list. For half a second after a change the next one is ignored.
  void goNextScene(const Value& scene);
  void goBackScene();  // from the suite's menus only
  // These two wait for nothing.
  void goToChapter();
  void GoToScoreTable();
  bool isChanging() const { return changeSceneProcess; }
  // Shows a message for a moment. For half a second the next one is dropped: then it says no.
  bool TempAndroidToast(const std::string& message);
  ACTIONS(SceneManagerMath, goNextScene, goBackScene, goToChapter, GoToScoreTable, TempAndroidToast)

  int GameLevel = 2, CurrentGameLevel = 1;  // of the suite's menus: how many, and the chosen one
  int stage = 0;                            // the part of all games that the shelf shows, 1 to 4; 0: none is chosen
  // The number of a scene to return to; reading it forgets it. -1 when there is none.
  int IsNextSceneReserved() { return hasReservedScene() ? std::exchange(nextSceneIdxReserved, -1) : -1; }
  void ReserveNextScene(int index) { nextSceneIdxReserved = index; }
  bool hasReservedScene() const { return nextSceneIdxReserved >= 2; }

 protected:
  void update() override;

 private:
  void change(const std::string& scene);
  Routine lock();
  Routine holdToast();
  bool changeSceneProcess = false, tempAndroid = true;
  float sceneChangingTimeVariant = 0.5f;
  int nextSceneIdxReserved = -1;
};

// A button's way to a scene of this name, at once. The name of the chapters leads to the app's start menu.
class SceneTrasition : public Component {
 public:
  void SceneTransition(const std::string& scene);
  ACTIONS(SceneTrasition, SceneTransition)
};

class OtherBtnListener : public Component {
 public:
  void OnOkBtnClicked() { SceneManagerMath::Instance()->goBackScene(); }
  ACTIONS(OtherBtnListener, OnOkBtnClicked)
};

// Back from the score table: to the reserved scene, else to the chapters.
class ScoreTableSceneTransition : public Component {
 public:
  void GoNextScene();
  ACTIONS(ScoreTableSceneTransition, GoNextScene)
};
