// Changes from scene to scene, by name. Ask canLoadScene() first where the name comes from data.
#pragma once
#include "app/singleton_pattern.h"

class SceneMgr : public SingletonPattern<SceneMgr> {
 public:
  // In the background, the loading panel is up until the new scene is there.
  void ChangeScene(const std::string& sceneName, bool loadAsync = false);
  void GoStartMenu();
  std::string GetActiveSceneName() const { return sceneName(); }
  ACTIONS(SceneMgr, GoStartMenu)

 private:
  Routine LoadInBackground(std::string scene);
};
