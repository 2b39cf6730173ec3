// The example: two numbers are shown, the child types what they make together.
#include "lesson/keys/key_entry.h"
#include "lesson/pieces/count_up.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
struct Sum {
  int a = 0, b = 0;
};
}  // namespace

class GameController_TypeExample : public Asks<Sum> {
 public:
  Ref<Label> sum;
  Ref<KeyEntry> answer;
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
    answer->clear();
  }

  // Above what the child typed it counts on from the first number, as many steps as the second one has.
  Routine showAnswer(bool right) override {
    prove(sum->object().parent(), answer->places);
    if (right) co_return;
    Ref<SceneObject> count;
    co_await proof::steps(question.b, [&](int step) {
      if (count) destroy(count);
      count = CountUp::number(question.a + step, answer->places[0]->position() + Vec2(0, 1.6), Font::Number);
    });
  }
};
COMPONENT(GameController_TypeExample)
