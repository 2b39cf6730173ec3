// The example: two numbers are shown, the child types what they make together.
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
struct Sum {
  int a = 0, b = 0;
  bool operator==(const Sum&) const = default;
};
}  // namespace

class GameController_TypeExample : public Asks<Sum> {
 public:
  Ref<Label> sum;
  Ref<NumberBoxes> answer;
  FIELDS(GameController_TypeExample, sum, answer)

  void CheckResult() override { judge(answer->value() == question.a + question.b); }

 protected:
  Sum draw(Random& random) const override {
    int most = byLevel(difficulty, 5, 20, 49);
    int a = random.between(1, most);
    return {a, random.between(1, most)};
  }
  Sum forShow() const override { return {3, 4}; }

  void buildStage() override {
    sum->text = joined(question.a, " + ", question.b, " =");
    answer->open();
  }

  // From the first number it counts on, as many steps as the second one has.
  Routine showAnswer(bool right) override {
    prove(sum->object().parent(), answer->boxes[0]);
    if (right) co_return;
    co_await seconds(0.5);
    answer->show(question.a);
    co_await seconds(0.5);
    co_await proof::steps(question.b, [this](int step) { answer->show(question.a + step); });
    co_await seconds(0.5);
  }
};
COMPONENT(GameController_TypeExample)
