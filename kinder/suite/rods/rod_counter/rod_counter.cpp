// The rod counter: a counter of two digits runs as fast as its slider says, and is stopped when each digit says how long its rod is.
#include "engine/base/numbers.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "kinder/pieces/second_look.h"
#include "lesson/pieces/count_up.h"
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
    if (!isOpen() || isTickHeld()) return;
    float& height = digits[0]->at.y;
    height += static_cast<float>(slider->value() * 3 * Time::delta);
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

  // The units of both rods are counted, the tens' first.
  Routine showAnswer(bool right) override {
    slider->set(0);
    if (right) co_return;
    const int lengths[] = {question.show1, question.show2};
    const double beat = std::min(0.35, 2.6 / (lengths[0] + lengths[1]));
    for (int i : {0, 1})
      for (int unit = 1; unit <= lengths[i]; ++unit) {
        const Vec2 place = rods[i]->object().toWorld({0, rods[i]->drawnSize().y * (unit - 0.5) / lengths[i]});
        CountUp::number(unit, place, Font::Label);
        CountUp::tone(unit - 1);
        co_await seconds(beat);
      }
  }

 private:
  static constexpr double kStep = 2.4, kTurn = 10 * kStep;  // from digit to digit, and once round
  // The nearer one, where it stands between two.
  int digitOn(int strip) const { return static_cast<int>(std::round(digits[strip]->at.y / kStep)) % 10; }

  int plusOne = 0;  // turns
};
COMPONENT(NoRodQus)
