#include "app/scene_mgr.h"

#include "app/registries/scenes.h"

void SceneMgr::ChangeScene(const std::string& sceneName, bool loadAsync) {
  if (loadAsync)
    run(LoadInBackground(sceneName));
  else
    changeScene(sceneName);
}

void SceneMgr::GoStartMenu() { ChangeScene(SRScenes::StartMenu.name); }

Routine SceneMgr::LoadInBackground(std::string scene) {
  co_await nextFrame();  // the panel is seen before the scene takes its time
  changeScene(scene);
  co_await nextFrame();
}
COMPONENT(SceneMgr)
