// Lesson 31, sums with three-digit numbers: the hidden number is charged and drained like a battery, or grows by steps.
#include "engine/ui/shapes.h"
#include "engine/ui/slider.h"
#include "lesson/pieces/lively.h"
#include "lesson/tutorial/tutorial_actions.h"
#include "lessons/addsub/31_saucer/saucer_sum.h"

// The first lesson: the number is the energy in a gauge; a slider says how fast it is charged or drained.
class GameControll_31 : public SaucerSum {
 public:
  Ref<ShapeVisual> energyGaugeFill, energyGaugeFill2;  // as high as there is energy; they fade into each other
  Ref<Slider> speedControll;                           // from -5 to 5
  Ref<SceneObject> addLine, subLine;                   // energy runs along them while the gauge is charged or drained
  Ref<SceneObject> ufoTwinkler;
  double gaugeHeight = 6;
  FIELDS(GameControll_31, energyGaugeFill, energyGaugeFill2, speedControll, addLine, subLine, ufoTwinkler, gaugeHeight)
  ACTIONS(GameControll_31, speedSliderControll)

  void speedSliderControll() {
    addLine->setShown(speedControll->value() > 0);
    subLine->setShown(speedControll->value() < 0);
  }

 protected:
  Sum draw(Random& random) const override {
    bool adds = random.coin();
    return {adds ? random.between(100, 900) : random.between(200, 999), random.between(10, 99), adds};
  }
  Sum forShow() const override { return difficulty == Hard ? Sum{3, 200, true} : Sum{200, 3, true}; }
  int firstValue() const override { return difficulty == Easy ? question.first : 0; }
  // Nobody can take away more than there is.
  int mostShown() const override { return difficulty == Normal && !question.adds ? question.first : 999; }
  const char* unknown() const override { return "?"; }
  double arrival() const override { return 2; }
  void flyAway() override { move(ufo).to(ufoPos[2]).after(3).in(2); }

  void buildStage() override {
    SaucerSum::buildStage();
    speedControll->set(0);
    speedSliderControll();
    showEnergy();
    number().from(0).to(0.8).in(1).ease(Ease::Linear).pingPong().each([this](double v) { GaugeTwinkle(v); });
    run(EnergyCharging());
    run(Twinkle());
  }
  Routine showAnswer(bool right) override {
    prove(ufo);
    co_await SaucerSum::showAnswer(right);
  }

 private:
  // Reads the speed at each tick: the next one adds it, the sooner the faster. So the last one is still added when the handle is back in the middle,
  // and only then can the number be handed in.
  Routine EnergyCharging() {
    for (int value = 0;;) {
      if (value) change(value);
      showEnergy();
      value = static_cast<int>(speedControll->value());
      submit->interactable = value == 0;
      co_await seconds(value ? 1 - std::abs(value) / 5.0 : 1);
    }
  }
  Routine Twinkle() {
    for (;; co_await seconds(0.5)) scale(ufoTwinkler).punch({3, 0.2}).in(0.3);
  }
  void GaugeTwinkle(double v) {
    energyGaugeFill->object().opacity = v;
    energyGaugeFill2->object().opacity = 0.8 - v;
  }
  void showEnergy() {
    for (const auto& fill : {energyGaugeFill, energyGaugeFill2}) fill->object().size = {fill->object().size.x, std::max(0.05, gaugeHeight * value_ / 999)};
  }
};
COMPONENT(GameControll_31)

// The second lesson: a slider chooses a step, which is added once a second.
class GameController_31 : public SaucerSum {
 public:
  Ref<Slider> slider;
  List<Ref<SceneObject>> ufoEffect;  // while it shrinks, while it grows
  Ref<Worded> ufoText;               // the step
  FIELDS(GameController_31, slider, ufoEffect, ufoText)
  ACTIONS(GameController_31, OnSliderBarValueChange)

  void OnSliderBarValueChange() {
    const int step = steps[slider->value()];
    ufoText->text = joined(step > 0 ? "+" : step < 0 ? "−" : "", std::abs(step));
    submit->interactable = step == 0;
    ufoEffect[0]->setShown(step < 0);
    ufoEffect[1]->setShown(step > 0);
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
  const char* unknown() const override { return "???"; }
  double arrival() const override { return 1; }
  void flyAway() override { move(ufo).to(ufoPos[2]).in(1); }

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
