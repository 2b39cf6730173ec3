// What is right in a test, and where its marks go.
#pragma once
#include <map>

#include "app/model/catalogue.h"
#include "app/model/study.h"
#include "engine/base/random.h"

struct TestAnswers {
  static List<std::string> Candidates(const TestModel& question);  // the right one first
  // Blanks, commas and "-" don't count.
  static bool IsSameEquation(const std::string& answer, const std::string& typed);

  // A change of a chapter's scores that may be applied again: the first one decides which attempt the marks fill.
  using Change = std::function<void(Cate3GameTest&)>;
  static Change NewAttempt(int itemId, const List<StudyDataModel>& records);

  // A teacher's marks, by question: which attempt, and the mark.
  struct Mark {
    int attempt = 0, mark = 0;
  };
  // `again`: the question has a mark, which is replaced. None when all attempts are used.
  static std::optional<Mark> TeachersMark(const Cate3GameTest& scores, int itemId, int question, bool again, int mark);
  static Change Marks(int itemId, const std::map<int, Mark>& marks);
};
