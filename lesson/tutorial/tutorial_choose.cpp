#include "lesson/tutorial/tutorial_choose.h"

#include "app/model/user_game_data.h"

COMPONENT(TutorialChoose)

void TutorialChoose::answer(bool view) {
  ViewTutorial = view;
  destroy(&object());
}

bool TutorialChoose::GetNeverSeeTutorial(const std::string& sceneName) { return UserGameData::GetIntData(GetViewTutoPrefKey(sceneName)) > 0; }

void TutorialChoose::SetNeverSeeTutorial() {
  bool never = !GetNeverSeeTutorial(sceneName());
  UserGameData::SaveIntData(GetViewTutoPrefKey(sceneName()), never);
  NeverSeeCheckBox->picture = never ? CheckImage : UncheckImage;
}
