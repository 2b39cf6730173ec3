// What is right in a test, and where its marks go. No scene is needed for either.
#pragma once
#include <map>

#include "app/model/catalogue.h"
#include "app/model/study.h"

struct TestAnswers {
  // One a line, the right one first.
  static List<std::string> Candidates(const TestModel& question);
  // Blanks, commas and "-" don't count.
  static bool IsSameEquation(const std::string& answer, const std::string& typed);
};

// The marks of one test on their way into a chapter's scores. Which attempt they belong to is decided once, by the first record they are put
// into: put in again, when an answer of the service was lost, they take the same places.
class TestMarks {
 public:
  explicit TestMarks(int itemId = 0) : item_(itemId) {}
  // A whole test that the app has marked: its questions go into the first attempt that is free.
  void set(const List<StudyDataModel>& records);
  // A teacher's mark: into the question's first free attempt, or over its latest mark when the answer has `again` been marked.
  void set(int question, int mark, bool again);
  void putInto(Cate3GameTest& scores);
  bool empty() const { return marks_.empty(); }

 private:
  struct Mark {
    int mark;
    bool again = false;
    int attempt = -1;  // 0: all are used
  };
  int item_;
  bool whole_ = false;
  std::map<int, Mark> marks_;
};
