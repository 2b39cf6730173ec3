// Questions about beakers: read one, fill one, and how much it is when some is poured in or out.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
enum Kind { Read, Fill, PourIn, PourOut };

std::shared_ptr<VMSB::ObjCapacity317> beaker(int mL) {
  auto saved = record<VMSB::ObjCapacity317>();
  saved->OneBeakerFill = saved->FillAmountBase = static_cast<float>(mL / 2000.0);
  return saved;
}

BoardQuestion read(int mL) {
  auto answer = beaker(mL);
  answer->OneAnswerText = std::to_string(mL / 1000);
  answer->OneAnswerText2 = std::to_string(mL % 1000);
  return {"물은 몇 L 몇 mL일까요?", "How many litres and millilitres?", List<VMSB::Piece>{beaker(mL)}, List<VMSB::Piece>{answer}, Read};
}
BoardQuestion fill(int mL) {
  auto answer = beaker(mL);
  answer->OneAnswerText = joined(mL, " mL");
  return {formatted("물을 {0} mL 담아 보세요.", mL), formatted("Pour in {0} mL.", mL), List<VMSB::Piece>{beaker(0)}, List<VMSB::Piece>{answer}, Fill};
}
BoardQuestion pour(int mL, int more) {
  auto given = beaker(mL), answer = beaker(mL);
  given->TwoMidText = joined(mL, more > 0 ? " mL + " : " mL - ", std::abs(more), " mL");
  answer->TwoAnswerText = std::to_string(mL + more);
  const char *ko = more > 0 ? "오른쪽에 {0} mL를 더 부으면 모두 몇 mL일까요?" : "오른쪽에서 {0} mL를 덜어 내면 몇 mL가 남을까요?",
             *en = more > 0 ? "Pour {0} mL more into the right one. How much is in it?" : "Pour {0} mL out of the right one. How much is left?";
  return {formatted(ko, std::abs(more)), formatted(en, std::abs(more)), List<VMSB::Piece>{given}, List<VMSB::Piece>{answer}, more > 0 ? PourIn : PourOut};
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  auto hundreds = [&](int from, int to) { return random.between(from, to) * 100; };
  return {read(hundreds(11, 19)),
          fill(hundreds(3, 9)),
          read(1000 + hundreds(1, 9)),
          fill(hundreds(11, 19)),
          pour(hundreds(3, 8), hundreds(2, 9)),
          pour(hundreds(11, 18), -hundreds(2, 9))};
}
const BoardQuestions questions{22, write};
}  // namespace
