/*
 * Both ways of loading end in changeScene; LoadInBackground only puts the loading panel around it.
 * ChangeSceneIfReady asks canLoadScene first, and shows an alert instead of changing when the
 * answer is no.
 */
#include "app/scene_mgr.h"

#include "app/dialogs/lumo_ui_panel.h"
#include "app/localisation/lean_localization.h"
#include "app/registries/scenes.h"

void SceneMgr::ChangeScene(const std::string& sceneName, bool loadAsync) {
  if (loadAsync)
    run(LoadInBackground(sceneName));
  else
    changeScene(sceneName);
}

void SceneMgr::ChangeSceneIfReady(const std::string& sceneName, bool loadAsync, std::function<void(bool)> closed) {
  // Has to come before ChangeScene, since a background load puts the panel up again.
  LumoUIPanel::Instance()->HideLoadingPanel();
  if (canLoadScene(sceneName))
    ChangeScene(sceneName, loadAsync);
  else
    LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation("StudyContentsNotReady"), "Ok", std::move(closed));
}

void SceneMgr::GoStartMenu() { ChangeScene(SRScenes::StartMenu.name); }
void SceneMgr::GoLessonMenu() { lessonMenu.empty() ? GoStartMenu() : ChangeScene(lessonMenu); }

// The name comes by value because the routine may outlive the caller's string.
Routine SceneMgr::LoadInBackground(std::string scene) {
  LumoUIPanel::Instance()->ShowLoading();
  co_await nextFrame();  // the panel is drawn before loading takes its time
  changeScene(scene);
  co_await nextFrame();
  LumoUIPanel::Instance()->HideLoadingPanel();
}
COMPONENT(SceneMgr)
