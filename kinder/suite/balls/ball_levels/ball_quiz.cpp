// Small and big balls fall into a box: how many are there altogether?
#include "kinder/pieces/second_look.h"
#include "kinder/suite/balls/ball_levels/falling.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/keys/number_pad.h"
#include "lesson/pieces/count_up.h"

namespace {
struct Insert {
  int show, bigShow;    // small and big ones; the level adds up to two small ones
  bool orange = false;  // in the second look they are of the first kind, not of the second
};
constexpr Insert kQuestions[] = {{2, 1, true}, {3, 1}, {1, 2, true}, {4, 1}, {2, 2, true}, {3, 3}, {5, 1, true}, {4, 3}, {3, 2, true}, {5, 3}};
}  // namespace

// A light that runs over the first keys until one is pressed: there the answer is given.
class Bonus : public Component {
 public:
  Ref<NumberPad> numbers;
  FIELDS(Bonus, numbers)

 protected:
  void start() override {
    for (const auto& key : numbers->keys) key->pressed.add([this] { leave(); }, this);
  }
  void update() override {
    timer += Time::delta;
    if (timer > kLit) timer = 0;
    light(static_cast<int>(timer));
  }

 private:
  static constexpr int kLit = 5;  // keys, a second each
  void light(int lit) {
    for (int i = 0; i < kLit; ++i) numbers->keys[i]->chosen = i == lit;
  }
  void leave() {
    light(-1);
    destroy(this);
  }
  double timer = 0;
};
COMPONENT(Bonus)

class BallQuiz : public LooksAgain<Insert> {
 public:
  List<Ref<Image>> balls, balls2;
  List<std::string> sprite;
  Ref<NumberPad> numbers;
  Ref<Label> ansText;  // the number that was pressed
  FIELDS(BallQuiz, balls, balls2, sprite, numbers, ansText)
  ACTIONS(BallQuiz, CheckAnswer, Next)

  void CheckAnswer(int number) {
    ansText->text = std::to_string(number);
    judge(number == fallen_.count());
  }

  // On without an answer: the balls are counted, and nothing is recorded.
  void Next() {
    close();
    run(Next_Level());
  }

 protected:
  Insert ask() const override { return kQuestions[stageCount - 1]; }

  void layOut() override {
    numbers->open();
    ansText->text = "?";
    fallen_.clear();
    for (const auto* group : {&balls, &balls2})
      for (const auto& ball : *group) ball->hide();
    Falling falling;
    int first = chance().between(0, sprite.count() - 1);
    // All alike, and in the next question all kinds; for the second look all alike.
    auto kindOf = [&](int ball) { return isReview() ? !question.orange : stageCount % 2 ? stageCount - 1 : first + ball; };
    auto drop = [&](const List<Ref<Image>>& group, int count, double size) {
      for (int i = 0; i < count; ++i) {
        falling.drop(group[i], sprite[kindOf(i) % sprite.count()], size);
        fallen_.push_back(group[i]);
      }
    };
    drop(balls, question.show + addBall(), isReview() ? 1 : byLevel(chosenLevel(), 1.0, 0.85, 0.75));
    drop(balls2, question.bigShow, 0.8);
  }

  Routine showAnswer(bool right) override {
    if (!right) co_await countBalls();
    numbers->showVerdict(fallen_.count());
  }

 private:
  Routine Next_Level() {
    run(countBalls());
    co_await seconds(4);
    ResetGame();
  }
  Routine countBalls() {
    // Once they lie still; a ball that rolls for long is held.
    co_await until([this, latest = Time::now + 1] {
      return Time::now > latest || std::ranges::all_of(fallen_, [](const auto& ball) { return ball->template get<Body>()->velocity.length() < 0.1f; });
    });
    for (const auto& ball : fallen_) ball->get<Body>()->kind = Body::Static;
    List<Ref<Image>> fromLeft = fallen_;
    std::ranges::sort(fromLeft, {}, [](const auto& ball) { return ball->position().x; });
    co_await get<CountUp>()->count(fromLeft);
  }

  int addBall() const { return isReview() ? 0 : chosenLevel() - 1; }
  List<Ref<Image>> fallen_;
};
COMPONENT(BallQuiz)
