// Lesson 210, the tables of 2, 4 and 5: a finger fills rows or columns of a grid until they are as many as the question says; then they turn green.
#include "engine/ui/label.h"
#include "lesson/pieces/area_board.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
constexpr int kMost = 9;
const List<int> kTables{2, 4, 5};
struct Times {
  int table = 2, by = 2;
  bool operator==(const Times&) const = default;
};
}  // namespace

class GameCountroller_210 : public Asks<Times> {
 public:
  Ref<SceneObject> paper;  // below the board and its sides' numbers
  Ref<AreaBoard> board;
  Ref<Worded> qText, indicatorHortxt, indicatorVerTxt, answerText;
  FIELDS(GameCountroller_210, paper, board, qText, indicatorHortxt, indicatorVerTxt, answerText)
  ACTIONS(GameCountroller_210, SetAnswerPlane)

  void SetAnswerPlane() {
    write(filled());
    double middle = filled() - 0.5;  // of the newest bed
    lively::puff(difficulty == Hard ? board->corner(question.by / 2.0, middle) : board->corner(middle, question.table / 2.0));
  }
  void CheckResult() override { judge(filled() == wanted()); }

 protected:
  Times draw(Random& random) const override { return {random.pick(kTables), random.between(2, 9)}; }
  Times forShow() const override { return {4, 3}; }
  bool isAnswered() const override { return filled() > 0; }

  // Easy and Normal fill columns as high as the table's number, Hard fills rows.
  void buildStage() override {
    bool byRows = difficulty == Hard;
    board->grows = byRows ? AreaBoard::Down : AreaBoard::Across;
    board->columns = byRows ? question.by : kMost;
    board->rows = byRows ? kMost : question.table;
    board->setTo(byRows ? question.by : 0, byRows ? 0 : question.table);
    measure(board->columns, board->rows);
    std::string area = std::to_string(question.table * question.by);
    qText->text = difficulty == Easy     ? joined(question.table, " × ", question.by, " =")
                  : difficulty == Normal ? joined(question.table, " × ? = ", area)
                                         : joined("? × ", question.by, " = ", area);
    indicatorHortxt->text = difficulty == Normal ? "?" : std::to_string(question.by);
    indicatorVerTxt->text = byRows ? "?" : std::to_string(question.table);
    answerText->text = difficulty == Easy ? "?" : area;
  }

  // Counts what was filled, row by row or column by column.
  Routine showAnswer(bool right) override {
    board->grows = AreaBoard::Still;
    auto grow = [this](int count) {
      difficulty == Hard ? board->setTo(question.by, count) : board->setTo(count, question.table);
      measure(board->wide, board->high);
      write(count);
    };
    co_await proof::steps(right ? filled() : wanted(), grow, answerText);
    if (difficulty != Easy) {  // easy sums end with the number that was counted
      qText->text = joined(question.table, " × ", question.by, " = ", question.table * question.by);
      punchScale(qText, 1.1).in(0.4);
    }
    prove(paper, board, qText->object().parent(), answerText->object().parent(), indicatorHortxt, indicatorVerTxt);
    co_await seconds(0.8);
  }

 private:
  int filled() const { return difficulty == Hard ? board->high : board->wide; }
  int wanted() const { return difficulty == Hard ? question.table : question.by; }
  // The sides' numbers stand at the middle of so many columns and rows.
  void measure(int columns, int rows) {
    indicatorHortxt->moveTo({board->corner(columns / 2.0, 0).x, indicatorHortxt->position().y});
    indicatorVerTxt->moveTo({indicatorVerTxt->position().x, board->corner(0, rows / 2.0).y});
  }
  void write(int count) {
    board->fill = count == wanted() ? style::right : style::multiplying;
    answerText->text = std::to_string(count * (difficulty == Hard ? question.by : question.table));
    if (difficulty == Normal) indicatorHortxt->text = std::to_string(count);
    if (difficulty == Hard) indicatorVerTxt->text = std::to_string(count);
  }
};
COMPONENT(GameCountroller_210)
