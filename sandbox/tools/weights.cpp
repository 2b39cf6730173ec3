// A scale for grams or kilograms. Weights and things are put on its plate, where they stand on each other, and it says what they weigh together.
#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "lesson/pieces/lively.h"
#include "sandbox/boards/shown_in.h"
#include "sandbox/boards/vm_controller.h"
#include "sandbox/tools/formula_keys.h"

using Mode = ManipulationEntry::ManipulationModeEnum;

namespace {
enum QuestionModeEnum { MeasureWeight, MeasureWeightWithPin, ConvertWeight, Addition, Subtraction };
enum Unit { G, KG };
constexpr float kPlate = 4.5f;  // half as wide as the plate
}  // namespace

// Something to weigh. Out of the tray a finger takes a copy.
class VMWeightMeasureItem : public Component, public TakesDrags {
 public:
  int WeightGram = 1;  // or kilograms: what stands on it
  FIELDS(VMWeightMeasureItem, WeightGram)

  bool IsInstantiated = false, IsOnScale = false;
  Vec2 grip;  // from the finger to its middle

  bool takesDrags() const override { return ManipulationEntry::ManipulationMode != Mode::Grading; }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override { moveTo(e.world + grip); }
  void onEndDrag(PointerEvent& e) override;
};
COMPONENT(VMWeightMeasureItem)

class ManipulationWeight : public VMController {
 public:
  List<Ref<Button>> ModeButtons, UnitButtons;
  Ref<FormulaKeys> NumberPad;
  Ref<SceneObject> ScaleDropPosition;  // the plate with the air above it; what stands there is its child
  Ref<Worded> ScaleIndicatorText;
  Ref<Image> Dial;
  List<Ref<SceneObject>> UnitItems;             // what is weighed in grams, and in kilograms
  List<Ref<VMWeightMeasureItem>> WeightItems;  // the weights, whose unit changes
  FIELDS(ManipulationWeight, ModeButtons, UnitButtons, NumberPad, ScaleDropPosition, ScaleIndicatorText, Dial, UnitItems, WeightItems)
  ACTIONS(ManipulationWeight, SetQuestionSubType, OnUnitSelectButton)

  int GetQuestionSubType() const override { return QuestionMode; }
  void SetQuestionSubType(int subType) override {
    QuestionMode = static_cast<QuestionModeEnum>(std::clamp<int>(subType, MeasureWeight, Subtraction));
    Mode mode = ManipulationEntry::ManipulationMode;
    bool chooses = mode == Mode::MakeQuestion || mode == Mode::Free, weighs = QuestionMode <= MeasureWeightWithPin;
    for (int i = 0; i < ModeButtons.count(); ++i) {
      ModeButtons[i]->chosen = i == QuestionMode;
      ModeButtons[i]->setShown(chooses);
    }
    ShownIn::apply(object(), QuestionMode);
    LeftBoard->setShown(weighs && mode != Mode::Grading);
    NumberPad->object().parent()->setShown(!weighs && mode != Mode::Grading);
    ResetBtnClicked(false);
  }

  void ResetBtnClicked(bool /*answerOnly*/) override {
    for (const Ref<VMWeightMeasureItem>& item : AllInstantiatedMeasureItem)
      if (item) destroy(item);
    AllInstantiatedMeasureItem.clear();
    for (const Ref<Image>& box : NumberPad->boxes) box->object().getInChildren<Worded>()->text = "";
    NumberPad->choose({});
    weigh();
  }

  void OnUnitSelectButton(int unit) {
    NowUnitMode = static_cast<Unit>(unit);
    for (int i : {G, KG}) {
      UnitButtons[i]->chosen = i == unit;
      UnitItems[i]->setShown(i == unit);
    }
    for (const Ref<VMWeightMeasureItem>& weight : WeightItems) weight->get<Image>()->picture = say("weight:", weight->WeightGram, unit == G ? " g" : " kg");
    ResetBtnClicked(false);
  }

  Ref<VMWeightMeasureItem> taken(Ref<VMWeightMeasureItem> item) {
    if (item->IsInstantiated) {
      item->IsOnScale = false;
      item->object().setParent(&object());
    } else {
      Ref<VMWeightMeasureItem> ofTray = item;
      item = copyWith(ofTray, &object());
      item->moveTo(ofTray->position());
      item->IsInstantiated = true;
      AllInstantiatedMeasureItem.push_back(item);
    }
    weigh();
    return item;
  }

  // On the plate it counts, in the tray it is put away, elsewhere it stays.
  void letGo(const Ref<VMWeightMeasureItem>& item, const Ref<SceneObject>& over) {
    if (over && over->isUnder(LeftBoard.get())) {
      lively::puff(item->position());
      return destroy(item);
    }
    if (!over || !over->isUnder(ScaleDropPosition.get())) return;
    item->IsOnScale = true;
    item->object().setParent(ScaleDropPosition);
    lively::note(std::min(item->WeightGram / 5, 7));
    weigh();
  }

 protected:
  void start() override {
    OnUnitSelectButton(G);
    SetQuestionSubType(QuestionMode);
  }

 private:
  void weigh() {
    List<Ref<VMWeightMeasureItem>> there;
    int sum = 0;
    for (const Ref<VMWeightMeasureItem>& item : AllInstantiatedMeasureItem) {
      if (!item || !item->IsOnScale) continue;
      there.push_back(item);
      sum += item->WeightGram;
    }
    ScaleIndicatorText->text = NowUnitMode == G ? say(sum, " g") : numberText(sum, "0.00") + " kg";
    Dial->picture = say("weighing-dial:", sum, ":100");
    settle(there);
  }

  // Each falls straight down on the plate, or on what stands below it.
  void settle(List<Ref<VMWeightMeasureItem>> items) {
    std::sort(items.begin(), items.end(), [](auto& a, auto& b) { return a->object().at.y < b->object().at.y; });
    std::vector<Rect> standing;
    for (const Ref<VMWeightMeasureItem>& item : items) {
      Vec2 half = item->object().size / 2;
      float x = std::clamp(item->object().at.x, half.x - kPlate, kPlate - half.x), ground = 0;
      for (const Rect& other : standing)
        if (x - half.x < other.max.x - 0.2f && x + half.x > other.min.x + 0.2f) ground = std::max(ground, other.max.y);
      Rect place = Rect::around({x, ground + half.y}, half * 2);
      standing.push_back(place);
      if (distance(place.middle(), item->object().at) > 0.01) moveLocal(item).to(place.middle()).in(0.35).ease(Ease::BounceOut);
    }
  }

  QuestionModeEnum QuestionMode = MeasureWeight;
  Unit NowUnitMode = G;
  List<Ref<VMWeightMeasureItem>> AllInstantiatedMeasureItem;
};
COMPONENT(ManipulationWeight)

void VMWeightMeasureItem::onBeginDrag(PointerEvent& e) {
  Ref<VMWeightMeasureItem> inHand = object().getInParents<ManipulationWeight>()->taken(this);
  inHand->grip = inHand->position() - e.pressedAt;
  inHand->object().toFront();
  e.dragged = inHand;
}

void VMWeightMeasureItem::onEndDrag(PointerEvent& e) { object().getInParents<ManipulationWeight>()->letGo(this, e.under); }
