// Lesson 34, what division means: how many rods of one length fill a rectangle. At the easiest level the child lays them; later they fly in as typed.
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/keys/answer_panel.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/area_board.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
struct Division {
  int divisor = 1, quotient = 1;
  bool operator==(const Division&) const = default;
};
const List<Division> kFirst{{6, 2}, {4, 3}, {3, 4},  {2, 6}, {7, 2}, {2, 7}, {5, 3}, {3, 5}, {8, 2}, {4, 4}, {2, 8}, {9, 2}, {6, 3},  {3, 6}, {2, 9}, {10, 2},
                            {5, 4}, {4, 5}, {2, 10}, {7, 3}, {8, 3}, {6, 4}, {4, 6}, {3, 8}, {9, 3}, {3, 8}, {7, 4}, {4, 7}, {10, 3}, {6, 5}, {5, 6}, {3, 10}},
    kHard{{8, 4}, {4, 8}, {7, 5}, {5, 7},  {9, 4},  {6, 6}, {4, 9}, {10, 4}, {8, 5}, {5, 8}, {4, 10}, {7, 6}, {6, 7}, {9, 5}, {5, 9},
          {8, 6}, {6, 8}, {7, 7}, {10, 5}, {5, 10}, {9, 6}, {6, 9}, {8, 7},  {7, 8}, {9, 7}, {7, 9},  {8, 8}, {9, 8}, {8, 9}, {9, 9}};
}  // namespace

class BoardLineController_34 : public Asks<Division> {
 public:
  Ref<AreaBoard> board;
  Ref<Transform> rectangle;  // its middle, where rods belong
  Ref<DragPiece> rod;        // the next one
  Ref<NumberBoxes> answer;
  Ref<SceneObject> keys;
  Ref<Worded> questionText;
  FIELDS(BoardLineController_34, board, rectangle, rod, answer, keys, questionText)
  ACTIONS(BoardLineController_34, Laid)

  // Into the first free row, wherever in the rectangle it was dropped.
  void Laid() {
    if (rod->place) {
      board->setTo(question.divisor, board->high + 1);
      lively::note(board->high - 1);
      if (board->high == question.quotient) {
        rod->hide();
        keys->show();
      }
    }
    rod->startAt(rod->home());
    scale(rod).from(0.5).to(1).in(0.25).ease(Ease::BackOut);
  }
  void CheckResult() override { judge(answer->value() == question.quotient); }

 protected:
  Division draw(Random& random) const override { return random.pick(difficulty == Hard ? kHard : kFirst); }
  Division forShow() const override { return {5, 2}; }

  void buildStage() override {
    board->setTo(0, 0);
    board->counted = 0;
    board->compareWith(question.divisor, question.quotient);
    rectangle->moveTo(board->corner(question.divisor / 2.0, question.quotient / 2.0));
    questionText->text = joined(question.divisor * question.quotient, " ÷ ", question.divisor, " =");
    rod->get<Image>()->picture = joined("toy-grid:", question.divisor, ":1:right");
    rod->get<Image>()->object().size = Vec2(question.divisor, 1) * (board->corner(1, 0).x - board->corner(0, 0).x);
    rod->startAt(rod->home());
    rod->show();
    rod->locked = difficulty != Easy;
    keys->setShown(difficulty != Easy);
    answer->open();
  }

  // Rods fly into the rows, as many as the child says. Those that fill the rectangle are counted.
  Routine showAnswer(bool right) override {
    const int typed = std::clamp(answer->value().value_or(1), 1, board->rows);
    prove(board, rod, answerCard(questionText));
    if (difficulty != Easy)
      for (int i = 1; i <= typed; ++i) {
        rod->moveTo(rod->home());
        co_await finished(move(rod).to(board->corner(question.divisor / 2.0, i - 0.5)).in(std::min(0.3, 2.0 / typed)).ease(Ease::CubicInOut));
        board->setTo(question.divisor, i);
        lively::note(i - 1);
      }
    rod->hide();
    co_await seconds(0.5);
    auto count = [this](int rods) {
      board->setTo(question.divisor, std::max(rods, std::min(board->high, question.quotient)));
      board->counted = rods;
      answer->type(rods);
    };
    co_await proof::steps(question.quotient, count, answer->boxes[0]);
    if (!right) answer->show(question.quotient);
    co_await seconds(0.6);
  }
};
COMPONENT(BoardLineController_34)
