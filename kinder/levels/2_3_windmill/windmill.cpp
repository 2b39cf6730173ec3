// Kindergarten 2, the pinwheel: the child turns it as often as the number says, by tapping or blowing; each turn sends a gust.
#include "engine/input/fingers.h"
#include "engine/ui/image.h"
#include "kinder/pieces/counted.h"
#include "kinder/pieces/gusts.h"
#include "lesson/pieces/count_up.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

namespace {
constexpr double kWheel = 2;  // its radius
}

// Walks to and fro between two places, with rests.
class Stroller : public Component {
 public:
  List<Ref<Transform>> ends;
  FIELDS(Stroller, ends)

 protected:
  void start() override { run(walk()); }

 private:
  Routine walk() {
    while (true)
      for (int end : {1, 0}) {
        co_await seconds(chance().real(0, 4));
        object().mirrored = end == 0;
        co_await finished(move(this).to(ends[end]).in(chance().real(11, 15)).ease(Ease::Linear));
      }
  }
};
COMPONENT(Stroller)

class GameController_K2_3 : public Asks<int> {  // how many turns
 public:
  Ref<SceneObject> pinwheel, windEffect, turtle;
  Ref<Image> decoImg;          // the monkey whose fur blows
  List<std::string> decoImgs;  // calm, and blown about
  Ref<Counted> asked;
  Ref<Gusts> winds;
  FIELDS(GameController_K2_3, pinwheel, windEffect, turtle, decoImg, decoImgs, asked, winds)
  ACTIONS(GameController_K2_3, PinwheelBtn, Blown)

  void PinwheelBtn() {
    if (!std::exchange(isRotate, true)) run(RotatePinwheel());
  }
  // Only while an answer is awaited.
  void Blown() {
    if (isOpen()) PinwheelBtn();
  }

  void CheckResult() override { judge(winds->count == question); }

 protected:
  int draw(Random& random) const override { return random.between(1, 10); }
  bool isAnswered() const override { return winds->count > 0; }

  // It can also be turned while the board is closed: that changes no answer.
  void update() override {
    if (isOpen() || Time::scale == 0) return;
    for (const Finger& finger : fingers().all())
      if (finger.phase == Finger::Began && distance(finger.world(), pinwheel->position()) < kWheel) PinwheelBtn();
  }

  void clearStage() override {
    isRotate = false;
    pinwheel->turn = 0;
    decoImg->picture = decoImgs[0];
    decoImg->object().turn = 0;
    winds->clear();
  }
  void buildStage() override { asked->show(question, "pinwheel"); }

  Routine showAnswer(bool right) override {
    prove(winds->sent(), asked);
    if (!right) co_await get<CountUp>()->count(winds->sent());
  }

 private:
  Routine RotatePinwheel() {
    windEffect->show();
    turn(pinwheel).by(360).in(1).ease(Ease::Linear);
    run(MonkeyShake());
    lively::nod(turtle);                 // it ducks
    if (!winds->send()) winds->clear();  // too many for the places: from the beginning
    co_await seconds(1);
    isRotate = false;
  }

  Routine MonkeyShake() {
    decoImg->picture = decoImgs[1];
    for (float lean : {5, 0, -5, 5, 0, -5}) {
      decoImg->object().turn = lean;
      co_await seconds(0.25);
    }
    decoImg->object().turn = 0;
    co_await seconds(0.2);
    decoImg->picture = decoImgs[0];
  }

  bool isRotate = false;
};
COMPONENT(GameController_K2_3)
