#include "net/level_rule.h"

#include "app/game_manager.h"
#include "net/network_data.h"

void LevelRule::PlusLevelInfoData(int plusExp, int plusPoint) {
  Ref<GameManager> state = GameManager::Instance();
  if (!state->HoldsLevel()) return;
  add(*state->levelInfoData, plusExp, plusPoint);
  NetworkData::UpdateUserGameData(*state->levelInfoData);
}

void LevelRule::add(UserGameDataWeb& record, int plusExp, int plusPoint) {
  record.CurrentLevelExp += plusExp;
  record.StarPoint += plusPoint;
  if (record.CurrentLevelExp >= maxLevelExp(record)) LevelUp(record);
}

void LevelRule::LevelUp(UserGameDataWeb& record) {
  record.CurrentLevelExp -= maxLevelExp(record);
  record.Level += 1;
}
