// Questions on the domino board: the same domino, as many dots, and dots put together.
#include "sandbox/sets/board_questions.h"

namespace {
VMSB::Piece domino(int row, int column, int left, int right) {
  auto piece = record<VMSB::ObjDo>({row, column}, "Domino");
  piece->NumLeft = left;
  piece->NumRight = right;
  return piece;
}
VMSB::Piece tile(int row, int column, int dots) {
  auto piece = record<VMSB::ObjDo>({row, column}, "DominoPrefab");
  piece->NumLeft = dots;
  return piece;
}
VMSB::Piece sign(int row, int column, const char* kind) { return record<VMSB::ObjDo>({row, column}, kind); }
VMSB::Piece here(int row, int column) { return record<VMSB::ObjAn>({row, column}, "Center"); }

BoardQuestion same(int left, int right) {
  return {"똑같은 도미노를 만들어 보세요.", "Make the same domino.", List<VMSB::Piece>{domino(1, 3, left, right), domino(4, 7, 0, 0)},
          List<VMSB::Piece>{domino(4, 7, left, right)}};
}
// Two dominoes with equally many dots.
BoardQuestion balance(int left, int right, int other) {
  return {"두 도미노의 점의 수를 같게 만들어 보세요.", "Give both dominoes the same number of dots.",
          List<VMSB::Piece>{domino(1, 5, left, right), domino(4, 5, other, 0)}, List<VMSB::Piece>{domino(4, 5, other, left + right - other)}};
}
BoardQuestion together(int left, int right) {
  return {"점은 모두 몇 개일까요?", "How many dots are there?", List<VMSB::Piece>{domino(3, 4, left, right), sign(3, 5, "Equal"), here(3, 6)},
          List<VMSB::Piece>{tile(3, 6, left + right)}};
}
BoardQuestion difference(int first, int second) {
  return {"점의 수가 알맞은 조각을 놓아 보세요.", "Which tile fits?",
          List<VMSB::Piece>{tile(3, 3, first), sign(3, 4, "Minus"), tile(3, 5, second), sign(3, 6, "Equal"), here(3, 7)},
          List<VMSB::Piece>{tile(3, 7, first - second)}};
}

List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) {
  int left = random.between(2, 4), right = random.between(2, 4), first = random.between(6, 9), second = random.between(2, 5);
  List<BoardQuestion> all{same(random.between(1, 3), random.between(4, 5)), together(random.between(1, 3), random.between(1, 2)),
                          together(random.between(3, 5), random.between(2, 4)), same(random.between(6, 7), random.between(3, 5)),
                          balance(left, right, left == right ? left + 1 : right + (right < left ? -1 : 1))};
  if (chapter.Grade != "10") all.push_back(difference(first, 2 * second == first ? 1 : second));  // what lies there must not answer it
  return all;
}
const BoardQuestions questions{5, write};
const QuestionKinds kinds{5,
                          "dominoes",
                          {{"same", [](const std::string& what) { return same(numbersIn(what)[0], numbersIn(what)[1]); }},
                           {"all", [](const std::string& what) { return together(numbersIn(what)[0], numbersIn(what)[1]); }},
                           {"minus", [](const std::string& what) { return difference(numbersIn(what)[0], numbersIn(what)[1]); }},
                           {"even", [](const std::string& what) { return balance(numbersIn(what)[0], numbersIn(what)[1], numbersIn(what)[2]); }}}};
}  // namespace
