// A scale for grams or kilograms. Weights and things are put on its plate, where they stand on each other, and it says what they weigh together.
#include "engine/base/numbers.h"
#include "engine/scene/canvas.h"
#include "engine/ui/button.h"
#include "lesson/pieces/lively.h"
#include "sandbox/boards/kind_keys.h"
#include "sandbox/boards/shown_in.h"
#include "sandbox/boards/vm_controller.h"
#include "sandbox/tools/formula_keys.h"

using Mode = ManipulationEntry::ManipulationModeEnum;

namespace {
enum QuestionModeEnum { MeasureWeight, MeasureWeightWithPin, ConvertWeight, Addition, Subtraction };
enum Unit { G, KG };
constexpr float kPlate = 4.5f;   // half as wide as the plate
constexpr int kBeforeKeys = 12;  // among canvases
}  // namespace

// Something to weigh. Out of the tray a finger takes a copy.
class VMWeightMeasureItem : public Component, public TakesDrags {
 public:
  int WeightGram = 1;  // or kilograms: what stands on it
  FIELDS(VMWeightMeasureItem, WeightGram)

  bool IsInstantiated = false, IsOnScale = false;

  bool takesDrags() const override { return ManipulationEntry::ManipulationMode != Mode::Grading; }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override { moveTo(e.world); }
  void onEndDrag(PointerEvent& e) override;
};
COMPONENT(VMWeightMeasureItem)

class ManipulationWeight : public VMController {
 public:
  List<Ref<Button>> UnitButtons;
  Ref<FormulaKeys> NumberPad;
  Ref<SceneObject> ScaleDropPosition;  // the plate with a little air above it; what stands there is its child
  Ref<Worded> ScaleIndicatorText;
  Ref<Image> Dial;
  List<Ref<SceneObject>> UnitItems;            // what is weighed in grams, and in kilograms
  List<Ref<VMWeightMeasureItem>> WeightItems;  // the weights, whose unit changes
  FIELDS(ManipulationWeight, UnitButtons, NumberPad, ScaleDropPosition, ScaleIndicatorText, Dial, UnitItems, WeightItems)
  ACTIONS(ManipulationWeight, OnUnitSelectButton)

  int GetQuestionSubType() const override { return QuestionMode; }
  void SetQuestionSubType(int subType) override {
    QuestionMode = static_cast<QuestionModeEnum>(std::clamp<int>(subType, MeasureWeight, Subtraction));
    const bool weighs = QuestionMode <= MeasureWeightWithPin, marking = ManipulationEntry::ManipulationMode == Mode::Grading;
    ShownIn::apply(object(), QuestionMode);
    LeftBoard->setShown(weighs && !marking);
    NumberPad->object().parent()->setShown(!weighs && !marking);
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
    KindKeys::show(UnitButtons, unit);
    for (int i : {G, KG}) UnitItems[i]->setShown(i == unit);
    for (const Ref<VMWeightMeasureItem>& weight : WeightItems) weight->get<Image>()->picture = joined("weight:", weight->WeightGram, unit == G ? " g" : " kg");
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
    if (!item->get<Raised>()) item->object().add<Raised>()->order = kBeforeKeys;
    weigh();
    return item;
  }

  // In the tray it is put away, on the plate it counts. Elsewhere it stays where it is, in front of all keys, or it could hardly be taken again.
  void letGo(const Ref<VMWeightMeasureItem>& item, const Ref<SceneObject>& over) {
    if (over && over->isUnder(LeftBoard.get())) {
      lively::puff(item->position());
      return destroy(item);
    }
    if (!over || !over->isUnder(ScaleDropPosition.get())) return;
    item->IsOnScale = true;
    destroyComponent(item->get<Raised>());
    item->object().setParent(ScaleDropPosition);
    AllInstantiatedMeasureItem.remove(item);  // it comes after those that stand there
    AllInstantiatedMeasureItem.push_back(item);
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
    ScaleIndicatorText->text = NowUnitMode == G ? joined(sum, " g") : numberText(sum, "0.00") + " kg";
    Dial->picture = joined("weighing-dial:", sum, ":100");
    settle(there);
  }

  // Each finds the nearest place on the plate; when there is none left, they stand on each other.
  void settle(const List<Ref<VMWeightMeasureItem>>& items) {
    std::vector<Rect> standing;
    auto groundAt = [&](float x, float halfWide) {
      float ground = 0;
      for (const Rect& other : standing)
        if (x - halfWide < other.max.x - 0.05f && x + halfWide > other.min.x + 0.05f) ground = std::max(ground, other.max.y);
      return ground;
    };
    for (const Ref<VMWeightMeasureItem>& item : items) {
      Vec2 half = item->object().size / 2, best(0, 1e9f);
      float wanted = item->object().at.x;
      for (float away = 0; away < 2 * kPlate && best.y > 0; away += 0.1f) {
        for (float x : {wanted - away, wanted + away}) {
          x = std::clamp(x, half.x - kPlate, kPlate - half.x);
          if (float ground = groundAt(x, half.x); ground < best.y) best = {x, ground};
        }
      }
      best.y += half.y;
      standing.push_back(Rect::around(best, half * 2));
      if (distance(best, item->object().at) > 0.01) moveLocal(item).to(best).in(0.35).ease(Ease::BounceOut);
    }
  }

  QuestionModeEnum QuestionMode = MeasureWeight;
  Unit NowUnitMode = G;
  List<Ref<VMWeightMeasureItem>> AllInstantiatedMeasureItem;
};
COMPONENT(ManipulationWeight)

void VMWeightMeasureItem::onBeginDrag(PointerEvent& e) {
  Ref<VMWeightMeasureItem> inHand = object().getInParents<ManipulationWeight>()->taken(this);
  inHand->object().toFront();
  e.dragged = inHand;
}

void VMWeightMeasureItem::onEndDrag(PointerEvent& e) { object().getInParents<ManipulationWeight>()->letGo(this, e.under); }
