// How a chapter's record of best scores is read and written: its tests have three attempts of ten marks each.
// A record may lack its rows of marks (a new one, or one cut off on the way): what is missing counts as never played.
#pragma once
#include "app/model/study.h"

struct ScoreRecord {
  static constexpr int kTests = 5, kAttempts = 3, kQuestions = 10;  // "test1" to "test4" and "steam"

  // As it is stored before the chapter was ever played.
  static Cate3GameTest Make(int userUid, int chapterId);
  // Whose record it is. One that belongs to nobody is never sent.
  static bool BelongsTo(const Cate3GameTest& record, int userUid, int chapterId) {
    return userUid > 0 && record.UserModelUid == userUid && record.Category2MenuModelId == chapterId;
  }
  // Whether the chapter has been begun: its easy lesson, its first test or its maths tools.
  static bool IsStarted(const Cate3GameTest& record);

  // The row of marks of a lesson item, by the item's id; -1 for an item that is no test.
  static int TestOf(int itemId);

  // Tests are counted from 0, attempts and questions from 1.
  static int Mark(const Cate3GameTest& record, int test, int attempt, int question);  // -1 when there is none
  static void SetMark(Cate3GameTest& record, int test, int attempt, int question, int mark);
  // An attempt counts as recorded once its first question has a mark.
  static bool IsRecorded(const Cate3GameTest& record, int test, int attempt) { return Mark(record, test, attempt, 1) != -1; }
  // The attempt that a question's next mark goes to, and the one that a corrected mark replaces; 0 for none.
  static int FirstFree(const Cate3GameTest& record, int test, int question = 1);
  static int LastFilled(const Cate3GameTest& record, int test, int question = 1);
  // Puts the marks of questions 1, 2, … into the first free attempt; false, and no change, when all three are used.
  static bool AddAttempt(Cate3GameTest& record, int test, const List<int>& marks);

  // The mean sum over the recorded attempts, in whole points. A question without a mark counts -1.
  static int Average(const Cate3GameTest& record, int test);
};
