// Lesson 31, sums with three-digit numbers: the hidden number is charged and drained like a battery, or grows by steps.
#include "engine/ui/shapes.h"
#include "engine/ui/slider.h"
#include "lesson/pieces/lively.h"
#include "lesson/tutorial/tutorial_actions.h"
#include "lessons/addsub/31_saucer/saucer_sum.h"

// The first lesson: the number is the energy in a gauge; a slider says how fast it is charged or drained.
class GameControll_31 : public SaucerSum {
 public:
  Ref<ShapeVisual> energyGauge;  // as high as there is energy
  Ref<Slider> speedControll;     // from -5 to 5
  Ref<SceneObject> addEnergy, subEnergy;
  double gaugeHeight = 6;
  FIELDS(GameControll_31, energyGauge, speedControll, addEnergy, subEnergy, gaugeHeight)

 protected:
  Sum draw(Random& random) const override {
    bool adds = random.coin();
    return {adds ? random.between(100, 900) : random.between(200, 999), random.between(10, 99), adds};
  }
  Sum forShow() const override { return difficulty == Hard ? Sum{3, 200, true} : Sum{200, 3, true}; }
  int firstValue() const override { return difficulty == Easy ? question.first : 0; }
  // Nobody can take away more than there is.
  int mostShown() const override { return difficulty == Normal && !question.adds ? question.first : 999; }
  // Only the proof goes by steps.
  void showStep(int by) override {
    SaucerSum::showStep(by);
    ufoText->object().parent()->setShown(by != 0);
  }

  void buildStage() override {
    SaucerSum::buildStage();
    speedControll->set(0);
    showEnergy();
    run(EnergyCharging());
  }
  Routine showAnswer(bool right) override {
    prove(energyGauge->object().parent());
    co_await SaucerSum::showAnswer(right);
  }

 private:
  Routine EnergyCharging() {
    while (true) {
      int speed = static_cast<int>(speedControll->value());
      submit->interactable = speed == 0;
      addEnergy->setShown(speed > 0);
      subEnergy->setShown(speed < 0);
      if (speed == 0) {
        showEnergy();  // a verdict may have set it
        co_await nextFrame();
        continue;
      }
      co_await seconds(1 - std::abs(speed) / 5.0);
      co_await nextFrame();
      change(speed);
      showEnergy();
    }
  }
  void showEnergy() { energyGauge->object().size = {energyGauge->object().size.x, std::max(0.05, gaugeHeight * value_ / 999)}; }
};
COMPONENT(GameControll_31)

// The second lesson: a slider chooses a step, which is added once a second.
class GameController_31 : public SaucerSum {
 public:
  Ref<Slider> slider;
  List<Ref<SceneObject>> ufoEffect;  // while it shrinks, while it grows
  FIELDS(GameController_31, slider, ufoEffect)
  ACTIONS(GameController_31, OnSliderBarValueChange)

  void OnSliderBarValueChange() {
    showStep(steps[slider->value()]);
    submit->interactable = steps[slider->value()] == 0;
  }

 protected:
  Sum draw(Random& random) const override {
    if (random.coin()) {
      int first = random.between(100, 999);
      return {first, random.between(10, first - 1), false};
    }
    int first = random.between(100, 499);
    return {first, random.between(10, 998 - first), true};
  }
  Sum forShow() const override { return difficulty == Hard ? Sum{13, 10, true} : Sum{120, 3, true}; }
  int firstValue() const override { return byLevel(difficulty, question.first, 0, question.second); }
  void showStep(int by) override {
    SaucerSum::showStep(by);
    ufoEffect[0]->setShown(by < 0);
    ufoEffect[1]->setShown(by > 0);
  }

  void buildStage() override {
    SaucerSum::buildStage();
    slider->set(3);
    OnSliderBarValueChange();
    run(AnswerInput());
  }

 private:
  Routine AnswerInput() {
    while (true) {
      co_await seconds(1);
      if (int step = steps[slider->value()]) {
        change(step);
        punchScale(hiddenText(), 1.2).in(0.3);
        lively::note(step > 0 ? 4 : 2);
      }
    }
  }
  const List<int> steps{-100, -10, -1, 0, 1, 10, 100};
};
COMPONENT(GameController_31)

// A step of their tutorials: the hand waits until so much is left to go.
class TutorialAwaitSum : public TutorialAction {
 public:
  Ref<SaucerSum> game;
  int toGo = 0;
  FIELDS(TutorialAwaitSum, game, toGo)

  Routine ExcuteAction() override {
    co_await until([this] { return game->toGo() <= toGo; });
    handOver();
  }
};
COMPONENT(TutorialAwaitSum)
