// Questions on the graph: draw what the table tells, or count what the graph shows.
#include <map>

#include "sandbox/sets/board_questions.h"

namespace {
enum Kind { Bars, Line, Icons };
constexpr int kRows = 5, kAtFirst = 8;  // where every graph begins

List<VMSB::Piece> rows(const List<int>& table, const List<int>& graph) {
  List<VMSB::Piece> all;
  for (int i = 0; i < kRows; ++i) {
    auto row = record<VMSB::ObjGr>();
    row->Num = table[i];
    row->GraphNum = graph[i];
    all.push_back(row);
  }
  return all;
}
BoardQuestion drawn(Kind kind, const List<int>& numbers) {
  static const struct {
    const char *ko, *en;
  } words[] = {{"표를 보고 막대를 그려 보세요.", "Draw the bars for the table."},
               {"표를 보고 점을 옮겨 보세요.", "Move the points to match the table."},
               {"표를 보고 그림을 놓아 보세요.", "Put in as many as the table shows."}};
  return {words[kind].ko, words[kind].en, rows(numbers, List<int>(kRows, kAtFirst)), rows(numbers, numbers), kind};
}
BoardQuestion counted(Kind kind, const List<int>& numbers) {
  return {"그래프를 보고 표를 채워 보세요.", "Fill the table from the graph.", rows(List<int>(kRows, 0), numbers), rows(numbers, numbers), kind};
}

// A chapter on one kind of graph keeps to it; the second grade knows no lines yet.
List<Kind> kindsFor(const Category2MenuModel& chapter) {
  static const std::map<std::string_view, Kind> only{{"3-19", Icons}, {"4-7", Bars}, {"4-14", Line}, {"6-6", Icons}};
  if (chapter.Grade == "2") return {Bars, Icons};
  auto own = only.find(joined(chapter.Grade, "-", chapter.Chapter));
  return own == only.end() ? List<Kind>{Bars, Icons, Line} : List<Kind>(3, own->second);
}

List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) {
  List<BoardQuestion> all;
  for (Kind kind : kindsFor(chapter)) {
    all.push_back(drawn(kind, random.distinct(kRows, 1, 13)));
    all.push_back(counted(kind, random.distinct(kRows, 1, 13)));
  }
  return all;
}
const BoardQuestions questions{16, write};
}  // namespace
