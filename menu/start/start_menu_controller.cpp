#include "menu/start/start_menu_controller.h"

#include "app/catalogue.h"
#include "app/dialogs/lumo_ui_panel.h"
#include "app/localisation/lean_localization.h"
#include "app/model/user_game_data.h"
#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "net/user_auth_controller.h"

COMPONENT(StartMenuController)
COMPONENT(CategoryModelContainer)
COMPONENT(StartMenuPlanet)
COMPONENT(StartMenuPlanetMap)

void StartMenuController::start() {
  SceneMgr::Instance()->lessonMenu.clear();  // from here on lessons lead back to this one
  StudyView();
}

void StartMenuController::StudyView() {
  topMenu->UpdateButtons();
  Ref<GameManager> app = GameManager::Instance();
  isSigningIn = !app->CurrentUser && !app->staysGuest && !UserGameData::GetStringData("LoginID").empty();
  ArrangeView();
  if (isSigningIn) {
    InitializeCategory1ScrollView();  // the planets wait behind the login
    Ref<StartMenuController> self = this;
    requireUser([self] { self->StudyView(); },
                [self] {  // who gives up plays as a guest
                  self->isSigningIn = false;
                  GameManager::Instance()->staysGuest = true;
                  self->InitializeCategory1ScrollView();
                });
    return;
  }
  if (app->CurrentUser && app->CurrentUser->UserType == Constants::USERTYPE_TEACHER) return TeacherMode();
  app->CurrentStudentModel = app->CurrentUser;
  StudentMode();
}

void StartMenuController::StudentMode() {
  Ref<GameManager> app = GameManager::Instance();
  if (!app->CurrentCategory1 || !app->CurrentCategory2) return InitializeCategory1ScrollView();
  if (!SelectedPlanet)
    for (const Ref<StartMenuPlanet>& planet : Planets())
      if (planet->Category1 == Catalogue::GradeKey(*app->CurrentCategory1)) SelectedPlanet = planet;
  if (!SelectedPlanet) return InitializeCategory1ScrollView();  // the language has changed, and this one has no such grade
  InitializeCategory3ScrollView();
}

void StartMenuController::SetCurrentView(const Ref<SceneObject>& shown) {
  for (const Ref<SceneObject>& each : {ViewStudy, ViewTeacherMenu}) each->setShown(each == shown);
}

void StartMenuController::ShowLevel(const Ref<SceneObject>& category) {
  view.stop();
  LumoUIPanel::Instance()->HideLoadingPanel();
  SetCurrentView(ViewStudy);
  for (const Ref<SceneObject>& each : {ViewCategory1, ViewCategory2, ViewCategory3}) each->setShown(each == category);
  ArrangeView();
}

void StartMenuController::ArrangeView() {
  bool isMap = ViewCategory2->isShown(), isOverview = isMap && !bgCollBox->isZoomIn;
  bool glides = (isMap || ViewCategory1->isShown()) && !isOverview && !isSigningIn && !topMenu->IsRankingOpen();
  Ref<Glide> body = cameraMove->get<Glide>();
  body->fixed = isOverview;
  if (!glides) body->stop();
  cameraMove->setEnabled(glides);
  cameraMove->ShowHeight(isOverview ? DoubleClickFunc::overviewSize : 0);
  bgCollBox->setShown(isMap);
}

void StartMenuController::OnBackButton() {
  Ref<GameManager> app = GameManager::Instance();
  if (ViewTeacherMenu->isShown()) {
    for (const Ref<SceneObject>& panel : {SelectCategoryPanel, SelectVManipulationPanel})
      if (panel->isShown()) return panel->hide();
  } else if (ViewCategory3->isShown()) {
    app->CurrentCategory3.reset();
    return OpenChapters();
  } else if (ViewCategory2->isShown()) {
    app->CurrentCategory2.reset();
    return InitializeCategory1ScrollView();
  } else if (ViewCategory1->isShown()) {
    if (isCategory1Click) return;  // on the way to a planet
    app->CurrentCategory1.reset();
  } else if (ViewStudy->isShown()) {
    return;
  }
  QuitGame();
}

void StartMenuController::QuitGame() {
  LumoUIPanel::Instance()->ShowConfirmDialogueWithTwoButtons("", GetTranslation("Common_QuitGame"), "Ok", "Cancel", [](bool quits) {
    if (quits) SceneMgr::Instance()->ChangeScene(SRScenes::Splash.name);
  });
  LumoUIPanel::Instance()->ShowWaysOut();
}

void StartMenuController::OnMyPageButton() {
  requireUser([self = Ref<StartMenuController>(this)] { self->RunGameScene(SRScenes::MyPage.name); });
}

void StartMenuController::GoMultiplayerButton() { RunGameScene(SRScenes::Multiplayer.name); }
