// Balls fly into a glove, straight or in a curve, and roll out again to be counted.
#include "engine/sound/audio_source.h"
#include "engine/ui/image.h"
#include "lesson/keys/number_pad.h"
#include "lesson/pieces/count_up.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

namespace {
struct Level {
  double speed;     // seconds of one flight
  int least, most;  // balls
  int curvedEvery;  // from the first one on; 0: none
};
constexpr Level kEasy{6, 5, 8, 0}, kNormal{5.5, 6, 9, 4}, kHard{5, 7, 10, 3};
}  // namespace

class Ball22 : public Asks<int> {
 public:
  List<Ref<Image>> balls, ansballs;  // that fly, and that roll out
  List<Ref<SceneObject>> pos;        // where these come to lie
  Ref<SceneObject> start, up, down;  // where the flights begin, and the middle of the curved ones
  Ref<SceneObject> glove, endPos;    // it waits at another height each time
  Ref<NumberPad> numbers;
  FIELDS(Ball22, balls, ansballs, pos, start, up, down, glove, endPos, numbers)
  ACTIONS(Ball22, CheckAnswer)

  // Who answers early is judged by the balls caught so far.
  void CheckAnswer(int number) { judge(number == caught); }

 protected:
  const Level& mode() const { return byLevel(difficulty, kEasy, kNormal, kHard); }
  int draw(Random& random) const override { return random.between(mode().least, mode().most); }
  void prepare() override { curveUp = chance().coin(); }

  void buildStage() override {
    caught = 0;
    numbers->open();
    numbers->sleep();  // until there is something to count
    for (const auto* group : {&balls, &ansballs})
      for (const auto& ball : *group) ball->hide();
    endPos->at.y = static_cast<float>(chance().between(-80, 249));
    move(glove).to(endPos).in(0.5);
    for (int i = 0; i < question; ++i) {
      balls[i]->moveTo(start);
      balls[i]->show();
      fly(balls[i], std::max(interval + i, 0.0), mode().curvedEvery > 0 && i % mode().curvedEvery == 0);
    }
    interval = chance().real(-0.2, 0.5);
  }

  Routine showAnswer(bool) override {
    int count = std::exchange(caught, -1);  // the glove is closed
    for (const auto& ball : balls) ball->hide();
    for (int i = 0; i < count; ++i) {
      ansballs[i]->moveTo(glove);
      ansballs[i]->show();
      move(ansballs[i]).to(pos[i]).in(0.5);
      turn(ansballs[i]).from(0).to(360).in(0.5);
      co_await seconds(0.5);
      CountUp::tone(i);
    }
    numbers->showVerdict(count);
    co_await seconds(0.5);
  }

 private:
  void fly(const Ref<Image>& ball, double delay, bool curved) {
    Vec2 from = start->position(), to = endPos->position(), middle = (from + to) / 2;
    if (curved) {
      middle = (curveUp ? up : down)->position();
      curveUp = !curveUp;
    }
    turn(ball).from(0).to(-900).in(mode().speed).ease(Ease::Linear).after(delay);
    move(ball).curve({middle, to}).in(mode().speed).ease(Ease::Linear).after(delay).then([this, ball] { catchIt(ball); });
  }

  void catchIt(const Ref<Image>& ball) {
    if (caught < 0) return;
    if (++caught == 1) numbers->open();
    ball->hide();
    lively::hop(glove);
    glove->get<AudioSource>()->play();
  }

  int caught = 0;
  bool curveUp = false;
  double interval = 0;  // by which the next balls come later, or sooner
};
COMPONENT(Ball22)
