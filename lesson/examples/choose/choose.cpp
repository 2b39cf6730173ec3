// The example: a number is shown, the child taps the same one.
#include "lesson/keys/number_pad.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

class GameController_ChooseExample : public Asks<int> {
 public:
  Ref<Label> shown;
  Ref<NumberPad> pad;
  FIELDS(GameController_ChooseExample, shown, pad)
  ACTIONS(GameController_ChooseExample, CheckAnswer)

  void CheckAnswer(int number) { judge(number == question); }

 protected:
  int draw(Random& random) const override { return random.between(1, byLevel(difficulty, 5, 7, 9)); }
  int forShow() const override { return 3; }

  void buildStage() override {
    shown->text = std::to_string(question);
    pad->open();
  }

  // The shown number goes to the key with the same one, and fits.
  Routine showAnswer(bool right) override {
    prove(shown->object().parent(), pad->showVerdict(question));
    if (!right) co_await proof::layOver(proof::copyOf(&shown->object()), pad->keys[question - 1]->position(), 0, 0.7);
  }
};
COMPONENT(GameController_ChooseExample)
