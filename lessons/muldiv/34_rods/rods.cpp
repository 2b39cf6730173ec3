// Lesson 34, what division means: how many rods of one length fill a rectangle. At the easiest level the child lays them; later they fly in as typed.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/keys/keypads.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/pieces/simple_line_draw.h"

namespace {
// The divisor is the length of a rod and the quotient the number of rods; the dividend is their
// product, so there is no rest.
struct Division {
  int divisor = 1, quotient = 1;
};
// Neither number is above 10 in either table, so the rectangles fit the grid of 10 by 10 that
// prepare sets up. The first row is the one for show: 12 ÷ 6 = 2.
const List<Division> kFirst{{6, 2}, {4, 3}, {3, 4},  {2, 6}, {7, 2}, {2, 7}, {5, 3}, {3, 5}, {8, 2}, {4, 4}, {2, 8}, {9, 2}, {6, 3},  {3, 6}, {2, 9}, {10, 2},
                            {5, 4}, {4, 5}, {2, 10}, {7, 3}, {8, 3}, {6, 4}, {4, 6}, {3, 8}, {9, 3}, {3, 8}, {7, 4}, {4, 7}, {10, 3}, {6, 5}, {5, 6}, {3, 10}},
    kHard{{8, 4}, {4, 8}, {7, 5}, {5, 7},  {9, 4},  {6, 6}, {4, 9}, {10, 4}, {8, 5}, {5, 8}, {4, 10}, {7, 6}, {6, 7}, {9, 5}, {5, 9},
          {8, 6}, {6, 8}, {7, 7}, {10, 5}, {5, 10}, {9, 6}, {6, 9}, {8, 7},  {7, 8}, {9, 7}, {7, 9},  {8, 8}, {9, 8}, {8, 9}, {9, 9}};
constexpr double FLYING_TIME = 0.6;
// One more than the largest quotient in the tables, so a typed number that is cut down to it is
// still wrong.
constexpr int kMostRods = 11;
}  // namespace

// The question is a row of the level's table.
class BoardLineController_34 : public Asks<int, SimpleLineDraw> {
 public:
  Ref<Transform> answerRectPos;  // where the next rod waits
  Ref<SceneObject> answerPrefab, board;
  Ref<AnswerKeypad> answerKeypad;
  FIELDS(BoardLineController_34, answerRectPos, answerPrefab, board, answerKeypad)

 protected:
  // Never the same row twice running, and not the first one at first.
  int draw(Random& random) const override {
    // The question is still the previous row here; it is drawn again until the row differs, which
    // needs a table of at least two rows.
    int row = question;
    while (row == question) row = random.between(0, table().count() - 1);
    return row;
  }
  int forShow() const override { return 0; }

  void prepare() override {
    SetupGridInfo(10, 10);
    LINE_DRAGGABLE = difficulty == Easy;
    answerKeypad->SetAnswerListener([this](int answer) { OnKeypadAnswer(answer); });
  }
  void clearStage() override { ClearAnswerRect(); }
  void buildStage() override {
    ResetLines();
    GetSqureLine(asked().divisor, asked().quotient);
    InstantiateAnswerRect();
    answerKeypad->SetQuestionText(joined(asked().divisor * asked().quotient, " ÷ ", asked().divisor, " = "));
    answerKeypad->ClearAnswer();
    // At Easy the key comes only when the last rod lies in its place; laid also reads from it
    // whether a rod still waits.
    answerKeypad->keypad->child("Enter")->setShown(difficulty != Easy);
  }

  void touchBegan(const PointEventData& e) override {
    const Vec2 beside = e.InputBeginWorldPosition - answerRectPos->position();
    // The touch may miss the waiting rod by a little: 0.4 beyond its ends, and 0.7 up or down from
    // its middle. Once all rods are laid, none can be taken up again.
    isDragging = difficulty == Easy && laid() < asked().quotient && std::abs(beside.x) < asked().divisor * GRID_WIDTH / 2 + 0.4 && std::abs(beside.y) < 0.7;
    SimpleLineDraw::touchBegan(e);
  }
  void touchMoved(const PointEventData& e) override {
    if (isDragging) answerObjList.back()->moveTo(e.InputDraggingWorldPosition);
    SimpleLineDraw::touchMoved(e);
  }
  void touchEnded(const PointEventData& e) override {
    // The flag is cleared as it is read, so one drag puts down one rod.
    if (std::exchange(isDragging, false)) SetAnswerRectPosition();
    SimpleLineDraw::touchEnded(e);
  }

  Routine beforeSign(bool) override {
    if (difficulty == Easy) co_return;
    // The first rod waits there since buildStage; each further one is made when the one before has
    // landed. Four rods fly for 2.4 seconds. At Easy the child has laid them all already.
    for (int row = 0; row < answerNum; ++row) {
      if (row > 0) InstantiateAnswerRect();
      co_await finished(move(answerObjList.back()).to(GetRectUnitPosition(row)).in(FLYING_TIME).ease(Ease::CubicInOut));
      lively::note(row);
    }
  }

  // The rows are counted; what is missing there or too much is lilac.
  Routine showAnswer(bool right) override {
    prove(board, pooledLines, answerObjList, answerKeypad->selectBox, answerKeypad->questionText, answerKeypad->answerText);
    if (right) co_return;
    const std::string lilac = joined("toy-grid:", asked().divisor, ":1:wrong:edged");
    // Typing 4 for 12 ÷ 6 leaves two rods too many, rows 2 and 3; they turn lilac and get no
    // number.
    for (int row = asked().quotient; row < answerObjList.count(); ++row) answerObjList[row]->get<Image>()->picture = lilac;
    co_await proof::steps(asked().quotient, [this, lilac](int count) {
      // Typing 1 for 12 ÷ 6 leaves one rod: at the count of 2 another is made, put straight into
      // its row and coloured as missing.
      if (count > answerObjList.count()) {
        InstantiateAnswerRect();
        answerObjList.back()->moveTo(GetRectUnitPosition(count - 1));
        answerObjList.back()->get<Image>()->picture = lilac;
        prove(answerObjList.back());
      }
      answerObjList[count - 1]->getInChildren<Label>()->text = std::to_string(count);
    });
  }

 private:
  const List<Division>& table() const { return difficulty == Hard ? kHard : kFirst; }
  const Division& asked() const { return table()[question]; }
  // Of those that the child has laid, from the top; the last one made still waits.
  int laid() const { return answerObjList.count() - (answerKeypad->keypad->child("Enter")->isShown() ? 0 : 1); }
  // The middle of a rod, counted from the top left corner with y going down: a rod of 6 in row 1
  // lies 3 cells to the right and 1.5 down.
  Vec2 GetRectUnitPosition(int row) const { return LEFTTOP + Vec2(asked().divisor * GRID_WIDTH / 2, -(row + 0.5) * GRID_HEIGHT); }

  void OnKeypadAnswer(int answer) {
    // Kept before the judging, as beforeSign lets that many rods fly. A 0 becomes 1, for one rod
    // waits in any case, and it stays wrong because no quotient is below 2.
    answerNum = difficulty == Easy ? answer : std::clamp(answer, 1, kMostRods);
    judge(answerNum == asked().quotient);
  }

  void InstantiateAnswerRect() {
    Ref<SceneObject> rod = copy(answerPrefab);
    rod->get<Image>()->picture = joined("toy-grid:", asked().divisor, ":1:right:edged");
    rod->size = Vec2(asked().divisor * GRID_WIDTH, GRID_HEIGHT);
    rod->moveTo(answerRectPos);
    rod->show();
    // Only a rod that the child is to take up pulses, and only while the question is open.
    if (difficulty == Easy && isOpen()) scale(rod).to(1.3).speed(1.5).ease(Ease::CubicOut).pingPong();
    // The newest rod has to be the last in the list: dragging, dropping and flying all take it
    // from there.
    answerObjList.push_back(rod);
  }
  void ClearAnswerRect() {
    for (const auto& rod : answerObjList) destroy(rod);
    answerObjList.clear();
  }

  // Into the first free row, wherever in the rectangle it was dropped; from elsewhere back.
  void SetAnswerRectPosition() {
    const Ref<SceneObject> rod = answerObjList.back();
    if (!PossibleToPutBlockInRange(rod->position())) return rod->moveTo(answerRectPos);
    const int row = answerObjList.count() - 1;
    // The waiting rod pulses without end; it has to stop and get its own size back before it lies
    // in its row.
    stopTweens(rod);
    rod->scale = {1, 1};
    rod->moveTo(GetRectUnitPosition(row));
    lively::note(row);
    // With a quotient of 2, the rod in row 0 calls for the next, and the one in row 1 brings
    // Enter.
    row + 1 < asked().quotient ? InstantiateAnswerRect() : answerKeypad->keypad->child("Enter")->show();
  }
  bool PossibleToPutBlockInRange(Vec2 middle) const {
    // The middle of the rod decides, and it must lie inside the rectangle, not on its edge; y is
    // negative below the top.
    const Vec2 in = middle - LEFTTOP;
    return in.x > 0 && in.x < asked().divisor * GRID_WIDTH && in.y < 0 && in.y > -asked().quotient * GRID_HEIGHT;
  }

  List<Ref<SceneObject>> answerObjList;  // the rods in the order of their making
  int answerNum = 0;
  bool isDragging = false;
};
COMPONENT(BoardLineController_34)
