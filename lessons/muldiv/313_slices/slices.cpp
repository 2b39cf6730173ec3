// Lesson 313, division with a rest: how many slices with so long a rim go round a pizza; then with a dial, and answers that are typed.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/sector_dial.h"
#include "lesson/stage_lesson.h"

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
  Ref<Image> Pizza;
  Ref<Worded> Formula, ArcLengthText;
  List<Ref<Button>> AnswerButtons;
  Ref<SceneObject> sliceKeys;
  FIELDS(GameController_313, Pizza, Formula, ArcLengthText, AnswerButtons, sliceKeys)
  ACTIONS(GameController_313, Slice, Answer)

  void Slice(int by) {
    UpdatePizza(std::clamp(UserDivisor + by, 0, 10));
    lively::note(UserDivisor - 1);
  }
  void Answer(int index) {
    SelectedAnswer = index;
    AnswerButtons[index]->chosen = true;
    judge(numbers[index] == question.divisor);
  }

 protected:
  Division draw(Random& random) const override {
    return {random.between(byLevel(difficulty, 20, 200, 20), byLevel(difficulty, 99, 699, 99)), random.between(2, 9)};
  }
  Division forShow() const override { return {25, 3}; }

  void prepare() override { sliceKeys->setShown(difficulty != Hard); }
  void buildStage() override {
    Formula->text = say(question.dividend, " ÷ ? = ", question.quotient(), " … ", question.rest());
    numbers.clear();
    for (int i = 0; i < AnswerButtons.count(); ++i) {
      int wrong = 0;
      while (wrong == 0 || wrong == question.divisor) wrong = chance().between(2, 9);
      numbers.push_back(wrong);
    }
    numbers[isForShow() ? 0 : chance().between(0, numbers.count() - 1)] = question.divisor;
    for (int i = 0; i < numbers.count(); ++i) {
      AnswerButtons[i]->text = std::to_string(numbers[i]);
      AnswerButtons[i]->chosen = false;
    }
    UpdatePizza(difficulty == Hard ? 0 : 1);
  }
  // Slice after slice, as many as the child said; the right number then fills the pizza with the rest.
  Routine showAnswer(bool right) override {
    prove(Pizza, ArcLengthText, Formula->object().parent());
    for (int slices = 1; slices <= numbers[SelectedAnswer]; ++slices) {
      UpdatePizza(slices);
      lively::note(slices - 1);
      co_await seconds(0.35);
    }
    co_await seconds(0.4);
    Formula->text = say(question.dividend, " ÷ ", question.divisor, " = ", question.quotient(), " … ", question.rest());
    if (right) {
      Pizza->amount = 1;
      lively::hop(Pizza);
    }
    co_await seconds(0.9);
  }

 private:
  void UpdatePizza(int slices) {
    UserDivisor = slices;
    int length = slices * question.quotient();
    Pizza->amount = std::min(1.0f, static_cast<float>(length) / static_cast<float>(question.dividend));
    ArcLengthText->text = say(length, " cm");
    punchScale(Pizza, 1.06).in(0.25);
  }
  List<int> numbers;  // on the buttons
  int UserDivisor = 1, SelectedAnswer = 0;
};
COMPONENT(GameController_313)

class GameController_313_2 : public Asks<Division> {
 public:
  Ref<SectorDial> dial;
  Ref<NumberBoxes> answer;  // the share and the rest
  Ref<Worded> questionText;
  FIELDS(GameController_313_2, dial, answer, questionText)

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
    questionText->text = say(question.dividend, " ÷ ", question.divisor, " =");
    answer->open();
  }
  Routine showAnswer(bool right) override {
    dial->open(question.dividend, question.divisor);
    prove(dial, answer->boxes);
    for (int i = 1; i <= question.quotient(); ++i) {
      dial->mark(i * question.divisor);
      lively::note(i - 1);
      co_await seconds(question.quotient() > 10 ? 0.1 : 0.2);
    }
    if (!right) {
      answer->show(question.quotient(), 0);
      answer->show(question.rest(), 1);
    }
    co_await seconds(1.2);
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
