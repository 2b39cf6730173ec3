// A board that is one record.
//
// HOW TO MAKE SUCH A BOARD (sandbox/curriculum/text_board.cpp is the model)
//
// 1. The side: a component that stands on the play board and on the example, both made from one template. It says once which part belongs to
//    which field of its record; the same list saves and shows:
//
//      class VMDecimal36BRightBoard : public Component {
//       public:
//        using Saved = VMSB::ObjDecimal36B;
//        void exchange(Saved& saved, Exchange with, int kind) {
//          with(saved.LeftDecimal, CircleDecimalText);
//          if (kind == ManipulatePin) with(saved.RightDecimal, RightDecimalPlainText);
//        }
//        void refresh(int kind);          // what follows from it: pin, trail, formulas. Called after each showing and each change of kind
//      };
//
// 2. The board: class VMDecimal36BController : public SheetBoard<VMDecimal36BRightBoard> {}; and both COMPONENT lines. Resetting shows an empty
//    record; a board that keeps its state overrides ResetBtnClicked. answers() tells what counts as right, where comparing the records doesn't:
//    typed answers by their value (sandbox/records/typed_answers.h).
// 3. The template, under the name that its key in sandbox/hub/picker.xml tells (with the board's VMIndex; the key shows by itself once the
//    template is there): the board's component with VMIndex, VMName, questionKinds (phrases, in their order; the hub lets a teacher choose, and so
//    do KindKeys (kind_keys.h) on the board itself), gameBoard and gameBoardForGrading, and `<use template="my-side" name="Play"/>`,
//    `… name="Example" shown="false"/>`. A side is a plain object; keys, fields and words stand on a world canvas inside it. Inside a side
//    "/.Action" means that side, so each has its own handlers. What only some kinds of question show carries ShownIn (shown_in.h).
//    Keys beside the sheet are the board's LeftBoard, from 3 to 9.2 across. In marking, and in kinds of question that their own ShownIn leaves
//    out, they are away and the sheet stands in the middle.
// 4. What a teacher enters for a question carries MakeEdit (make_edit.h): words open the editor, a shape can be dragged.
// 5. Room, own files and how to look at it: as for boards with a tray (tray_tool.h). Without a tray a side stands in the middle and is up to 12
//    units wide, or wider where it can be read at less than 0.74 of its size in marking.
// What the question was, whatever the child has done with it since, is MainController()->NowQuestion; the mode is
// ManipulationEntry::ManipulationMode.
#pragma once
#include "sandbox/boards/exchange.h"
#include "sandbox/boards/shown_in.h"
#include "sandbox/boards/vm_controller.h"

template <class Side>
class SheetBoard : public VMController {
 public:
  static constexpr float kBesideKeys = -3.3f;
  using Saved = typename Side::Saved;
  int questionType = 0;

  int GetQuestionSubType() const override { return questionType; }
  void SetQuestionSubType(int subType) override {
    questionType = std::clamp(subType, 0, std::max(questionKinds.count() - 1, 0));
    if (LeftBoard) {
      ShownIn::apply(*LeftBoard, questionType);
      showKeys(LeftBoard->shownItself());
    }
    for (bool example : {false, true}) {
      if (Ref<Side> s = side(example)) {
        ShownIn::apply(s->object(), questionType);
        s->refresh(questionType);
      }
    }
  }
  Pieces GetVMObjectDatas() const override {
    auto saved = std::make_shared<Saved>();
    side()->exchange(*saved, Exchange(Exchange::Save), questionType);
    return List<VMSB::Piece>{saved};
  }
  void SetVMObjectsBySavedData(const Pieces& saved, bool /*isQuestion*/, bool isAnswerExample) override {
    for (const VMSB::Piece& piece : saved)
      if (auto record = std::dynamic_pointer_cast<Saved>(piece)) return showSaved(*record, side(isAnswerExample));
  }
  void ResetBtnClicked(bool /*answerOnly*/) override { showSaved({}, side()); }
  bool CheckBoard(const Pieces& CorrectAnswerObjects, const Pieces& UserAnswerObjects) const override {
    const Saved *wanted = sheetIn(CorrectAnswerObjects), *own = sheetIn(UserAnswerObjects);
    return !wanted || (own && answers(*own, *wanted));
  }

 protected:
  // Whether a child's record answers the question as the example does.
  virtual bool answers(const Saved& own, const Saved& wanted) const { return own.IsSame(wanted); }
  static const Saved* sheetIn(const Pieces& pieces) {
    for (const VMSB::Piece& piece : pieces)
      if (auto* saved = dynamic_cast<const Saved*>(piece.get())) return saved;
    return nullptr;
  }
  Ref<Side> side(bool example = false) const {
    const Ref<SceneObject>& board = sideFor(example);
    return board ? board->get<Side>() : Ref<Side>();
  }
  void showKeys(bool shown) {
    if (ManipulationEntry::ManipulationMode == ManipulationEntry::ManipulationModeEnum::Grading) return LeftBoard->hide();
    LeftBoard->setShown(shown);
    gameBoard->at.x = shown ? kBesideKeys : 0;
  }
  void showSaved(Saved saved, const Ref<Side>& on) {
    if (!on) return;
    on->exchange(saved, Exchange(Exchange::Show), questionType);
    on->refresh(questionType);
  }
};
