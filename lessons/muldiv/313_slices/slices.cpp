// Lesson 313, division with a rest: how many slices with so long a rim go round a pizza; then with a dial, and answers that are typed.
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/sector_dial.h"
#include "lesson/stage_lesson.h"
#include "lessons/muldiv/313_slices/pizza_slices.h"

namespace {
struct Division {
  int dividend = 1, divisor = 1;
  int quotient() const { return dividend / divisor; }
  int rest() const { return dividend % divisor; }
  bool operator==(const Division&) const = default;
};
}  // namespace

class GameController_313 : public Asks<Division> {
 public:
  Ref<PizzaSlices> Pizza;
  Ref<Worded> Formula, ArcLengthText, CircumferenceText;
  List<Ref<Button>> AnswerButtons;
  Ref<SceneObject> sliceKeys;
  FIELDS(GameController_313, Pizza, Formula, ArcLengthText, CircumferenceText, AnswerButtons, sliceKeys)
  ACTIONS(GameController_313, Slice, Answer)

  // As long as another one fits.
  void Slice(int by) {
    const int slices = Pizza->laid + by;
    if (slices < 1 || slices > question.divisor) return lively::nod(Pizza);
    UpdatePizza(slices);
    lively::note(slices - 1);
  }
  void Answer(int index) {
    SelectedAnswer = index;
    judge(numbers[index] == question.divisor);
  }

 protected:
  Division draw(Random& random) const override {
    while (true) {
      Division d{random.between(byLevel(difficulty, 20, 200, 20), byLevel(difficulty, 99, 699, 99)), random.between(2, 9)};
      if (d.rest() < d.quotient()) return d;  // or one slice more would go round than the sum says
    }
  }
  Division forShow() const override { return {25, 3}; }

  void prepare() override { sliceKeys->setShown(difficulty != Hard); }
  void buildStage() override {
    Formula->text = joined(question.dividend, " ÷ ? = ", question.quotient(), " … ", question.rest());
    CircumferenceText->text = joined(question.dividend, " cm");
    numbers.clear();
    for (int number = 2; number <= 9; ++number)
      if (number != question.divisor) numbers.push_back(number);
    chance().shuffle(numbers);
    numbers.resize(AnswerButtons.size());
    numbers[isForShow() ? 0 : chance().between(0, numbers.count() - 1)] = question.divisor;
    for (int i = 0; i < numbers.count(); ++i) {
      AnswerButtons[i]->text = std::to_string(numbers[i]);
      AnswerButtons[i]->colour = style::white;
    }
    Pizza->whole = question.dividend;
    Pizza->each = question.quotient();
    Pizza->isCut = difficulty != Hard;
    Pizza->showsRest = false;
    UpdatePizza(difficulty == Hard ? question.divisor : 1);
  }

  // Slice after slice, as many as the child said; then slices come or go until the pizza is full but for the rest.
  Routine showAnswer(bool right) override {
    const Ref<Button>&tapped = AnswerButtons[SelectedAnswer], &wanted = AnswerButtons[numbers.find(question.divisor)];
    tapped->colour = right ? style::sun : style::wrong;
    prove(Pizza, ArcLengthText->object().parent(), CircumferenceText->object().parent(), Formula->object().parent(), tapped, wanted);
    Pizza->isCut = true;
    const int said = numbers[SelectedAnswer], aside = std::abs(said - question.divisor);
    for (int slices = 1; slices <= said; ++slices) {
      UpdatePizza(slices);
      lively::note(slices - 1);
      co_await seconds(std::min(0.3, 2.0 / said));
    }
    co_await seconds(0.5);
    while (Pizza->laid != question.divisor) {
      UpdatePizza(Pizza->laid + (Pizza->laid < question.divisor ? 1 : -1));
      lively::note(Pizza->laid - 1);
      co_await seconds(std::min(0.3, 1.5 / aside));
    }
    Pizza->showsRest = true;
    wanted->colour = style::sun;
    Formula->text = joined(question.dividend, " ÷ ", question.divisor, " = ", question.quotient(), " … ", question.rest());
    punchScale(Formula, 1.1).in(0.4);
    lively::hop(Pizza);
    co_await seconds(1);
  }

 private:
  void UpdatePizza(int slices) {
    Pizza->laid = slices;
    ArcLengthText->text = joined(Pizza->length(), " cm");
    punchScale(Pizza, 1.04).in(0.25);
  }
  List<int> numbers;  // on the buttons
  int SelectedAnswer = 0;
};
COMPONENT(GameController_313)

class GameController_313_2 : public Asks<Division> {
 public:
  Ref<SceneObject> paper;  // below the dial and its numbers
  Ref<SectorDial> dial;
  Ref<NumberBoxes> answer;  // the share and the rest
  Ref<Worded> questionText, wholeText;
  FIELDS(GameController_313_2, paper, dial, answer, questionText, wholeText)

  void CheckResult() override { judge(answer->value(0) == question.quotient() && answer->value(1) == question.rest()); }

 protected:
  Division draw(Random& random) const override {
    int all = random.between(byLevel(difficulty, 20, 100, 200), byLevel(difficulty, 99, 699, 999)), share = 0;
    // The divisor comes from how many shares there are to be, so that the dial can hold them.
    share = random.between(byLevel(difficulty, 2, 2, 10), byLevel(difficulty, 10, 10, 20));
    return {all, all / share};
  }
  Division forShow() const override { return {23, 10}; }

  void buildStage() override {
    dial->open(question.dividend, question.divisor);
    questionText->text = joined(question.dividend, " ÷ ", question.divisor, " =");
    answer->open();
    wholeText->object().parent()->hide();
  }
  // The slices are counted; then comes the rest, which may be too thin to be seen.
  Routine showAnswer(bool right) override {
    dial->open(question.dividend, question.divisor);
    prove(paper, dial, questionText->object().parent(), answer->boxes);
    for (int i = 1; i <= question.quotient(); ++i) {
      dial->mark(i * question.divisor);
      answer->type(i, 0);
      lively::note(i - 1);
      co_await seconds(std::min(0.4, 3.0 / question.quotient()));
    }
    if (!right) answer->show(question.quotient(), 0);
    co_await seconds(0.4);
    if (question.rest() > 0) {
      wholeText->text = joined(question.dividend - question.rest(), " + ", question.rest(), " = ", question.dividend);
      wholeText->object().parent()->show();
      prove(wholeText->object().parent());
      lively::grow(wholeText->object().parent());
    }
    if (!right) answer->show(question.rest(), 1);
    co_await seconds(1);
  }
};
COMPONENT(GameController_313_2)

// A circle that is divided for its own sake.
class CircleImgBoard : public Asks<Division> {
 public:
  Ref<SectorDial> dial;
  Ref<Worded> divideNumberText, hintQuizPanelText;
  FIELDS(CircleImgBoard, dial, divideNumberText, hintQuizPanelText)

 protected:
  Division draw(Random& random) const override { return {random.between(100, 999), random.between(11, 99)}; }
  void buildStage() override {
    dial->open(question.dividend);
    divideNumberText->text = std::to_string(question.dividend);
    hintQuizPanelText->text = std::to_string(question.quotient());
  }
};
COMPONENT(CircleImgBoard)
