// Balls fly into a glove, straight or in a curve, and roll out again to be counted.
#include "engine/sound/audio_source.h"
#include "engine/ui/image.h"
#include "kinder/suite/play/level_key.h"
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
  const Level& mode() const { return byLevel(chosenLevel(), kEasy, kNormal, kHard); }
  void prepare() override { curveUp = chance().coin(); }

  int draw(Random& random) const override {
    int count = question;  // never as many as before
    while (count == question) count = random.between(mode().least, mode().most);
    return count;
  }

  void buildStage() override {
    caught = 0;
    closed = false;
    numbers->open();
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

  // The caught ones roll out, right or wrong, for the child to count them again.
  Routine showAnswer(bool right) override {
    closed = true;
    run(rollOut());
    if (right) numbers->showVerdict(caught);
    co_return;
  }

 private:
  static constexpr double kRoll = 0.5;  // seconds of a ball from the glove to its place

  Routine rollOut() {
    for (int i = 0; i < caught; ++i) {
      turn(ansballs[i]).from(0).to(720).in(caught).ease(Ease::Linear);
      ansballs[i]->moveTo(glove);
    }
    for (int i = 0; i < caught; ++i) {
      ansballs[i]->show();
      move(ansballs[i]).to(pos[i]).in(kRoll).ease(Ease::Linear);
      co_await seconds(kRoll);
      CountUp::tone(i);
    }
    numbers->showVerdict(caught);
  }

  void fly(const Ref<Image>& ball, double delay, bool curved) {
    Vec2 from = start->position(), to = endPos->position(), middle = (from + to) / 2;
    if (curved) {
      middle = (curveUp ? up : down)->position();
      curveUp = !curveUp;
    }
    turn(ball).from(0).to(-5 * 360).in(question + 1).ease(Ease::Linear);
    move(ball).curve({middle, to}).in(mode().speed).ease(Ease::Linear).after(delay).then([this, ball] { arrive(ball); });
  }

  // At a closed glove it flies on, out of sight.
  void arrive(const Ref<Image>& ball) {
    if (closed) return void(move(ball).by({6, 0}).in(1.7).ease(Ease::Linear));
    ++caught;
    ball->hide();
    punchScale(glove, 1.8).in(0.5);
    glove->get<AudioSource>()->play();
  }

  int caught = 0;
  bool closed = false, curveUp = false;
  double interval = 0;  // by which the next balls come later, or sooner
};
COMPONENT(Ball22)
