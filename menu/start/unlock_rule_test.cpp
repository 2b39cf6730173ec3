#include "menu/start/unlock_rule.h"

#include <gtest/gtest.h>

namespace {
void addAttempts(Cate3GameTest& record, int test, int count, int right) {
  List<int> marks(10, 0);
  std::fill(marks.begin(), marks.begin() + right, 10);
  for (int i = 0; i < count; ++i) ScoreRecord::AddAttempt(record, test, marks);
}
constexpr ItemState kLocked{false, ItemState::Lock}, kBadge{true, ItemState::Attempts}, kAfterTest{true, ItemState::FollowsTest},
    kPassed{false, ItemState::Passed}, kFailed{false, ItemState::Failed}, kPlain{true, ItemState::None};
}  // namespace

TEST(UnlockRule, opensItemsByScoresAndLevel) {
  struct {
    const char* why;
    int item, level;
    ItemState expected;
    void (*play)(Cate3GameTest&);
  } cases[] = {
      {"the maths tools are always open", 1, 1, kPlain, [](auto&) {}},
      {"the first test needs nothing", 2, 1, kBadge, [](auto&) {}},
      {"the first lesson too", 3, 1, kAfterTest, [](auto&) {}},
      {"the second test waits for the first lesson", 4, 2, kLocked, [](auto&) {}},
      {"80 is too little at level 2", 4, 2, kLocked, [](auto& r) { r.GamePoint1 = 80; }},
      {"90 is enough", 4, 2, kBadge, [](auto& r) { r.GamePoint1 = 90; }},
      {"an unknown level asks for the least", 4, 0, kBadge, [](auto& r) { r.GamePoint1 = 60; }},
      {"more than level 1 asks for is enough as well", 6, 1, kBadge, [](auto& r) { r.GamePoint2 = 100; }},
      {"a good test opens the next lesson", 5, 1, kAfterTest, [](auto& r) { addAttempts(r, 1, 1, 10); }},
      {"a poor one doesn't", 5, 1, kLocked, [](auto& r) { addAttempts(r, 1, 2, 3); }},
      {"but a finished one does, however it went", 5, 1, kAfterTest, [](auto& r) { addAttempts(r, 1, 3, 0); }},
      {"finished well", 2, 5, kPassed, [](auto& r) { addAttempts(r, 0, 3, 7); }},
      {"finished, but not well", 2, 5, kFailed, [](auto& r) { addAttempts(r, 0, 3, 6); }},
      {"the second set follows the first", 12, 5, kPlain, [](auto& r) { r.GamePoint3 = 70; }},
      {"thinking further stays closed", 9, 5, kLocked, [](auto& r) { addAttempts(r, 4, 3, 10); }},
      {"so does what the rule does not know", 15, 5, kLocked, [](auto&) {}},
  };
  for (auto& c : cases) {
    Cate3GameTest record = ScoreRecord::Make(1, 1);
    c.play(record);
    EXPECT_EQ(CheckOpen3Cate(c.item, record, c.level), c.expected) << c.why;
  }
}

TEST(UnlockRule, theBadgeCountsAnAttemptThatWaitsForItsMarks) {
  struct {
    int recorded;
    std::optional<int> firstScore;
    int used;
  } cases[] = {{0, {}, 0}, {2, {}, 0}, {0, 10, 0}, {1, 10, 1}, {2, 0, 2}, {0, -1, 1}, {1, -1, 2}, {2, -1, 3}};
  for (auto& c : cases) {
    Cate3GameTest record = ScoreRecord::Make(1, 1);
    addAttempts(record, 0, c.recorded, 5);
    EXPECT_EQ(UsedAttempts(record, 0, c.firstScore), c.used) << c.recorded << " recorded, score " << c.firstScore.value_or(-9);
  }
}
