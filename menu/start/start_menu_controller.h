// The way into every activity. Students choose a planet (their grade), a stone on its map (a chapter) and a lesson item; teachers choose
// what to do with the maths tools. The choice stays in GameManager, so that the menu opens again where the child left it.
//
// Each view has a file of its own: grade_view.cpp, chapter_view.cpp, item_view.cpp, teacher_menu.cpp; launch.cpp opens what was chosen.
#pragma once
#include "app/menu_page.h"
#include "app/model/study.h"
#include "app/utilities/extensions.h"
#include "engine/ui/button.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/image.h"
#include "menu/start/camera_move_controller.h"
#include "menu/start/double_click_func.h"
#include "menu/start/start_menu_planet.h"
#include "menu/start/top_menu_controller.h"

class StartMenuController : public MenuPage {
 public:
  Ref<SceneObject> ViewStudy, ViewTeacherMenu;                                                       // one of them is shown
  Ref<SceneObject> ViewCategory1, ViewCategory1_Ko, ViewCategory1_En, ViewCategory2, ViewCategory3;  // grades in two layouts, chapters, items
  Ref<TopMenuController> topMenu;
  Ref<CameraMoveController> cameraMove;
  Ref<DoubleClickFunc> bgCollBox;  // the ground of the chapter maps

  Ref<StartMenuPlanet> SelectedPlanet;
  List<Ref<StartMenuPlanet>> planet_Ko, planet_En;
  Ref<SceneObject> spaceBoy;
  bool isCategory1Click = false;  // he flies to a planet

  Ref<SceneObject> category2Pool_Ko, category2Pool_En;  // all maps
  Ref<Image> category2wayBtn;                           // template of a chapter's stone
  std::string grayBtnImg;                               // a stone that nobody has stepped on

  Ref<Image> category3BG;
  Ref<Button> Category3GridItem;  // template of an item's button
  Ref<SceneObject> Category3GridParent;
  Ref<Label> cate2TitleText, testGuideText;

  Ref<SceneObject> SelectVManipulationPanel, SelectCategoryPanel;
  Ref<Dropdown> Category1Dropdown, Category2Dropdown;
  Ref<Button> nextButton;  // off while the chosen grade has no chapter
  FIELDS(StartMenuController, ViewStudy, ViewTeacherMenu, ViewCategory1, ViewCategory1_Ko, ViewCategory1_En, ViewCategory2, ViewCategory3, topMenu, cameraMove,
         bgCollBox, planet_Ko, planet_En, spaceBoy, category2Pool_Ko, category2Pool_En, category2wayBtn, grayBtnImg, category3BG, Category3GridItem,
         Category3GridParent, cate2TitleText, testGuideText, SelectVManipulationPanel, SelectCategoryPanel, Category1Dropdown, Category2Dropdown, nextButton)
  ACTIONS(StartMenuController, OnCategory1Click, OnCategory2Click, OnCategory3Click, OnBackButton, OnMyPageButton, GoMultiplayerButton,
          OnTeacherVMModeSelectButton, OnTeacherVMSelectCategoryButton, OnCategory1DropdownChange, OnCategory2DropdownChange, OnTeacherVMCategoryNextButton,
          OnTeacherVMFreeModeView)

  // Signs a remembered user in, then opens the view that suits the user.
  void StudyView();
  void StudentMode();
  void TeacherMode();

  void InitializeCategory1ScrollView();  // the grades
  void OnCategory1Click(Ref<SceneObject> planet);
  void OnCategory2Click(Ref<SceneObject> stone);
  void InitializeCategory3ScrollView();  // the items of the current chapter
  void OnCategory3Click(Ref<SceneObject> item);

  bool IsStartMenu() const override { return true; }
  void OnBackButton() override;
  void QuitGame();
  void OnMyPageButton();
  void GoMultiplayerButton();
  // Sets what depends on view, overview and ranking together: whether the camera glides, its size, and the ground to tap on.
  void ArrangeView() override;

  void OnTeacherVMModeSelectButton();
  void OnTeacherVMSelectCategoryButton();
  void OnCategory1DropdownChange(int index);
  void OnCategory2DropdownChange(int index);
  void OnTeacherVMCategoryNextButton();
  void OnTeacherVMFreeModeView();

 protected:
  void start() override;

 private:
  const List<Ref<StartMenuPlanet>>& Planets() const;
  void SetCurrentView(const Ref<SceneObject>& view);
  void ShowLevel(const Ref<SceneObject>& category);  // one of the study view's three
  static void ClearCategory(const Ref<SceneObject>& parent) { Extensions::DestroyAllChildren(parent); }

  Routine ExpansionPlanetEffect();
  void OpenChapters();
  Routine InitializeCategory2ScrollView();
  Ref<SceneObject> AddStone(StartMenuPlanetMap& map, const Category2MenuModel& chapter, Vec2 place);
  // Adds the user's records of these chapters to gameScoreDataList, making those that the service has never had.
  Routine FetchRecords(List<int> chapterIds);

  Routine CheckAndPopulateCategory3();
  Routine CheckRecord();      // makes sure that clickGameScoreData is this user's and chapter's, or nobody's
  Routine CheckTeacherSet();  // whether the student's teacher has made questions for the chapter
  void AddItem(const Category3MenuModel& item, Vec2 place);
  Routine AddAttempts(Category3MenuModel item);

  // Loads a scene, or says that it is not ready yet.
  void RunGameScene(const std::string& scene, bool loadAsync = false);
  Routine GetTeacherModelByEmailAndLoadScene();

  List<Cate3GameTest> gameScoreDataList;
  int studentGrade = 0;  // the learning level that opens items
  bool isSigningIn = false, hasTeacherSet = false;
  Ticket view;  // what still fills the present view; it ends when another opens

  struct DropdownItem {
    int index = 0;
    Maybe<Category1MenuModel> Category1;
    Maybe<Category2MenuModel> Category2;
  };
  Routine InitializeCategory1Dropdown();
  Routine InitializeCategory2Dropdown();
  List<DropdownItem> Category1DropdownItems, Category2DropdownItems;
  DropdownItem SelectedCategory1, SelectedCategory2;
};
