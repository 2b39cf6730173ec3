// Ten balls on a pier: the child pushes as many of them on board as the sum makes.
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "kinder/pieces/counted.h"
#include "kinder/pieces/second_look.h"
#include "lesson/pieces/count_up.h"
#include "lesson/pieces/lively.h"

namespace {
struct G2subQus {
  int oneDigit = 0, twoDigit = 0;
  bool plusSign = true;
  int answer() const { return plusSign ? oneDigit + twoDigit : oneDigit - twoDigit; }
};
constexpr double kBall = 0.88;  // from one to the next
}  // namespace

class G2Qus : public LooksAgain<G2subQus> {
 public:
  bool isDifficult = false;  // sums up to ten instead of five
  List<Ref<Image>> balls;    // ten, from the right; they lean on the pusher
  Ref<Transform> triangle;   // what lies left of it is on board
  Ref<Slider> slider;        // how many are not
  int sliderPos = 10;        // where it begins: nobody is on board
  Ref<SceneObject> mover;    // the pusher
  List<std::string> sprite;  // two kinds of balls, in turns
  Ref<SceneObject> sum;      // drops in
  Ref<Counted> one, two;     // its numbers
  Ref<Image> signPicture;
  Ref<Label> answer;         // the live count,
  Ref<Slider> anwerSlider;   // on a scale, too
  Ref<SceneObject> carrier;  // what the balls ride in
  FIELDS(G2Qus, isDifficult, balls, triangle, slider, sliderPos, mover, sprite, sum, one, two, signPicture, answer, anwerSlider, carrier)

  int GetBallCount() const {
    return static_cast<int>(std::ranges::count_if(balls, [this](const auto& ball) { return ball->position().x < triangle->position().x; }));
  }

  void CheckResult() override {
    rollTo(pushedTo());
    judge(GetBallCount() == question.answer());
  }

 protected:
  // Five sums, then five times taking away.
  G2subQus ask() const override {
    Random& random = chance();
    int most = isDifficult ? 10 : 5;
    if (stageCount <= 5) {
      int first = random.between(1, most - 1);
      return {first, random.between(1, most - first), true};
    }
    int first = random.between(2, most);
    return {first, random.between(1, first - 1), false};
  }

  void prepare() override { sumPlace = sum->position(); }
  bool isAnswered() const override { return GetBallCount() > 0; }

  void layOut() override {
    const std::string& kind = sprite[stageCount % 2];
    for (const auto& ball : balls) ball->picture = kind;
    one->show(question.oneDigit, kind);
    two->show(question.twoDigit, kind);
    signPicture->picture = question.plusSign ? "sign:plus" : "sign:minus";
    slider->set(sliderPos);
    rollTo(pushedTo());
    count();
    move(sum).from(sumPlace + Vec2(0, 4)).to(sumPlace).in(2).ease(Ease::BounceOut);
  }

  void update() override {
    Asks::update();
    double goal = pushedTo(), now = mover->position().x;
    rollTo(std::abs(goal - now) < 0.01 ? goal : now + (goal - now) * std::min(14 * Time::delta, 1.0));
    const int before = static_cast<int>(anwerSlider->value());
    count();
    if (before != GetBallCount()) lively::note(std::max(before, GetBallCount()) - 1);
  }

  // Those that should be on board are counted where they are: some may still be ashore, or some behind them too many.
  Routine showAnswer(bool right) override {
    prove(carrier, balls, sum);
    if (right) co_return;
    List<Ref<Image>> wanted(balls.end() - question.answer(), balls.end());
    std::ranges::reverse(wanted);
    co_await get<CountUp>()->count(wanted);
  }

 private:
  double pushedTo() const { return triangle->position().x + kBall * slider->value(); }

  // The pusher, and the balls that lean on it.
  void rollTo(double x) {
    mover->moveTo(Vec2(x, mover->position().y));
    for (int i = 0; i < balls.count(); ++i) {
      double at = x - kBall * (i + 0.5);
      balls[i]->moveTo(Vec2(at, balls[i]->position().y));
      balls[i]->object().turn = static_cast<float>(-at / (kBall / 2) / kDegree);
    }
  }

  void count() {
    answer->text = std::to_string(GetBallCount());
    anwerSlider->set(GetBallCount());
  }

  Vec2 sumPlace;
};
COMPONENT(G2Qus)
