// How levels grow, and whose.
#include "net/level_rule.h"

#include <gtest/gtest.h>

TEST(LevelRule, raisesOneLevelAtMost) {
  struct {
    // The fifth case shows the limit: 25 and the added 10 make 35, one rise takes 10, and 25 stay
    // at level 2 although 20 would do.
    int level, exp, nextLevel, nextExp;
  } cases[] = {{1, 0, 2, 0}, {1, 5, 2, 5}, {2, 10, 3, 0}, {2, 9, 2, 19}, {1, 25, 2, 25}, {2, 25, 3, 15}};
  for (auto& c : cases) {
    UserGameDataWeb record{.Level = c.level, .CurrentLevelExp = c.exp, .StarPoint = 4};
    LevelRule::add(record, 10, 36);
    EXPECT_EQ(record.Level, c.nextLevel) << c.level << " " << c.exp;
    EXPECT_EQ(record.CurrentLevelExp, c.nextExp) << c.level << " " << c.exp;
    EXPECT_EQ(record.StarPoint, 40);
  }
}
