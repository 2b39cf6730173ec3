// Which lesson items of a chapter are open to a student, by the chapter's best scores and the student's learning level.
#pragma once
#include <array>

#include "app/model/score_record.h"

// In percent, for the learning levels 1 to 5.
using ReferenceScores = std::array<int, 5>;

// What an item's test or lesson has to reach, by the item's id.
ReferenceScores GetReferenceScore(int itemId);
// Whether a score in percent reaches it. Levels outside 1 to 4 are measured like the fifth.
bool CheckTestScore(int score, int level, const ReferenceScores& references);

struct ItemState {
  // What an item shows; the numbers of its markers.
  enum Marker { None = -1, Lock = 0, Passed = 1, Failed = 2, FollowsTest = 3, Attempts = 4 };
  bool open = false;
  Marker marker = None;
  bool operator==(const ItemState&) const = default;
};
// A test is open while it has attempts left and the lesson before it went well enough; a lesson once the test before it did.
// An open test shows how many attempts are used: see UsedAttempts().
ItemState CheckOpen3Cate(int itemId, const Cate3GameTest& record, int level);

// How many attempts of a test the badge counts. `firstScore` is that of the test's first study record, -1 while it waits for a
// teacher's mark; none without study records.
int UsedAttempts(const Cate3GameTest& record, int test, std::optional<int> firstScore);
