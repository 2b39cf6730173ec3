// The first minutes: start-up, the start view's buttons, dialogs and options.
#include <gtest/gtest.h>

#include "app/dialogs/lumo_ui_panel.h"
#include "app/game_manager.h"
#include "app/loader.h"
#include "app/localisation/lean_localization.h"
#include "app/model/user_game_data.h"
#include "app/sound_mgr.h"
#include "engine/data/settings.h"
#include "engine/play/play.h"

namespace {
// Its path holds the process id, so test runs side by side don't share saved data. It is removed
// when the test ends, after the last Play has gone.
struct Folder {
  std::string path = (std::filesystem::temp_directory_path() / joined("splash-test-", getpid())).string();
  ~Folder() { std::filesystem::remove_all(path); }
};
Ref<LumoUIPanel> panel() { return LumoUIPanel::Instance(); }
}  // namespace

// Two starts on one data folder: the first finds the music on and mutes it in the options, the
// second must find it muted. The effects have a setting of their own and stay on in both.
TEST(Splash, StartsServicesOnceAndRemembersWhatIsMuted) {
  Folder folder;
  for (bool muted : {false, true}) {
    Play play({.dataFolder = folder.path});
    play.open("Splash");
    for (const char* service : {"LocalizationManager", "GameManager", "SceneMgr", "SoundMgr", "LumoUIPanel", "PollyController"})
      EXPECT_TRUE(find(service)) << service;
    EXPECT_EQ(SoundMgr::Instance()->GetBGMMute(), muted);
    EXPECT_FALSE(SoundMgr::Instance()->GetSESMute());
    EXPECT_TRUE(find("TitleKorean") && !find("TitleEnglish") && !find("Logout"));
    // Counted before leaving the start view and again at the end: a service made a second time on
    // the way would raise the number.
    int kept = world().kept().childCount();
    play.tap("Start");
    EXPECT_EQ(sceneName(), "StartMenu");
    // Only in the first round, as another tap on Music would be a change the second round isn't
    // about.
    if (!muted) {
      play.tap("Options");
      play.tap("Music");
      play.tap("Close");
      EXPECT_EQ(sceneName(), "StartMenu");
    }
    play.tap("Back");
    play.tap("Ok");
    EXPECT_EQ(world().kept().childCount(), kept);
    EXPECT_TRUE(play.errors().empty());
  }
}

// Each question is first cancelled, which must change nothing; for the logout it is then asked
// again and confirmed.
TEST(Splash, AsksBeforeItEndsOrForgetsTheUser) {
  Play play({.language = "en"});
  play.open("Splash");
  Ref<GameManager> state = GameManager::Instance();
  state->CurrentUser = UserModel{.Uid = 7};
  state->levelInfoData = UserGameDataWeb{.UserModelUid = 7};
  // Makes sure there is a level to lose, otherwise the check after the logout would pass without
  // proving anything.
  EXPECT_TRUE(state->HoldsLevel());
  UserGameData::SaveStringData("LoginID", "mina@school.kr");
  // Opened anew now that there is a user: without one the start view has no Logout button.
  play.open("Splash");
  play.tap("Logout");
  play.tap("Cancel");
  EXPECT_TRUE(state->CurrentUser);
  play.tap("Logout");
  play.tap("Ok");
  EXPECT_FALSE(state->CurrentUser || state->HoldsLevel() || find("Logout"));
  EXPECT_EQ(UserGameData::GetStringData("LoginID"), "");

  play.tap("Quit");
  EXPECT_EQ(find("Message")->get<Worded>()->text, GetTranslation("Common_QuitGame"));
  play.tap("Cancel");
  EXPECT_FALSE(find("alertObject") || appQuits());
}

// Versions are compared number by number, not as text: "1.10" is newer than "1.9.9" since 10 is
// more than 9, although it sorts before it. A missing part counts as older, so "1.2" gives way to
// "1.2.0". What is no version, like "soon", leaves the settings alone.
TEST(Splash, ForgetsTheSettingsOfAnOlderVersion) {
  struct {
    const char *stored, *app;
    bool forgotten;
  } cases[] = {{"", "1.0.4", false},     {"1.0.3", "1.0.4", true},  {"1.2", "1.2.0", true}, {"1.0.4", "1.0.4", false},
               {"1.10", "1.9.9", false}, {"1.9.9", "1.10.0", true}, {"soon", "1.0", false}};
  for (auto& c : cases) {
    Play play;
    Settings::useKeys(Settings::installationKeys());
    UserGameData::SaveIntData("MuteSE", 1);
    if (*c.stored) UserGameData::SaveStringData("version", c.stored);
    Loader::DeleteAllKeyWhenVersionUpdate(c.app);
    // The stored 1 survives, or the default 0 comes back, which is just what the negated flag
    // gives as a number.
    EXPECT_EQ(UserGameData::GetIntData("MuteSE", 0), !c.forgotten) << c.stored;
    // The app's version is written only when the settings were forgotten; a newer stored one stays
    // as it is.
    EXPECT_EQ(UserGameData::GetStringData("version"), c.forgotten ? c.app : c.stored);
  }
}

// Each answer is noted as the name and 1 or 0. "second" lies on top and goes first; its answer
// opens "third" above "first", so the order is second, third, first.
TEST(Dialogs, AreAnsweredTopFirstAndMayOpenTheNext) {
  Play play;
  play.open("Demo");
  std::string answers;
  auto note = [&](const char* who) { return [&answers, who](bool ok) { answers += joined(who, ok, ' '); }; };
  panel()->ShowConfirmDialogueWithTwoButtons("", "first", "Ok", "Cancel", note("first"));
  panel()->ShowAlertWithSingleButton("", "second", "Ok", [&](bool ok) {
    note("second")(ok);
    panel()->ShowAlertWithSingleButton("", "third", "Ok", note("third"));
  });
  // The last in the pool is the topmost. A dialog with two buttons keeps them under "Answers" and
  // gets Cancel here, which is why "first" ends with 0; the others have a single Ok.
  auto tapOk = [&] {
    List<Ref<SceneObject>> open = panel()->simpleAlert->alertPool;
    Ref<SceneObject> top = open[open.size() - 1], answersOf = top->child("Answers");
    play.frames(2);
    play.tapAt(middleOf(answersOf ? *answersOf->child("Cancel") : *top->child("Ok")));
  };
  panel()->ShowLoading();
  // Asking for the alerts while something loads must not bring them in front of the loading panel.
  panel()->SetPanelVisibility(LumoUIPanel::ePanelSort::alert);
  EXPECT_EQ(panel()->CurrentPanel(), LumoUIPanel::ePanelSort::loading);
  panel()->HideLoadingPanel();
  tapOk();
  EXPECT_EQ(answers, "second1 ");
  tapOk();
  EXPECT_EQ(answers, "second1 third1 ");
  tapOk();
  EXPECT_EQ(answers, "second1 third1 first0 ");
  panel()->ShowAlertWithSingleButton("", "gone", "Ok", note("never"));
  // Clearing takes the dialog away without calling its callback, so the answers stay as they were.
  panel()->Clear();
  play.frames(2);
  EXPECT_FALSE(find("alertObject"));
  EXPECT_EQ(answers, "second1 third1 first0 ");
  EXPECT_TRUE(play.errors().empty());
}

TEST(Options, ChangeVolumeAndLanguage) {
  Play play;
  play.open("StartMenu");
  Ref<GameManager> state = GameManager::Instance();
  // Serves as a mark: closing the options keeps the chosen category, but closing them after a
  // change of language drops it.
  state->CurrentCategory1 = Category1MenuModel();
  play.tap("Options");
  Vec2 handle = middleOf(*find("MusicLevel"));
  // Pulled to the middle of the slider, the level is 0.5, and half of kLoudest makes 0.25 on the
  // channel.
  play.dragFrom(handle + Vec2(3.2, 0), handle);
  EXPECT_NEAR(SoundMgr::Instance()->GetBGMVolume(), 0.25, 0.02);
  play.tap("Close");
  EXPECT_TRUE(state->CurrentCategory1);
  play.tap("Options");
  EXPECT_NEAR(SoundMgr::Instance()->GetBGMVolume(), 0.25, 0.02);
  EXPECT_EQ(find("Sheet")->child("Title")->get<Worded>()->text, "설정");
  play.tap("Spanish");
  EXPECT_EQ(find("Sheet")->child("Title")->get<Worded>()->text, "Settings");  // there are no Spanish texts
  // The texts fall back to English and the code follows them, while the setting keeps the language
  // that was chosen.
  EXPECT_EQ(state->LanguageCode, "en");
  EXPECT_EQ(UserGameData::GetStringData("language"), "Spanish");
  play.tap("Close");
  EXPECT_FALSE(state->CurrentCategory1 || find("Close"));
  EXPECT_TRUE(play.errors().empty());
}
