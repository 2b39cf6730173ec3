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
  bool operator==(const G2subQus&) const = default;
};
constexpr double kBall = 0.88;  // from one to the next
}  // namespace

class G2Qus : public LooksAgain<G2subQus> {
 public:
  bool isDifficult = false;       // sums up to ten instead of five
  List<Ref<Image>> balls;         // ten, from the right; they lean on the pusher
  Ref<Transform> triangle;        // what lies left of it is on board
  Ref<Slider> slider;             // how many are not
  int sliderPos = 10;             // where it begins: nobody is on board
  Ref<SceneObject> mover;         // the pusher
  List<std::string> sprite;       // two kinds of balls, which change their parts from question to question
  Ref<SceneObject> sum;           // drops in
  Ref<Counted> one, two, answer;  // its numbers; the last is the live count
  Ref<Image> signPicture;
  Ref<SceneObject> carrier;  // what the balls ride in
  FIELDS(G2Qus, isDifficult, balls, triangle, slider, sliderPos, mover, sprite, sum, one, two, answer, signPicture, carrier)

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
    const std::string &first = sprite[stageCount % 2], &second = sprite[1 - stageCount % 2];
    for (int i = 0; i < balls.count(); ++i) balls[i]->picture = balls.count() - i <= question.oneDigit ? first : second;
    one->show(question.oneDigit, first);
    two->show(question.twoDigit, question.plusSign ? second : first);
    signPicture->picture = question.plusSign ? "sign:plus" : "sign:minus";
    slider->set(sliderPos);
    rollTo(pushedTo());
    count();
    move(sum).from(sumPlace + Vec2(0, 4)).to(sumPlace).in(1.2).ease(Ease::BounceOut);
  }

  void update() override {
    Asks::update();
    double goal = pushedTo(), now = mover->position().x;
    rollTo(std::abs(goal - now) < 0.01 ? goal : now + (goal - now) * std::min(14 * Time::delta, 1.0));
    if (int before = answer->number(); before != GetBallCount()) {
      count();
      lively::note(std::max(before, answer->number()) - 1);
    }
  }

  // A wrong number rolls to the right one; then all on board are counted.
  Routine showAnswer(bool right) override {
    if (!right) {
      co_await seconds(0.5);
      for (int left = 10 - question.answer(); slider->value() != left; co_await seconds(0.35)) slider->set(slider->value() + (slider->value() < left ? 1 : -1));
      co_await seconds(0.4);
    }
    List<Ref<Image>> onBoard(balls.end() - question.answer(), balls.end());
    std::ranges::reverse(onBoard);
    co_await get<CountUp>()->count(onBoard);
    prove(carrier, onBoard, sum);
    // It rocks, and toots.
    punchMove(carrier, {0, 0.25}).in(0.7);
    for (const auto& ball : onBoard) punchMove(ball, {0, 0.25}).in(0.7);
    for (int toot : {4, 7}) {
      lively::note(toot);
      co_await seconds(0.3);
    }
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

  // In the balls that are on board, both kinds.
  void count() {
    answer->amount->other = sprite[1 - stageCount % 2];
    answer->amount->same = question.oneDigit;
    answer->show(GetBallCount(), sprite[stageCount % 2]);
  }

  Vec2 sumPlace;
};
COMPONENT(G2Qus)
