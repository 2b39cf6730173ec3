#include "kinder/suite/play/scene_manager_math.h"

#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "engine/input/fingers.h"

COMPONENT(SceneManagerMath)
COMPONENT(SceneTrasition)
COMPONENT(OtherBtnListener)

namespace {
constexpr const char* kScoreTable = "ScoreTable";

void open(const std::string& scene) {
  static constexpr std::string_view kOwnMenus[] = {"1Welcome", "2Welcome", "ChapterMenu", "ScoreTable", "Localization"};
  bool menu = std::find(std::begin(kOwnMenus), std::end(kOwnMenus), scene) != std::end(kOwnMenus);
  if (menu && !canLoadScene(scene))
    SceneMgr::Instance()->GoStartMenu();
  else
    SceneMgr::Instance()->ChangeSceneIfReady(scene);
}

// Where the back key leads from a scene; empty: nowhere.
std::string sceneBehind(const std::string& scene) {
  return scene == SceneManagerMath::SCENE_CHAPTER || scene == "Localization" ? SceneManagerMath::SCENE_WELCOME : "";
}
}  // namespace

void SceneManagerMath::goNextScene(const Value& scene) {
  if (changeSceneProcess) return;
  const List<SceneEntry>& all = SRScenes::All();
  if (auto* name = std::get_if<std::string>(&scene))
    open(*name);
  else if (auto* index = std::get_if<int>(&scene); index && *index >= 0 && *index < all.count())
    open(all[static_cast<std::size_t>(*index)].name);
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
void SceneManagerMath::GoToScoreTable() { open(kScoreTable); }

void SceneManagerMath::TempAndroidToast(const std::string&) {
  if (std::exchange(tempAndroid, false)) run(holdToast());
}
Routine SceneManagerMath::holdToast() {
  co_await realSeconds(0.5);
  tempAndroid = true;
}

void SceneTrasition::SceneTransition(const std::string& scene) {
  if (scene == SceneManagerMath::SCENE_CHAPTER)
    SceneMgr::Instance()->GoStartMenu();
  else
    open(scene);
}

void ScoreTableSceneTransition::GoNextScene() {
  Ref<SceneManagerMath> manager = SceneManagerMath::Instance();
  if (manager->hasReservedScene())
    manager->goNextScene(manager->IsNextSceneReserved());
  else
    manager->goNextScene(SceneManagerMath::SCENE_CHAPTER);
}
