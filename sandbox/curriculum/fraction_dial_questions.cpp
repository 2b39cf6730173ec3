// Questions on the dial for tenths: write what it shows, and turn it to decimals and fractions.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
enum { WriteDecimal, ManipulatePin, ManipulatePinProperFraction, ManipulatePinMixedFraction };

std::string tenths(int count) { return numberText(count / 10.0, "0.0"); }
VMSB::Pieces dial(int shown, const MaybeText& decimal, const List<MaybeText>& fraction = {}) {
  auto saved = record<VMSB::ObjDecimal36B>();
  saved->LeftDecimal = tenths(shown);
  saved->RightDecimal = decimal;
  if (!fraction.empty()) {
    saved->FracInt = fraction[0];
    saved->FracNume = fraction[1];
    saved->FracDeno = fraction[2];
  }
  return List<VMSB::Piece>{saved};
}

BoardQuestion read(int count) {
  return {"바늘이 가리키는 수를 소수로 써 보세요.", "Which decimal does the dial show?", dial(count, "0.0"), dial(count, tenths(count)), WriteDecimal};
}
BoardQuestion turnTo(int count) {
  return {"바늘을 이 수까지 돌려 보세요.", "Turn the hand to this number.", dial(0, tenths(count)), dial(count, tenths(count)), ManipulatePin};
}
BoardQuestion turnTo(int whole, int parts, int of) {
  List<MaybeText> fraction{std::to_string(whole), std::to_string(parts), std::to_string(of)};
  return {"바늘을 이 분수까지 돌려 보세요.", "Turn the hand to this fraction.", dial(0, {}, fraction), dial(whole * 10 + parts * 10 / of, {}, fraction),
          whole ? ManipulatePinMixedFraction : ManipulatePinProperFraction};
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  return {read(random.between(2, 9)),
          turnTo(random.between(3, 8)),
          turnTo(0, random.between(2, 9), 10),
          turnTo(1, random.between(1, 9), 10),
          read(random.between(12, 19)),
          turnTo(0, random.between(1, 4), 5),
          turnTo(2, 1, 2)};
}
const BoardQuestions questions{21, write};

// "1.6"
template <BoardQuestion (*Write)(int)>
BoardQuestion ofTenths(const std::string& what) {
  return Write(numbersIn(what)[0] * 10 + numbersIn(what)[1]);
}
const QuestionKinds kinds{21,
                          "tenths",
                          {{"read", ofTenths<read>},
                           {"turn", ofTenths<turnTo>},
                           {"fraction",  // 1 3/10
                            [](const std::string& what) {
                              const List<int> n = numbersIn(what);
                              return turnTo(n[0], n[1], n[2]);
                            }}}};
}  // namespace
