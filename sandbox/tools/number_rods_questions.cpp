// Questions on the rod board: the missing rod, the rod as long as two, and which sign fits.
#include "sandbox/sets/board_questions.h"

namespace {
VMSB::Piece rod(int row, int firstColumn, int length) { return record<VMSB::ObjNR>({row, firstColumn + length - 1}, say("Hor", length)); }
VMSB::Piece sign(int row, int column, const char* type) {
  auto saved = record<VMSB::ObjNR>({row, column}, "Sign");
  saved->SignType = type;
  return saved;
}
// A dotted cell where the answer begins; it points to where the rest goes.
VMSB::Piece here(int row, int column, const char* direction) { return record<VMSB::ObjAn>({row, column}, direction); }

BoardQuestion missing(int whole, int part) {
  return {"빠진 막대를 놓아 보세요.", "Which rod is missing?", List<VMSB::Piece>{rod(3, 2, whole), rod(4, 2, part), here(4, 2 + part, "Right")},
          List<VMSB::Piece>{rod(4, 2 + part, whole - part)}};
}
BoardQuestion together(int first, int second) {
  return {"둘을 이은 것만큼 긴 막대를 놓아 보세요.", "Which rod is as long as both?",
          List<VMSB::Piece>{rod(3, 2, first), rod(3, 2 + first, second), here(4, 2, "Right")}, List<VMSB::Piece>{rod(4, 2, first + second)}};
}
BoardQuestion compare(int first, int second) {
  return {"알맞은 기호를 놓아 보세요.", "Which sign fits?", List<VMSB::Piece>{rod(4, 6 - first, first), here(4, 6, "Center"), rod(4, 7, second)},
          List<VMSB::Piece>{sign(4, 6,
                                 first < second   ? "Less"
                                 : first > second ? "Greater"
                                                  : "Equal")}};
}

// The smallest children only fill gaps; from school on signs come in.
List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) {
  bool small = chapter.Grade == "10" || chapter.Grade == "11";
  int whole = random.between(4, 6), second = random.between(2, 4);
  List<BoardQuestion> all{missing(whole, random.between(1, whole - 1)), together(random.between(1, 3), second)};
  if (!small) all.push_back(compare(random.between(2, 6), random.between(2, 6)));
  whole = random.between(7, 9);
  all.push_back(missing(whole, random.between(2, whole - 2)));
  all.push_back(missing(10, random.between(1, 9)));
  all.push_back(together(random.between(2, 5), random.between(3, 5)));
  return all;
}
const BoardQuestions questions{4, write};
}  // namespace
