/*
 * Draws the level widget from the record held by the game manager. Enabling it draws what is held
 * and, for a student, asks the service; the answer goes through LevelInfoLoad, which keeps it only
 * for the current user, and ends in TextOutput.
 */
#include "net/level.h"

#include "app/game_manager.h"
#include "engine/base/numbers.h"
#include "net/level_rule.h"
#include "net/network_data.h"

void Level::GetLevelInfo() {
  TextOutput();
  const Maybe<UserModel>& user = GameManager::Instance()->CurrentUser;
  if (!user || user->UserType != Constants::USERTYPE_STUDENT) return;
  SharedRecords::readLevel(user->Uid, [self = Ref<Level>(this)](const std::optional<UserGameDataWeb>& record) {
    if (self) self->LevelInfoLoad(record);
  });
}

void Level::LevelInfoLoad(const std::optional<UserGameDataWeb>& _user) {
  Ref<GameManager> state = GameManager::Instance();
  // An answer may come after its user has logged out.
  if (_user && state->CurrentUser && _user->UserModelUid == state->CurrentUser->Uid) state->levelInfoData = *_user;
  TextOutput();
}

void Level::TextOutput() {
  Ref<GameManager> state = GameManager::Instance();
  UserGameDataWeb record = state->HoldsLevel() ? *state->levelInfoData : UserGameDataWeb();
  int max = LevelRule::maxLevelExp(record);
  float share = max > 0 ? static_cast<float>(record.CurrentLevelExp) / static_cast<float>(max) : 0;
  startPointText->text = numberText(record.StarPoint);
  levelText->text = numberText(record.Level);
  currentLevelExpText->text = numberText(roundEven(share * 100), "0") + " %";
  // Experience can exceed the need, since one gain raises one level at most: 25 at level 2 read as
  // 125 %, while the bar stops at full.
  currentLevelExpBar->amount = std::clamp(share, 0.f, 1.f);
}

void Level::PlusLevelInfoData(int plusExp) {
  LevelRule::PlusLevelInfoData(plusExp, plusExp);
  TextOutput();
}
COMPONENT(Level)
