// How a student's level grows: 10 x L experience lead from level L to the next one.
#pragma once
#include "net/shared_records.h"

struct LevelRule {
  static int maxLevelExp(const UserGameDataWeb& record) { return record.Level * 10; }
  // Adds to the signed-in pupil's level record, levels up once at most, and saves it. Anybody else has none.
  static void PlusLevelInfoData(int plusExp, int plusPoint) { PlusLevelInfoSaving(plusExp, plusPoint)({}); }
  // The same, for the caller to save and to try again.
  static SharedRecords::Saving PlusLevelInfoSaving(int plusExp, int plusPoint);
  // The same on any record, without sending it.
  static void add(UserGameDataWeb& record, int plusExp, int plusPoint);
  static void LevelUp(UserGameDataWeb& record);
};
