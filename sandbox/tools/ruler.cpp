// A strip with ten marks, for centimetres up to a hundred metres. A thing is laid with its end on the zero, the pointer is pushed to its other
// end and held there for a second: then it is measured. A second thing goes on from there, or lies back over the first.
#include "app/dialogs/lumo_ui_panel.h"
#include "app/localisation/lean_localization.h"
#include "engine/base/numbers.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/ui/button.h"
#include "engine/ui/particles.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
#include "sandbox/boards/kind_keys.h"
#include "sandbox/boards/shown_in.h"
#include "sandbox/boards/vm_controller.h"
#include "sandbox/records/typed_answers.h"
#include "sandbox/tools/formula_keys.h"

using Mode = ManipulationEntry::ManipulationModeEnum;

namespace {
enum MeasureModeEnum { Cm, TenCm, M, TenM };
enum QuestionModeEnum { Measure, ConvertUnit, Add, Sub };

constexpr struct {
  int span;  // in centimetres
  const char* strip;
} kUnits[] = {
    {10, "measuring-strip:1:cm:sun"}, {100, "measuring-strip:10:cm:rod3"}, {1000, "measuring-strip:1:m:measuring"}, {10000, "measuring-strip:10:m:rod7"}};

constexpr int kFirstOrder = 11, kSecondOrder = 12, kInHand = 100;

Mode mode() { return ManipulationEntry::ManipulationMode; }

std::string written(int cm, MeasureModeEnum unit) {
  if (unit == Cm || unit == TenCm) return joined(cm, " cm");
  return cm % 100 > 0 ? joined(cm / 100, " m ", cm % 100, " cm") : joined(cm / 100, " m");
}
}  // namespace

// Something to measure. Loose, it falls on the strip; with its end on the zero it stays.
class VMMeasureItem : public Component {
 public:
  int LengthCm = 1;
  std::string PrefabTypeForLoad;
  Ref<Transform> LeftPivot, RightPivot;  // its ends
  FIELDS(VMMeasureItem, LengthCm, PrefabTypeForLoad, LeftPivot, RightPivot)

  bool IsStickCompleted = false, IsMeasureCompleted = false;
  std::optional<double> LastMeasureTime;  // since when the pointer stands at its end

  // Out of the tray: in its true length, and loose.
  void Initialize(int order) {
    object().scale = {1, 1};
    object().name = "DraggedObject";
    get<Image>()->order = order;
    get<Body>()->kind = mode() == Mode::Grading ? Body::Static : Body::Dynamic;
    hold(false);
  }
  // In the hand it passes the others.
  void hold(bool held) { get<Collider>()->trigger = held; }
  void stick(const Ref<Transform>& end, Vec2 point, int order) {
    object().turn = 0;
    object().moveBy(point - end->position());
    object().name = "StuckObject";
    get<Image>()->order = order;
    get<Body>()->kind = Body::Static;
    hold(false);
    IsStickCompleted = true;
  }

 protected:
  // In the tray it is no larger than its place.
  void awake() override { object().scale = Vec2(1, 1) * std::min({1.f, 1.75f / object().size.x, 1.6f / object().size.y}); }
};
COMPONENT(VMMeasureItem)

class ManipulationRulerRightBoard : public Component {
 public:
  Ref<SceneObject> RulerPoint;
  Ref<Transform> LeftMost, RightMost;  // the strip's zero and its last mark
  Ref<Worded> Formula1, Formula2;
  Ref<SceneObject> NextStickPoint;
  Ref<Worded> RulerText;  // what the pointer says
  Ref<Transform> NewObjectDropPosition;
  Ref<Image> Strip;
  Ref<ShapeVisual> Waiting;  // how long the pointer has stood at an end
  FIELDS(ManipulationRulerRightBoard, RulerPoint, LeftMost, RightMost, Formula1, Formula2, NextStickPoint, RulerText, NewObjectDropPosition, Strip, Waiting)

  MeasureModeEnum unit = Cm;
  Ref<VMMeasureItem> FirstItem, SecondItem;
  List<Ref<SceneObject>> StickIndicators;  // the measured lengths

  void showUnit(MeasureModeEnum to) {
    unit = to;
    Strip->picture = kUnits[unit].strip;
  }

  void clear() {
    for (const Ref<VMMeasureItem>& item : {FirstItem, SecondItem})
      if (item) destroy(item);
    for (const Ref<SceneObject>& label : StickIndicators) destroy(label);
    StickIndicators.clear();
    NextStickPoint->moveTo(LeftMost);
    Formula1->text = Formula2->text = RulerText->text = "";
  }

  // As far as the strip's marks reach.
  void movePointer(float x) {
    RulerPoint->moveTo({std::clamp(x, LeftMost->position().x, RightMost->position().x), RulerPoint->position().y});
    RulerText->text = written(reading(), unit);
  }

  int reading() const {
    double share = (RulerPoint->position().x - LeftMost->position().x) / (RightMost->position().x - LeftMost->position().x);
    constexpr double kRounding = 1e-5;  // places lose a hair
    return static_cast<int>(unit == Cm ? 10 * (share + 0.05 + kRounding) : kUnits[unit].span * (share + kRounding));
  }

  bool isDifference = false;  // the second lies back over the first

  // Which thing is to be measured next, and at which end.
  Ref<VMMeasureItem> next() const {
    if (!FirstItem || !FirstItem->IsMeasureCompleted) return FirstItem;
    return SecondItem && !SecondItem->IsMeasureCompleted ? SecondItem : Ref<VMMeasureItem>();
  }
  Ref<Transform> asked() const {
    Ref<VMMeasureItem> item = next();
    if (!item || !item->IsStickCompleted) return {};
    return item == SecondItem && isDifference ? item->LeftPivot : item->RightPivot;
  }
};
COMPONENT(ManipulationRulerRightBoard)

class ManipulationRuler : public VMController {
 public:
  List<Ref<SceneObject>> LeftBoards;  // a tray for each unit
  List<Ref<Button>> UnitButtons;
  Ref<FormulaKeys> Pad;
  Ref<SceneObject> Done, Zero;  // of its keys
  Ref<Particles> Effect;
  Ref<SceneObject> StickObjectIndicatorPrefab;  // a measured length
  double MeasureConfirmTime = 1;
  FIELDS(ManipulationRuler, LeftBoards, UnitButtons, Pad, Done, Zero, Effect, StickObjectIndicatorPrefab, MeasureConfirmTime)
  ACTIONS(ManipulationRuler, OnUnitButton, StopWriting, FellDown)

  int GetQuestionSubType() const override { return QuestionMode; }
  void SetQuestionSubType(int subType) override {
    QuestionMode = static_cast<QuestionModeEnum>(std::clamp<int>(subType, Measure, Sub));
    for (const Ref<ManipulationRulerRightBoard>& board : {side(), side(true)}) {
      ShownIn::apply(board->object(), QuestionMode);
      board->isDifference = QuestionMode == Sub;
    }
    ResetBtnClicked(false);
  }

  void ResetBtnClicked(bool /*answerOnly*/) override {
    side()->clear();
    write({});
  }

  // --- Saving ---

  Pieces GetVMObjectDatas() const override {
    List<VMSB::Piece> all;
    int number = 0;
    for (const Ref<VMMeasureItem>& item : {side()->FirstItem, side()->SecondItem}) {
      ++number;
      if (!item) continue;
      auto saved = record<VMSB::ObjRu>({}, item->PrefabTypeForLoad);
      saved->Idx = number;
      saved->LocalPos = item->object().at;
      saved->Name = item->name();
      all.push_back(saved);
    }
    all.push_back(text("FormulaQus", side()->Formula1->text));
    all.push_back(text("FormulaAns", side()->Formula2->text));
    return all;
  }

  void SetVMObjectsBySavedData(const Pieces& saved, bool isQuestion, bool isAnswerExample) override {
    Ref<ManipulationRulerRightBoard> board = side(isAnswerExample);
    if (isAnswerExample) board->clear();  // of the last question's
    for (const VMSB::Piece& piece : saved) {
      if (auto* words = dynamic_cast<const VMSB::ObjTxt*>(piece.get())) {
        if (words->Text.empty()) continue;  // as the board is already
        if (words->Type == "FormulaQus") board->Formula1->text = words->Text;
        if (words->Type == "FormulaAns") board->Formula2->text = words->Text;
      } else if (auto* thing = dynamic_cast<const VMSB::ObjRu*>(piece.get())) {
        restore(*thing, *board, isQuestion);
      }
    }
  }

  // The length that was written, whatever lies on the strip and stands in the other formula.
  bool CheckBoard(const Pieces& CorrectAnswerObjects, const Pieces& UserAnswerObjects) const override {
    const std::string wanted = answerIn(CorrectAnswerObjects), own = answerIn(UserAnswerObjects);
    return wanted.empty() || (QuestionMode == ConvertUnit ? isSameInUnits(own, wanted) : isSameLength(own, wanted));
  }

  // --- Touches ---

  void touchBegan(const PointEventData& e) override {
    Vec2 finger = e.InputBeginWorldPosition;
    for (const Ref<SceneObject>& met : e.InputBeginSelctedDraggableObjects) {
      if (met == boxOf(side()->Formula1) || met == boxOf(side()->Formula2)) return write(met);
      Ref<VMMeasureItem> item = met->getInChildren<VMMeasureItem>();
      if (item && item->object().isUnder(LeftBoard.get())) return takeOut(item, finger);
      if (met != side()->RulerPoint && (!item || item->IsStickCompleted)) continue;
      dragged_ = met;
      hinted_ = false;
      dragOffset_ = met->position() - finger;
      if (item) item->hold(true);
      return;
    }
  }

  void touchMoved(const PointEventData& e) override {
    if (!dragged_) return;
    Vec2 to = e.InputDraggingWorldPosition + dragOffset_;
    if (dragged_ == side()->RulerPoint) return side()->movePointer(to.x);
    Ref<VMMeasureItem> item = dragged_->get<VMMeasureItem>();
    if (item->IsStickCompleted) return;
    item->moveTo(to);
    item->get<Body>()->stop();
    tryToStick(item);
  }

  void touchEnded(const PointEventData&) override {
    Ref<SceneObject> let = std::exchange(dragged_, {});
    Ref<VMMeasureItem> item = let ? let->get<VMMeasureItem>() : Ref<VMMeasureItem>();
    if (!item || item->IsStickCompleted) return;
    item->hold(false);
    standOn(item);
  }

  // --- Keys ---

  void OnUnitButton(int unit) {
    showUnit(static_cast<MeasureModeEnum>(unit));
    ResetBtnClicked(false);
  }
  void StopWriting() { write({}); }

  // What fell beside the strip is put away; a question's own thing comes again.
  void FellDown(const Ref<VMMeasureItem>& item) {
    if (!item) return;
    if (mode() != Mode::SolveQuestion) {
      ManipulationRulerRightBoard& board = *side();
      if (item == board.FirstItem) board.FirstItem = std::exchange(board.SecondItem, {});
      return destroy(item);
    }
    item->get<Body>()->stop();
    item->moveTo(side()->NewObjectDropPosition);
  }

 protected:
  void start() override {
    showUnit(Cm);
    side()->RulerPoint->setShown(mode() != Mode::Grading);
    side(true)->RulerPoint->hide();
    SetQuestionSubType(QuestionMode);
  }
  void onDisable() override {
    if (Ref<SceneObject> held = std::exchange(dragged_, {}); held && held != side()->RulerPoint) destroy(held);
  }

  void update() override {
    ManipulationRulerRightBoard& board = *side();
    board.RulerPoint->child("Plate/Ways")->setShown(board.RulerText->text.empty());
    Ref<Transform> end = board.asked();
    Ref<VMMeasureItem> item = board.next();
    if (!end || !board.RulerPoint->get<Collider>()->holds(end->position())) {
      if (item) item->LastMeasureTime.reset();
      board.Waiting->sweep = 0;
      return;
    }
    if (!item->LastMeasureTime) item->LastMeasureTime = Time::now;
    double held = Time::now - *item->LastMeasureTime;
    board.Waiting->sweep = static_cast<float>(-360 * std::min(held / MeasureConfirmTime, 1.0));
    if (held > MeasureConfirmTime) confirm(item);
  }

 private:
  Ref<ManipulationRulerRightBoard> side(bool example = false) const { return sideFor(example)->get<ManipulationRulerRightBoard>(); }
  static Ref<SceneObject> boxOf(const Ref<Worded>& words) { return words->object().parent(); }
  static std::string answerIn(const Pieces& pieces) {
    for (const VMSB::Piece& piece : pieces)
      if (auto* words = dynamic_cast<const VMSB::ObjTxt*>(piece.get()); words && words->Type == "FormulaAns") return words->Text;
    return "";
  }
  static VMSB::Piece text(const char* type, const std::string& words) {
    auto saved = record<VMSB::ObjTxt>();
    saved->Type = type;
    saved->Text = words;
    return saved;
  }

  void showUnit(MeasureModeEnum unit) {
    KindKeys::show(UnitButtons, unit);
    for (int i = 0; i < LeftBoards.count(); ++i) LeftBoards[i]->setShown(i == unit);
    side()->showUnit(unit);
  }

  // The keys lie where the tray is: there while something is written, and for a child who solves always.
  void write(const Ref<SceneObject>& box) {
    Pad->choose(box);
    bool ends = mode() != Mode::SolveQuestion;
    Pad->object().parent()->setShown((box || !ends) && mode() != Mode::Grading);
    Done->setShown(ends);
    Zero->at.x = ends ? 0 : 71;  // it takes the room of the other
    Zero->size.x = ends ? 126 : 268;
    LeftBoard->setShown(!box && (mode() == Mode::MakeQuestion || mode() == Mode::Free));
  }

  void takeOut(const Ref<VMMeasureItem>& ofTray, Vec2 finger) {
    ManipulationRulerRightBoard& board = *side();
    bool secondAllowed = QuestionMode == Add || QuestionMode == Sub;
    if (board.FirstItem && (board.SecondItem || !secondAllowed)) return LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation("Other5"), "OK");
    double before = ofTray->object().worldScale().x;
    Ref<VMMeasureItem> item = copyWith(ofTray, gameBoard);
    (board.FirstItem ? board.SecondItem : board.FirstItem) = item;
    item->Initialize(kInHand);
    item->hold(true);
    dragged_ = item;
    dragOffset_ = (ofTray->position() - finger) * (item->object().worldScale().x / before);  // the finger holds it where it took it
    item->moveTo(finger + dragOffset_);
  }

  void restore(const VMSB::ObjRu& saved, ManipulationRulerRightBoard& board, bool isQuestion) {
    for (int unit = Cm; unit <= TenM; ++unit) {
      for (const Ref<VMMeasureItem>& model : LeftBoards[unit]->all<VMMeasureItem>()) {
        if (model->PrefabTypeForLoad != saved.PrefabType) continue;
        auto measured = static_cast<MeasureModeEnum>(unit);
        &board == side().get() ? showUnit(measured) : board.showUnit(measured);
        Ref<VMMeasureItem>& place = saved.Idx == 2 ? board.SecondItem : board.FirstItem;
        if (place) destroy(place);
        place = copyWith(model, &board.object());
        place->object().at = isQuestion && mode() == Mode::SolveQuestion ? board.NewObjectDropPosition->at : Vec2(saved.LocalPos);
        place->Initialize(saved.Idx == 2 ? kSecondOrder : kFirstOrder);
        if (mode() != Mode::Grading)
          standOn(place);
        else if (saved.Name != place->name())  // it lay on the strip; nothing falls there
          place->object().moveBy({0, board.LeftMost->position().y - place->LeftPivot->position().y});
        return;
      }
    }
  }

  void tryToStick(const Ref<VMMeasureItem>& item) {
    ManipulationRulerRightBoard& board = *side();
    Ref<VMMeasureItem> other = item == board.FirstItem ? board.SecondItem : board.FirstItem;
    bool laysBack = QuestionMode == Sub && other && other->IsStickCompleted;
    const Ref<Transform>& end = laysBack ? item->RightPivot : item->LeftPivot;
    // Over the longer one it also counts as laid when it stands on top.
    Vec2 place = end->position();
    if (laysBack) place.y = std::min(place.y, std::max(board.NextStickPoint->position().y, place.y - other->object().worldRect().size().y));
    if (!board.NextStickPoint->get<Collider>()->holds(place)) return;
    if (QuestionMode == Sub && !laysBack && other && other->LengthCm > item->LengthCm) {
      if (!std::exchange(hinted_, true)) lively::hop(other);  // the longer one goes first
      return;
    }
    if (item == board.SecondItem && other && !other->IsStickCompleted) std::swap(board.FirstItem, board.SecondItem);  // who lies first is measured first
    item->stick(end, board.NextStickPoint->position(), laysBack ? kSecondOrder : kFirstOrder);
    if (other) standOn(other);
    cheer(board.NextStickPoint->position());
    lively::note(0);
    if (!laysBack) board.NextStickPoint->moveTo(item->RightPivot);
  }

  // A loose thing that was let go over the strip, or is in the way of the other one, stands on top instead of falling through.
  void standOn(const Ref<VMMeasureItem>& loose) {
    if (loose->IsStickCompleted) return;
    for (const Ref<SceneObject>& ground : {Ref<SceneObject>(side()->Strip), Ref<SceneObject>(side()->FirstItem), Ref<SceneObject>(side()->SecondItem)}) {
      if (!ground || ground == Ref<SceneObject>(loose)) continue;
      Rect below = ground->worldRect(), place = loose->object().worldRect();
      if (place.meets(below)) loose->object().moveBy({0, below.max.y - place.min.y});
    }
  }

  void confirm(const Ref<VMMeasureItem>& item) {
    ManipulationRulerRightBoard& board = *side();
    board.movePointer(board.asked()->position().x);  // a finger stands a little beside the end
    item->IsMeasureCompleted = true;
    Ref<SceneObject> length = copy(StickObjectIndicatorPrefab, gameBoard);
    length->getInChildren<Worded>()->text = written(item->LengthCm, board.unit);
    Rect place = item->object().worldRect();
    length->moveTo({place.middle().x, place.max.y + 0.45f});
    for (const Ref<SceneObject>& other : board.StickIndicators)
      if (std::abs(other->position().x - length->position().x) < 2.4f)
        length->moveTo({length->position().x, std::max(length->position().y, other->position().y + 0.75f)});
    board.StickIndicators.push_back(length);
    length->show();
    lively::grow(length);
    lively::hop(item);
    lively::note(2 + 2 * board.StickIndicators.count());
    cheer(board.RulerPoint->position());
  }

  void cheer(Vec2 place) {
    Effect->moveTo(place);
    Effect->play();
  }

  QuestionModeEnum QuestionMode = Measure;
  Ref<SceneObject> dragged_;  // a loose thing, or the pointer
  Vec2 dragOffset_;           // from the finger to it
  bool hinted_ = false;       // that another thing goes first
};
COMPONENT(ManipulationRuler)
