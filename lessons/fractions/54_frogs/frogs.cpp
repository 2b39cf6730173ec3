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
constexpr double kTongue = 0.6, kFlight = 1;  // seconds

// Those that have three pictures at least.
const List<Fraction>& questions() {
  static const List<Fraction> all = [] {
    List<Fraction> made;
    for (Fraction f : allPictures())
      if (std::ranges::count_if(allPictures(), [f](Fraction other) { return FractionUtil::AreEqual(f, other); }) >= kEqualOnes) made.push_back(f);
    return made;
  }();
  return all;
}
}  // namespace

// Shoots its tongue at one place, to which it is turned; what its tip touches is caught.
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
    move(tip).to(aim).in(kTongue).ease(Ease::CubicOut).then([this] { TongueMoveComplete(); });
  }
  void TongueMoveComplete() {
    stopTweens(tip);
    tip->moveTo(Vec2(0, -20));
    tongue->hide();
    isShooting = false;
  }

 protected:
  void start() override {
    const Vec2 way = aim->position() - position();
    object().turn = static_cast<float>(std::atan2(way.y, way.x) / kDegree - 90);
    TongueMoveComplete();
  }
  void lateUpdate() override {
    if (isShooting) tongue->points = {{position() + (aim->position() - position()).unit() * 0.3, tip->position()}};
  }
};
COMPONENT(Frog_54)

class GameController_54 : public Asks<Fraction> {
 public:
  Ref<Image> questionObject;
  Ref<Transform> answerPosition;  // where a rightly caught picture flies
  List<Ref<Image>> falling;
  List<Ref<Transform>> dots;  // three rows of three, the upper left one first
  List<Ref<Frog_54>> frogs;
  FIELDS(GameController_54, questionObject, answerPosition, falling, dots, frogs)
  ACTIONS(GameController_54, FallingObjHitByTongue)

  // All go on falling until the next question, but for one that is caught rightly.
  void FallingObjHitByTongue(const Ref<SceneObject>& what) {
    const int i = falling.find(what->get<Image>());
    if (i < 0 || !isOpen() || !what->isShown()) return;
    for (const auto& frog : frogs) frog->TongueMoveComplete();
    end(i, FractionUtil::AreEqual(fractions_[i], question));
  }

 protected:
  Fraction draw(Random& random) const override {
    while (true)
      if (Fraction f = random.pick(questions()); f != question) return f;
  }
  Fraction forShow() const override { return {1, 2}; }

  void prepare() override { question = questions().front(); }  // never the first one of a game
  void clearStage() override {
    for (const auto& one : falling) {
      stopTweens(one);
      one->hide();
    }
    for (const auto& frog : frogs) frog->TongueMoveComplete();
  }
  void buildStage() override {
    questionObject->picture = picture(question);
    // Three equal ones, then the others in their order; an equal one that was left out can be among them.
    fractions_.clear();
    for (const Fraction& f : allPictures())
      if (FractionUtil::AreEqual(f, question)) fractions_.push_back(f);
    chance().shuffle(fractions_);
    fractions_.resize(kEqualOnes);
    for (const Fraction& f : allPictures())
      if (fractions_.count() < kFalling && !fractions_.has(f)) fractions_.push_back(f);
    chance().shuffle(fractions_);
    if (isForShow()) std::swap(fractions_[0], *std::ranges::find_if(fractions_, [this](Fraction f) { return FractionUtil::AreEqual(f, question); }));
    rain_ = run(SpawnObjDelayed());
  }

  // What was caught wrongly is laid over the question: it doesn't cover it. Then an equal one stands below.
  Routine showAnswer(bool right) override {
    prove(questionObject);
    if (right) {
      prove(falling[caught_]);
      move(falling[caught_]).to(answerPosition).in(kFlight).ease(Ease::CubicOut);
      lively::note(4);
      co_return;
    }
    const Ref<SceneObject> asked = &questionObject->object();
    if (const Fraction f = fractions_[caught_]; !FractionUtil::AreEqual(f, question)) {
      const Ref<SceneObject> copy = proof::copyOf(&falling[caught_]->object());
      co_await proof::layOver(copy, asked->position(), 0, asked->size.x / copy->size.x);
      copy->hide();
      const Ref<ShapeVisual> part = circles::partOver(asked, style::numbers.withAlpha(0.85));
      part->sweep = -360.0f * static_cast<float>(f.numerator) / static_cast<float>(f.denominator);
      co_await seconds(1);
      part->hide();
    }
    const Ref<Image> equal = proof::mark("Equal")->add<Image>();
    equal->object().size = falling[caught_]->object().size;
    equal->moveTo(answerPosition);
    equal->picture = picture(*std::ranges::find_if(fractions_, [this](Fraction f) { return f != question && FractionUtil::AreEqual(f, question); }));
    lively::grow(&equal->object());
    lively::note(4);
    co_await seconds(1);
  }

 private:
  void end(int which, bool right) {
    caught_ = which;
    rain_.stop();
    if (right) stopTweens(falling[which]);
    judge(right);
  }
  // Never the same twice running, also from one question to the next.
  int nextColumn() { return column_ = isForShow() ? 2 : (column_ + chance().between(1, 2)) % 3; }
  // From the middle once to the left, once to the right.
  List<int> GetFallingObjPath(int column) {
    if (column == 0) return {0, 1, 2, 5, 4, 3, 6, 7};
    if (column == 2) return {2, 1, 0, 3, 4, 5, 8, 7};
    return std::exchange(goesLeft_, !goesLeft_) ? List<int>{1, 0, 3, 4, 5, 8, 7} : List<int>{1, 2, 5, 4, 3, 6, 7};
  }
  Routine SpawnObjDelayed() {
    const double speed = byLevel(difficulty, 2.0, 1.33, 1.0), pause = byLevel(difficulty, 8.0, 7.5, 7.0);
    for (int i = 0; i < kFalling; ++i) {
      lively::hop(frogs[chance().between(0, frogs.count() - 1)]);
      const Ref<Image>& one = falling[i];
      const int column = nextColumn();
      one->picture = picture(fractions_[i]);
      one->moveTo(dots[column]->position() + Vec2(0, 3.7));
      one->show();
      Guest::follow(&one->object());
      std::vector<Vec2> way;
      for (int dot : GetFallingObjPath(column)) way.push_back(dots[dot]->position());
      move(one).along(way).speed(speed).ease(Ease::Linear).then([this, i] { OnMoveComplete(i); });
      co_await seconds(pause);
    }
  }
  // One that is equal was missed.
  void OnMoveComplete(int which) {
    if (!FractionUtil::AreEqual(fractions_[which], question)) return falling[which]->hide();
    if (isOpen()) end(which, false);
  }
  List<Fraction> fractions_;  // that fall
  int caught_ = 0, column_ = 0;
  bool goesLeft_ = true;
  Ticket rain_;
};
COMPONENT(GameController_54)
