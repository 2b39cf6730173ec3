// The start-up, and the view that the app begins with.
#pragma once
#include "engine/scene/component.h"

class Loader : public Component {
 public:
  Ref<SceneObject> StartView;  // covers loadingPanel, which nobody hides
  Ref<SceneObject> TitleKorean, TitleEnglish;
  Ref<SceneObject> loadingPanel;
  Ref<SceneObject> LogoutButton;
  FIELDS(Loader, StartView, TitleKorean, TitleEnglish, loadingPanel, LogoutButton)
  ACTIONS(Loader, OnStartButton, OnVMButton, OnLogoutButton, OnQuitButton)

  // Settings of an older version are forgotten, all of them.
  static void DeleteAllKeyWhenVersionUpdate(const std::string& appVersion);
  void OnStartButton();
  void OnVMButton();
  void OnLogoutButton();
  void OnQuitButton();

 protected:
  void start() override;

 private:
  Routine Load();
  static void LoadSingletons();
  static void LoadSoundSetting();
};
