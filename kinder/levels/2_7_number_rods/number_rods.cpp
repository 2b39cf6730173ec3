// Kindergarten 2, number rods: a rod is missing in the sum; the child taps its place until it fits.
#include "engine/ui/image.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/rod_question.h"
#include "lesson/stage_lesson.h"

namespace {
constexpr Colour kOff = Colour::hex(0xA8B0D0);  // tints the glass
}

class GameController_K2_7 : public Asks<RodSum::Numbers> {
 public:
  Ref<RodQuestion> sum;
  Ref<Image> bulb;
  List<Ref<SceneObject>> lights;  // shine with the bulb when the rod fits
  Ref<SceneObject> kickboardBear;
  FIELDS(GameController_K2_7, sum, bulb, lights, kickboardBear)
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

  void CheckResult() override {
    clickInducedFun.stop();
    judge(sum->isRight());
  }

 protected:
  RodSum::Numbers draw(Random& random) const override { return sum->draw(random); }

  void buildStage() override {
    shine(false);
    sum->ask(question);
    sum->setReply(sum->isPlus ? 1 : question[0]);
    clickInducedFun = run(ClickInducedEffect());
  }

  Routine showAnswer(bool right) override {
    prove(sum);
    if (!right) co_return sum->showLevel();
    shine(true);
    prove(bulb->object().parent(), lights);
    lively::hop(kickboardBear);
  }

 private:
  // The missing rod pulses until the check: it wants a tap.
  Routine ClickInducedEffect() {
    while (true)
      for (double size : {0.9, 1.1}) {
        scale(sum->get<RodSum>()->replyRod()).to(size).in(1);
        co_await seconds(1);
      }
  }

  void shine(bool on) {
    bulb->colour = on ? style::white : kOff;
    for (const auto& light : lights) light->setShown(on);
  }

  Ticket clickInducedFun;
};
COMPONENT(GameController_K2_7)
