// Small and big balls fall into a box: how many are there altogether?
#include "kinder/suite/balls/ball_levels/falling.h"
#include "lesson/keys/number_pad.h"
#include "lesson/pieces/count_up.h"
#include "lesson/stage_lesson.h"

namespace {
struct Insert {
  int show, bigShow;  // small and big ones; the level adds up to two small ones
  bool operator==(const Insert&) const = default;
};
constexpr Insert kQuestions[] = {{2, 1}, {3, 1}, {1, 2}, {4, 1}, {2, 2}, {3, 3}, {5, 1}, {4, 3}, {3, 2}, {5, 3}};
}  // namespace

class BallQuiz : public Asks<Insert> {
 public:
  List<Ref<Image>> balls, balls2;
  List<std::string> sprite;
  Ref<NumberPad> numbers;
  FIELDS(BallQuiz, balls, balls2, sprite, numbers)
  ACTIONS(BallQuiz, CheckAnswer)

  void CheckAnswer(int number) { judge(number == question.show + addBall() + question.bigShow); }

 protected:
  Insert draw(Random&) const override { return kQuestions[stageCount - 1]; }

  void buildStage() override {
    numbers->open();
    fallen_.clear();
    for (const auto* group : {&balls, &balls2})
      for (const auto& ball : *group) ball->hide();
    Falling falling;
    int first = chance().between(0, sprite.count() - 1);
    // All alike, and in the next question all kinds.
    auto drop = [&](const List<Ref<Image>>& group, int count, double size) {
      for (int i = 0; i < count; ++i) {
        int kind = stageCount % 2 ? stageCount - 1 : first + i;
        falling.drop(group[i], sprite[kind % sprite.count()], size);
        fallen_.push_back(group[i]);
      }
    };
    drop(balls, question.show + addBall(), byLevel(difficulty, 1.0, 0.85, 0.75));
    drop(balls2, question.bigShow, 0.8);
  }

  Routine showAnswer(bool right) override {
    numbers->showVerdict(right);
    co_await get<CountUp>()->count(fallen_);
  }

 private:
  int addBall() const { return difficulty - 1; }
  List<Ref<Image>> fallen_;
};
COMPONENT(BallQuiz)
