// The bar of buttons at the top of the start menu and of the personal study page.
#pragma once
#include "app/menu_page.h"
#include "engine/ui/button.h"

class TopMenuController : public Component {
 public:
  Ref<Button> MyPageButton, BackButton, HomeButton, RankButton, LogoutButton, multiplayButton;
  Ref<SceneObject> OptionPanel;  // opened by a button of its own
  Ref<SceneObject> RankPanel;
  Ref<SceneObject> LevelIndicator, StarPointIndicator;
  FIELDS(TopMenuController, MyPageButton, BackButton, HomeButton, RankButton, LogoutButton, multiplayButton, OptionPanel, RankPanel, LevelIndicator,
         StarPointIndicator)
  ACTIONS(TopMenuController, OnLogoutButton, OnMypageView, OnBackButton, OnHomeButton, OnRankButton)

  // Shows the buttons that suit the scene and who is signed in.
  void UpdateButtons();
  void StartMenuMode();
  void MyPageMode();

  void OnLogoutButton();
  void OnMypageView();
  void OnBackButton();
  void OnHomeButton();
  void OnRankButton();
  bool IsRankingOpen() const { return RankPanel && RankPanel->isShown(); }

 protected:
  void start() override { UpdateButtons(); }

 private:
  void ShowRanking(bool shown);
};
