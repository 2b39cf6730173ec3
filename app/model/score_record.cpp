/*
 * Reads and writes single marks inside a chapter's record, where -1 stands for no mark. Mark and
 * SetMark do the access, and the searches, the adding of an attempt and the average are built on
 * them. Reading therefore copes with missing rows, while writing creates them. Nothing is kept
 * between calls; the caller owns the record.
 */
#include "app/model/score_record.h"

Cate3GameTest ScoreRecord::Make(int userUid, int chapterId) {
  Cate3GameTest record{.UserModelUid = userUid, .Category2MenuModelId = chapterId, .Cate3TestResults = List<Cate3TestResult>()};
  for (int test = 1; test <= kTests; ++test) record.Cate3TestResults->push_back({.TestType = test});
  return record;
}

bool ScoreRecord::IsStarted(const Cate3GameTest& record) { return record.GamePoint1 != -1 || record.StudyToolPoint != -1 || IsRecorded(record, 0, 1); }

int ScoreRecord::TestOf(int itemId) {
  // The position in this list is the row of the test: item 6 is found at 2, item 3 gives -1.
  constexpr int items[kTests] = {2, 4, 6, 8, 9};
  for (int test = 0; test < kTests; ++test)
    if (items[test] == itemId) return test;
  return -1;
}

int ScoreRecord::Mark(const Cate3GameTest& record, int test, int attempt, int question) {
  if (!record.Cate3TestResults || test < 0 || test >= record.Cate3TestResults->count()) return -1;
  // The row is copied because mark() hands out a writable reference and the record is const. An
  // attempt or question out of range still throws.
  return Cate3TestResult(record.Cate3TestResults->at(static_cast<std::size_t>(test))).mark(attempt, question);
}

void ScoreRecord::SetMark(Cate3GameTest& record, int test, int attempt, int question, int mark) {
  if (test < 0 || test >= kTests) throw Error("no test ", test);
  // Rows are added up to the wanted one, so that TestType stays the index plus 1: test 3 in an
  // empty record makes rows 1 to 4.
  if (!record.Cate3TestResults) record.Cate3TestResults.emplace();
  while (record.Cate3TestResults->count() <= test) record.Cate3TestResults->push_back({.TestType = record.Cate3TestResults->count() + 1});
  // A mark has eight bits, so 200 is stored as 127 instead of wrapping to -56.
  record.Cate3TestResults->at(static_cast<std::size_t>(test)).mark(attempt, question) = static_cast<std::int8_t>(std::clamp(mark, -128, 127));
}

int ScoreRecord::FirstFree(const Cate3GameTest& record, int test, int question) {
  for (int attempt = 1; attempt <= kAttempts; ++attempt)
    if (Mark(record, test, attempt, question) == -1) return attempt;
  return 0;
}

int ScoreRecord::LastFilled(const Cate3GameTest& record, int test, int question) {
  for (int attempt = kAttempts; attempt > 0; --attempt)
    if (Mark(record, test, attempt, question) != -1) return attempt;
  return 0;
}

bool ScoreRecord::AddAttempt(Cate3GameTest& record, int test, const List<int>& marks) {
  // Question 1 alone decides which attempt is free.
  int attempt = FirstFree(record, test);
  if (attempt == 0) return false;
  for (int question = 1; question <= std::min(kQuestions, marks.count()); ++question)
    SetMark(record, test, attempt, question, marks[static_cast<std::size_t>(question - 1)]);
  return true;
}

int ScoreRecord::Average(const Cate3GameTest& record, int test) {
  // Starting at 1 keeps the division defined: with nothing recorded, 0 / 1 gives 0.
  int sum = 0, attempts = 1;
  for (int attempt = 1; attempt <= kAttempts; ++attempt) {
    if (!IsRecorded(record, test, attempt)) continue;
    for (int question = 1; question <= kQuestions; ++question) sum += Mark(record, test, attempt, question);
    if (attempt > 1) ++attempts;
  }
  return sum / attempts;
}
