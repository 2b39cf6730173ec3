// Ranges of numbers: two bounds, between which a ghost hides a number, and a line from 0 to 35. The child says what the range is with signs, with
// words, or with arrows on the line.
#include "app/behaviours/draggable_ui.h"
#include "app/behaviours/simple_data_container.h"
#include "engine/base/numbers.h"
#include "engine/physics/collider.h"
#include "engine/scene/world.h"
#include "sandbox/boards/make_edit.h"
#include "sandbox/boards/sheet_board.h"

using Mode = ManipulationEntry::ManipulationModeEnum;

class VMRange511RightBoard : public Component {
 public:
  using Saved = VMSB::ObjRange511;
  Ref<Worded> QuestionTextBox1, QuestionTextBox2;
  Ref<SceneObject> InstantiatedItemsParent;
  Ref<Transform> LineLeftMost, LineRightMost;
  FIELDS(VMRange511RightBoard, QuestionTextBox1, QuestionTextBox2, InstantiatedItemsParent, LineLeftMost, LineRightMost)
  ACTIONS(VMRange511RightBoard, OnItemEndDrag, OnArrowEndDrag, KeepOnLine)

  void exchange(Saved& saved, Exchange with, int /*kind*/) {
    with(saved.QusNum1, QuestionTextBox1);
    with(saved.QusNum2, QuestionTextBox2);
    if (!with.saves()) return;
    for (const Ref<SceneObject>& item : InstantiatedItemsParent->children())
      saved.Items.push_back({.ItemLocalPos = item->at, .ItemIndex = item->get<SimpleDataContainer>()->Value});
  }
  void refresh(int kind) {
    kind_ = kind;
    KeepOnLine();
  }

  // Arrows can only be laid at numbers of the line.
  void KeepOnLine() {
    if (kind_ != kArrows || !MakeEdit::works()) return;
    for (const Ref<Worded>& number : {QuestionTextBox1, QuestionTextBox2})
      number->text = std::to_string(std::clamp(static_cast<int>(readNumber(number->text).value_or(0)), 0, kNumbers - 1));
  }

  void clear() {
    for (const Ref<SceneObject>& item : InstantiatedItemsParent->children()) destroy(item);
  }

  // The nearest number on the line; none when all are too far.
  std::optional<Vec2> GetClosestGridPosition(Vec2 world) const {
    constexpr float kReach = 2;
    std::optional<Vec2> nearest;
    float best = kReach;
    for (int i = 0; i < kNumbers; ++i) {
      Vec2 point = lerp(LineLeftMost->position(), LineRightMost->position(), i / (kNumbers - 1.0));
      if (distance(point, world) < best) best = distance(point, world), nearest = point;
    }
    return nearest;
  }

  // A sign or word lies in a slot, elsewhere it goes.
  void OnItemEndDrag(const Ref<DraggableUI>& item) {
    for (const Ref<Collider>& met : hitsAt(item->pointer.world))
      if (met->name().starts_with("Slot")) return drop(item, met->position());
    destroy(item);
  }
  void OnArrowEndDrag(const Ref<DraggableUI>& item) {
    std::optional<Vec2> place = GetClosestGridPosition(item->position());
    place ? drop(item, *place) : destroy(item);
  }

 private:
  static constexpr int kNumbers = 36, kArrows = 2;  // on the line; and the kind of question that is answered there
  int kind_ = 0;

  // It replaces what it would hide. Two arrows that point apart can both be seen.
  void drop(const Ref<DraggableUI>& item, Vec2 place) {
    for (const Ref<DraggableUI>& other : InstantiatedItemsParent->all<DraggableUI>()) {
      if (other == item || distance(other->position(), place) > 0.1 || pointApart(item, other)) continue;
      if (!other->enabled()) return destroy(item);
      destroy(other);
    }
    item->moveTo(place);
  }
  static bool pointApart(const Ref<DraggableUI>& a, const Ref<DraggableUI>& b) {
    constexpr int kArrowKinds = 4;  // the odd ones point to the right
    const int one = a->get<SimpleDataContainer>()->Value, other = b->get<SimpleDataContainer>()->Value;
    return one < kArrowKinds && other < kArrowKinds && one % 2 != other % 2;
  }
};
COMPONENT(VMRange511RightBoard)

class VMRange511Controller : public SheetBoard<VMRange511RightBoard> {
 public:
  List<Ref<DraggableUI>> AllItemPrefabs;  // in the trays; each tells its kind as a SimpleDataContainer's value
  Ref<SceneObject> trays;
  FIELDS(VMRange511Controller, AllItemPrefabs, trays)

  void SetQuestionSubType(int subType) override {
    SheetBoard::SetQuestionSubType(subType);
    ShownIn::apply(*trays, questionType);
  }
  void ResetBtnClicked(bool /*answerOnly*/) override { side()->clear(); }  // the numbers stay

  void SetVMObjectsBySavedData(const Pieces& saved, bool isQuestion, bool isAnswerExample) override {
    const Ref<VMRange511RightBoard> on = side(isAnswerExample);
    if (isAnswerExample) on->clear();
    for (const VMSB::Piece& piece : saved) {
      auto* record = dynamic_cast<const Saved*>(piece.get());
      if (!record) continue;
      showSaved(*record, on);
      List<Saved::Item> fixed = itemsOfQuestion();
      for (const Saved::Item& item : record->Items) {
        auto own = std::ranges::find_if(fixed, [&](const Saved::Item& one) { return isSame(one, item); });
        const bool isFixed = isQuestion || own != fixed.end();
        if (own != fixed.end()) fixed.erase(own);
        lay(item, on->InstantiatedItemsParent, canMove(isFixed));
      }
    }
  }

 protected:
  void start() override {
    trays->setShown(ManipulationEntry::ManipulationMode != Mode::Grading);
    SetQuestionSubType(questionType);
  }

 private:
  // A teacher can move all that is there, and a child what it has laid before.
  static bool canMove(bool isOfQuestion) {
    Mode mode = ManipulationEntry::ManipulationMode;
    return mode == Mode::MakeQuestion || (mode == Mode::SolveQuestion && !isOfQuestion);
  }
  static bool isSame(const Saved::Item& a, const Saved::Item& b) { return a.ItemIndex == b.ItemIndex && distance(a.ItemLocalPos, b.ItemLocalPos) < 1e-3f; }
  List<Saved::Item> itemsOfQuestion() const {
    const std::optional<VMSB>& question = MainController()->NowQuestion;
    const Saved* given = question ? sheetIn(question->ObjectDatas) : nullptr;
    return given ? List<Saved::Item>(given->Items) : List<Saved::Item>();
  }

  void lay(const Saved::Item& item, const Ref<SceneObject>& parent, bool movable) {
    for (const Ref<DraggableUI>& one : AllItemPrefabs) {
      if (one->get<SimpleDataContainer>()->Value != item.ItemIndex) continue;
      Ref<DraggableUI> made = copyWith(one, parent);
      made->object().at = item.ItemLocalPos;
      made->DuplicateOnBeginDrag = false;
      made->setEnabled(movable);
      return;
    }
  }
};
COMPONENT(VMRange511Controller)
