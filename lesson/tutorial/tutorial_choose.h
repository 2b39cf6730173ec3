// Asks before a lesson whether to show how it goes, and remembers for each scene not to ask again.
#pragma once
#include "engine/ui/image.h"

class TutorialChoose : public Component {
 public:
  static inline bool ViewTutorial = false;  // the answer; read once the question has gone

  Ref<Image> NeverSeeCheckBox;
  std::string CheckImage = "check:on", UncheckImage = "check";
  FIELDS(TutorialChoose, NeverSeeCheckBox, CheckImage, UncheckImage)
  ACTIONS(TutorialChoose, OnYesButton, OnNoButton, SetNeverSeeTutorial)

  void OnYesButton() { answer(true); }
  void OnNoButton() { answer(false); }
  void SetNeverSeeTutorial();  // ticks the box or clears it; kept at once

  static bool GetNeverSeeTutorial(const std::string& sceneName);
  static std::string GetViewTutoPrefKey(const std::string& sceneName) { return "NeverSeeTutorial" + sceneName; }

 private:
  void answer(bool view);
};
