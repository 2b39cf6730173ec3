// Lesson 314: a ball is made as large as the box needs, and the box is filled with such balls.
#include "engine/base/numbers.h"
#include "engine/physics/collider.h"
#include "engine/scene/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

namespace {
constexpr double kCentimetre = 0.5;  // in the world
}

// Pulled at its rim it grows or shrinks; pulled in the middle it gives a ball of its size.
class ModelBall : public Component, public TakesDrags {
 public:
  Event resized, dropped;
  FIELDS(ModelBall, resized, dropped)

  double size = 2;  // cm

  void resize(double cm) {
    size = cm;
    object().size = Vec2(1, 1) * static_cast<float>(cm * kCentimetre);
    get<CircleCollider>()->radius = cm * kCentimetre / 2 + kReach;
    resized();
  }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override {
    sizes_ = distance(e.pressedAt, position()) > 0.4 * size * kCentimetre;
    if (sizes_) return;
    Ref<ModelBall> made = copyWith(Ref<ModelBall>(this));
    made->size = size;
    e.dragged = made;
  }
  void onDrag(PointerEvent& e) override {
    if (sizes_) return resize(2 * distance(e.world, position()) / kCentimetre);
    moveTo(e.world);
  }
  void onEndDrag(PointerEvent&) override {
    if (sizes_) return resize(std::clamp(size, 2.0, 6.0));
    dropped(Ref<SceneObject>(&object()));
  }

 private:
  static constexpr double kReach = 0.5;  // the rim of a small ball is thinner than a finger
  bool sizes_ = false;
};
COMPONENT(ModelBall)

// Company that always turns. It travels to where it rests, flies off until it can't be seen, and is back after a while.
class DecoMove_314 : public Component {
 public:
  List<Ref<SceneObject>> movingPos;  // where it begins, rests, and vanishes
  FIELDS(DecoMove_314, movingPos)

 protected:
  void start() override { run(travel()); }
  void update() override { object().turn -= static_cast<float>(150 * Time::delta); }

 private:
  Routine travel() {
    while (true) {
      const double time = chance().real(5, 10);
      move(this).to(movingPos[1]->position()).in(time).ease(Ease::Linear);
      co_await seconds(2 * time);
      move(this).to(movingPos[2]->position()).in(time / 2).ease(Ease::CubicOut);
      scale(this).to(0.01).in(time / 2).ease(Ease::CubicOut);
      co_await seconds(time);
      moveTo(movingPos[0]->position());
      object().scale = {1, 1};
      co_await seconds(time / 2);
    }
  }
};
COMPONENT(DecoMove_314)

struct BoxQuestion {
  int diameter = 3, columns = 2, rows = 1, modelSize = 2;
  std::string look;
};

class GameController_314 : public Asks<BoxQuestion> {
 public:
  Ref<ModelBall> Ball;
  Ref<SceneObject> Box;
  Ref<Worded> BallIndicator, BoxWidthIndicator, BoxHeightIndicator;
  Ref<SceneObject> widthSpan, heightSpan;
  Ref<LineVisual> ruled;     // the radius or diameter that is told
  Ref<SceneObject> knob;     // at its end: there the ball is pulled
  Ref<SceneObject> outline;  // of the next ball that belongs into the box, where smaller ones would fill it, too
  List<std::string> BallSprites;
  FIELDS(GameController_314, ruled, knob, outline, Ball, Box, BallIndicator, BoxWidthIndicator, BoxHeightIndicator, widthSpan, heightSpan, BallSprites)
  ACTIONS(GameController_314, Resized, Dropped)

  void Resized() {
    double cm = std::nearbyint(Ball->size);
    bool radius = difficulty == Normal;
    BallIndicator->text =
        joined(Worded::phraseText(radius ? "Geometry-Circles-314_radius" : "Geometry-Circles-314_diameter"), "\n : ", numberText(radius ? cm / 2 : cm), " cm");
    double half = Ball->size * kCentimetre / 2;
    ruled->points = {{Ball->position() - Vec2(radius ? 0 : half, 0), Ball->position() + Vec2(half, 0)}};
    knob->moveTo(ruled->points[1]);
  }
  void Dropped(const Ref<SceneObject>& ball) {
    if (!isOpen() || !Box->covers(ball->position()) || std::abs(Ball->size - question.diameter) >= 0.5) return destroy(ball);
    destroyComponent(ball->get<Collider>());
    ball->moveTo(cell(placed_.count()));
    ball->size = Vec2(1, 1) * static_cast<float>(question.diameter * kCentimetre);
    scale(ball).punch({0.5, 0.5}).in(0.5);
    placed_.push_back(ball);
    lively::note(placed_.count() - 1);
    lively::ring(ball->position(), style::numbers);
    markNext();
    if (placed_.count() == total()) judge(true);
  }

 protected:
  BoxQuestion draw(Random& random) const override {
    BoxQuestion q{random.between(2, 5), 1, 1, random.between(2, 5), random.pick(BallSprites)};
    if (difficulty != Hard) {
      q.columns = random.between(2, q.diameter <= 3 ? 4 : 3);
    } else {
      List<std::pair<int, int>> grids{{2, 3}, {3, 2}};
      if (q.diameter <= 3) grids.push_back({4, 3}), grids.push_back({3, 4});
      std::tie(q.columns, q.rows) = random.pick(grids);
    }
    return q;
  }
  BoxQuestion forShow() const override { return {3, 2, 1, 2, BallSprites[0]}; }

  void clearStage() override {
    for (const auto& ball : placed_) destroy(ball);
    placed_.clear();
  }
  void buildStage() override {
    Ball->get<Image>()->picture = question.look;
    Vec2 cm(question.columns * question.diameter, question.rows * question.diameter);
    Ball->resize(question.modelSize);
    Vec2 size = cm * kCentimetre;
    Box->size = size;
    widthSpan->setShown(difficulty != Easy);
    heightSpan->setShown(difficulty != Normal);
    widthSpan->size.x = size.x;
    widthSpan->at = Box->at + Vec2(0, size.y / 2 + 0.45);
    heightSpan->size.x = size.y;
    heightSpan->at = Box->at + Vec2(-size.x / 2 - 0.45, 0);
    BoxWidthIndicator->setShown(difficulty != Easy);
    BoxHeightIndicator->setShown(difficulty != Normal);
    BoxWidthIndicator->text = joined(cm.x, " cm");
    BoxHeightIndicator->text = joined(cm.y, " cm");
    BoxWidthIndicator->object().at = widthSpan->at + Vec2(0, 0.5);
    BoxHeightIndicator->object().at = heightSpan->at + Vec2(-1.05, 0);
    outline->size = Vec2(1, 1) * static_cast<float>(question.diameter * kCentimetre);
    markNext();
  }
  // All balls bounce until the next question.
  Routine beforeSign(bool /*right*/) override {
    for (const auto& ball : placed_) scale(ball).punch({0.5, 0.5}).in(2).after(chance().real(0, 0.2)).ease(Ease::BounceInOut).loop();
    prove(Box, placed_, widthSpan, heightSpan, BoxWidthIndicator, BoxHeightIndicator, Ball, ruled, BallIndicator);
    co_return;
  }

 private:
  void markNext() {
    outline->setShown(question.diameter == 4 && placed_.count() < total());
    outline->moveTo(cell(placed_.count()));
  }
  int total() const { return question.columns * question.rows; }
  Vec2 cell(int i) const {
    Vec2 place(i % question.columns - (question.columns - 1) / 2.0, (question.rows - 1) / 2.0 - i / question.columns);
    return Box->position() + place * static_cast<float>(question.diameter * kCentimetre);
  }
  List<Ref<SceneObject>> placed_;
};
COMPONENT(GameController_314)
