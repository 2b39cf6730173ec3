// Lesson 44, the second one: a rectangle's area and one side are known; the child types the other side.
#include "engine/ui/label.h"
#include "lesson/keys/answer_panel.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/area_board.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
struct Sides {
  int quotient = 15, divisor = 11;
  bool asksDivisor = false;
  bool operator==(const Sides&) const = default;
};
}  // namespace

class BoardLineController_44 : public Asks<Sides> {
 public:
  Ref<SceneObject> paper;  // below the board and its sides' numbers
  Ref<AreaBoard> board;
  Ref<NumberBoxes> answer;
  Ref<Worded> questionText, indicatorHortxt, indicatorVerTxt, indicatorAreaTxt;
  FIELDS(BoardLineController_44, paper, board, answer, questionText, indicatorHortxt, indicatorVerTxt, indicatorAreaTxt)

  void CheckResult() override { judge(answer->value() == wanted()); }

 protected:
  Sides draw(Random& random) const override {
    Sides sides;
    do {
      sides = {random.between(15, 29), random.between(11, 29), difficulty == Normal || (difficulty == Hard && random.coin())};
    } while (sides.quotient == sides.divisor);
    return sides;
  }
  Sides forShow() const override { return {20, 12, difficulty == Normal}; }

  void buildStage() override {
    std::string area = std::to_string(question.quotient * question.divisor);
    questionText->text = question.asksDivisor ? joined(area, " ÷ ? = ", question.quotient) : joined(area, " ÷ ", question.divisor, " =");
    indicatorHortxt->text = question.asksDivisor ? "?" : std::to_string(question.divisor);
    indicatorVerTxt->text = question.asksDivisor ? std::to_string(question.quotient) : "?";
    indicatorAreaTxt->text = area;
    indicatorAreaTxt->colour = style::ink;
    board->marksDifference = false;
    board->setTo(0, 0);
    board->compareWith(question.divisor, question.quotient);
    indicatorHortxt->moveTo(board->corner(question.divisor / 2.0, -1.7));
    indicatorVerTxt->moveTo(board->corner(-2.1, question.quotient / 2.0));
    indicatorAreaTxt->moveTo(board->corner(question.divisor / 2.0, question.quotient / 2.0));
    answer->open();
  }

  // The typed side drawn over the true rectangle, with what is missing or too much; then row by row until the area is right.
  Routine showAnswer(bool right) override {
    const int typed = std::min(answer->value().value_or(0), board->rows);
    auto draw = [this](int side) {
      question.asksDivisor ? board->setTo(side, question.quotient) : board->setTo(question.divisor, side);
      (question.asksDivisor ? indicatorHortxt : indicatorVerTxt)->text = std::to_string(side);
      indicatorAreaTxt->text = std::to_string(board->area());
    };
    draw(typed);
    board->marksDifference = true;
    indicatorAreaTxt->colour = style::white;
    lively::note(right ? 4 : 0);
    co_await seconds(1);
    if (!right) {
      List<int> sides;
      for (int side = typed; side != wanted();) sides.push_back(side += side < wanted() ? 1 : -1);
      co_await proof::walk(sides, draw, indicatorAreaTxt);
      answer->show(wanted());
    }
    if (question.asksDivisor) questionText->text = joined(board->area(), " ÷ ", question.divisor, " = ", question.quotient);
    prove(paper, board, answerCard(questionText), indicatorHortxt, indicatorVerTxt, indicatorAreaTxt);
    co_await seconds(0.8);
  }

 private:
  int wanted() const { return question.asksDivisor ? question.divisor : question.quotient; }
};
COMPONENT(BoardLineController_44)
