// A sum with several signs, worked out in rows. Each row shows its value, and its letter stands for that value in the others.
#include "engine/base/numbers.h"
#include "engine/base/utf8.h"
#include "engine/ui/image.h"
#include "lesson/pieces/lively.h"
#include "sandbox/curriculum/kept_sheet.h"

// A tap chooses it.
class Arithmetic51Formula : public Component, public TakesPresses {
 public:
  Ref<Label> AlphabetText, FormulaText, AnswerText;
  FIELDS(Arithmetic51Formula, AlphabetText, FormulaText, AnswerText)

  Ref<Image> frame() const { return FormulaText->object().parent()->get<Image>(); }
  bool takesPresses() const override { return ManipulationEntry::ManipulationMode != ManipulationEntry::ManipulationModeEnum::Grading; }
  void onClick(PointerEvent&) override;
};
COMPONENT(Arithmetic51Formula)

class VMArithmetic51RightBoard : public Component {
 public:
  using Saved = VMSB::ObjArithmetic51;
  Ref<Label> QuestionFormulaText;
  List<Ref<Arithmetic51Formula>> AllFormulas;
  FIELDS(VMArithmetic51RightBoard, QuestionFormulaText, AllFormulas)
  ACTIONS(VMArithmetic51RightBoard, NumberPadButton, DeleteButton)

  void exchange(Saved& saved, Exchange with, int /*kind*/) {
    List<Ref<Label>> formulas, answers;
    for (const Ref<Arithmetic51Formula>& row : AllFormulas) {
      formulas.push_back(row->FormulaText);
      answers.push_back(row->AnswerText);
    }
    with(saved.QuestionFormula, QuestionFormulaText);
    with(saved.FormulaTexts, formulas);
    with(saved.AnswerTexts, answers);
  }
  void refresh(int /*kind*/) { SelectFormula({}); }  // the first step mustn't go into the row of the last question's result

  // The keys write into the chosen row.
  void SelectFormula(const Ref<Arithmetic51Formula>& row) {
    for (const Ref<Arithmetic51Formula>& each : AllFormulas) {
      each->frame()->colour = each == row ? style::chosen : style::white;
      if (each == row || each == CurrentSelectedFormula) scale(each->frame()).to(each == row ? 1.05 : 1).in(0.4);
    }
    CurrentSelectedFormula = row;
  }
  void NumberPadButton(const std::string& key) {
    constexpr std::size_t kLongest = 16;
    Ref<Label> formula = chosen();
    if (!formula || characters(formula->text).size() >= kLongest) return;
    formula->text += key;
    UpdateFormulaAnswer();
  }
  void DeleteButton() {
    Ref<Label> formula = chosen();
    if (!formula || formula->text.empty()) return;
    std::u32string left = characters(formula->text);
    left.pop_back();
    formula->text = utf8(left);
    UpdateFormulaAnswer();
  }

  // From the first row to the last: a row sees the new values of those above it and the old ones of those below.
  void UpdateFormulaAnswer() {
    for (const Ref<Arithmetic51Formula>& row : AllFormulas) {
      std::optional<int> value = Evaluate(row->FormulaText->text);
      std::string text = value && *value >= 0 ? std::to_string(*value) : "";
      if (text != row->AnswerText->text && !text.empty()) lively::nod(row->AnswerText);
      row->AnswerText->text = text;
    }
  }

 private:
  // Without one, the rows show that they wait to be touched.
  Ref<Label> chosen() {
    if (CurrentSelectedFormula) return CurrentSelectedFormula->FormulaText;
    for (const Ref<Arithmetic51Formula>& row : AllFormulas) lively::breathe(row->frame());
    return {};
  }
  // The whole part of the value; none for what is no sum, is divided by nought, or has grown too large, as a row can that names itself.
  std::optional<int> Evaluate(std::string expression) const {
    for (const Ref<Arithmetic51Formula>& row : AllFormulas) {
      const std::string &letter = row->AlphabetText->text, &value = row->AnswerText->text;
      for (auto at = expression.find(letter); at != std::string::npos; at = expression.find(letter)) {
        if (value.empty()) return {};
        expression.replace(at, letter.size(), value);
      }
    }
    double value = std::trunc(evaluate(expression).value_or(NAN));
    if (!(std::abs(value) <= std::numeric_limits<int>::max())) return {};
    return static_cast<int>(value);
  }
  Ref<Arithmetic51Formula> CurrentSelectedFormula;
};
COMPONENT(VMArithmetic51RightBoard)

void Arithmetic51Formula::onClick(PointerEvent&) { object().getInParents<VMArithmetic51RightBoard>()->SelectFormula(this); }

class VMArithmetic51Controller : public KeptSheet<VMArithmetic51RightBoard> {
 protected:
  // Each row has the example's value. Or the last one has the result, and the way there took as many steps as the example's, one in each row, in
  // whatever order.
  bool answers(const Saved& own, const Saved& wanted) const override {
    if (own.IsSame(wanted)) return true;
    auto filled = [](const Saved& saved) {
      List<int> rows;
      for (int i = 0; i < std::min(saved.FormulaTexts.count(), saved.AnswerTexts.count()); ++i)
        if (!saved.FormulaTexts[i].empty()) rows.push_back(i);
      return rows;
    };
    auto isStep = [&](int row) {
      constexpr std::u32string_view kSigns = U"+−-×÷";
      return std::ranges::count_if(characters(own.FormulaTexts[row]), [&](char32_t c) { return kSigns.find(c) != kSigns.npos; }) == 1;
    };
    const List<int> rows = filled(own), example = filled(wanted);
    if (rows.count() < example.count() || !std::ranges::all_of(rows, isStep)) return false;
    return example.empty() || own.AnswerTexts[rows.back()] == wanted.AnswerTexts[example.back()];
  }
};
COMPONENT(VMArithmetic51Controller)
