// The options popup: music and sounds on or off and how loud, and the language.
#pragma once
#include "app/localisation/simple_text_localizer.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"

class OptionMenu : public Component {
 public:
  Ref<Slider> sliderBGM, sliderSES;
  List<Ref<Button>> btnLng;  // Korean, English, Spanish, Japanese
  Ref<Visual> btnBGSImage, btnSESImage;
  FIELDS(OptionMenu, sliderBGM, sliderSES, btnLng, btnBGSImage, btnSESImage)
  ACTIONS(OptionMenu, BtnOptionMenu, OnOptionMenuView, BgmMute, SoundEffectMute, BGSVolume, SESVolume, ChangeLanguage)

  void BtnOptionMenu(bool show);
  // Hiding it stores the settings, and opens the start menu anew after a change of language.
  void OnOptionMenuView(bool show);
  void BgmMute() { BgmMute_(isBGMute = !isBGMute); }
  void SoundEffectMute() { SoundEffectMute_(isSEMute = !isSEMute); }
  void BgmMute_(bool mute);
  void SoundEffectMute_(bool mute);
  void BGSVolume(double level);
  void SESVolume(double level);
  void ChangeLanguage(int index);

 protected:
  void onEnable() override;

 private:
  void showLanguage();
  List<Ref<SimpleTextLocalizer>> simpleTextLocalizer;
  bool isBGMute = false, isSEMute = false;
  double BGVolume = 0, SEVolume = 0;  // as last moved; 0 before
  bool NeedToReload = false;
};
