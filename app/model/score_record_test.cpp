/*
 * Checks the arithmetic of attempts and marks on records held in memory, both complete ones from
 * Make and one without any rows. Each test builds its own record, but the steps within a test
 * depend on each other, because every mark set earlier counts in the later expectations.
 */
#include "app/model/score_record.h"

#include <gtest/gtest.h>

// The first questions get 10 and the rest 0, so the sum is ten times the number of right answers.
static List<int> marks(int right) {
  List<int> all(10, 0);
  std::fill(all.begin(), all.begin() + right, 10);
  return all;
}

TEST(ScoreRecord, attemptsFillOneAfterTheOtherAndCountForTheAverage) {
  Cate3GameTest record = ScoreRecord::Make(7, 30);
  EXPECT_TRUE(ScoreRecord::BelongsTo(record, 7, 30));
  EXPECT_FALSE(ScoreRecord::BelongsTo(Cate3GameTest(), 0, 0)) << "a guest has no record";
  EXPECT_FALSE(ScoreRecord::IsStarted(record));
  // The sums add up before they are divided: 100 / 1, then 170 / 2, then 210 / 3.
  struct {
    int right, average;
  } attempts[] = {{10, 100}, {7, 85}, {4, 70}};
  for (auto& a : attempts) {
    EXPECT_TRUE(ScoreRecord::AddAttempt(record, 1, marks(a.right)));
    EXPECT_EQ(ScoreRecord::Average(record, 1), a.average);
  }
  // The copy shows that a refused fourth attempt leaves every field as it was.
  Cate3GameTest full = record;
  EXPECT_FALSE(ScoreRecord::AddAttempt(record, 1, marks(10)));
  EXPECT_EQ(toJson(record), toJson(full));
  EXPECT_FALSE(ScoreRecord::IsStarted(record)) << "only the first test begins a chapter";
  // Ten wrong answers are enough, since a mark of 0 is still a mark.
  ScoreRecord::AddAttempt(record, 0, marks(0));
  EXPECT_TRUE(ScoreRecord::IsStarted(record));
}

TEST(ScoreRecord, aMarkGoesToItsQuestionsFirstFreeOrLastFilledAttempt) {
  Cate3GameTest record = ScoreRecord::Make(7, 30);
  // Question 3 gets marks while question 1 has none, so the search must follow each question by
  // itself.
  ScoreRecord::SetMark(record, 0, 1, 3, 10);
  ScoreRecord::SetMark(record, 0, 2, 3, 0);
  EXPECT_EQ(ScoreRecord::FirstFree(record, 0, 3), 3);
  EXPECT_EQ(ScoreRecord::LastFilled(record, 0, 3), 2);
  EXPECT_EQ(ScoreRecord::LastFilled(record, 0, 4), 0);
  ScoreRecord::SetMark(record, 0, 1, 1, 10);
  // Two marks of 10 less eight missing ones at -1 make 12.
  EXPECT_EQ(ScoreRecord::Average(record, 0), 12) << "eight questions of the attempt still wait for a mark";
}

TEST(ScoreRecord, missingRowsCountAsNeverPlayedAndAreMadeWhenNeeded) {
  Cate3GameTest record;
  EXPECT_EQ(ScoreRecord::Average(record, 3), 0);
  EXPECT_FALSE(ScoreRecord::IsRecorded(record, 3, 1));
  EXPECT_TRUE(ScoreRecord::AddAttempt(record, 3, marks(5)));
  // Only the rows up to test 3 are made; the fifth stays missing.
  EXPECT_EQ(record.Cate3TestResults->count(), 4);
  EXPECT_EQ(record.Cate3TestResults->at(3).TestType, 4);
  EXPECT_EQ(ScoreRecord::Average(record, 3), 50);
}
