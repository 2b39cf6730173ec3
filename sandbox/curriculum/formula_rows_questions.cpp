// Sums of several steps, one for each row.
#include <sstream>

#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
BoardQuestion steps(const std::string& sum, List<std::string> rows) {
  auto saved = record<VMSB::ObjArithmetic51>();
  saved->QuestionFormula = sum;
  auto answer = std::make_shared<VMSB::ObjArithmetic51>(*saved);
  int last = 0;
  for (int i = 0; i < 3; ++i) {
    std::string row = i < rows.count() ? rows[i] : "", letter(1, static_cast<char>('A' + i - 1)), full = row;
    if (auto at = full.find(letter); i > 0 && at != std::string::npos) full.replace(at, 1, std::to_string(last));
    last = static_cast<int>(evaluate(full).value_or(0));
    answer->FormulaTexts.push_back(row);
    answer->AnswerTexts.push_back(row.empty() ? "" : std::to_string(last));
  }
  return {"계산 순서에 맞게 한 줄에 하나씩 계산해 보세요.", "Work it out, one step in each row.", List<VMSB::Piece>{saved}, List<VMSB::Piece>{answer}};
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  auto number = [&](int from, int to) { return random.between(from, to); };
  int a = number(12, 40), b = number(3, 9), c = number(2, 9), d = number(11, 30), e = number(2, 6), f = number(4, 9);
  return {steps(joined(a, " + ", b, " × ", c), {joined(b, "×", c), joined(a, "+A")}),
          steps(joined("(", a, " + ", d, ") × ", e), {joined(a, "+", d), joined("A×", e)}),
          steps(joined(b * c * e, " ÷ ", b, " − ", e), {joined(b * c * e, "÷", b), joined("A−", e)}),
          steps(joined("(", f * e + b, " − ", b, ") ÷ ", e, " × ", c), {joined(f * e + b, "−", b), joined("A÷", e), joined("B×", c)}),
          steps(joined(d, " + ", f, " × ", e, " − ", c), {joined(f, "×", e), joined(d, "+A"), joined("B−", c)}),
          steps(joined("(", d + 9, " − 9) × ", b, " + ", a), {joined(d + 9, "−9"), joined("A×", b), joined("B+", a)})};
}
const BoardQuestions questions{27, write};

// "(18+6)÷4 = 18+6, A÷4"
const QuestionKinds kinds{27, "rows", {{"steps", [](const std::string& what) {
                                          std::size_t equals = what.find(" = ");
                                          List<std::string> rows;
                                          std::istringstream all(what.substr(equals + 3));
                                          for (std::string row; all >> row;) rows.push_back(row.ends_with(',') ? row.substr(0, row.size() - 1) : row);
                                          return steps(what.substr(0, equals), rows);
                                        }}}};
}  // namespace
