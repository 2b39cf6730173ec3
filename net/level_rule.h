// How a student's level grows: 10 x L experience lead from level L to the next one.
#pragma once
#include "app/model/study.h"

struct LevelRule {
  static int maxLevelExp(const UserGameDataWeb& record) { return record.Level * 10; }
  // Adds to the signed-in user's level record, levels up once at most, and sends the record. Without one nothing happens.
  static void PlusLevelInfoData(int plusExp, int plusPoint);
  // The same on any record, without sending it.
  static void add(UserGameDataWeb& record, int plusExp, int plusPoint);
  static void LevelUp(UserGameDataWeb& record);
};
