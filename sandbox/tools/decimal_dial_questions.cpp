// Questions on the decimal dial: turn it to a decimal, and sums that it helps with. The third grade shows decimals, the fourth adds them.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
enum { WriteDecimal, AddSub, Multiply, Divide };
constexpr const char* kEquals = " = ";

std::string tenths(int count) { return numberText(count / 10.0); }
VMSB::Pieces dial(const std::string& question, const std::string& answer = "", int shown = 0) {
  auto saved = record<VMSB::ObjDe>();
  saved->FormulaQus = question;
  saved->FormulaMid = kEquals;
  saved->FormulaAns = kEquals + answer;
  saved->HandRotZ = saved->HandRotZAccumulated = static_cast<float>(shown * 36);
  return List<VMSB::Piece>{saved};
}
BoardQuestion show(int count) {
  return {"바늘을 이 수까지 돌려 보세요.", "Turn the hand to this number.", dial(tenths(count)), dial(tenths(count), "", count), WriteDecimal};
}
// `turned` tells how many tenths of a turn bring the answer.
BoardQuestion sum(const std::string& question, const std::string& answer, int kind, int turned) {
  return {"바늘을 돌려 보고, 답을 써 보세요.", "Turn the hand, and write the answer.", dial(question), dial(question, answer, turned), kind};
}
BoardQuestion add(int a, int b) { return sum(joined(tenths(a), "+", tenths(b)), tenths(a + b), AddSub, a + b); }
BoardQuestion subtract(int a, int b) { return sum(joined(tenths(a), "-", tenths(b)), tenths(a - b), AddSub, a - b); }
BoardQuestion multiply(int a, int times) { return sum(joined(tenths(a), "×", times), tenths(a * times), Multiply, 10 * times); }
BoardQuestion divide(int a, int times) { return sum(joined(tenths(a * times), "÷", tenths(a)), std::to_string(times), Divide, 10 * times); }

List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) {
  int few = random.between(3, 8), more = random.between(11, 19);
  int a = random.between(2, 5), b = random.between(2, 4);
  if (chapter.Grade == "3") return {show(few), show(more), show(random.between(21, 29)), show(random.between(31, 39))};
  if (chapter.Grade == "4") return {show(more), add(a, b), add(few, 6), subtract(more, a), subtract(10 + b, few)};
  int times = a == 5 ? 3 : random.between(3, 4);  // the product is no whole number
  return {show(more), add(few, 6), subtract(more, a), multiply(a, times), multiply(random.between(6, 7), 3), divide(b, 3), divide(a, 4)};
}
const BoardQuestions questions{13, write};

// "0.4+0.3", and ÷ without a remainder.
BoardQuestion reckoned(const std::string& what) {
  const List<int> n = numbersIn(what);
  const int a = n[0] * 10 + n[1], b = n[2] * 10 + n[3];
  if (what.find('+') != what.npos) return add(a, b);
  if (what.find('-') != what.npos) return subtract(a, b);
  return divide(b, a / b);
}
const QuestionKinds kinds{13, "dial", {{"sum", reckoned}}};
}  // namespace
