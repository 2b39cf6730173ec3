// Lesson 210, the tables of 2, 4 and 5: a finger fills rows or columns of a grid until they are as many as the question says; then they turn green.
#include "engine/ui/label.h"
#include "lesson/pieces/area_board.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

namespace {
constexpr int kMost = 9;
const List<int> kTables{2, 4, 5};
struct Times {
  int table = 0, by = 0;
};
}  // namespace

class GameCountroller_210 : public Asks<Times> {
 public:
  Ref<SceneObject> paper;  // below the board and its sides' numbers
  Ref<AreaBoard> board;
  Ref<Worded> qText, indicatorHortxt, indicatorVerTxt, answerText;
  std::string answerPrefix;  // before the number of columns
  FIELDS(GameCountroller_210, paper, board, qText, indicatorHortxt, indicatorVerTxt, answerText, answerPrefix)
  ACTIONS(GameCountroller_210, Filled, EnterBtnClicked, ClearBtnClicked)

  void Filled() {
    SetAnswerPlane(filled());
    const double middle = filled() - 0.5;  // of the newest bed
    lively::puff(byRows() ? board->corner(question.by / 2.0, middle) : board->corner(middle, question.table / 2.0));
  }
  // Counts what was filled, then judges; the other key judges at once.
  void EnterBtnClicked() {
    isAnswerChecking = true;
    CheckResult();
  }
  void CheckResult() override { judge(filled() == wanted()); }
  void ClearBtnClicked() {
    fillTo(0);
    writeQuestion();
  }

 protected:
  // Neither number may be the one drawn before it, as a place in the list of tables or as a factor: 5 × 2 never comes, nor 5 after a 2.
  Times draw(Random& random) const override {
    int table = question.by, by = 0;
    while (table == question.by) table = random.between(0, 2);
    do by = random.between(2, 9);
    while (by == table);
    return {kTables[table], by};
  }
  Times forShow() const override { return {4, 3}; }
  bool isAnswered() const override { return filled() > 0; }

  void prepare() override { board->otherFill = style::sun; }
  // Easy and Normal fill columns as high as the table's number, Hard fills rows.
  void buildStage() override {
    isAnswerChecking = false;
    board->grows = byRows() ? AreaBoard::Down : AreaBoard::Across;
    board->columns = byRows() ? question.by : kMost;
    board->rows = byRows() ? kMost : question.table;
    board->compareWith(0, 0);
    fillTo(0);
    writeQuestion();
  }

  Routine beforeSign(bool /*right*/) override {
    prove(paper, board, qText->object().parent(), answerText->object().parent(), indicatorHortxt, indicatorVerTxt);
    board->grows = AreaBoard::Still;
    if (!isAnswerChecking) co_return;
    showWanted();
    for (int count = 0, all = filled(); count <= all; ++count) {
      fillTo(count);
      SetAnswerPlane(count);
      if (count > 0) lively::note(count);
      co_await seconds(0.4);
    }
    co_await seconds(1);
  }
  // The right area below the child's, and the whole sum.
  Routine showAnswer(bool right) override {
    if (right) co_return;
    showWanted();
    qText->text = joined(question.table, "  ×  ", question.by, "  =  ", question.table * question.by);
    punchScale(qText, 1.1).in(0.4);
  }

 private:
  bool byRows() const { return difficulty == Hard; }
  int filled() const { return byRows() ? board->high : board->wide; }
  int wanted() const { return byRows() ? question.table : question.by; }
  void fillTo(int count) { byRows() ? board->setTo(question.by, count) : board->setTo(count, question.table); }
  void showWanted() { board->compareWith(question.by, question.table); }

  void writeQuestion() {
    const int area = question.table * question.by;
    qText->text = difficulty == Easy     ? joined(question.table, "  ×  ", question.by, "  =  ?")
                  : difficulty == Normal ? joined(question.table, "  ×  ?  =  ", area)
                                         : joined(" ?  ×  ", question.by, "  =  ", area);
    indicatorHortxt->text = difficulty == Normal ? answerPrefix + "?" : joined(byRows() ? "" : answerPrefix, question.by);
    indicatorVerTxt->text = byRows() ? "? ×" : joined(question.table, " ×");
    answerText->text = difficulty == Easy ? "?" : std::to_string(area);
  }
  // What so many columns or rows make.
  void SetAnswerPlane(int count) {
    board->fill = count == wanted() ? style::right : style::multiplying;
    answerText->text = std::to_string(count * (byRows() ? question.by : question.table));
    if (difficulty == Normal) indicatorHortxt->text = std::to_string(count);
    if (byRows()) indicatorVerTxt->text = joined(count, " ×");
  }

  bool isAnswerChecking = false;
};
COMPONENT(GameCountroller_210)
