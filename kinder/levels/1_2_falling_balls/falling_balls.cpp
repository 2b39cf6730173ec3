// Kindergarten 1, falling balls: one to five balls drop into a tray, the child taps how many.
#include "engine/base/random.h"
#include "engine/physics/body.h"
#include "engine/ui/image.h"
#include "lesson/keys/number_pad.h"
#include "lesson/pieces/count_up.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

class GameController_K1_2 : public Asks<int> {
 public:
  Ref<Transform> ballInitPos;        // the balls wait above it, out of sight
  List<Ref<Transform>> ballSortPos;  // below where they line up after the answer
  List<Ref<Image>> ball;
  List<std::string> ballImg;      // how a ball may look
  List<Ref<SceneObject>> counts;  // the numbers that appear below the line
  Ref<NumberPad> numbers;
  Ref<SceneObject> tray, guest;
  FIELDS(GameController_K1_2, ballInitPos, ballSortPos, ball, ballImg, counts, numbers, tray, guest)
  ACTIONS(GameController_K1_2, Grading)

  void Grading(int index) { judge(index == question); }

 protected:
  int draw(Random& random) const override { return random.between(1, 5); }

  void clearStage() override {
    numbers->open();
    for (const auto& count : counts) count->hide();
    for (int i = 0; i < ball.count(); ++i) {
      ball[i]->hide();
      // One above the other, so that none starts inside another and the child sees them come one by one.
      ball[i]->moveTo(ballInitPos->position() + Vec2(chance().real(-2.0, 2.1), 2.0 * i));
    }
  }

  void buildStage() override {
    for (const auto& b : fallen()) {
      b->picture = chance().pick(ballImg);
      b->show();
      b->get<Body>()->kind = Body::Dynamic;
    }
    for (const auto& b : fallen()) run(Land(b));
  }

  // Lines the balls up, also those that still fall, and counts them with the child.
  Routine beforeSign(bool /*right*/) override {
    int i = 0;
    for (const auto& b : fallen()) {
      Vec2 place = ballSortPos[i]->position() + Vec2(0, 2.5);
      b->get<Body>()->kind = Body::Static;
      move(b).to(place).in(1);
      counts[i]->moveTo(place - Vec2(0, 1.25));
      number().in(0.15 * (i + 1)).then([i, count = counts[i]] {
        count->show();
        CountUp::tone(i);
      });
      prove(b, counts[i++]);
    }
    co_await seconds(1);
  }

  Routine showAnswer(bool /*right*/) override {
    prove(numbers->showVerdict(question));
    co_return;
  }

 private:
  // The tray dips under a ball that lands, and the guest nods.
  Routine Land(Ref<Image> b) {
    co_await until([b] { return b->get<Body>()->velocity.y > 0.5; });  // it bounces
    punchMove(tray, {0, -0.14}).in(0.4);
    lively::nod(guest);
  }
  List<Ref<Image>> fallen() const { return {ball.begin(), ball.begin() + question}; }
};
COMPONENT(GameController_K1_2)
