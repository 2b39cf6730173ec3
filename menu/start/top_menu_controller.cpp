#include "menu/start/top_menu_controller.h"

#include "app/dialogs/lumo_ui_panel.h"
#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "net/user_auth_controller.h"

COMPONENT(TopMenuController)

void TopMenuController::UpdateButtons() {
  bool isSignedIn = GameManager::Instance()->CurrentUser.has_value();
  LogoutButton->setShown(isSignedIn);
  multiplayButton->setShown(isSignedIn);
  if (Ref<MenuPage> page = findFirst<MenuPage>()) page->IsStartMenu() ? StartMenuMode() : MyPageMode();
}

void TopMenuController::StartMenuMode() {
  const Maybe<UserModel>& user = GameManager::Instance()->CurrentUser;
  bool plays = user && user->UserType != Constants::USERTYPE_TEACHER;
  HomeButton->hide();
  MyPageButton->show();
  MyPageButton->get<Button>()->picture = user ? "bar-chart" : "bust-in-silhouette";  // a guest logs in there
  multiplayButton->setShown(plays);
  RankButton->setShown(plays);
  LevelIndicator->setShown(user.has_value());
  StarPointIndicator->setShown(user.has_value());
}

void TopMenuController::MyPageMode() {
  HomeButton->show();
  for (const Ref<SceneObject>& hidden :
       {Ref<SceneObject>(MyPageButton), Ref<SceneObject>(RankButton), Ref<SceneObject>(multiplayButton), LevelIndicator, StarPointIndicator})
    hidden->hide();
}

void TopMenuController::OnLogoutButton() {
  if (!GameManager::Instance()->CurrentUser) return LogoutButton->hide();
  LumoUIPanel::Instance()->ShowConfirmDialogueWithTwoButtons("", GetTranslation("LogoutConfirm"), "Ok", "Cancel", [](bool leaves) {
    if (!leaves) return;
    GameManager::Instance()->SignOut();
    SceneMgr::Instance()->GoStartMenu();
  });
}

void TopMenuController::OnMypageView() {
  if (!GameManager::Instance()->CurrentUser) return requireUser([] { SceneMgr::Instance()->GoStartMenu(); });
  if (canLoadScene(SRScenes::MyPage.name)) return SceneMgr::Instance()->ChangeScene(SRScenes::MyPage.name);
  LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation("StudyContentsNotReady"), "Ok", nullptr);
}

void TopMenuController::OnBackButton() {
  if (IsRankingOpen()) return ShowRanking(false);
  if (Ref<MenuPage> page = findFirst<MenuPage>()) page->OnBackButton();
}

void TopMenuController::OnHomeButton() { SceneMgr::Instance()->GoStartMenu(); }

void TopMenuController::OnRankButton() { ShowRanking(!IsRankingOpen()); }

void TopMenuController::ShowRanking(bool shown) {
  RankPanel->setShown(shown);
  if (Ref<MenuPage> page = findFirst<MenuPage>()) page->ArrangeView();
}
