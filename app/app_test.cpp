// The services of the app as scenes and code meet them.
#include "app/game_manager.h"
#include "app/localisation/lean_localization_manager.h"
#include "app/model/user_game_data.h"
#include "app/registries/resources.h"
#include "app/registries/scenes.h"
#include "app/registries/tags.h"
#include "app/scene_mgr.h"
#include "app/sound_mgr.h"
#include "engine/data/settings.h"
#include "engine/play/play.h"
#include "engine/ui/label.h"

#include <gtest/gtest.h>

namespace {
// Raised by each Init of TestService, so a test can tell an instance that was kept from one that
// was made anew.
int inits = 0;
}
class TestService : public SingletonPattern<TestService> {
 public:
  void Init() override {
    SingletonPattern::Init();
    ++inits;
  }
};
COMPONENT(TestService)

TEST(Singletons, AreMadeOnceOutliveScenesAndCanBeMadeAnew) {
  inits = 0;
  {
    Play play;
    play.open("Demo");
    EXPECT_FALSE(TestService::IsInstance());
    Ref<TestService> first = TestService::Instance();
    EXPECT_EQ(first->name(), "TestService");
    // A second component lands on an object of its own, below a parent without a name; it doesn't
    // replace the first.
    EXPECT_EQ(makeObject("Second")->add<TestService>()->object().parent()->name, "");
    play.open("Demo");
    EXPECT_EQ(TestService::Instance(), first);
    EXPECT_FALSE(find("Second"));
    // One Init for the first instance and one for the component on Second; opening Demo again
    // added none.
    EXPECT_EQ(inits, 2);

    // Asked for straight after the destruction and once more a frame later: the replacement must
    // stay the instance, so the count goes from 2 to 3 and no further.
    first->ForceDestroy();
    Ref<TestService> next = TestService::Instance();
    EXPECT_TRUE(next);
    play.frames(1);
    EXPECT_EQ(TestService::Instance(), next);
    EXPECT_EQ(inits, 3);
  }
  EXPECT_TRUE(TestService::Instance());  // a new run
  // No Play is alive out here, so the instance just made is cleared away by hand.
  world().clear();
}

TEST(Registries, HoldTheirEntriesInOrder) {
  ASSERT_EQ(SRScenes::All().count(), 114);
  // An entry's index is also its place in the list.
  for (int i = 0; i < 114; ++i) EXPECT_EQ(SRScenes::All()[i].index, i);
  EXPECT_STREQ(SRScenes::All()[1].name, "StartMenu");
  // The identifier drops the hyphens and brackets that the scene's real name keeps.
  EXPECT_STREQ(SRScenes::FractionsMultiFractionsNaturalN513제외.name, "Fractions-MultiFractions(NaturalN)-513-제외");
  EXPECT_EQ(SRTags::All().count(), 59);
  // 4096 is 1 shifted left by 12: a mask with a single bit set.
  EXPECT_EQ(SRLayers::PickUp.mask(), 4096);
  EXPECT_EQ(SRResources::Prefabs::tutorial::TutorialStartCanvas.path, "Prefabs/tutorial/TutorialStartCanvas");
  EXPECT_EQ(SRResources::Prefabs::GetContentsRecursive().count(), 19);
  EXPECT_EQ(SRResources::OfKind(ResourceEntry::Sound, SRResources::GetContentsRecursive()).count(), 9);
}

TEST(Language, FollowsTheStoredOneAndFallsBackToEnglish) {
  struct Case {
    const char *stored, *code, *cancel;
  };
  for (const Case& c : {Case{"Korean", "ko", "아니요"}, {"English", "en", "No"}, {"Spanish", "en", "No"}, {"German", "en", "No"}}) {
    Play play;
    Settings::useKeys(Settings::installationKeys());
    UserGameData::SaveStringData("language", c.stored);
    EXPECT_EQ(GameManager::Instance()->LanguageCode, c.code);
    EXPECT_EQ(GetTranslation("Common_Cancel"), c.cancel);
    // The fallback changes the code in use but not the stored choice: Spanish is still stored
    // while the texts are English.
    EXPECT_EQ(UserGameData::GetStringData("language"), c.stored);
    EXPECT_TRUE(play.errors().empty());
    // An unknown key comes back as its own text and reports one error; the check before it shows
    // that the lookups so far reported none.
    EXPECT_EQ(GetTranslation("No_Such_Key"), "No_Such_Key");
    EXPECT_EQ(play.errors().size(), 1u);
  }
}

TEST(SoundMgr, PlaysOneEffectAtATimeAndTheMusicWithoutEnd) {
  Play play;
  play.open("Demo");
  Ref<SoundMgr> sound = SoundMgr::Instance();
  EXPECT_TRUE(sound->bgmAudioSource.isPlaying() && sound->bgmAudioSource.loop());
  EXPECT_EQ(sound->GetBGMVolume(), 0.5);
  // The sound for a right answer leaves audioSource idle, while the frog below is played through
  // it.
  sound->PlaySoundOnce(SOUND_RIGHTANSWER);
  EXPECT_FALSE(sound->audioSource.isPlaying());
  sound->PlaySoundOnce(SOUND_FROG);
  EXPECT_EQ(sound->audioSource.clip(), soundNamed("Sound/Frog_Sound"));
  sound->SoundClicked();  // the frog isn't cut short
  EXPECT_EQ(sound->audioSource.clip(), soundNamed("Sound/Frog_Sound"));
  play.seconds(10);
  // The tap alone brings the click sound, now that ten seconds have let the frog end.
  play.tapAt({0, 0});
  EXPECT_EQ(sound->audioSource.clip(), soundNamed("Sound/ClickSound"));
  play.seconds(10);
  sound->Mute_SoundEffect();
  sound->SoundClicked();
  EXPECT_FALSE(sound->audioSource.isPlaying());
  // What is read back isn't the value given: 0.5 yields 0.25, half of the 0.5 that the music began
  // with.
  sound->Volume_BGM(0.5);
  EXPECT_EQ(sound->GetBGMVolume(), 0.25);
}

TEST(SceneMgr, ShowsTheWaitingPanelUntilTheNewSceneIsThere) {
  Play play;
  play.open("Demo");
  SceneMgr::Instance()->ChangeScene("StartMenu", true);
  EXPECT_TRUE(find("Loading"));
  play.until([] { return sceneName() == "StartMenu"; });
  play.frames(3);
  EXPECT_FALSE(find("Loading"));
  // A name that is no scene leads to a message for the child and not to an error.
  SceneMgr::Instance()->ChangeSceneIfReady("No such scene");
  EXPECT_EQ(find("Message")->get<Worded>()->text, GetTranslation("StudyContentsNotReady"));
  EXPECT_TRUE(play.errors().empty());
}
