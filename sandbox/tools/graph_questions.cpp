// Questions on the graph: draw what the table tells, or count what the graph shows.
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
BoardQuestion drawn(Kind kind, const char* ko, const char* en, const List<int>& numbers) {
  return {ko, en, rows(numbers, List<int>(kRows, kAtFirst)), rows(numbers, numbers), kind};
}
BoardQuestion counted(Kind kind, const List<int>& numbers) {
  return {"그래프를 보고 표를 채워 보세요.", "Fill the table from the graph.", rows(List<int>(kRows, 0), numbers), rows(numbers, numbers), kind};
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  auto numbers = [&](int least, int most) { return random.distinct(kRows, least, most); };
  return {drawn(Bars, "표를 보고 막대를 그려 보세요.", "Draw the bars that the table tells.", numbers(1, 10)),   counted(Bars, numbers(1, 12)),
          drawn(Icons, "표를 보고 그림을 놓아 보세요.", "Lay as many as the table tells.", numbers(1, 13)),      counted(Icons, numbers(3, 14)),
          drawn(Line, "표를 보고 점을 옮겨 보세요.", "Move the points to the table's numbers.", numbers(0, 15)), counted(Line, numbers(1, 15))};
}
const BoardQuestions questions{16, write};
}  // namespace
