// The start menu for teachers: making questions with the maths tools for a chapter, or using the tools freely.
#include "app/catalogue.h"
#include "app/dialogs/lumo_ui_panel.h"
#include "app/model/scene_entry.h"
#include "app/registries/scenes.h"
#include "menu/start/start_menu_controller.h"
#include "net/network_data.h"

using Mode = ManipulationEntry::ManipulationModeEnum;

void StartMenuController::TeacherMode() {
  SetCurrentView(ViewTeacherMenu);
  cameraMove->object().moveTo(Vec2());
  ArrangeView();
  SelectVManipulationPanel->hide();
  SelectCategoryPanel->hide();
}

void StartMenuController::OnTeacherVMModeSelectButton() { SelectVManipulationPanel->show(); }

void StartMenuController::OnTeacherVMSelectCategoryButton() {
  SelectCategoryPanel->show();
  run(InitializeCategory1Dropdown());
}

Routine StartMenuController::InitializeCategory1Dropdown() {
  Category1Dropdown->options.clear();
  Category1DropdownItems.clear();
  for (const Category1MenuModel& grade : Catalogue::Grades(Catalogue::AllEditions)) {
    Category1Dropdown->options.push_back(grade.GetCategory1NameByLanguageCode(GameManager::Instance()->LanguageCode));
    Category1DropdownItems.push_back({Category1DropdownItems.count(), grade, {}});
  }
  Category1Dropdown->choose(0);
  co_await nextFrame();
  OnCategory1DropdownChange(0);
}

void StartMenuController::OnCategory1DropdownChange(int index) {
  SelectedCategory1 = Category1DropdownItems[static_cast<std::size_t>(index)];
  run(InitializeCategory2Dropdown());
}

Routine StartMenuController::InitializeCategory2Dropdown() {
  Category2Dropdown->options.clear();
  Category2DropdownItems.clear();
  for (const Category2MenuModel& chapter : Catalogue::Chapters(Catalogue::GradeKey(*SelectedCategory1.Category1), Catalogue::AllEditions)) {
    Category2Dropdown->options.push_back(chapter.GetCategory2NameByLanguageCode(GameManager::Instance()->LanguageCode));
    Category2DropdownItems.push_back({Category2DropdownItems.count(), {}, chapter});
  }
  SelectedCategory2 = {};
  nextButton->interactable = false;
  Category2Dropdown->choose(0);
  co_await nextFrame();
  OnCategory2DropdownChange(0);
}

void StartMenuController::OnCategory2DropdownChange(int index) {
  nextButton->interactable = index < Category2DropdownItems.count();
  if (nextButton->interactable) SelectedCategory2 = Category2DropdownItems[static_cast<std::size_t>(index)];
}

void StartMenuController::OnTeacherVMCategoryNextButton() {
  Ref<GameManager> app = GameManager::Instance();
  LumoUIPanel::Instance()->ShowLoading();
  app->CurrentCategory1 = SelectedCategory1.Category1;
  app->CurrentCategory2 = SelectedCategory2.Category2;
  for (const Category3MenuModel& item : app->AllCategory3List)
    if (item.MenuKey == NetworkData::MENUKEY_VMANIPULATIONTEACHER) app->CurrentCategory3 = item;
  ManipulationEntry::TeacherUserModel = app->CurrentUser;
  ManipulationEntry::ManipulationMode = Mode::MakeQuestion;
  RunGameScene(SRScenes::vManipulation.name);
}

void StartMenuController::OnTeacherVMFreeModeView() {
  LumoUIPanel::Instance()->ShowLoading();
  ManipulationEntry::ManipulationMode = Mode::Free;
  ManipulationEntry::TeacherUserModel.reset();
  RunGameScene(SRScenes::vManipulation.name);
}
