// The level widget: the signed-in student's level, stars, and the way to the next level.
//
//   <use template="net/level" at="700,440"/>
#pragma once
#include "app/model/study.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

class Level : public Component {
 public:
  Ref<Label> levelText, currentLevelExpText, startPointText;
  Ref<Image> currentLevelExpBar;
  FIELDS(Level, levelText, currentLevelExpText, startPointText, currentLevelExpBar)
  ACTIONS(Level, PlusLevelInfoData)

  // Asks the service for the record of the signed-in student; anybody else has none.
  void GetLevelInfo();
  void LevelInfoLoad(const std::optional<UserGameDataWeb>& _user);
  void TextOutput();
  // Experience and as many stars, for a control in a scene; see LevelRule.
  void PlusLevelInfoData(int plusExp);

 protected:
  void onEnable() override { GetLevelInfo(); }
};
