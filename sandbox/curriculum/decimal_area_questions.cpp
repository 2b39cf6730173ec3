// Questions about products of decimals, to be shown as areas.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
constexpr float kSquare = 20;  // on the board, a tenth

BoardQuestion product(int wide, int high) {  // in tenths
  auto saved = record<VMSB::ObjDecimal517>();
  std::string first = numberText(wide / 10.0), second = numberText(high / 10.0);
  saved->Formula = joined(first, " × ", second);
  auto answer = std::make_shared<VMSB::ObjDecimal517>(*saved);
  answer->VerticalLineX = static_cast<float>(wide) * kSquare;
  answer->HorizontalLineY = static_cast<float>(high) * kSquare;
  return {formatted("{0} × {1}만큼 색칠해 보세요.", first, second), formatted("Colour {0} × {1}.", first, second), List<VMSB::Piece>{saved},
          List<VMSB::Piece>{answer}};
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  return {product(random.between(3, 9), random.between(2, 9)),     product(random.between(3, 9), random.between(2, 9)),
          product(random.between(11, 19), random.between(2, 9)),   product(random.between(11, 29), random.between(4, 9)),
          product(random.between(21, 39), random.between(11, 15)), product(random.between(21, 49), random.between(11, 19))};
}
const BoardQuestions questions{25, write};
}  // namespace
