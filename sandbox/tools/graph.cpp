// A small table and a graph of the same rows: bars, a line, or a table of faces that stand for ten, five or one.
#include "engine/base/numbers.h"
#include "engine/physics/collider.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
#include "sandbox/boards/shown_in.h"
#include "sandbox/boards/vm_controller.h"

using Mode = ManipulationEntry::ManipulationModeEnum;

namespace {
enum GraphQuestionModeEnum { BarGraph, LineGraph, IconGraph };
constexpr int kMost = 15, kAtFirst = 8, kIconsInCell = 6;
bool isMarking() { return ManipulationEntry::ManipulationMode == Mode::Grading; }
}  // namespace

static bool canDraw(const SceneObject& inGraph);

// A face that counts for several. Out of the tray a finger takes a new one.
class GraphIcon : public Component, public TakesDrags {
 public:
  int value = 1;
  Ref<SceneObject> prefab;  // in the tray: what is taken
  FIELDS(GraphIcon, value, prefab)

  bool takesDrags() const override { return canDraw(object()); }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override { moveTo(e.world); }
  void onEndDrag(PointerEvent& e) override;
};
COMPONENT(GraphIcon)

// A row of the table. It stands at the foot of its column of the graph, where a finger pulls its bar or its point.
class GraphData : public Component, public TakesDrags {
 public:
  Ref<Worded> TableCell;
  Ref<SceneObject> IconTableCell, BarImage, LinePosition;
  float unit = 0.335f;  // how high one is
  FIELDS(GraphData, TableCell, IconTableCell, BarImage, LinePosition, unit)

  int Number = 0, GraphNumber = kAtFirst;

  void setNumber(int to) {
    Number = std::clamp(to, 0, kMost);
    TableCell->text = std::to_string(Number);
  }
  void setGraph(int to, const List<Ref<SceneObject>>& icons) {
    GraphNumber = to;
    raise(std::clamp(to, 0, kMost));
    Ref<SceneObject> cell = inCell();
    for (const Ref<SceneObject>& old : cell->children()) destroy(old);
    int left = std::clamp(to, 0, 10 * kIconsInCell);
    for (const Ref<SceneObject>& icon : icons)
      for (int value = icon->get<GraphIcon>()->value; left >= value; left -= value) copy(icon, cell)->show();
  }

  // --- Icons ---

  Ref<SceneObject> inCell() const { return IconTableCell->child("Value/Icons"); }
  bool hasRoom() const { return inCell()->childCount() < kIconsInCell; }
  void put(const Ref<SceneObject>& icon) {
    icon->setParent(inCell());
    for (int value : {10, 5, 1})
      for (const Ref<GraphIcon>& each : inCell()->all<GraphIcon>())
        if (each->value == value) each->object().toFront();
    inCell()->get<Row>()->layOut();
  }
  void count() {
    GraphNumber = 0;
    for (const Ref<GraphIcon>& icon : inCell()->all<GraphIcon>()) GraphNumber += icon->value;
  }

  // --- The bar, or the point: it stands as high as the finger that has taken it ---

  bool takesDrags() const override { return canDraw(object()); }
  void onDrag(PointerEvent& e) override {
    double before = std::round(height_);
    raise(std::clamp<double>(object().toOwn(e.world).y / unit, 0, kMost));
    if (std::round(height_) != before) lively::note(static_cast<int>(std::round(height_)) / 2);
  }
  void onEndDrag(PointerEvent&) override {
    GraphNumber = std::max(static_cast<int>(roundEven(height_)), BarImage->shownItself() ? 1 : 0);
    raise(GraphNumber);
  }

 private:
  void raise(double units) {
    height_ = units;
    const float top = BarImage->size.y = LinePosition->at.y = static_cast<float>(units * unit);
    constexpr float kFinger = 0.8f, kMisses = 0.2f;
    const Ref<BoxCollider> grip = get<BoxCollider>();
    const bool isBar = BarImage->shownItself();
    grip->size.y = isBar ? std::max(top + kMisses, kFinger) : kFinger;
    grip->offset.y = isBar ? grip->size.y / 2 : top;
  }
  double height_ = 0;  // in units
};
COMPONENT(GraphData)

class ManipulationGraphRightBoard : public Component {
 public:
  List<Ref<GraphData>> Datas;
  Ref<LineVisual> Line;
  List<Ref<SceneObject>> IconPrefabs;  // from ten to one
  List<Ref<SceneObject>> keys;         // they change the table
  FIELDS(ManipulationGraphRightBoard, Datas, Line, IconPrefabs, keys)
  ACTIONS(ManipulationGraphRightBoard, OnTableCellUpButton, OnTableCellDownButton)

  void OnTableCellUpButton(int row) { Datas[row]->setNumber(Datas[row]->Number + 1); }
  void OnTableCellDownButton(int row) { Datas[row]->setNumber(Datas[row]->Number - 1); }
  void show(int row, int number, int inGraph) {
    Datas[row]->setNumber(number);
    Datas[row]->setGraph(inGraph, IconPrefabs);
  }
  void clear() {
    for (int i = 0; i < Datas.count(); ++i) show(i, 0, kAtFirst);
  }

 protected:
  void onEnable() override {
    for (const Ref<SceneObject>& key : keys) key->setShown(!isMarking());
  }
  void lateUpdate() override {
    for (int i = 0; i < Datas.count(); ++i) Line->setPoint(i, Datas[i]->LinePosition->position());
  }
};
COMPONENT(ManipulationGraphRightBoard)

class ManipulationGraph : public VMController {
 public:
  int GetQuestionSubType() const override { return GraphQuestionMode; }
  void SetQuestionSubType(int subType) override {
    GraphQuestionMode = std::clamp<int>(subType, BarGraph, IconGraph);
    ShownIn::apply(object(), GraphQuestionMode);
    LeftBoard->setShown(GraphQuestionMode == IconGraph && !isMarking());
    side(false)->clear();
    side(true)->clear();
  }
  void ResetBtnClicked(bool /*answerOnly*/) override { side(false)->clear(); }

  Pieces GetVMObjectDatas() const override {
    List<VMSB::Piece> rows;
    for (const Ref<GraphData>& row : side(false)->Datas) {
      auto saved = record<VMSB::ObjGr>();
      saved->Num = row->Number;
      saved->GraphNum = row->GraphNumber;
      rows.push_back(saved);
    }
    return rows;
  }
  void SetVMObjectsBySavedData(const Pieces& saved, bool /*isQuestion*/, bool isAnswerExample) override {
    Ref<ManipulationGraphRightBoard> board = side(isAnswerExample);
    for (int i = 0; i < std::min(saved.count(), board->Datas.count()); ++i)
      if (auto* row = dynamic_cast<const VMSB::ObjGr*>(saved[i].get())) board->show(i, row->Num, row->GraphNum);
    const Ref<SandboxHub> hub = MainController();
    if (ManipulationEntry::solvesOwn() && hub && hub->NowQuestion) keep(hub->NowQuestion->ObjectDatas);
  }
  bool isGraphGiven() const { return isGraphGiven_; }

  // Row by row: two that have changed places are wrong.
  bool CheckBoard(const Pieces& CorrectAnswerObjects, const Pieces& UserAnswerObjects) const override {
    if (UserAnswerObjects.count() < CorrectAnswerObjects.count()) return false;
    for (int i = 0; i < CorrectAnswerObjects.count(); ++i)
      if (!UserAnswerObjects[i]->IsSame(*CorrectAnswerObjects[i])) return false;
    return true;
  }

 protected:
  void start() override { SetQuestionSubType(GraphQuestionMode); }
  void onEnable() override { GraphQuestionMode = BarGraph; }  // a new question begins with bars
  // A face in the hand goes.
  void onDisable() override {
    for (const Ref<SceneObject>& child : object().children())
      if (child->get<GraphIcon>()) destroy(child);
  }

 private:
  Ref<ManipulationGraphRightBoard> side(bool example) const { return sideFor(example)->get<ManipulationGraphRightBoard>(); }

  // A table that is to be drawn, or a graph that is to be counted, stays as the question has it.
  void keep(const Pieces& question) {
    bool table = false, graph = false;  // what it tells
    for (const VMSB::Piece& piece : question) {
      auto* row = dynamic_cast<const VMSB::ObjGr*>(piece.get());
      table |= row && row->Num != 0;
      graph |= row && row->GraphNum != kAtFirst;
    }
    isGraphGiven_ = graph && !table;
    if (isGraphGiven_) LeftBoard->hide();
    for (const Ref<SceneObject>& key : side(false)->keys) key->setShown(graph || !table);
  }

  int GraphQuestionMode = BarGraph;
  bool isGraphGiven_ = false;
};
COMPONENT(ManipulationGraph)

static bool canDraw(const SceneObject& inGraph) { return !isMarking() && !inGraph.getInParents<ManipulationGraph>()->isGraphGiven(); }

void GraphIcon::onBeginDrag(PointerEvent& e) {
  Ref<SceneObject> inHand = objectPointer(), board = object().getInParents<ManipulationGraph>()->objectPointer();
  if (prefab) {
    inHand = copy(prefab, board);
    inHand->show();
  } else {
    inHand->setParent(board);
    for (const Ref<GraphData>& row : board->all<GraphData>()) row->count();  // the cell that it left
  }
  inHand->toFront();
  e.dragged = inHand;
}

void GraphIcon::onEndDrag(PointerEvent& e) {
  for (const Ref<GraphData>& row : object().getInParents<ManipulationGraph>()->gameBoard->all<GraphData>()) {
    if (!e.under || !e.under->isUnder(row->IconTableCell.get()) || !row->hasRoom()) continue;
    row->put(objectPointer());
    row->count();
    return lively::note(value / 2);
  }
  lively::puff(position());
  destroy(objectPointer());
}
