// Lesson 313, division with a rest: how many slices with so long a rim go round a pizza; then with a dial, and answers that are typed.
#include <numbers>

#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/carried.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/pieces/sector_dial.h"
#include "lesson/stage_lesson.h"
#include "lessons/muldiv/313_slices/pizza_slices.h"

namespace {
// 25 by 3 is 8, rest 1. The divisor must not be 0, and none of the draws below can give that.
struct Division {
  int dividend = 1, divisor = 1;
  int quotient() const { return dividend / divisor; }
  int rest() const { return dividend % divisor; }
};
}  // namespace

// The divisor is what is asked for: the formula shows □ in its place, and the pizza has slices as
// long as the quotient, so the divisor is their number. While the question is open, the slice keys
// change only the picture and its length. An answer button starts the judging; then beforeSign
// lays the chosen number of slices, and showAnswer goes on from there to the right one.
class GameController_313 : public Asks<Division> {
 public:
  Ref<PizzaSlices> Pizza;
  Ref<Worded> Formula, ArcLengthText, CircumferenceText;
  List<Ref<Button>> AnswerButtons;
  Ref<SceneObject> sliceKeys;
  FIELDS(GameController_313, Pizza, Formula, ArcLengthText, CircumferenceText, AnswerButtons, sliceKeys)
  ACTIONS(GameController_313, OnAddButton, OnSubButton, OnAnswerButton)

  void OnAddButton() { lay(std::min(Pizza->laid + 1, question.divisor)); }
  // One slice stays at least. The upper end has to be the divisor and not a full rim, for the rest
  // can be as long as a slice: 20 ÷ 9 = 2, rest 2, has room for a tenth.
  void OnSubButton() { lay(std::max(Pizza->laid - 1, 1)); }
  void OnAnswerButton(int index) {
    // Kept before the judging, because beforeSign and showAnswer look up the chosen button by it.
    SelectedAnswer = index;
    AnswerButtons[index]->colour = style::chosen;
    judge(numbers[index] == question.divisor);
  }

 protected:
  Division draw(Random& random) const override {
    // The smallest quotient is 20 / 9 = 2, so a slice has a length at all levels.
    return {random.between(byLevel(difficulty, 20, 200, 20), byLevel(difficulty, 99, 699, 99)), random.between(2, 9)};
  }
  Division forShow() const override { return {25, 3}; }

  void prepare() override { sliceKeys->setShown(difficulty != Hard); }
  void buildStage() override {
    writeFormula("□");
    CircumferenceText->text = joined(question.dividend, " cm");
    numbers.clear();
    for (const auto& button : AnswerButtons) {
      int number = question.divisor;
      while (number == question.divisor) number = chance().between(2, 9);
      numbers.push_back(number);
      button->colour = style::white;
    }
    // The wrong numbers may be alike, but none is the divisor. Putting it over one of them
    // afterwards makes it stand there exactly once, which showAnswer needs to find its button.
    numbers[isForShow() ? 0 : chance().between(0, numbers.count() - 1)] = question.divisor;
    for (int i = 0; i < numbers.count(); ++i) AnswerButtons[i]->text = std::to_string(numbers[i]);
    Pizza->whole = question.dividend;
    Pizza->each = question.quotient();
    Pizza->isCut = difficulty != Hard;
    // At Hard all slices lie there at once as one piece: 25 ÷ 3 shows 24 cm, to be divided by the
    // 8 cm of the formula. The texts come after the pizza, because they read how many slices are
    // laid.
    UpdatePizza(difficulty == Hard ? question.divisor : 1);
    UpdateTexts();
  }

  // Slice after slice, as many as the child said; the right number fills the pizza.
  Routine beforeSign(bool right) override {
    prove(Pizza, CircumferenceText->object().parent(), Formula->object().parent(), AnswerButtons[SelectedAnswer]);
    // At Hard, too, the slices must now be seen one by one.
    Pizza->isCut = true;
    // With a number that is too large, laid counts on to it although the drawing ends at the full
    // rim.
    for (int slices = 1; slices <= numbers[SelectedAnswer]; ++slices) {
      UpdatePizza(slices);
      lively::note(slices - 1);
      co_await seconds(0.4);
    }
    // Only the right number gets the rest and the filled formula here; after a wrong one,
    // showAnswer does both at its end.
    if (right) {
      co_await seconds(0.6);
      Fill();
    }
    co_await seconds(0.8);
  }
  // Slices come or go until there are as many as the sum says.
  Routine showAnswer(bool right) override {
    const Ref<Button>& wanted = AnswerButtons[numbers.find(question.divisor)];
    AnswerButtons[SelectedAnswer]->colour = right ? style::sun : style::wrong;
    if (right) co_return;
    prove(wanted);
    // Begins at the child's number, which beforeSign has left in laid: for 3 slices, a 5 goes by
    // way of 4, and a 2 needs one step.
    while (Pizza->laid != question.divisor) {
      UpdatePizza(Pizza->laid + (Pizza->laid < question.divisor ? 1 : -1));
      lively::note(Pizza->laid - 1);
      co_await seconds(0.3);
    }
    wanted->colour = style::sun;
    Fill();
  }

 private:
  void lay(int slices) {
    UpdatePizza(slices);
    UpdateTexts();
    lively::note(slices - 1);
  }
  // Takes the rest away again, too, so isFull has to be set after this call, as Fill does.
  void UpdatePizza(int slices) {
    Pizza->laid = slices;
    Pizza->isFull = false;
    scale(Pizza).from(1.3).to(1).in(0.3);
  }
  // At Hard the length of all slices together is part of the question and does not depend on laid.
  void UpdateTexts() { ArcLengthText->text = joined(question.quotient() * (difficulty == Hard ? question.divisor : Pizza->laid), " cm"); }
  void Fill() {
    UpdatePizza(Pizza->laid);
    Pizza->isFull = true;
    writeFormula(std::to_string(question.divisor));
  }
  void writeFormula(const std::string& divisor) {
    Formula->text = joined(question.dividend, " cm ÷ ", divisor, " = ", question.quotient(), " cm ... ", question.rest(), " cm");
  }
  List<int> numbers;  // on the buttons
  int SelectedAnswer = 0;
};
COMPONENT(GameController_313)

// Two boxes, for the share and the rest, and the digits that fill the chosen one.
class NumberBtn_2 : public Component {
 public:
  List<Ref<Image>> checkBox;
  Ref<Button> gradingBtn;  // comes when both are filled
  FIELDS(NumberBtn_2, checkBox, gradingBtn)
  ACTIONS(NumberBtn_2, ButtonClick, CheckBoxBtn)

  void CheckBoxBtn(int box) {
    chosen = box;
    for (int i : {0, 1}) checkBox[i]->colour = i == box ? style::chosen : style::white;
  }
  // One digit too many empties the box.
  void ButtonClick(int digit) {
    std::string& typed = answerText(chosen)->text;
    // Typing 6 and 7 makes 67; a third digit empties the box and is itself lost. A lone 0 is
    // replaced, so 0 and 5 make 5.
    typed = toInt(typed) > 9 ? "" : typed == "0" ? std::to_string(digit) : typed + std::to_string(digit);
    // Stopped at each digit, so that two pulses never pull at the key's size together; emptying a
    // box hides the key as well.
    pulsing.stop();
    gradingBtn->setShown(!answerText(0)->text.empty() && !answerText(1)->text.empty());
    if (gradingBtn->isShown()) pulsing = run(Pulse());
  }
  // For a new question: the first box is chosen, both are empty, and their colour is set back,
  // since correct may have left it red.
  void PadInit() {
    pulsing.stop();
    gradingBtn->hide();
    CheckBoxBtn(0);
    for (int box : {0, 1}) write(box, "", Colour::bytes(255, 0, 255));
  }
  int value(int box) const { return toInt(answerText(box)->text); }
  // Overwrites what the child typed, so value gives the right number from here on.
  void correct(int box, int number) { write(box, std::to_string(number), Colour::bytes(255, 0, 0)); }

 private:
  Ref<Label> answerText(int box) const { return checkBox[box]->object().getInChildren<Label>(); }
  void write(int box, const std::string& text, Colour colour) {
    answerText(box)->text = text;
    answerText(box)->colour = colour;
  }
  // Three steps of half a second, the last of which brings the key back to its own size.
  Routine Pulse() {
    for (double size : {0.7, 1.3, 1.0}) {
      scale(gradingBtn).to(size).in(0.5);
      co_await seconds(0.5);
    }
  }
  int chosen = 0;
  Ticket pulsing;
};
COMPONENT(NumberBtn_2)

class GameController_313_2 : public Asks<Division> {
 public:
  Ref<SceneObject> paper;  // below the dial and its numbers
  Ref<SectorDial> dial;
  Ref<NumberBtn_2> numberPad;
  Ref<Worded> questionText;
  List<Ref<SceneObject>> panels;  // all that a question needs
  FIELDS(GameController_313_2, paper, dial, numberPad, questionText, panels)
  ACTIONS(GameController_313_2, Grading, Clear)

  void Clear() { dial->open(question.dividend, question.divisor); }
  void Grading() {
    // In the tutorial nothing is judged; the panels go, and buildStage brings them back for the
    // next question.
    if (ingTutorial) return show(false);
    judge(isRight(0) && isRight(1));
  }

 protected:
  Division draw(Random& random) const override {
    const int all = random.between(byLevel(difficulty, 20, 100, 200), byLevel(difficulty, 99, 699, 999));
    // The divisor comes from how many shares there are to be, so that the dial can hold them.
    return {all, all / random.between(byLevel(difficulty, 2, 2, 10), byLevel(difficulty, 10, 10, 20))};
  }
  Division forShow() const override { return {23, 10}; }

  void buildStage() override {
    show(true);
    // The true quotient and not the number of shares drawn, which can be smaller.
    dial->mostSectors = question.quotient();
    Clear();
    questionText->text = joined(question.dividend, " ÷ ", question.divisor, " =");
    numberPad->PadInit();
  }
  // What is wrong is put right; there is time to see it.
  Routine beforeSign(bool) override {
    prove(questionText->object().parent(), numberPad->checkBox);
    for (int box : {0, 1}) {
      // Marked before it is corrected: afterwards isRight would hold for the box in any case.
      proof::mark(&numberPad->checkBox[box]->object(), isRight(box));
      if (!isRight(box)) numberPad->correct(box, wanted(box));
    }
    co_await seconds(2);
  }
  // The dial is divided as it should be; what is left over stands at its hand.
  Routine showAnswer(bool right) override {
    if (right) co_return;
    prove(paper, dial);
    // The child's own sectors go first, so that the right ones start from an empty dial.
    Clear();
    for (int i = 1; i <= question.quotient(); ++i) {
      dial->mark(i * question.divisor);
      lively::note(i - 1);
      // Up to six shares take 0.4 seconds each; more of them share 2.4 seconds, so 12 take 0.2
      // each.
      co_await seconds(std::min(0.4, 2.4 / question.quotient()));
    }
  }

 private:
  int wanted(int box) const { return box == 0 ? question.quotient() : question.rest(); }
  bool isRight(int box) const { return numberPad->value(box) == wanted(box); }
  void show(bool shown) {
    for (const auto& panel : panels) panel->setShown(shown);
  }
};
COMPONENT(GameController_313_2)

// On the handle: follows the finger.
class RedBoxHandler : public Component, public TakesDrags {
 public:
  Event dragged, dropped;
  FIELDS(RedBoxHandler, dragged, dropped)

  void onBeginDrag(PointerEvent&) override { carried.take(*this, position()); }
  // The handle moves first, because whoever hears the event reads its new position.
  void onDrag(PointerEvent& e) override {
    carried.follow(e.world);
    dragged();
  }
  // Whoever hears of the drop is told before the handle is let go.
  void onEndDrag(PointerEvent&) override {
    dropped();
    carried.letGo();
  }

 private:
  Carried carried;
};
COMPONENT(RedBoxHandler)

// A circle that is divided for its own sake: a needle marks off one sector, and a drop repeats it.
class CircleImgBoard : public Asks<Division> {
 public:
  List<Ref<ShapeVisual>> colorCircleImg;  // the first one follows the needle; each lies below the one before
  Ref<Transform> needle, redBoxHandler;
  Ref<Worded> needleNumText, divideNumberText, hintQuizPanelText;
  FIELDS(CircleImgBoard, colorCircleImg, needle, redBoxHandler, needleNumText, divideNumberText, hintQuizPanelText)
  ACTIONS(CircleImgBoard, RedBoxHandlerDrag, RedBoxHandlerDrop)

  void RedBoxHandlerDrag() {
    const Vec2 way = redBoxHandler->position() - needle->position();
    // With x before y the angle counts clockwise from the top. The left half comes out negative
    // and is lifted by a full turn: straight left is -90 and becomes 270.
    const double angle = std::atan2(way.x, way.y) * 180 / std::numbers::pi, clockwise = angle < 0 ? angle + 360 : angle;
    needle->turn = static_cast<float>(-clockwise);
    // At the other levels the needle only turns, without numbers or sectors.
    if (!isAsked()) return;
    // The part of the whole that the needle has passed, rounded down: 100 degrees of 400 are 40000
    // / 360 = 111.
    needleNum = static_cast<int>(clockwise * question.dividend) / 360;
    needleNumText->text = std::to_string(needleNum);
    fill(1);
  }
  void RedBoxHandlerDrop() {
    // A needle at 0 would divide by zero. With 111 of 400, three sectors would fit, and one fewer
    // is shown, which makes 2.
    if (needleNum > 0) fill(question.dividend / needleNum - 1);
  }

 protected:
  Division draw(Random& random) const override { return {random.between(100, 999), random.between(11, 99)}; }
  void prepare() override {
    // Nine colours in turn, from place 1 of the list on; the tenth sector has the first colour
    // again.
    for (int i = 0; i < colorCircleImg.count(); ++i) colorCircleImg[i]->colour = style::rods[i % 9 + 1];
  }
  void buildStage() override {
    if (!isAsked()) return;
    needleNum = 0;
    fill(0);
    divideNumberText->text = std::to_string(question.dividend);
    hintQuizPanelText->text = std::to_string(question.quotient());
  }

 private:
  bool isAsked() const { return difficulty == Easy; }
  void fill(int sectors) {
    // All sectors start at the top and reach further one by one, so what shows of each is the
    // strip beyond the one above it: 100 of 400 gives -90, -180, -270. The first stays even for 0
    // sectors, and the others are set to 0, which clears an earlier drop.
    for (int i = 0; i < colorCircleImg.count(); ++i)
      colorCircleImg[i]->sweep = i < std::max(sectors, 1) ? -360.0f * static_cast<float>((i + 1) * needleNum) / static_cast<float>(question.dividend) : 0;
  }
  // Where the needle stands, in units of the dividend; the drag sets it and the drop reads it.
  int needleNum = 0;
};
COMPONENT(CircleImgBoard)
