// Lesson 54, equal fractions: pictures fall past three frogs. The child lets a frog catch one that is equal to the question's.
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "lesson/guest.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"
#include "lessons/fractions/pieces/circles.h"
#include "lessons/fractions/pieces/fraction_util.h"

namespace {
const List<Fraction>& allPictures() {
  static const List<Fraction> all = [] {
    List<Fraction> made;
    for (int d : {2, 3, 4, 6, 8, 12})
      for (int n = 1; n < d; ++n) made.push_back({n, d});
    return made;
  }();
  return all;
}
std::string picture(Fraction f) { return joined("fraction-circle:", f.numerator, ":", f.denominator); }
constexpr int kFalling = 10, kEqualOnes = 3;
}  // namespace

// Shoots its tongue at one place; what its tip touches is caught.
class Frog_54 : public Component, public TakesPresses {
 public:
  Ref<Transform> tip, aim;
  Ref<LineVisual> tongue;
  FIELDS(Frog_54, tip, aim, tongue)
  bool isShooting = false;

  void onPress(PointerEvent&) override {
    if (std::exchange(isShooting, true)) return;
    lively::hop(&object());
    lively::note(1);
    tip->moveTo(position());
    tongue->show();
    move(tip).to(aim).in(0.25).ease(Ease::CubicOut).then([this] { move(tip).to(&object()).in(0.2).then([this] { rest(); }); });
  }
  void rest() {
    stopTweens(tip);
    tip->moveTo(Vec2(0, -20));
    tongue->hide();
    isShooting = false;
  }

 protected:
  void start() override { rest(); }
  void lateUpdate() override {
    if (isShooting) tongue->points = {{position() + Vec2(0, 0.3), tip->position()}};
  }
};
COMPONENT(Frog_54)

class GameController_54 : public Asks<Fraction> {
 public:
  Ref<Image> questionObject;
  List<Ref<Image>> falling;
  List<Ref<Transform>> dots;  // three rows of three, the upper left one first
  List<Ref<Frog_54>> frogs;
  FIELDS(GameController_54, questionObject, falling, dots, frogs)
  ACTIONS(GameController_54, FallingObjHitByTongue)

  void FallingObjHitByTongue(const Ref<SceneObject>& what) {
    int i = falling.find(what->get<Image>());
    if (i < 0 || !isOpen() || !what->isShown()) return;
    caught = i;
    stopTweens(what);
    for (const auto& frog : frogs) frog->rest();
    judge(FractionUtil::AreEqual(fractions[i], question));
  }

 protected:
  // One that has three pictures at least.
  Fraction draw(Random& random) const override {
    while (true) {
      Fraction f = random.pick(allPictures());
      if (std::ranges::count_if(allPictures(), [f](Fraction other) { return FractionUtil::AreEqual(f, other); }) >= kEqualOnes) return f;
    }
  }
  Fraction forShow() const override { return {1, 2}; }

  void clearStage() override {
    for (const auto& one : falling) {
      stopTweens(one);
      one->hide();
      one->object().scale = {1, 1};
    }
    for (const auto& frog : frogs) frog->rest();
  }
  void buildStage() override {
    questionObject->picture = picture(question);
    caught = -1;
    // Up to three equal ones among others.
    List<Fraction> equal, others;
    for (const Fraction& f : allPictures()) (FractionUtil::AreEqual(f, question) ? equal : others).push_back(f);
    chance().shuffle(equal);
    chance().shuffle(others);
    fractions.assign(equal.begin(), equal.begin() + kEqualOnes);
    fractions.insert(fractions.end(), others.begin(), others.begin() + kFalling - kEqualOnes);
    chance().shuffle(fractions);
    if (isForShow()) fractions[0] = {2, 4};
    rain_ = run(SpawnObjDelayed());
  }
  // What was caught is laid over the question: it doesn't cover it. An equal one does, and then stands below to be compared.
  Routine showAnswer(bool right) override {
    rain_.stop();
    for (int i = 0; i < falling.count(); ++i) {
      stopTweens(falling[i]);
      if (i != caught) falling[i]->hide();
    }
    if (caught >= 0) {
      const Ref<Image>& one = falling[caught];
      prove(questionObject, one);
      if (right) {
        co_await finished(move(one).to(questionObject->position() + Vec2(0, -3.3)).in(0.6).ease(Ease::CubicOut));
        lively::note(4);
      } else {
        co_await proof::layOver(&one->object(), questionObject->position(), 0, questionObject->object().size.x / one->object().size.x);
        if (!FractionUtil::AreEqual(fractions[caught], question)) {
          // Only its coloured part stays there, so that one sticks out below the other.
          one->hide();
          Ref<ShapeVisual> part = circles::partOver(&questionObject->object(), style::numbers.withAlpha(0.85));
          part->sweep = -360.0f * static_cast<float>(fractions[caught].numerator) / static_cast<float>(fractions[caught].denominator);
          co_await seconds(1);
          part->hide();
          one->picture = picture(*std::ranges::find_if(fractions, [this](Fraction f) { return f != question && FractionUtil::AreEqual(f, question); }));
          one->show();
          lively::ring(one->position());
          co_await seconds(0.5);
        }
        co_await finished(move(one).to(questionObject->position() + Vec2(0, -3.7)).in(0.6).ease(Ease::CubicOut));
        lively::note(4);
      }
    }
    prove(questionObject);
    co_await seconds(0.6);
  }

 private:
  static List<int> path(int column, bool other) {
    if (column == 0) return {0, 1, 2, 5, 4, 3, 6, 7};
    if (column == 2) return {2, 1, 0, 3, 4, 5, 8, 7};
    return other ? List<int>{1, 0, 3, 4, 5, 8, 7} : List<int>{1, 2, 5, 4, 3, 6, 7};
  }
  Routine SpawnObjDelayed() {
    double speed = byLevel(difficulty, 2.0, 1.33, 1.0), pause = byLevel(difficulty, 8.0, 7.5, 7.0);
    int column = isForShow() ? 2 : 0;
    for (int i = 0; i < kFalling; ++i) {
      const Ref<Image>& one = falling[i];
      one->picture = picture(fractions[i]);
      one->moveTo(dots[column]->position() + Vec2(0, 3.7));
      one->show();
      Guest::follow(&one->object());
      lively::hop(frogs[chance().between(0, frogs.count() - 1)]);
      std::vector<Vec2> way;
      for (int dot : path(column, i % 2 == 0)) way.push_back(dots[dot]->position());
      move(one).along(way).speed(speed).ease(Ease::Linear).then([this, i] { Landed(i); });
      column = (column + chance().between(1, 2)) % 3;
      co_await seconds(pause);
    }
  }
  // An equal one that nobody caught.
  void Landed(int i) {
    if (FractionUtil::AreEqual(fractions[i], question)) {
      caught = i;
      judge(false);
    } else {
      falling[i]->hide();
      if (i == kFalling - 1) judge(false);
    }
  }
  List<Fraction> fractions;
  int caught = -1;
  Ticket rain_;
};
COMPONENT(GameController_54)
