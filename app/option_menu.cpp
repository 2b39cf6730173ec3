/*
 * Runs the options view, from taking over the current sound state to saving it on closing. Moves
 * of the sliders and changes of mute go to SoundMgr at once, while the settings are written only
 * when the view closes. A change of language also takes effect at once, but it is remembered in
 * NeedToReload, so that closing leads back to the start menu.
 */
#include "app/option_menu.h"

#include "app/country.h"
#include "app/game_manager.h"
#include "app/localisation/lean_localization_manager.h"
#include "app/model/user_game_data.h"
#include "app/scene_mgr.h"
#include "app/sound_mgr.h"
#include "engine/base/numbers.h"

static const Colour kMuted = Colour::hex(0xC9C6D2), kHeard = style::white;

// The position is the index that ChangeLanguage receives and that the buttons in btnLng follow, so
// the order must agree and there may be no more buttons than entries.
static const char* const kLanguages[] = {Country::LANGUAGE_KO, Country::LANGUAGE_EN, Country::LANGUAGE_ES, Country::LANGUAGE_JP};

void OptionMenu::onEnable() {
  Ref<SoundMgr> sound = SoundMgr::Instance();
  NeedToReload = false;
  isBGMute = sound->GetBGMMute();
  isSEMute = sound->GetSESMute();
  if (isBGMute) BgmMute_(true);
  if (isSEMute) SoundEffectMute_(true);
  // The sliders tell what they are set to; that is no move of the child's.
  double music = BGVolume, sounds = SEVolume;
  // Dividing by kLoudest turns the manager's volume into the slider's share, with 1 for the
  // loudest.
  sliderBGM->set(sound->GetBGMVolume() / SoundMgr::kLoudest);
  sliderSES->set(sound->GetSESVolume() / SoundMgr::kLoudest);
  // Setting the sliders has overwritten both fields through their handlers. The earlier values are
  // put back because closing saves them.
  BGVolume = music;
  SEVolume = sounds;
  showLanguage();
}

void OptionMenu::showLanguage() {
  const std::string& current = LeanLocalizationManager::Instance()->leanLocalization->CurrentLanguage;
  for (int i = 0; i < btnLng.count(); ++i) btnLng[i]->chosen = current == kLanguages[i];
}

void OptionMenu::BgmMute_(bool mute) {
  sliderBGM->setShown(!mute);
  btnBGSImage->colour = mute ? kMuted : kHeard;
  mute ? SoundMgr::Instance()->Mute_BGM() : SoundMgr::Instance()->Resume_BGM();
}

void OptionMenu::SoundEffectMute_(bool mute) {
  sliderSES->setShown(!mute);
  btnSESImage->colour = mute ? kMuted : kHeard;
  mute ? SoundMgr::Instance()->Mute_SoundEffect() : SoundMgr::Instance()->Resume_SoundEffect();
}

void OptionMenu::BGSVolume(double level) {
  BGVolume = level;
  SoundMgr::Instance()->Volume_BGM(level);
}

void OptionMenu::SESVolume(double level) {
  SEVolume = level;
  SoundMgr::Instance()->Volume_SES(level);
}

void OptionMenu::ChangeLanguage(int index) {
  // The button of the chosen language is locked until another one is picked.
  for (int i = 0; i < btnLng.count(); ++i) btnLng[i]->interactable = i != index;
  // This comes before showLanguage, which marks the button by the current language and not by the
  // index.
  GameManager::Instance()->SetCulture(kLanguages[index]);
  showLanguage();
  NeedToReload = true;
  for (const Ref<SimpleTextLocalizer>& localizer : simpleTextLocalizer)
    if (localizer) localizer->ChangeLanguage(index);
}

void OptionMenu::BtnOptionMenu(bool show) {
  // The texts are collected on opening, so that ChangeLanguage has them at hand.
  if (show) simpleTextLocalizer = findAll<SimpleTextLocalizer>();
  OnOptionMenuView(show);
}

void OptionMenu::OnOptionMenuView(bool show) {
  if (!show) {
    // The mute flags are stored as 0 or 1, the volumes as text.
    UserGameData::SaveIntData("MuteSE", isSEMute);
    UserGameData::SaveIntData("MuteBGM", isBGMute);
    UserGameData::SaveStringData("BGMVolume", numberText(BGVolume));
    UserGameData::SaveStringData("SEVolume", numberText(SEVolume));
    if (NeedToReload) {
      SceneMgr::Instance()->GoStartMenu();
      GameManager::Instance()->ClearChoice();
      NeedToReload = false;
    }
  }
  setShown(show);
}
COMPONENT(OptionMenu)
