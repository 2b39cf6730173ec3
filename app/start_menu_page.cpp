// The plain start menu: a button for each scene that can be loaded.
#include "app/game_manager.h"
#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "engine/ui/button.h"
#include "engine/ui/layout.h"

class StartMenuPage : public Component {
 public:
  Ref<Button> sceneButton;  // the template
  Ref<SceneObject> empty;   // says that there is nothing yet
  FIELDS(StartMenuPage, sceneButton, empty)
  ACTIONS(StartMenuPage, Play, GoSplash)

  // Easy, with the chapter that the scene belongs to.
  void Play(std::string scene) {
    GameManager::Instance()->Choose(scene, GameManager::Easy);
    SceneMgr::Instance()->ChangeSceneIfReady(scene);
  }
  void GoSplash() { SceneMgr::Instance()->ChangeScene(SRScenes::Splash.name); }

 private:
  static std::string TitleOf(const std::string& scene) {
    Ref<GameManager> state = GameManager::Instance();
    for (const Category2MenuModel& chapter : state->AllCategory2List) {
      if (chapter.GameSceneName == scene) return chapter.GetCategory2NameByLanguageCode(state->LanguageCode);
      if (chapter.GameSceneName2 == scene) return chapter.GetCategory2NameByLanguageCode(state->LanguageCode) + " 2";
    }
    return scene;
  }

 protected:
  void start() override {
    const int kOwn = SRScenes::StartMenu.index;
    int shown = 0;
    for (const SceneEntry& scene : SRScenes::All()) {
      if (scene.index <= kOwn || !canLoadScene(scene.name)) continue;
      Ref<Button> button = copyWith(sceneButton);
      button->value = scene.name;
      button->text = TitleOf(scene.name);
      button->show();
      ++shown;
    }
    empty->setShown(shown == 0);
  }
};
COMPONENT(StartMenuPage)
