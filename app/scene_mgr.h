// Changes from scene to scene, by name.
#pragma once
#include "app/singleton_pattern.h"

class SceneMgr : public SingletonPattern<SceneMgr> {
 public:
  // In the background, the loading panel is up until the new scene is there.
  void ChangeScene(const std::string& sceneName, bool loadAsync = false);
  // The same for a name out of data: where there is no such scene yet, a message says so, and `closed` is called when it has been read.
  void ChangeSceneIfReady(const std::string& sceneName, bool loadAsync = false, std::function<void(bool)> closed = {});
  void GoStartMenu();
  void GoLessonMenu();     // from a lesson back to the menu that opened it
  std::string lessonMenu;  // its scene; empty: the start menu
  std::string GetActiveSceneName() const { return sceneName(); }
  ACTIONS(SceneMgr, GoStartMenu)

 private:
  Routine LoadInBackground(std::string scene);
};
