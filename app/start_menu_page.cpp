// The plain start menu: a button for each scene that can be loaded.
#include "app/game_manager.h"
#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "engine/ui/button.h"

class StartMenuPage : public Component {
 public:
  Ref<Button> sceneButton;  // the template
  Ref<SceneObject> empty;   // says that there is nothing yet
  FIELDS(StartMenuPage, sceneButton, empty)
  ACTIONS(StartMenuPage, Play, GoSplash)

  void Play(std::string scene) {
    GameManager::Instance()->Choose(scene, GameManager::Easy);
    SceneMgr::Instance()->ChangeSceneIfReady(scene);
  }
  void GoSplash() { SceneMgr::Instance()->ChangeScene(SRScenes::Splash.name); }

 protected:
  // Lessons in the order of the catalogue, then the app's own scenes.
  void start() override {
    Ref<GameManager> state = GameManager::Instance();
    if (state->AllCategory2List.empty()) state->TakeCatalogue();
    for (const Category2MenuModel& chapter : state->AllCategory2List) {
      std::string title = chapter.GetCategory2NameByLanguageCode(state->LanguageCode);
      add(chapter.GameSceneName, title);
      add(chapter.GameSceneName2, title + " 2");
    }
    for (int i = SRScenes::vManipulation.index; i <= SRScenes::Multiplayer.index; ++i) add(SRScenes::All()[i].name, SRScenes::All()[i].name);
    empty->setShown(offered_.empty());
  }

 private:
  void add(const std::string& scene, const std::string& title) {
    if (!canLoadScene(scene) || offered_.has(scene)) return;  // several chapters may share a lesson
    Ref<Button> button = copyWith(sceneButton);
    button->value = scene;
    button->text = title;
    button->show();
    offered_.push_back(scene);
  }
  List<std::string> offered_;
};
COMPONENT(StartMenuPage)
