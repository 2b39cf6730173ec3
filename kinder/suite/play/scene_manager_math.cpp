#include "kinder/suite/play/scene_manager_math.h"

#include "app/game_manager.h"
#include "app/scene_mgr.h"
#include "engine/input/fingers.h"
#include "engine/ui/label.h"
#include "kinder/suite/menus/suite_games.h"
#include "kinder/suite/play/brimo_game_manager.h"

COMPONENT(SceneManagerMath)
COMPONENT(SceneTrasition)
COMPONENT(OtherBtnListener)
COMPONENT(ScoreTableSceneTransition)

namespace {
constexpr std::string_view kMenus[] = {"SuiteLogo",
                                       "SuiteSplash",
                                       SceneManagerMath::SCENE_WELCOME,
                                       SceneManagerMath::SCENE_CHAPTER,
                                       SceneManagerMath::SCENE_OPTIONS,
                                       SceneManagerMath::SCENE_SCORES,
                                       SceneManagerMath::SCENE_SHELF,
                                       SceneManagerMath::SCENE_BOARDS};
bool isMenu(const std::string& scene) { return std::ranges::find(kMenus, scene) != std::end(kMenus); }

// Where the back key leads from a scene; empty: nowhere.
std::string sceneBehind(const std::string& scene) {
  return scene == SceneManagerMath::SCENE_CHAPTER || scene == SceneManagerMath::SCENE_OPTIONS ? SceneManagerMath::SCENE_WELCOME : "";
}
}  // namespace

void SceneManagerMath::open(const std::string& scene) {
  Ref<SceneMgr> app = SceneMgr::Instance();
  bool isInMenu = isMenu(sceneName());
  if (isMenu(scene) && !isInMenu && !isMenu(app->lessonMenu)) return app->GoStartMenu();
  if (isInMenu && !isMenu(scene)) {
    app->lessonMenu = sceneName();
    int difficulty = std::clamp(BrimoGameManager::Instance()->GetUserGameDifficultyPref(), BrimoGameManager::EASY, BrimoGameManager::HARD);
    GameManager::Instance()->Choose(scene, GameManager::Easy + difficulty);
  }
  app->ChangeSceneIfReady(scene);
}

void SceneManagerMath::goNextScene(const Value& scene) {
  if (changeSceneProcess) return;
  if (auto* name = std::get_if<std::string>(&scene))
    open(*name);
  else if (auto* number = std::get_if<int>(&scene))
    if (const SuiteGame* game = suiteGame(*number)) open(game->scene);
  run(lock());
}

void SceneManagerMath::goBackScene() {
  if (!changeSceneProcess) change(sceneBehind(sceneName()));
}

void SceneManagerMath::update() {
  if (fingers().backPressed()) change(sceneBehind(sceneName()));
}

void SceneManagerMath::change(const std::string& scene) {
  if (scene.empty()) return;
  open(scene);
  run(lock());
}

// In real time: the old scene may have stopped the game's.
Routine SceneManagerMath::lock() {
  changeSceneProcess = true;
  co_await realSeconds(sceneChangingTimeVariant);
  changeSceneProcess = false;
}

void SceneManagerMath::goToChapter() { open(SCENE_CHAPTER); }
void SceneManagerMath::GoToScoreTable() { open(SCENE_SCORES); }

bool SceneManagerMath::TempAndroidToast(const std::string& message) {
  if (!std::exchange(tempAndroid, false)) return false;
  run(holdToast());
  Ref<SceneObject> toast = makeFrom("kinder/suite/play/toast");
  toast->child("Pill/Text")->get<Label>()->text = message;
  destroy(toast, 2.5);
  return true;
}
Routine SceneManagerMath::holdToast() {
  co_await realSeconds(0.5);
  tempAndroid = true;
}

void SceneTrasition::SceneTransition(const std::string& scene) {
  if (scene == SceneManagerMath::SCENE_CHAPTER)
    SceneMgr::Instance()->GoStartMenu();
  else
    SceneManagerMath::open(scene);
}

void ScoreTableSceneTransition::GoNextScene() {
  Ref<SceneManagerMath> manager = SceneManagerMath::Instance();
  if (manager->hasReservedScene())
    manager->goNextScene(manager->IsNextSceneReserved());
  else
    manager->goNextScene(SceneManagerMath::SCENE_CHAPTER);
}
