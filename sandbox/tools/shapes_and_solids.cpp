// Shapes on squared paper, where a square is a centimetre, and the box or cylinder that they belong to. A finger moves a shape by its middle and
// pulls its edges; the rest follows. Areas and volumes are typed.
#include "app/localisation/lean_localization.h"
#include "engine/base/numbers.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/solid.h"
#include "sandbox/boards/make_edit.h"
#include "sandbox/boards/number_boxes.h"
#include "sandbox/boards/shown_in.h"
#include "sandbox/boards/vm_controller.h"
#include "sandbox/boards/vm_grid.h"
#include "sandbox/records/typed_answers.h"

using Mode = ManipulationEntry::ManipulationModeEnum;

namespace {
enum QuestionModeEnum {
  RectangleDrawExplodedView,
  RectangleMeasureExplodedView,
  RectangleSurfaceArea,
  RectangleVolume,
  CircleRadius,
  CircleExtent,
  CylinderExplodedView,
  CylinderSurfaceArea,
  CylinderVolume
};
enum AnswerGroup { ExplodedViewTexts, SurfaceTexts, VolumeTexts, RadiusTexts, ExtentTexts, CylinderSurfaceTexts, CylinderVolumeTexts, kGroups };

// The lines beside the paper: what stands before each answer. {0} is a measure of the shapes.
struct Lines {
  AnswerGroup group;
  List<const char*> captions;
};
const List<Lines> kLines{{ExplodedViewTexts, {"Rectangle_Width", "Rectangle_Depth", "Rectangle_Height"}},
                         {ExplodedViewTexts, {"Rectangle_Width", "Rectangle_Depth", "Rectangle_Height"}},
                         {SurfaceTexts, {"", "", "Rectangle_Surface"}},
                         {VolumeTexts, {"", "Rectangle_HeightIs", "Rectangle_Volume"}},
                         {RadiusTexts, {"Rectangle_Diameter", "Rectangle_Around"}},
                         {ExtentTexts, {"Rectangle_Radius", "Rectangle_Area"}},
                         {ExplodedViewTexts, {"Rectangle_Diameter", "Rectangle_Around", "Rectangle_Height"}},
                         {CylinderSurfaceTexts, {"", ""}},
                         {CylinderVolumeTexts, {"", "Rectangle_VolumeOfHeight"}}};

constexpr int MaxSquareSize = 14;
constexpr float kPi = 3.14f;         // as pupils reckon
constexpr float kScale = 0.25f;      // of the solid, for a square of the paper
constexpr float kLeastSide = 1;      // a shape that is being pulled
constexpr float kBesideEdge = 0.7f;  // so far beside a shape a finger still means it

bool isRound(int mode) { return mode >= CircleRadius; }
bool isNet(int mode) { return mode <= RectangleMeasureExplodedView || mode == CylinderExplodedView; }
}  // namespace

// One side of the board. Places and sizes of the shapes count in squares of the paper, from its lower left corner.
class RectangleSheet : public Component {
 public:
  Ref<VMGrid> GridModule;
  List<Ref<SceneObject>> ExplodedViewSquares;  // top, left, front, right, back, bottom
  Ref<SceneObject> BottomViewSquare, RightViewSquare, CylinderCircle, CylinderCircleBottom, CylinderCircleTop, CylinderRectangle;
  Ref<SolidView> solid;
  Ref<SceneObject> solidRoom;
  List<Ref<Label>> captions;
  Ref<NumberBoxes> boxes;
  FIELDS(RectangleSheet, GridModule, ExplodedViewSquares, BottomViewSquare, RightViewSquare, CylinderCircle, CylinderCircleBottom, CylinderCircleTop,
         CylinderRectangle, solid, solidRoom, captions, boxes)
  ACTIONS(RectangleSheet, Key)

  int QuestionMode = RectangleDrawExplodedView;

  void QuestionModeChange(int mode) {
    keepAnswers();
    QuestionMode = mode;
    ShownIn::apply(object(), mode);
    layLines();
    showAnswers();
    boxes->choose(-1);
    refresh();
  }

  // A key writes where a box was tapped; until then the boxes ask for it.
  void Key(const std::string& sign) {
    if (boxes->chosen() >= 0) return boxes->key(sign);
    for (const Ref<Image>& box : boxes->boxes)
      if (box->isShown()) lively::breathe(box);
  }

  void forgetAnswers() {
    for (auto& group : answers_) group.fill("");
    showAnswers();
  }

  // With the answers about boxes and nets; the others stay.
  void ResetBoard() {
    keepAnswers();
    CubeScale = {0.5f, 0.5f, 0.5f};
    layNet();
    for (const auto& [shape, place] : {std::pair(BottomViewSquare, Vec2(4, 1)),
                                       {RightViewSquare, {8, 1}},
                                       {CylinderCircle, {6, 3}},
                                       {CylinderCircleBottom, {6, 0}},
                                       {CylinderCircleTop, {6, 6}}}) {
      shape->at = place;
      shape->size = {2, 2};
    }
    CylinderRectangle->at = {4, 3};
    CylinderRectangle->size = {6, 2};
    UpdateShapeToMesh(CylinderCircleBottom);
    for (AnswerGroup group : {ExplodedViewTexts, SurfaceTexts, VolumeTexts}) answers_[group].fill("");
    showAnswers();
    refresh();
  }

  VMController::Pieces save() {
    keepAnswers();
    List<VMSB::Piece> all;
    if (isNet(QuestionMode)) {
      auto scale = record<VMSB::ObjRe>();
      scale->MeshSizeX = isRound(QuestionMode) ? CylinderScale.x : CubeScale.x;
      scale->MeshSizeY = isRound(QuestionMode) ? CylinderScale.y : CubeScale.y;
      if (!isRound(QuestionMode)) scale->SizeX = static_cast<int>(std::lround(CubeScale.z / kScale));  // else the box would come back with another depth
      all.push_back(scale);
    }
    for (const Ref<SceneObject>& shape : shapes()) {
      IntPair place = GridModule->ConvertToGridPosition(GridModule->object().toWorld(shape->at)), size = GridModule->ConvertShapeSizeToGridSize(shape->size);
      auto saved = record<VMSB::ObjRe>({place.x, place.y});
      saved->SizeX = size.x;
      saved->SizeY = size.y;
      all.push_back(saved);
    }
    for (int i = 0; i < answerCount(); ++i) {
      auto text = record<VMSB::ObjTxt>();
      text->Text = answers()[static_cast<std::size_t>(i)];
      all.push_back(text);
    }
    return all;
  }

  void restore(const VMController::Pieces& saved) {
    int next = 0;
    auto take = [&]<class T>(T*& record) { record = next < saved.count() ? dynamic_cast<T*>(saved[next++].get()) : nullptr; };
    VMSB::ObjRe* shown;
    if (isNet(QuestionMode)) {
      take(shown);
      if (shown && isRound(QuestionMode)) CylinderScale = {shown->MeshSizeX, shown->MeshSizeY};
      if (shown && !isRound(QuestionMode)) CubeScale = {shown->MeshSizeX, shown->MeshSizeY, shown->SizeX ? shown->SizeX * kScale : CubeScale.z};
    }
    for (const Ref<SceneObject>& shape : shapes()) {
      take(shown);
      if (!shown) continue;
      shape->at = GridModule->CellSize * Vec2(shown->GridX, shown->GridY);
      shape->size = Vec2(std::max(shown->SizeX, 1), std::max(shown->SizeY, 1));
      keepOnPaper(shape);
    }
    if (!isNet(QuestionMode) && !isRound(QuestionMode)) UpdateShapeToMesh(BottomViewSquare), UpdateShapeToMesh(RightViewSquare);
    if (QuestionMode > CylinderExplodedView) UpdateShapeToMesh(CylinderCircleBottom);
    for (int i = 0; i < answerCount(); ++i) {
      VMSB::ObjTxt* text;
      take(text);
      if (text) answers()[static_cast<std::size_t>(i)] = text->Text;
    }
    showAnswers();
    refresh();
  }

  // --- A finger on a shape ---

  void OnSquareBeginDrag(Vec2 finger) {
    Vec2 at = GridModule->object().toOwn(finger);
    float nearest = kBesideEdge;
    dragged_ = {};
    for (const Ref<SceneObject>& shape : shapes()[0]->parent()->children()) {  // of those that lie over each other the uppermost
      Vec2 middle = shape->at + shape->size / 2, beside = Vec2(std::abs(at.x - middle.x), std::abs(at.y - middle.y)) - shape->size / 2;
      float away = std::max({beside.x, beside.y, 0.f});
      if (away > nearest || (away == nearest && away > 0)) continue;
      nearest = away;
      dragged_ = shape;
    }
    if (!dragged_) return;
    begin_ = {dragged_->at, dragged_->at + dragged_->size};
    moveMode_ = modeAt(at - begin_.middle(), begin_.size() / 4);
    dragged_->toFront();
  }

  void OnSquareDrag(Vec2 finger) {
    if (!dragged_) return;
    Vec2 at = GridModule->object().toOwn(finger);
    Rect now = begin_;
    if (moveMode_ == Move) now = Rect::around(at, begin_.size());
    if (moveMode_ == LeftSize) now.min.x = std::min(at.x, now.max.x - kLeastSide);
    if (moveMode_ == RightSize) now.max.x = std::max(at.x, now.min.x + kLeastSide);
    if (moveMode_ == BottomSize) now.min.y = std::min(at.y, now.max.y - kLeastSide);
    if (moveMode_ == TopSize) now.max.y = std::max(at.y, now.min.y + kLeastSide);
    dragged_->at = now.min;
    dragged_->size = now.size();
    if (isCircle(dragged_)) {  // and stays one
      float across = std::min(moveMode_ == BottomSize || moveMode_ == TopSize ? now.size().y : now.size().x, mostAcross(dragged_));
      dragged_->size = {across, across};
    }
    if (ShouldUpdateToMesh()) UpdateShapeToMesh(dragged_);
    refresh();
  }

  void OnSquareEndDrag() {
    Ref<SceneObject> shape = std::exchange(dragged_, {});
    if (!shape) return;
    auto [x, y] = GridModule->ConvertToGridPosition(GridModule->object().toWorld(shape->at));
    shape->at = GridModule->CellSize * Vec2(x, y);
    shape->size = GridModule->CellSize * Vec2(count(shape->size.x), count(shape->size.y));
    if (ShouldUpdateToMesh()) UpdateShapeToMesh(shape);
    if (ShouldUpdateToMesh() && QuestionMode <= RectangleMeasureExplodedView && moveMode_ != Move) layNet();
    for (const Ref<SceneObject>& one : shapes()) keepOnPaper(one);
    refresh();
  }

 protected:
  // The chosen box is larger than the others.
  void update() override {
    const int before = std::exchange(larger_, boxes->chosen());
    if (before == larger_) return;
    if (before >= 0) scale(boxes->boxes[before]).to(1).in(0.2);
    if (larger_ >= 0) scale(boxes->boxes[larger_]).to(1.2).in(0.2);
  }

 private:
  enum SquareMoveModeEnum { Move, LeftSize, RightSize, BottomSize, TopSize };

  // The middle moves a shape, the outer quarters pull its edges.
  static SquareMoveModeEnum modeAt(Vec2 fromMiddle, Vec2 quarter) {
    if (std::abs(fromMiddle.x) > quarter.x) return fromMiddle.x > 0 ? RightSize : LeftSize;
    if (std::abs(fromMiddle.y) > quarter.y) return fromMiddle.y > 0 ? TopSize : BottomSize;
    return Move;
  }

  List<Ref<SceneObject>> shapes() const {
    if (QuestionMode <= RectangleMeasureExplodedView) return ExplodedViewSquares;
    if (QuestionMode <= RectangleVolume) return {BottomViewSquare, RightViewSquare};
    if (QuestionMode <= CircleExtent) return {CylinderCircle};
    return {CylinderCircleBottom, CylinderCircleTop, CylinderRectangle};
  }
  int count(float length) const { return GridModule->ConvertToGrid(length, MaxSquareSize); }

  // Who solves a question draws the net of a solid that is given.
  bool ShouldUpdateToMesh() const { return !(ManipulationEntry::ManipulationMode == Mode::SolveQuestion && isNet(QuestionMode)); }

  // The other shapes and the solid follow one that has changed.
  void UpdateShapeToMesh(const Ref<SceneObject>& shape) {
    auto [cx, cy] = GridModule->ConvertShapeSizeToGridSize(shape->size);
    Vec2 size = GridModule->CellSize * Vec2(cx, cy);
    if (int face = ExplodedViewSquares.find(shape); face >= 0) return followFace(face, cx, cy);
    if (shape == BottomViewSquare) {
      CubeScale.x = static_cast<float>(cx) * kScale;
      CubeScale.z = static_cast<float>(cy) * kScale;
      RightViewSquare->size.x = size.y;
    }
    if (shape == RightViewSquare) {
      CubeScale.z = static_cast<float>(cx) * kScale;
      CubeScale.y = static_cast<float>(cy) * kScale;
      BottomViewSquare->size.y = size.x;
    }
    if (shape == CylinderCircleBottom || shape == CylinderCircleTop) {
      (shape == CylinderCircleTop ? CylinderCircleBottom : CylinderCircleTop)->size = size;
      CylinderRectangle->size.x = size.x * kPi;
    }
    if (shape == CylinderRectangle) {
      float across = std::min(shape->size.x / kPi, mostAcross(CylinderCircleBottom));
      if (!dragged_) across = std::max(std::round(across), 1.f);
      if (!dragged_) shape->size.x = across * kPi;  // it goes round a circle of whole centimetres
      CylinderCircleBottom->size = CylinderCircleTop->size = {across, across};
    }
    if (shape == CylinderRectangle || shape == CylinderCircleBottom || shape == CylinderCircleTop)
      CylinderScale = {CylinderCircleBottom->size.x * kPi / 2, CylinderRectangle->size.y / 2};
  }

  // A face of the net tells two lengths of the box. A net that would leave the paper is not taken.
  void followFace(int face, int cx, int cy) {
    Vec3 box = CubeScale * (1 / kScale);
    bool lies = face == 0 || face == 5, isSide = face == 1 || face == 3;
    (isSide ? box.z : box.x) = static_cast<float>(cx);
    (lies ? box.z : box.y) = static_cast<float>(cy);
    if (2 * (box.x + box.z) <= static_cast<float>(GridModule->CellCountX) && box.y + 2 * box.z <= static_cast<float>(GridModule->CellCountY))
      CubeScale = box * kScale;
  }

  // In the middle of the paper, with the front in the middle of the cross.
  void layNet() {
    Vec3 box = CubeScale * (1 / kScale);
    double x = box.x, y = box.y, z = box.z;
    Vec2 corner = (Vec2(GridModule->CellCountX, GridModule->CellCountY) - Vec2(2 * (x + z), y + 2 * z)) / 2,
         front = Vec2(std::floor(corner.x), std::floor(corner.y)) + Vec2(z, z);
    const Rect faces[] = {{{0, y}, {x, y + z}}, {{-z, 0}, {0, y}}, {{0, 0}, {x, y}}, {{x, 0}, {x + z, y}}, {{x + z, 0}, {2 * x + z, y}}, {{0, -z}, {x, 0}}};
    for (int i = 0; i < ExplodedViewSquares.count(); ++i) {
      ExplodedViewSquares[i]->at = front + faces[i].min;
      ExplodedViewSquares[i]->size = faces[i].size();
    }
  }

  bool isCircle(const Ref<SceneObject>& shape) const { return shape == CylinderCircle || shape == CylinderCircleBottom || shape == CylinderCircleTop; }
  // The way round a cylinder's circle must find room on the paper, too.
  float mostAcross(const Ref<SceneObject>& circle) const {
    return circle == CylinderCircle ? static_cast<float>(GridModule->CellCountY) : std::floor(static_cast<float>(GridModule->CellCountX) / kPi);
  }
  void keepOnPaper(const Ref<SceneObject>& shape) const {
    Vec2 paper = GridModule->CellSize * Vec2(GridModule->CellCountX, GridModule->CellCountY);
    shape->size = {std::min(shape->size.x, paper.x), std::min(shape->size.y, paper.y)};
    shape->at = {std::clamp(shape->at.x, 0.f, paper.x - shape->size.x), std::clamp(shape->at.y, 0.f, paper.y - shape->size.y)};
  }

  // --- What is read beside the paper ---

  std::string formula(int line) const {
    auto sides = [&](const Ref<SceneObject>& shape) { return formatted("{0}cm × {1}cm = ", count(shape->size.x), count(shape->size.y)); };
    auto circle = [&] { return formatted("{0}cm × {0}cm × 3.14cm = ", numberText(count(CylinderCircleBottom->size.x) * 0.5, "0.#")); };
    const bool first = line == 0;
    if (line == 2) return "";  // the sum of both has a name only
    switch (QuestionMode) {
      case RectangleSurfaceArea:
        return sides(first ? BottomViewSquare : RightViewSquare);
      case RectangleVolume:
        return first ? sides(BottomViewSquare) : std::to_string(count(RightViewSquare->size.y));
      case CylinderSurfaceArea:
        return first ? circle() : sides(CylinderRectangle);
      case CylinderVolume:
        return first ? circle() : joined(count(CylinderRectangle->size.y), "cm");
      default:
        return "";
    }
  }

  void refresh() {
    for (int i = 0; i < answerCount(); ++i) {
      std::string phrase = kLines[QuestionMode].captions[i];
      captions[i]->text = phrase.empty() ? formula(i) : formatted(GetTranslation(phrase), formula(i));
    }
    bool round = isRound(QuestionMode);
    Vec3 size = round ? Vec3{CylinderScale.x * 2 / kPi, CylinderScale.y * 2, CylinderScale.x * 2 / kPi} : CubeScale * (1 / kScale);
    auto make = [&](float k) { return round ? Solid::cylinder(size * k, style::measuring) : Solid::box(size * k, style::white); };
    // As large as its room allows.
    Rect seen{};
    for (Vec2 p : make(1).outline(Pose::fromCorner()))
      seen = {{std::min(seen.min.x, p.x), std::min(seen.min.y, p.y)}, {std::max(seen.max.x, p.x), std::max(seen.max.y, p.y)}};
    Vec2 room = solidRoom->size / seen.size();
    solid->solid = make(std::min({room.x, room.y, 0.45f}));
    const Colour colours[] = {style::rods[8], style::rods[9], style::rods[2]};  // as the shapes on the paper
    for (int i = 0; i < solid->solid.faces.count(); ++i) solid->solid.faces[i].colour = round ? style::fractions : colours[i / 2];
  }

  // --- Answers: each kind of question keeps its own ---

  int answerCount() const { return kLines[QuestionMode].captions.count(); }
  std::array<std::string, 3>& answers() { return answers_[static_cast<std::size_t>(kLines[QuestionMode].group)]; }
  // Fewer lines are higher: a long formula takes two.
  void layLines() {
    constexpr float kTop = 0.27f, kRoom = 2.22f;
    float height = kRoom / static_cast<float>(answerCount());
    for (int i = 0; i < captions.count(); ++i) {
      SceneObject& line = *captions[i]->object().parent();
      line.setShown(i < answerCount());
      line.at.y = kTop - (static_cast<float>(i) + 0.5f) * height;
      captions[i]->object().size.y = height;
    }
  }
  void keepAnswers() {
    for (int i = 0; i < answerCount(); ++i) answers()[static_cast<std::size_t>(i)] = boxes->typed(i);
  }
  void showAnswers() {
    for (int i = 0; i < answerCount(); ++i) boxes->type(answers()[static_cast<std::size_t>(i)], i);
    for (const Ref<Image>& box : boxes->boxes) setTouchable(box, ManipulationEntry::ManipulationMode != Mode::Grading);
  }

  Vec3 CubeScale{0.5f, 0.5f, 0.5f};
  Vec2 CylinderScale;
  std::array<std::array<std::string, 3>, kGroups> answers_;
  int larger_ = -1;  // the box that was chosen last
  Ref<SceneObject> dragged_;
  SquareMoveModeEnum moveMode_ = Move;
  Rect begin_;  // the dragged shape, before
};
COMPONENT(RectangleSheet)

class ManipulationRectangle : public VMController {
 public:
  Ref<SceneObject> keys;
  FIELDS(ManipulationRectangle, keys)

  int GetQuestionSubType() const override { return sheet()->QuestionMode; }
  void SetQuestionSubType(int subType) override {
    for (bool example : {false, true}) sheet(example)->QuestionModeChange(std::clamp(subType, 0, kLines.count() - 1));
  }
  Pieces GetVMObjectDatas() const override { return sheet()->save(); }
  void SetVMObjectsBySavedData(const Pieces& saved, bool /*isQuestion*/, bool isAnswerExample) override { sheet(isAnswerExample)->restore(saved); }
  void ResetBtnClicked(bool /*answerOnly*/) override { sheet()->ResetBoard(); }

  // Line by line, as each has a name; those that the example leaves out don't matter.
  bool CheckBoard(const Pieces& CorrectAnswerObjects, const Pieces& UserAnswerObjects) const override {
    auto linesIn = [](const Pieces& pieces) {
      List<std::string> lines;
      for (const VMSB::Piece& piece : pieces)
        if (auto* text = dynamic_cast<const VMSB::ObjTxt*>(piece.get())) lines.push_back(text->Text);
      return lines;
    };
    List<std::string> own = linesIn(UserAnswerObjects);
    const List<std::string> wanted = linesIn(CorrectAnswerObjects);
    if (own.count() > wanted.count()) own.resize(wanted.size());
    return std::ranges::equal(own, wanted, isSameNumber);
  }

  void touchBegan(const PointEventData& e) override { sheet()->OnSquareBeginDrag(e.InputBeginWorldPosition); }
  void touchMoved(const PointEventData& e) override { sheet()->OnSquareDrag(e.InputDraggingWorldPosition); }
  void touchEnded(const PointEventData&) override { sheet()->OnSquareEndDrag(); }

 protected:
  void start() override {
    keys->setShown(ManipulationEntry::ManipulationMode != Mode::Grading);
    for (bool example : {false, true}) sheet(example)->ResetBoard();
    SetQuestionSubType(sheet()->QuestionMode);
  }
  // Its keys for the kinds of question stand on the left.
  void awake() override {
    if (!MakeEdit::works()) return;
    gameBoard->at = {1.95f, 0.6f};
    gameBoard->scale = {1.14f, 1.14f};
  }
  void onDisable() override {
    if (Ref<RectangleSheet> own = sheet()) own->forgetAnswers();  // the next question has its own
  }

 private:
  Ref<RectangleSheet> sheet(bool example = false) const { return sideFor(example)->get<RectangleSheet>(); }
};
COMPONENT(ManipulationRectangle)
