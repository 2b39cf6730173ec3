// A dial for tenths: read it, or turn it to a decimal or a fraction.
#include "engine/base/numbers.h"
#include "lesson/pieces/dial_hand.h"
#include "sandbox/boards/board_keys.h"
#include "sandbox/boards/sheet_board.h"
#include "sandbox/records/typed_answers.h"

namespace {
enum QuestionType { WriteDecimal, ManipulatePin, ManipulatePinProperFraction, ManipulatePinMixedFraction };
using Mode = ManipulationEntry::ManipulationModeEnum;
constexpr const char* kNothing = "0.0";
}  // namespace

class VMDecimal36BRightBoard : public Component {
 public:
  using Saved = VMSB::ObjDecimal36B;
  Ref<Worded> CircleDecimalText;                                                    // what the dial says
  Ref<Worded> RightDecimalPlainText, RightDecimalInputFieldText;                    // what it shall say; what the child reads
  Ref<Worded> RightDecimalInteger, RightDecimalNumerator, RightDecimalDenominator;  // what it shall say, too
  Ref<DialHand> PinObject;
  Ref<CircleTrail> DecimalCircleTrail;
  FIELDS(VMDecimal36BRightBoard, CircleDecimalText, RightDecimalPlainText, RightDecimalInputFieldText, RightDecimalInteger, RightDecimalNumerator,
         RightDecimalDenominator, PinObject, DecimalCircleTrail)
  ACTIONS(VMDecimal36BRightBoard, Key)

  void exchange(Saved& saved, Exchange with, int kind) {
    with(saved.LeftDecimal, CircleDecimalText);
    if (kind == WriteDecimal) with(saved.RightDecimal, RightDecimalInputFieldText);
    if (kind == ManipulatePin) with(saved.RightDecimal, RightDecimalPlainText);
    if (kind == ManipulatePinProperFraction || kind == ManipulatePinMixedFraction) {
      with(saved.FracInt, RightDecimalInteger);
      with(saved.FracNume, RightDecimalNumerator);
      with(saved.FracDeno, RightDecimalDenominator);
    }
    if (!with.saves()) PinObject->set(readNumber(saved.LeftDecimal).value_or(0) * 360);
  }
  void refresh(int kind) {
    auto mode = ManipulationEntry::ManipulationMode;
    PinObject->turns = mode != Mode::Grading && (kind != WriteDecimal || mode != Mode::SolveQuestion);
    Turned();
  }
  void Turned() {
    DecimalCircleTrail->SetFillAmount(PinObject->turned / 360);
    CircleDecimalText->text = numberText(PinObject->turned / 360, "0.0");
  }
  void Key(const std::string& key) {
    std::string& text = RightDecimalInputFieldText->text;
    text = typed(text == kNothing ? "" : text, key, kNothing);
  }
  // All but the pin.
  void ResetBoard() {
    RightDecimalInputFieldText->text = RightDecimalPlainText->text = kNothing;
    RightDecimalInteger->text = RightDecimalNumerator->text = RightDecimalDenominator->text = "0";
  }

 protected:
  void awake() override {
    PinObject->changed.add([this] { Turned(); }, this);
  }
};
COMPONENT(VMDecimal36BRightBoard)

class VMDecimal36BController : public SheetBoard<VMDecimal36BRightBoard> {
 public:
  void ResetBtnClicked(bool /*answerOnly*/) override { side()->ResetBoard(); }

 protected:
  bool answers(const Saved& own, const Saved& wanted) const override {
    return questionType == WriteDecimal ? isSameNumber(own.RightDecimal, wanted.RightDecimal) : isSameNumber(own.LeftDecimal, wanted.LeftDecimal);
  }
};
COMPONENT(VMDecimal36BController)
