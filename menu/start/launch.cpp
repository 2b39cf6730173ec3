// What a lesson item opens.
#include "app/dialogs/lumo_ui_panel.h"
#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "app/model/scene_entry.h"
#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "menu/start/lesson_items.h"
#include "menu/start/start_menu_controller.h"
#include "net/network_data.h"
#include "net/reply.h"

namespace {
struct Item {
  const char* menuKey;
  Difficulty difficulty;
  MaybeText Category2MenuModel::* scene;
};
constexpr Item kLessons[] = {
    {"game", GameManager::Easy, &Category2MenuModel::GameSceneName},    {"game1", GameManager::Easy, &Category2MenuModel::GameSceneName},
    {"game2", GameManager::Normal, &Category2MenuModel::GameSceneName}, {"game3", GameManager::Hard, &Category2MenuModel::GameSceneName},
    {"game4", GameManager::Easy, &Category2MenuModel::GameSceneName2},  {"game5", GameManager::Normal, &Category2MenuModel::GameSceneName2},
    {"game6", GameManager::Hard, &Category2MenuModel::GameSceneName2},
};
constexpr std::string_view kTests[] = {"test1", "test2", "test3", "test4", "test5", "steam"};
}  // namespace

std::optional<LessonItem> LessonOf(const std::string& menuKey) {
  for (const Item& lesson : kLessons)
    if (menuKey == lesson.menuKey)
      return LessonItem{*GameManager::Instance()->CurrentCategory2.*lesson.scene, lesson.difficulty, lesson.scene == &Category2MenuModel::GameSceneName2};
  return {};
}

void StartMenuController::OnCategory3Click(Ref<SceneObject> item) {
  Ref<GameManager> app = GameManager::Instance();
  app->CurrentCategory3 = item->get<CategoryModelContainer>()->Category3;
  const std::string key = app->CurrentCategory3->MenuKey;

  if (auto lesson = LessonOf(key)) {
    if (lesson->scene == SRScenes::GeometryArea57.name) AreaEntry::TakeChapter(app->CurrentCategory2->Chapter);
    app->CurrentDifficulty = lesson->difficulty;
    return RunGameScene(lesson->scene);
  }
  if (std::find(std::begin(kTests), std::end(kTests), key) != std::end(kTests)) {
    TestEntry::TestStudyMode = TestEntry::TestModeEnum::NewStudy;
    TestEntry::UserAnswerMode = !app->CurrentUser   ? UserAnswerModeEnum::Extended
                                : app->HoldsLevel() ? app->levelInfoData->GetAnsType()
                                                    : UserGameDataWeb().GetAnsType();
    RunGameScene(SRScenes::TestAndSTEAM.name);
  } else if (key == NetworkData::MENUKEY_VMANIPULATION) {
    ManipulationEntry::ManipulationMode = ManipulationEntry::ManipulationModeEnum::SolveQuestion;
    ManipulationEntry::TeacherUserModel.reset();
    RunGameScene(SRScenes::vManipulation.name, true);
  } else if (key == NetworkData::MENUKEY_VMANIPULATIONTEACHER) {
    run(GetTeacherModelByEmailAndLoadScene());
  }
}

Routine StartMenuController::GetTeacherModelByEmailAndLoadScene() {
  LumoUIPanel::Instance()->ShowLoading();
  Reply<std::optional<UserModel>> teacher;
  NetworkData::SearchUserById(GameManager::Instance()->CurrentUser->InstitutionId, teacher.taker());
  co_await until([&] { return teacher.here(); });
  ManipulationEntry::ManipulationMode = ManipulationEntry::ManipulationModeEnum::SolveQuestion;
  ManipulationEntry::TeacherUserModel = teacher.value();
  RunGameScene(SRScenes::vManipulation.name, true);
}

void StartMenuController::RunGameScene(const std::string& scene, bool loadAsync) {
  LumoUIPanel::Instance()->HideLoadingPanel();
  if (canLoadScene(scene)) return SceneMgr::Instance()->ChangeScene(scene, loadAsync);
  Ref<StartMenuController> self = this;
  LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation("StudyContentsNotReady"), "Ok", [self](bool) {
    if (self->ViewStudy->isShown() && !self->isCategory1Click) self->InitializeCategory1ScrollView();  // a flight goes on
  });
}
