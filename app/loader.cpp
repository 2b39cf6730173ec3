/*
 * Brings the app up to its first view and answers that view's buttons. start() shows the loading
 * panel, clears outdated settings and runs Load(), which wakes the services, applies the stored
 * sound settings and shows StartView with the title in the right language. The buttons then lead
 * to another scene, or ask first and sign out or quit.
 */
#include "app/loader.h"

#include "app/dialogs/lumo_ui_panel.h"
#include "app/game_manager.h"
#include "app/localisation/lean_localization_manager.h"
#include "app/model/scene_entry.h"
#include "app/model/user_game_data.h"
#include "app/polly_controller.h"
#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "app/sound_mgr.h"
#include "app/utilities/string_util.h"
#include "app/version.h"
#include "engine/base/numbers.h"
#include "engine/input/fingers.h"

void Loader::start() {
  fingers().multiTouch = false;
  loadingPanel->show();
  // Has to come before Load(): GameManager reads the stored language as it wakes, and
  // LoadSoundSetting() the mute flags.
  DeleteAllKeyWhenVersionUpdate(kAppVersion);
  run(Load());
}

// 1.2 is older than 1.2.0. A text that is no version is not older than anything.
static bool isOlder(const std::string& stored, const std::string& version) {
  auto numbers = [](const std::string& text) {
    List<int> parts;
    for (const std::string& part : StringUtil::SplitString(text)) parts.push_back(toInt(part, -1));
    return parts;
  };
  List<int> old = numbers(stored), now = numbers(version);
  // Compares number by number, so 1.9 is older than 1.10 because 9 < 10, where a comparison of
  // texts would say the opposite. A part that isn't a number has become -1 and rules the whole
  // text out, as does having fewer than two parts.
  return old.count() >= 2 && !old.has(-1) && old < now;
}

void Loader::DeleteAllKeyWhenVersionUpdate(const std::string& appVersion) {
  std::string stored = UserGameData::GetStringData(UserGameData::KEY_VERSION);
  if (stored.empty() || !isOlder(stored, appVersion)) return;
  UserGameData::DeleteAll();
  // Written after DeleteAll(), which would wipe it otherwise. The next start finds equal versions
  // and deletes nothing.
  UserGameData::SaveStringData(UserGameData::KEY_VERSION, appVersion);
}

Routine Loader::Load() {
  LoadSingletons();
  LoadSoundSetting();
  Ref<GameManager> state = GameManager::Instance();
  StartView->show();
  bool korean = state->LanguageCode == "ko";
  TitleKorean->setShown(korean);
  TitleEnglish->setShown(!korean);
  LogoutButton->setShown(state->CurrentUser.has_value());
  co_await nextFrame();
}

// The order counts: the state chooses a language as it wakes.
void Loader::LoadSingletons() {
  LeanLocalizationManager::Instance()->object().name = "LocalizationManager";
  GameManager::Instance()->object().name = "GameManager";
  SceneMgr::Instance()->object().name = "SceneMgr";
  SoundMgr::Instance()->object().name = "SoundMgr";
  LumoUIPanel::Instance()->object().name = "LumoUIPanel";
  PollyController::Instance()->object().name = "PollyController";
}

void Loader::LoadSoundSetting() {
  // Only a stored 1 mutes; without an entry the sound stays on.
  if (UserGameData::GetIntData("MuteSE", 0) == 1) SoundMgr::Instance()->Mute_SoundEffect();
  if (UserGameData::GetIntData("MuteBGM", 0) == 1) SoundMgr::Instance()->Mute_BGM();
}

void Loader::OnStartButton() {
  ManipulationEntry::IsFromSplashScene = false;
  SceneMgr::Instance()->ChangeScene(SRScenes::StartMenu.name);
}

void Loader::OnVMButton() {
  LumoUIPanel::Instance()->ShowLoading();
  // These fields are static and outlast this scene, so they are set before the change.
  // OnStartButton() puts IsFromSplashScene back to false.
  ManipulationEntry::ManipulationMode = ManipulationEntry::ManipulationModeEnum::Free;
  ManipulationEntry::TeacherUserModel.reset();
  ManipulationEntry::IsFromSplashScene = true;
  SceneMgr::Instance()->ChangeSceneIfReady(SRScenes::vManipulation.name);
}

void Loader::OnLogoutButton() {
  LumoUIPanel::Instance()->ShowConfirmDialogueWithTwoButtons("", GetTranslation("LogoutConfirm"), "Ok", "Cancel", [this](bool ok) {
    if (!ok) return;
    GameManager::Instance()->SignOut();
    // Load() sets this button only once, so it is hidden by hand here.
    LogoutButton->hide();
  });
}

void Loader::OnQuitButton() {
  LumoUIPanel::Instance()->ShowConfirmDialogueWithTwoButtons("", GetTranslation("Common_QuitGame"), "Ok", "Cancel", [](bool ok) {
    if (ok) quitApp();
  });
  LumoUIPanel::Instance()->ShowWaysOut();
}
COMPONENT(Loader)
