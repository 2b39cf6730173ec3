/*
 * Adds experience and stars to the held record at once and returns a saving that repeats this on
 * the service's record, or merely reports success where no student is signed in.
 */
#include "net/level_rule.h"

#include "app/game_manager.h"

SharedRecords::Saving LevelRule::PlusLevelInfoSaving(int plusExp, int plusPoint) {
  Ref<GameManager> state = GameManager::Instance();
  auto grow = [=](UserGameDataWeb& record) { add(record, plusExp, plusPoint); };
  if (state->HoldsLevel())
    grow(*state->levelInfoData);  // seen at once; the service's own record follows
  else if (!state->CurrentUser || state->CurrentUser->UserType != Constants::USERTYPE_STUDENT)
    return [](const SharedRecords::Told& told) {
      if (told) told(true);
    };
  return SharedRecords::levelSaving(state->CurrentUser->Uid, grow);
}

void LevelRule::add(UserGameDataWeb& record, int plusExp, int plusPoint) {
  record.CurrentLevelExp += plusExp;
  record.StarPoint += plusPoint;
  if (record.CurrentLevelExp >= maxLevelExp(record)) LevelUp(record);
}

void LevelRule::LevelUp(UserGameDataWeb& record) {
  // Must come before the level rises: 15 at level 1 leave 5, but measured against level 2 they
  // would leave -5.
  record.CurrentLevelExp -= maxLevelExp(record);
  record.Level += 1;
}
