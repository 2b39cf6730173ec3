// Lesson 12: shapes fall, and each is caught with the basket of its kind.
#include "engine/physics/collider.h"
#include "engine/ui/image.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

struct FallingShape {
  int kind = 0;  // square, disk, triangle
  double x = 0, turn = 0, scale = 1;
  int colour = 0;
  bool operator==(const FallingShape&) const = default;
};

class GameController_12 : public Asks<List<FallingShape>> {
 public:
  List<Ref<DragPiece>> baskets;
  Ref<SceneObject> shapes;  // the template
  Ref<SceneObject> leftPos, rightPos, ground;
  double fallTime = 3;
  Ref<Image> thing;          // that the last shape became in its basket
  List<std::string> things;  // one for each kind
  FIELDS(GameController_12, baskets, shapes, leftPos, rightPos, ground, fallTime, thing, things)
  ACTIONS(GameController_12, Landed)

  // A shape met the ground or a basket. Only the basket in the hand catches, wherever the shape came down.
  void Landed(const Ref<SceneObject>& met) {
    if (!isOpen() || (met != ground && !met->get<DragPiece>())) return;
    for (int i = 0; i < falling_.count(); ++i) {
      if (!falling_[i]->get<Collider>()->touches(met->get<Collider>())) continue;
      if (inHand() != kinds_[i]) {
        missed_ = i;
        return judge(false);
      }
      lively::note(caught_);
      becomeThing(i);
      showing_ = number().in(0.7).then([this] { thing->hide(); });
      if (++caught_ == question.count()) judge(true);
      return;
    }
  }

 protected:
  List<FallingShape> draw(Random& random) const override {
    List<FallingShape> all;
    for (int i = 0; i < (difficulty == Easy ? 5 : difficulty == Normal ? 6 : 8); ++i)
      all.push_back({random.between(0, 2), random.unit(), random.real(0, 360), random.real(0.8, 1.3), random.between(0, 6)});
    return all;
  }
  List<FallingShape> forShow() const override { return {{0, 0.5, 0, 1, 0}}; }

  void clearStage() override {
    for (const auto& shape : falling_) destroy(shape);
    falling_.clear();
    kinds_.clear();
  }
  void buildStage() override {
    caught_ = 0;
    missed_ = -1;
    thing->hide();
    rain_ = run(FallShape());
  }
  // A shape that was missed turns until it covers the sign of its basket.
  Routine showAnswer(bool right) override {
    rain_.stop();
    for (const auto& shape : falling_) stopTweens(shape);
    if (right)
      for (const auto& basket : baskets) {
        lively::hop(basket);
        co_await seconds(0.2);
      }
    else if (missed_ >= 0) {
      co_await seconds(0.3);  // the baskets are back
      const auto& basket = baskets[kinds_[missed_]];
      const Ref<SceneObject> shape = falling_[missed_], sign = basket->child("Sign");
      shape->get<Image>()->order = 8;  // before the basket and its sign
      co_await proof::layOver(shape, sign->position(), -std::remainder(shape->turn, 360),
                              basket->object().scale.x * sign->size.x / shape->size.x / shape->scale.x);
      co_await seconds(0.5);
      becomeThing(missed_);
      prove(basket, thing);
      co_await seconds(0.6);
      co_return;
    }
    prove(baskets);
    co_await seconds(0.3);
  }

 private:
  // In its basket it turns into something of its shape.
  void becomeThing(int i) {
    const auto& basket = baskets[kinds_[i]];
    lively::puff(falling_[i]->position(), style::sun);
    lively::hop(basket);
    thing->moveTo(basket->position() + Vec2(0, 1.6));
    thing->picture = things[kinds_[i]];
    thing->show();
    lively::grow(thing);
    destroy(falling_[i]);
    falling_.erase(falling_.begin() + i);
    kinds_.erase(kinds_.begin() + i);
  }
  Routine FallShape() {
    static const char* const kinds[] = {"square", "circle", "triangle"};
    static const char* const colours[] = {"red", "blue", "green", "orange", "pink", "purple", "yellow"};
    const double delay = difficulty == Easy ? 3 : difficulty == Normal ? 2.5 : 2;
    for (const FallingShape& one : question) {
      co_await seconds(delay);
      Ref<SceneObject> shape = copy(shapes);
      shape->get<Image>()->picture = joined("shape:", kinds[one.kind], ":", colours[one.colour]);
      shape->moveTo(lerp(leftPos->position(), rightPos->position(), one.x));
      shape->turn = one.turn;
      shape->scale = Vec2(1, 1) * static_cast<float>(one.scale);
      shape->show();
      falling_.push_back(shape);
      kinds_.push_back(one.kind);
      moveY(shape).by(-12).in(fallTime).ease(Ease::QuadIn);
    }
  }
  int inHand() const {
    for (int i = 0; i < baskets.count(); ++i)
      if (baskets[i]->get<Raised>()) return i;
    return -1;
  }
  List<Ref<SceneObject>> falling_;
  List<int> kinds_;
  int caught_ = 0, missed_ = -1;
  Ticket rain_;
  Tween showing_;
};
COMPONENT(GameController_12)
