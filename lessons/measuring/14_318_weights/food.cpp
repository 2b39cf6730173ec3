// Lesson 318: weights are taken off a table balance until they weigh as much as the food. Ten grams more or less don't matter.
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/pointer.h"
#include "engine/ui/slider.h"
#include "lesson/pieces/carried.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

namespace food {
std::string written(int grams) { return grams < 1000 ? joined(grams, "g") : joined(grams / 1000, " Kg ", grams % 1000, "g"); }

// It stands on the balance or on the table, each time in the first free place; a tap takes it to the other one, and so does a drag.
class Weight : public Component, public TakesPresses, public TakesDrags {
 public:
  List<Ref<SceneObject>> gridOne, gridTwo;  // the places on the balance, and those on the table
  Event Drop;
  FIELDS(Weight, gridOne, gridTwo, Drop)

  int weight = 0;
  bool isOn = true;

  void AssignWeight(int grams) {
    weight = grams;
    get<Image>()->picture = joined("weight:", grams < 1000 ? written(grams) : joined(grams / 1000, " Kg"));
    place_ = nullptr;
    stand(true);
    moveTo(place_->position());
  }
  void put(bool on) {
    if (on != isOn) stand(on);
    lively::note(weight >= 1000 ? 0 : weight >= 500 ? 2 : weight >= 100 ? 4 : weight >= 50 ? 6 : 7);  // the heavier, the deeper
    Drop();
  }
  void onClick(PointerEvent&) override { put(!isOn); }
  void onBeginDrag(PointerEvent& e) override {
    carried_.take(*this, e.pressedAt);
    held_ = true;
  }
  void onDrag(PointerEvent& e) override { carried_.follow(e.world); }
  void onEndDrag(PointerEvent&) override {
    held_ = false;
    put(position().y > (gridOne[0]->position().y + gridTwo[0]->position().y) / 2);
  }

 protected:
  void update() override {
    if (place_ && !held_) moveTo(lerp(position(), place_->position(), std::min(1.0, Time::delta * 14)));
  }

 private:
  static Ref<Weight> on(const Ref<SceneObject>& place) {
    for (const auto& w : findAll<Weight>())
      if (w->isShown() && w->place_ == place) return w;
    return {};
  }
  void stand(bool on) {
    // What stood on it comes down.
    const auto& old = isOn ? gridOne : gridTwo;
    const int left = old.find(place_), row = old.count() / 2;
    const Ref<Weight> above = left >= 0 && left < row ? Weight::on(old[left + row]) : nullptr;
    if (above) above->place_ = place_;

    isOn = on;
    place_ = nullptr;
    const auto& places = on ? gridOne : gridTwo;
    place_ = *std::ranges::find_if(places, [](const auto& place) { return !Weight::on(place); });
  }
  Ref<SceneObject> place_;
  Carried carried_;
  bool held_ = false;
};
COMPONENT(Weight)

struct FoodQuestion {
  List<int> weights;
  int off = 0;  // so many of the last ones are too many
  int total() const { return std::accumulate(weights.begin(), weights.end() - off, 0); }
};

class GameController_318 : public Asks<FoodQuestion> {
 public:
  List<Ref<Weight>> weights;
  Ref<SceneObject> scale, hand;  // the hand leans to the heavier side
  Ref<Slider> slide;             // the balance's level: in the middle when both weigh the same
  Ref<Image> foodImg;
  Ref<Worded> currentTotalWeight, questionTotalWeight;
  List<std::string> lightFood, food, heavyFood;  // pictures; no apple weighs a kilogram
  FIELDS(GameController_318, weights, scale, hand, slide, foodImg, currentTotalWeight, questionTotalWeight, lightFood, food, heavyFood)
  ACTIONS(GameController_318, Drop, Touched)

  void Drop() { run(GetTotalWeight()); }
  // Heavy food sits there with a thud, light food bounces.
  void Touched() {
    lively::note(9 - 4 * kind());
    kind() == 2 ? lively::nod(foodImg) : lively::hop(foodImg);
  }
  void CheckResult() override { judge(isEqualNow()); }
  void NextBtnClicked() override { ResetGame(); }  // another food, and no record of this one

 protected:
  FoodQuestion draw(Random& random) const override {
    static const int gram[] = {1000, 500, 500, 500, 100, 100, 100, 100, 50, 50, 10, 10, 10, 10, 10};
    FoodQuestion q;
    int least = difficulty == Easy ? 4 : difficulty == Normal ? 6 : 9;
    do {
      q.weights.clear();
      for (int i : random.distinct(random.between(least, difficulty == Easy ? 5 : least + 2), 0, 14)) q.weights.push_back(gram[i]);
      q.off = random.between(2, 3);
    } while (q.total() <= kNearly);  // an empty tray would do
    return q;
  }
  // With all weights on it is always too much.
  bool isAnswered() const override {
    return std::ranges::any_of(weights, [](const auto& w) { return w->isShown() && !w->isOn; });
  }
  FoodQuestion forShow() const override { return {{500, 100, 50, 100, 50}, 2}; }

  void buildStage() override {
    List<std::string>& left = left_[kind()];
    if (left.empty()) left = kind() == 0 ? lightFood : kind() == 1 ? food : heavyFood;
    chance().shuffle(left);
    foodImg->picture = left.back();
    left.pop_back();
    questionTotalWeight->text = written(question.total());
    for (const auto& w : weights) w->hide();
    for (int i = 0; i < question.weights.count(); ++i) {
      weights[i]->show();
      weights[i]->AssignWeight(question.weights[i]);
    }
    slide->max = 2 * question.total();
    ScaleMovement();
  }
  Routine beforeSign(bool) override {
    co_await seconds(2);
    for (const auto& w : weights) w->hide();
  }
  // What both sides weighed stays, and which was the heavier.
  Routine showAnswer(bool right) override {
    prove(scale, foodImg, slide, currentTotalWeight, questionTotalWeight);
    if (!right) lively::nod(question.total() > totalOne() ? questionTotalWeight : currentTotalWeight);
    co_return;
  }

 private:
  static constexpr int kNearly = 10;  // grams that don't matter

  int totalOne() const {
    int sum = 0;
    for (int i = 0; i < question.weights.count(); ++i) sum += weights[i]->isOn ? weights[i]->weight : 0;
    return sum;
  }
  bool isEqualNow() const { return std::abs(question.total() - totalOne()) <= kNearly; }
  int kind() const { return (question.total() >= 100) + (question.total() >= 600); }

  // A weight that was moved is counted once it stands there; until then no other is taken.
  Routine GetTotalWeight() {
    close();
    co_await seconds(0.3);
    open();
    ScaleMovement();
  }
  void ScaleMovement() {
    const int all = totalOne();
    currentTotalWeight->text = written(all);
    number().from(slide->value()).to(all).in(0.3).ease(Ease::QuadOut).each([this](double level) { slide->set(level); });
    turn(hand).to(std::clamp((question.total() - all) / slide->max * 150.0, -10.0, 10.0)).in(0.5).ease(Ease::Linear);
  }
  List<std::string> left_[3];  // not yet shown: light, middling and heavy food
};
COMPONENT(GameController_318)
}  // namespace food
