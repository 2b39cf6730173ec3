// Lesson 314: a ball is made as large as the box needs, and the box is filled with such balls.
#include "engine/base/numbers.h"
#include "engine/physics/collider.h"
#include "engine/scene/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

// Pulled at its rim it grows or shrinks, to whole centimetres once it is let go; pulled in the middle it gives a ball of its size.
class ModelBall : public Component, public TakesDrags {
 public:
  double centimetre = 0.5;  // in the world
  Event resized, dropped;
  FIELDS(ModelBall, centimetre, resized, dropped)

  double size = 2;  // cm

  void resize(double cm) {
    size = cm;
    object().size = Vec2(1, 1) * static_cast<float>(cm * centimetre);
    get<CircleCollider>()->radius = cm * centimetre / 2 + kReach;
    resized();
  }
  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override {
    sizes_ = distance(e.pressedAt, position()) > 0.4 * size * centimetre;
    if (sizes_) return;
    Ref<ModelBall> made = copyWith(Ref<ModelBall>(this));
    made->size = size;
    e.dragged = made;
  }
  void onDrag(PointerEvent& e) override {
    if (sizes_) return resize(std::clamp(2 * distance(e.world, position()) / centimetre, 1.0, 7.0));
    moveTo(e.world);
  }
  void onEndDrag(PointerEvent&) override {
    if (sizes_) return resize(std::clamp(std::nearbyint(size), 2.0, 6.0));
    dropped(Ref<SceneObject>(&object()));
  }

 private:
  static constexpr double kReach = 0.5;  // the rim of a small ball is thinner than a finger
  bool sizes_ = false;
};
COMPONENT(ModelBall)

struct BoxQuestion {
  int diameter = 3, columns = 2, rows = 1, modelSize = 2;
  std::string look;
  bool operator==(const BoxQuestion&) const = default;
};

class GameController_314 : public Asks<BoxQuestion> {
 public:
  Ref<ModelBall> Ball;
  Ref<SceneObject> Box;
  Ref<Worded> BallIndicator, BoxWidthIndicator, BoxHeightIndicator;
  Ref<SceneObject> widthSpan, heightSpan;
  Ref<LineVisual> ruled;     // the radius or diameter that is told
  Ref<SceneObject> knob;     // at its end: there the ball is pulled
  Ref<SceneObject> outline;  // of the next ball that belongs into the box
  List<std::string> BallSprites;
  FIELDS(GameController_314, ruled, knob, outline, Ball, Box, BallIndicator, BoxWidthIndicator, BoxHeightIndicator, widthSpan, heightSpan, BallSprites)
  ACTIONS(GameController_314, Resized, Dropped)

  void Resized() {
    double cm = std::nearbyint(Ball->size);
    bool radius = difficulty == Normal;
    BallIndicator->text =
        joined(Worded::phraseText(radius ? "Geometry-Circles-314_radius" : "Geometry-Circles-314_diameter"), " ", numberText(radius ? cm / 2 : cm), " cm");
    double half = Ball->size * Ball->centimetre / 2;
    ruled->points = {{Ball->position() - Vec2(radius ? 0 : half, 0), Ball->position() + Vec2(half, 0)}};
    knob->moveTo(ruled->points[1]);
  }
  void Dropped(const Ref<SceneObject>& ball) {
    if (!Box->covers(ball->position()) || placed_.count() >= total()) return vanish(ball);
    destroyComponent(ball->get<Collider>());
    move(ball).to(cell(placed_.count())).in(0.15);
    scale(ball).to(1).in(0.15);
    if (std::abs(Ball->size - question.diameter) >= 0.5) {  // on the outline one sees that it is too large or too small
      strays_.push_back(ball);
      number().in(0.9).then([ball] { vanish(ball); });
      return;
    }
    ball->size = Vec2(1, 1) * static_cast<float>(question.diameter * Ball->centimetre);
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
    for (List<Ref<SceneObject>>* balls : {&placed_, &strays_}) {
      for (const auto& ball : *balls) destroy(ball);
      balls->clear();
    }
  }
  void buildStage() override {
    Ball->get<Image>()->picture = question.look;
    Vec2 cm(question.columns * question.diameter, question.rows * question.diameter);
    Ball->centimetre = std::min({0.85, 8.0 / cm.x, 5.4 / cm.y});  // as large as the board has room
    Ball->resize(question.modelSize);
    Vec2 size = cm * Ball->centimetre;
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
    BoxHeightIndicator->object().at = heightSpan->at + Vec2(-0.85, 0);
    outline->size = Vec2(1, 1) * static_cast<float>(question.diameter * Ball->centimetre);
    markNext();
  }
  Routine showAnswer(bool /*right*/) override {
    for (const auto& ball : placed_) {
      lively::hop(ball);
      co_await seconds(0.12);
    }
    prove(Box, placed_, widthSpan, heightSpan, BoxWidthIndicator, BoxHeightIndicator, Ball, ruled, BallIndicator);
    co_await seconds(0.6);
  }

 private:
  static void vanish(const Ref<SceneObject>& ball) {
    if (!ball) return;
    lively::puff(ball->position());
    destroy(ball);
  }
  void markNext() {
    outline->setShown(placed_.count() < total());
    outline->moveTo(cell(placed_.count()));
  }
  int total() const { return question.columns * question.rows; }
  Vec2 cell(int i) const {
    Vec2 place(i % question.columns - (question.columns - 1) / 2.0, (question.rows - 1) / 2.0 - i / question.columns);
    return Box->position() + place * static_cast<float>(question.diameter * Ball->centimetre);
  }
  List<Ref<SceneObject>> placed_, strays_;  // strays: of another size, soon gone
};
COMPONENT(GameController_314)
