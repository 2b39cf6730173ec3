// The rod counter: a counter of two digits runs as fast as its slider says, and is stopped when each digit says how long its rod is.
#include "engine/base/numbers.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "kinder/pieces/second_look.h"
#include "lesson/pieces/lively.h"

namespace {
struct NumberRodInsert {
  int show1, show2;  // the rods, and the digits that are asked for
  bool operator==(const NumberRodInsert&) const = default;
};
constexpr NumberRodInsert kQuestions[] = {{0, 4}, {1, 2}, {1, 5}, {2, 1}, {1, 8}, {2, 6}, {3, 3}, {2, 9}, {3, 7}, {4, 2}};
}  // namespace

class NoRodQus : public LooksAgain<NumberRodInsert> {
 public:
  List<Ref<SceneObject>> digits;  // two strips that run upward: the ones, and the tens
  List<Ref<Image>> rods;          // the tens' rod first
  Ref<Slider> slider;
  FIELDS(NoRodQus, digits, rods, slider)

  void CheckResult() override { judge(question == NumberRodInsert{digitOn(1), digitOn(0)}); }

 protected:
  NumberRodInsert ask() const override { return kQuestions[stageCount - 1]; }

  void layOut() override {
    rods[0]->picture = question.show1 ? joined("rod:", question.show1) : "";
    rods[0]->setShown(question.show1 > 0);
    rods[1]->picture = joined("rod:", question.show2);
    for (const auto& strip : digits) strip->at.y = 0;
    plusOne = 0;
    slider->set(0);
  }

  void update() override {
    LooksAgain::update();
    if (!isOpen()) return;
    double speed = slider->value() * 3;
    float& height = digits[0]->at.y;
    // At rest it shows a whole digit.
    height += static_cast<float>(speed > 0 ? speed * Time::delta : (nearest(height) - height) * std::min(1.0, 12 * Time::delta));
    if (height < kTurn - 0.01) return;
    height = 0;
    if (++plusOne == 10) {
      stopTweens(digits[1]);
      digits[1]->at.y = plusOne = 0;
    } else {
      moveLocal(digits[1]).to(Vec2(digits[1]->at.x, plusOne * kStep)).in(1);
    }
    lively::note(plusOne);
  }

  // After a wrong number both digits begin anew and count the units of their rods.
  Routine showAnswer(bool right) override {
    slider->set(0);
    int wanted[] = {question.show2, question.show1};
    for (int i : {0, 1}) turnTo(i, right ? wanted[i] : 0, 0.3);
    co_await seconds(right ? 0.3 : 0.8);
    for (int i : {1, 0}) {  // the tens first
      const Ref<Image>& rod = rods[1 - i];
      if (right) {
        lively::hop(rod);
        lively::note(i == 1 ? 0 : 2);
        co_await seconds(0.4);
      }
      for (int unit = 1; !right && unit <= wanted[i]; ++unit) {
        turnTo(i, unit, 0.2);
        lively::ring(rod->object().toWorld({0, rod->drawnSize().y * (unit - 0.5) / wanted[i]}), style::sun);
        lively::note(unit - 1);
        co_await seconds(0.35);
      }
    }
    co_await seconds(0.4);
  }

 private:
  static constexpr double kStep = 2.4, kTurn = 10 * kStep;  // from digit to digit, and once round
  void turnTo(int strip, int digit, double time) { moveLocal(digits[strip]).to(Vec2(digits[strip]->at.x, digit * kStep)).in(time); }
  static double nearest(double height) { return std::round(height / kStep) * kStep; }
  int digitOn(int strip) const { return static_cast<int>(std::round(digits[strip]->at.y / kStep)) % 10; }

  int plusOne = 0;  // turns
};
COMPONENT(NoRodQus)
