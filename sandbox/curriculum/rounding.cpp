// Rounding down and up: a stamp put on a digit makes noughts from there on, or raises that digit and makes noughts behind it.
#include "app/behaviours/simple_data_container.h"
#include "engine/ui/image.h"
#include "lesson/pieces/lively.h"
#include "sandbox/boards/shown_in.h"
#include "sandbox/boards/vm_controller.h"

class VMApproximation512 : public VMController {
 public:
  List<Ref<Image>> AllNumbers;  // a sign on each, from the highest place to the lowest; those in front that a short number leaves empty are hidden
  Ref<Label> WholeNumber;       // to be edited
  int questionType = 0;
  FIELDS(VMApproximation512, AllNumbers, WholeNumber)
  ACTIONS(VMApproximation512, SetNumber)

  int GetQuestionSubType() const override { return questionType; }
  void SetQuestionSubType(int subType) override {
    questionType = subType;
    ShownIn::apply(object(), subType);
    Ref<SandboxHub> hub = MainController();
    bool marking = ManipulationEntry::ManipulationMode == ManipulationEntry::ManipulationModeEnum::Grading;
    if (marking && hub && hub->NowQuestion) SetVMObjectsBySavedData(hub->NowQuestion->ObjectDatas, true, false);  // stays if there is no answer
  }
  void ResetBtnClicked(bool /*answerOnly*/) override { EventSystem::letGo(); }  // the digits stay until the next question is shown

  Pieces GetVMObjectDatas() const override {
    auto saved = record<VMSB::ObjApproximation512>();
    for (const Ref<Image>& slot : AllNumbers) saved->AllNumberStrings.push_back(sign(slot)->text);
    return List<VMSB::Piece>{saved};
  }
  // There is one row of digits only: in marking it shows the child's answer.
  void SetVMObjectsBySavedData(const Pieces& saved, bool /*isQuestion*/, bool isAnswerExample) override {
    auto record = saved.empty() || isAnswerExample ? nullptr : std::dynamic_pointer_cast<VMSB::ObjApproximation512>(saved[0]);
    if (!record || record->AllNumberStrings.count() != AllNumbers.count()) return;
    for (int i = 0; i < AllNumbers.count(); ++i) sign(AllNumbers[i])->text = record->AllNumberStrings[i];
    refresh();
  }

  // Digits and one point, as they were written; what there is no room for is left out.
  void SetNumber() {
    std::string number;
    for (char c : WholeNumber->text)
      if ((c >= '0' && c <= '9') || (c == '.' && !number.empty() && number.find('.') == std::string::npos)) number += c;
    number.resize(std::min(number.size(), AllNumbers.size()));
    if (number.empty()) number = "0";
    int before = AllNumbers.count() - static_cast<int>(number.size());
    for (int i = 0; i < AllNumbers.count(); ++i) sign(AllNumbers[i])->text = i < before ? "" : number.substr(static_cast<std::size_t>(i - before), 1);
    refresh();
  }

  void OnZeroEndDrag(const Ref<SceneObject>& tool, const Ref<SceneObject>& slot) {
    enum { Zero, Raise };
    int at = placeOf(slot), does = tool->get<SimpleDataContainer>()->Value;
    mark({});
    if (at < 0 || (does == Raise && isPoint(at))) return;
    if (does == Raise) {
      char& digit = sign(AllNumbers[at])->text[0];
      digit = std::min<char>('9', static_cast<char>(digit + 1));  // no carry
    }
    for (int i = at + (does == Raise); i < AllNumbers.count(); ++i)
      if (!isPoint(i)) sign(AllNumbers[i])->text = "0";
    refresh();
    for (int i = at; i < AllNumbers.count(); ++i) punchScale(AllNumbers[i], 1.15).in(0.3).after(0.06 * (i - at));
    lively::note(AllNumbers.count() - at);
  }

  // Shows where a stamp would do its work.
  void mark(const Ref<SceneObject>& slot) {
    int at = placeOf(slot);
    for (int i = 0; i < AllNumbers.count(); ++i) AllNumbers[i]->colour = at >= 0 && i >= at && !isPoint(i) ? style::chosen : style::white;
  }

 protected:
  void awake() override {
    WholeNumber->text = "6384.57";
    SetNumber();
  }

 private:
  static Ref<Label> sign(const Ref<Image>& slot) { return slot->object().getInChildren<Label>(); }
  bool isPoint(int i) const { return sign(AllNumbers[i])->text == "."; }
  int placeOf(const Ref<SceneObject>& slot) const { return slot ? AllNumbers.find(slot->get<Image>()) : -1; }
  void refresh() {
    WholeNumber->text = "";
    for (const Ref<Image>& slot : AllNumbers) {
      WholeNumber->text += sign(slot)->text;
      slot->setShown(!sign(slot)->text.empty());
    }
  }
};
COMPONENT(VMApproximation512)

// In the hand it lies under the finger; let go, it returns to its place.
class RoundingStamp : public Component, public TakesDrags {
 public:
  bool takesDrags() const override { return ManipulationEntry::ManipulationMode != ManipulationEntry::ManipulationModeEnum::Grading; }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent&) override { get<Image>()->order = 5; }
  void onDrag(PointerEvent& e) override {
    stopTweens(&object());
    moveTo(e.world);
    board()->mark(e.under);
  }
  void onEndDrag(PointerEvent& e) override {
    moveLocal(&object()).to(home_).in(0.3);
    get<Image>()->order = 0;
    board()->OnZeroEndDrag(&object(), e.under);
  }

 protected:
  void awake() override { home_ = object().at; }

 private:
  Ref<VMApproximation512> board() const { return object().getInParents<VMApproximation512>(); }
  Vec2 home_;
};
COMPONENT(RoundingStamp)
