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
};

// In the hand from the touch on, moved or not.
class ShapeBasket : public DragPiece, public TakesPresses {
 public:
  void onPress(PointerEvent&) override { lift(); }
  void onRelease(PointerEvent& e) override { onEndDrag(e); }
  bool dragsAtOnce() const override { return true; }
};
COMPONENT(ShapeBasket)

class GameController_12 : public Asks<List<FallingShape>> {
 public:
  List<Ref<DragPiece>> baskets;
  Ref<SceneObject> shapes;  // the template
  Ref<SceneObject> leftPos, rightPos, ground;
  double fallTime = 3;
  FIELDS(GameController_12, baskets, shapes, leftPos, rightPos, ground, fallTime)
  ACTIONS(GameController_12, Landed)

  // A shape met the ground or a basket. Only the basket in the hand catches, wherever the shape came down.
  void Landed(const Ref<SceneObject>& met) {
    if (!isOpen() || (met != ground && !met->get<DragPiece>())) return;
    for (int i = 0; i < falling_.count(); ++i) {
      const Ref<SceneObject> shape = falling_[i].shape;
      if (!shape->get<Collider>()->touches(met->get<Collider>())) continue;
      if (inHand() != falling_[i].is.kind) {
        missed_ = falling_[i].is.kind;
        shown_ = proof::copyOf(shape);
        return judge(false);
      }
      lively::note(caught_);
      lively::puff(shape->position(), styleColour(kColours[falling_[i].is.colour]));
      punchScale(met, 1.2).in(1);  // no more: fingers look for it and its neighbours meanwhile
      destroy(shape);
      falling_.erase(falling_.begin() + i);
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

  void clearStage() override { clearSky(); }
  void buildStage() override {
    caught_ = 0;
    rain_ = run(FallShape());
  }
  // A shape that was missed turns until it covers the sign of its basket.
  Routine showAnswer(bool right) override {
    clearSky();
    if (right || !shown_) co_return;
    const auto& basket = baskets[missed_];
    prove(basket);
    co_await seconds(0.3);  // the baskets are back
    const Ref<SceneObject> sign = basket->child("Sign");
    co_await proof::layOver(shown_, sign->position(), -std::remainder(shown_->turn, 360),
                            basket->object().scale.x * sign->size.x / shown_->size.x / shown_->scale.x);
  }

 private:
  static constexpr const char* kKinds[] = {"square", "circle", "triangle"};
  static constexpr const char* kColours[] = {"red", "blue", "green", "orange", "pink", "purple", "yellow"};
  void clearSky() {
    rain_.stop();
    for (const auto& one : falling_) destroy(one.shape);
    falling_.clear();
  }
  Routine FallShape() {
    const double delay = difficulty == Easy ? 3 : difficulty == Normal ? 2.5 : 2;
    for (const FallingShape& one : question) {
      co_await seconds(delay);
      Ref<SceneObject> shape = copy(shapes);
      shape->get<Image>()->picture = joined("shape:", kKinds[one.kind], ":", kColours[one.colour]);
      shape->moveTo(lerp(leftPos->position(), rightPos->position(), one.x));
      shape->turn = one.turn;
      shape->scale = Vec2(1, 1) * static_cast<float>(one.scale);
      shape->show();
      falling_.push_back({shape, one});
      moveY(shape).by(-12).in(fallTime).ease(Ease::QuadIn);
    }
  }
  int inHand() const {
    for (int i = 0; i < baskets.count(); ++i)
      if (baskets[i]->get<Raised>()) return i;
    return -1;
  }
  struct Falling {
    Ref<SceneObject> shape;
    FallingShape is;
  };
  List<Falling> falling_;
  int caught_ = 0, missed_ = 0;  // the kind of the one that ended the question,
  Ref<SceneObject> shown_;       // and what remains of it
  Ticket rain_;
};
COMPONENT(GameController_12)
