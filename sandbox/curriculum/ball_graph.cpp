// Balls of five colours and a table that tells how many there are of each. A child counts the balls that lie there, or lays as many as the
// table tells, out of the table's own balls.
#include <map>

#include "engine/base/numbers.h"
#include "engine/physics/glide.h"
#include "sandbox/boards/number_boxes.h"
#include "sandbox/boards/vm_controller.h"

using Mode = ManipulationEntry::ManipulationModeEnum;

// One in the table stays there; a copy of it rolls to wherever it is pulled.
class VMGraph211Ball : public Component {
 public:
  enum ColorType { Red, Yellow, Green, Blue, Purple };
  ColorType BallColor = Red;
  bool IsBaseObject = false;  // in the table
  Ref<SceneObject> mat;
  FIELDS(VMGraph211Ball, BallColor, IsBaseObject, mat)

  std::optional<Vec2> pulledTo;
  bool held = false;
  double letGoAt = 0;

 protected:
  void update() override {
    if (IsBaseObject || ManipulationEntry::ManipulationMode == Mode::Grading) return;
    Ref<Glide> body = get<Glide>();
    const double radius = object().rect().size().x / 2 * object().worldScale().x;
    bool onMat = mat->worldRect().grown(-radius).holds(position());
    constexpr double kRollsOn = 0.7;  // seconds: it comes to where the finger left it
    if (!held && onMat && Time::now > letGoAt + kRollsOn) pulledTo.reset();
    if (pulledTo) body->push(*pulledTo - position());
    body->radius = onMat || !pulledTo ? static_cast<float>(radius) : 0;  // on its way from the table it passes the others
    body->walls = pulledTo ? Ref<SceneObject>() : mat;
  }
};
ENUM_NAMES(VMGraph211Ball::ColorType, Red, Yellow, Green, Blue, Purple)
COMPONENT(VMGraph211Ball)

class VMGraph211BallTableCell : public Component {
 public:
  VMGraph211Ball::ColorType CellColorType = VMGraph211Ball::Red;
  FIELDS(VMGraph211BallTableCell, CellColorType)
};
COMPONENT(VMGraph211BallTableCell)

class VMGraph211RightBoard : public Component {
 public:
  List<Ref<VMGraph211BallTableCell>> AllTableCells;
  Ref<NumberBoxes> BallCount;  // a box in each cell
  List<Ref<VMGraph211Ball>> AllBallPrefabs;
  Ref<SceneObject> Mat;
  FIELDS(VMGraph211RightBoard, AllTableCells, BallCount, AllBallPrefabs, Mat)

  List<Ref<VMGraph211Ball>> AllBallObjects;

  Ref<VMGraph211Ball> addBall(int colour) {
    for (const Ref<VMGraph211Ball>& one : AllBallPrefabs) {
      if (one->BallColor != colour) continue;
      Ref<VMGraph211Ball> made = copyWith(one, &object());
      made->IsBaseObject = false;
      made->mat = Mat;
      made->moveTo(one);
      AllBallObjects.push_back(made);
      return made;
    }
    return {};
  }
  void clear() {
    for (const Ref<VMGraph211Ball>& one : AllBallObjects)
      if (one) destroy(one);
    AllBallObjects.clear();
    for (int i = 0; i < AllTableCells.count(); ++i) BallCount->type(0, i);
  }
};
COMPONENT(VMGraph211RightBoard)

class VMGraph211Controller : public VMController {
 public:
  enum QuestionType { AnswerWithCount, AnswerWithBall };
  int questionType = AnswerWithCount;
  Ref<VMGraph211RightBoard> MainRightBoard, GradingRightBoard;
  Ref<SceneObject> keys;
  FIELDS(VMGraph211Controller, MainRightBoard, GradingRightBoard, keys)

  int GetQuestionSubType() const override { return questionType; }
  void SetQuestionSubType(int subType) override {
    questionType = subType;
    QuestionModeChange(*MainRightBoard);
    QuestionModeChange(*GradingRightBoard);
    keys->setShown(countsAreTyped());
  }
  void ResetBtnClicked(bool /*answerOnly*/) override { MainRightBoard->clear(); }

  Pieces GetVMObjectDatas() const override {
    List<VMSB::Piece> all;
    const VMGraph211RightBoard& board = *MainRightBoard;
    for (int i = 0; i < board.AllTableCells.count(); ++i) {
      auto cell = record<VMSB::ObjGraph211>();
      cell->ColorType = board.AllTableCells[i]->CellColorType;
      cell->NumText = board.BallCount->typed(i).empty() ? "0" : board.BallCount->typed(i);  // without a number it would be a ball
      all.push_back(cell);
    }
    for (const Ref<VMGraph211Ball>& one : board.AllBallObjects) {
      if (!one) continue;
      auto saved = record<VMSB::ObjGraph211>();
      saved->ColorType = one->BallColor;
      saved->Pos = one->object().at;
      all.push_back(saved);
    }
    return all;
  }

  void SetVMObjectsBySavedData(const Pieces& saved, bool /*isQuestion*/, bool isAnswerExample) override {
    VMGraph211RightBoard& board = isAnswerExample ? *GradingRightBoard : *MainRightBoard;
    Pieces all = saved;
    if (isAnswerExample) {
      board.clear();  // of the last question's
      const std::optional<VMSB>& question = MainController()->NowQuestion;
      if (question && countBalls(saved).empty())  // they were counted, and belong to the question
        std::ranges::copy_if(question->ObjectDatas, std::back_inserter(all), isBall);
    }
    for (const VMSB::Piece& piece : all) {
      auto* one = dynamic_cast<const VMSB::ObjGraph211*>(piece.get());
      if (!one) continue;
      if (isBall(piece)) {
        if (Ref<VMGraph211Ball> ball = board.addBall(one->ColorType)) ball->object().at = one->Pos;
      } else if (int count = toInt(one->NumText)) {  // a cleared table shows 0
        for (int i = 0; i < board.AllTableCells.count(); ++i)
          if (board.AllTableCells[i]->CellColorType == one->ColorType) board.BallCount->type(count, i);
      }
    }
  }

  // The cells as they stand, and of each colour as many balls. An example without balls asks for none: they were counted.
  bool CheckBoard(const Pieces& CorrectAnswerObjects, const Pieces& UserAnswerObjects) const override {
    Pieces cells;
    std::ranges::remove_copy_if(CorrectAnswerObjects, std::back_inserter(cells), isBall);
    auto wanted = countBalls(CorrectAnswerObjects);
    return VMController::CheckBoard(cells, UserAnswerObjects) && (wanted.empty() || wanted == countBalls(UserAnswerObjects));
  }

  void touchBegan(const PointEventData& e) override {
    if (!ballsAreLaid()) return;
    for (const Ref<SceneObject>& met : e.InputBeginSelctedDraggableObjects)
      if (Ref<VMGraph211Ball> ball = met->get<VMGraph211Ball>()) return OnBallPointerDown(ball, e.InputBeginWorldPosition);
  }
  void touchMoved(const PointEventData& e) override {
    if (dragged_) dragged_->pulledTo = e.InputDraggingWorldPosition;
  }
  // Beside the mat it is put away.
  void touchEnded(const PointEventData& e) override {
    Ref<VMGraph211Ball> ball = std::exchange(dragged_, {});
    if (!ball) return;
    ball->held = false;
    ball->letGoAt = Time::now;
    Rect mat = MainRightBoard->Mat->worldRect();
    if (!mat.holds(e.InputEndWorldPosition)) return destroy(ball);
    Rect inner = mat.grown(-0.6);
    ball->pulledTo = Vec2(std::clamp(e.InputEndWorldPosition.x, inner.min.x, inner.max.x), std::clamp(e.InputEndWorldPosition.y, inner.min.y, inner.max.y));
  }

 protected:
  void start() override { SetQuestionSubType(questionType), MainRightBoard->clear(); }
  void onDisable() override {
    if (Ref<VMGraph211Ball> ball = std::exchange(dragged_, {})) destroy(ball);
  }

 private:
  static Mode mode() { return ManipulationEntry::ManipulationMode; }
  // Whoever makes a question, or plays, needs both.
  bool countsAreTyped() const { return mode() != Mode::Grading && (mode() != Mode::SolveQuestion || questionType == AnswerWithCount); }
  bool ballsAreLaid() const { return mode() != Mode::Grading && (mode() != Mode::SolveQuestion || questionType == AnswerWithBall); }

  void QuestionModeChange(VMGraph211RightBoard& board) {
    for (const Ref<Image>& box : board.BallCount->boxes) setTouchable(box, countsAreTyped());
    board.BallCount->choose(countsAreTyped() ? 0 : -1);
  }
  void OnBallPointerDown(const Ref<VMGraph211Ball>& touched, Vec2 finger) {
    dragged_ = touched->IsBaseObject ? MainRightBoard->addBall(touched->BallColor) : touched;
    dragged_->held = true;
    dragged_->pulledTo = finger;
    dragged_->object().toFront();
  }

  static bool isBall(const VMSB::Piece& piece) {
    auto* one = dynamic_cast<const VMSB::ObjGraph211*>(piece.get());
    return one && one->NumText.empty();
  }
  static std::map<int, int> countBalls(const Pieces& pieces) {
    std::map<int, int> count;
    for (const VMSB::Piece& piece : pieces)
      if (isBall(piece)) ++count[dynamic_cast<const VMSB::ObjGraph211&>(*piece).ColorType];
    return count;
  }

  Ref<VMGraph211Ball> dragged_;
};
COMPONENT(VMGraph211Controller)
