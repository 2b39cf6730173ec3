// Kindergarten 2, number rods: a rod is missing in the sum; the child taps its place until it fits.
#include "engine/ui/button.h"
#include "lesson/pieces/rod_question.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

class GameController_K2_7 : public Asks<RodSum::Numbers> {
 public:
  Ref<RodQuestion> sum;
  Ref<SceneObject> bulbLight;  // shines when ten, or the rest, is right
  Ref<SceneObject> kickboardBear;
  FIELDS(GameController_K2_7, sum, bulbLight, kickboardBear)
  ACTIONS(GameController_K2_7, RodClick)

  // The next length: up to one more than fits, or down from the first rod's.
  void RodClick() {
    int now = sum->reply(), first = question[0];
    if (sum->isPlus)
      sum->setReply(now + first == 11 ? 1 : now + 1);
    else
      sum->setReply(now == 1 ? first : now - 1);
    lively::note(sum->reply() - 1);
  }

  void CheckResult() override { judge(sum->isRight()); }

 protected:
  RodSum::Numbers draw(Random& random) const override { return sum->draw(random); }

  void buildStage() override {
    bulbLight->hide();
    sum->ask(question);
    sum->setReply(sum->isPlus ? 1 : question[0]);
  }

  Routine showAnswer(bool right) override {
    co_await sum->layOut();
    if (right) {
      bulbLight->show();
      lively::hop(kickboardBear);
    }
    prove(sum);
  }
};
COMPONENT(GameController_K2_7)
