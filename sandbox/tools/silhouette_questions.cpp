#include "sandbox/tools/silhouette_questions.h"

#include "engine/base/numbers.h"

List<BoardQuestion> byGrade(const List<BoardQuestion>& all, const Category2MenuModel& chapter, int lastGrade) {
  constexpr int kCount = 5, kKindergarten = 10;
  int grade = toInt(chapter.Grade), from = grade >= kKindergarten ? 0 : (all.count() - kCount) * std::min(grade, lastGrade) / lastGrade;
  return {all.begin() + from, all.begin() + from + kCount};
}
