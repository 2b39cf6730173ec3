// Lesson 64, a decimal divided by a whole number on paper: the child writes the quotient digit by digit, and each line below follows.
#include "engine/ui/label.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
struct Division {
  int tenths = 1, by = 2;
  bool operator==(const Division&) const = default;
};
const List<Division> kEasy{{1, 2}, {2, 2}, {2, 4}, {2, 5}, {3, 2}, {3, 3}, {3, 5}, {4, 2}, {4, 4},
                           {4, 5}, {5, 2}, {6, 2}, {6, 3}, {6, 4}, {8, 2}, {8, 4}, {8, 5}, {8, 8}},
    kHard{{11, 2}, {22, 2}, {32, 4}, {12, 5}, {23, 2}, {33, 3}, {13, 5}, {24, 2}, {34, 4}, {14, 5}, {25, 2}, {36, 2},
          {16, 3}, {26, 4}, {36, 4}, {18, 2}, {28, 4}, {38, 5}, {18, 6}, {27, 6}, {36, 6}, {15, 6}, {21, 6}};
}  // namespace

class GameController_64 : public Asks<Division> {
 public:
  Ref<NumberBoxes> answer;         // ones, tenths and hundredths of the quotient
  List<Ref<Worded>> canBeDivided;  // the digits of what is divided
  Ref<Worded> toDivide;
  List<Ref<Worded>> below;       // the written division: lines of three digits, each under its place; a product, and what is left
  List<Ref<SceneObject>> rules;  // under each product
  FIELDS(GameController_64, answer, canBeDivided, toDivide, below, rules)
  ACTIONS(GameController_64, Typed)

  // From the left, as far as there are digits.
  void Typed() {
    int left = 0, line = 0;
    const int digits[] = {question.tenths / 10, question.tenths % 10, 0};
    for (const auto& digit : below) digit->text = "";
    for (int i = 0; i < 3; ++i) rules[i]->setShown(answer->value(i).has_value() && (i == 0 || rules[i - 1]->isShown()));
    for (int place = 0; place < 3; ++place) {
      left = left * 10 + digits[place];
      if (!answer->value(place)) break;
      int product = *answer->value(place) * question.by;
      if (place == 0) product %= 10;  // there is no room for more
      left -= product;
      write(line++, place, product);
      if (place == 2 || left != 0) write(line, place, left);
      if (place < 2) {
        write(line, place + 1, digits[place + 1]);
        if (place == answer->chosen()) lively::hop(below[3 * line + place + 1]);  // brought down just now
      }
      ++line;
    }
  }
  void CheckResult() override {
    int hundredths = question.tenths * 10 / question.by;
    int typed = 0;
    for (int place = 0; place < 3; ++place) typed = typed * 10 + answer->value(place).value_or(0);
    judge(typed == hundredths);
  }

 protected:
  Division draw(Random& random) const override { return random.pick(difficulty == Easy ? kEasy : kHard); }
  Division forShow() const override { return {12, 5}; }

  void buildStage() override {
    const int digits[] = {question.tenths / 10, question.tenths % 10, 0};
    for (int i = 0; i < canBeDivided.count(); ++i) canBeDivided[i]->text = std::to_string(digits[i]);
    toDivide->text = std::to_string(question.by);
    answer->open();
    Typed();
  }
  // Digit by digit, each with its product and what is left; beside them stands what was multiplied.
  Routine showAnswer(bool right) override {
    int hundredths = question.tenths * 10 / question.by;
    const int digits[] = {hundredths / 100, hundredths / 10 % 10, hundredths % 10};
    if (!right) {
      answer->open();
      Typed();
      co_await seconds(0.4);
    }
    for (int i = 0; i < 3; ++i) {
      if (!right) {
        answer->choose(i);
        answer->show(digits[i], i);
        Typed();
        if (digits[i] > 0) tell(i, digits[i]);
      }
      lively::hop(answer->boxes[i]);
      lively::note(i * 2);
      co_await seconds(right ? 0.3 : 0.9);
    }
    Typed();
    for (const auto& box : answer->boxes)
      if (!right) box->colour = style::sun;
    prove(answer->boxes, toDivide, canBeDivided, below, rules);
    co_await seconds(0.8);
  }

 private:
  void tell(int step, int digit) {
    Ref<Label> product = proof::mark("Product", rules[0]->parent())->add<Label>();
    product->moveTo(below[6 * step + 2]->position() + Vec2(3.3, 0));
    product->font = Font::Number;
    product->colour = style::numbers;
    product->text = joined(question.by, " × ", digit, " = ", question.by * digit);
    lively::grow(&product->object());
  }
  // With its last digit at that place.
  void write(int line, int place, int number) {
    if (number < 0) return void(below[3 * line + place]->text = std::to_string(number));
    do below[3 * line + place]->text = std::to_string(number % 10);
    while ((number /= 10) > 0 && --place >= 0);
  }
};
COMPONENT(GameController_64)
