#include "engine/base/random.h"

#include <gtest/gtest.h>

TEST(Random, DrawsHoldBothEndsAndReplayFromTheirSeed) {
  Random a(7), b(7);
  std::vector<int> seen(6);
  for (int i = 0; i < 600; ++i) {
    int n = a.between(1, 6);
    ASSERT_EQ(n, b.between(1, 6));
    ++seen.at(static_cast<std::size_t>(n - 1));
  }
  for (int count : seen) EXPECT_GT(count, 50);
  EXPECT_EQ(a.between(5, 2), 5);
  EXPECT_EQ(a.distinct(9, 1, 3).size(), 3u);
}
