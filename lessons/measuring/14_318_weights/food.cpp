// Lesson 318: weights are taken off a table balance until they weigh as much as the food. Ten grams more or less don't matter.
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/pointer.h"
#include "lesson/pieces/carried.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

namespace food {
std::string written(int grams) { return grams < 1000 ? joined(grams, " g") : joined(grams / 1000, " kg ", grams % 1000, " g"); }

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
    get<Image>()->picture = joined("weight:", grams < 1000 ? joined(grams, "g") : joined(grams / 1000, "kg"));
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
  bool operator==(const FoodQuestion&) const = default;
};

class GameController_318 : public Asks<FoodQuestion> {
 public:
  List<Ref<Weight>> weights;
  Ref<SceneObject> plate, tray, hand;  // they go up and down against each other; the hand points to the heavier
  Ref<Image> foodImg;
  Ref<Worded> currentTotalWeight, questionTotalWeight;
  List<std::string> food, heavyFood;  // pictures; no apple weighs a kilogram
  FIELDS(GameController_318, weights, plate, tray, hand, foodImg, currentTotalWeight, questionTotalWeight, food, heavyFood)
  ACTIONS(GameController_318, Drop, Touched)

  void Drop() {
    currentTotalWeight->text = written(totalOne());
    double lean = std::clamp((question.total() - totalOne()) / 150.0, -1.0, 1.0);
    if (isEqualNow()) lean = 0;
    moveLocal(plate).to(Vec2(plate->at.x, level_ - lean * 0.3)).in(0.5).ease(Ease::BackOut);
    moveLocal(tray).to(Vec2(tray->at.x, level_ + lean * 0.3)).in(0.5).ease(Ease::BackOut);
    turn(hand).to(lean * 35).in(0.5).ease(Ease::BackOut);
  }
  // Heavy food sits there with a thud, light food bounces.
  void Touched() {
    lively::note(isHeavy() ? 0 : 9);
    isHeavy() ? lively::nod(plate) : lively::hop(foodImg);
  }
  void CheckResult() override { judge(isEqualNow()); }
  void NextBtnClicked() override { ResetGame(); }  // another food, and no record of this one

 protected:
  void prepare() override { level_ = plate->at.y; }
  FoodQuestion draw(Random& random) const override {
    static const int gram[] = {1000, 500, 500, 500, 100, 100, 100, 100, 50, 50, 10, 10, 10, 10, 10};
    FoodQuestion q;
    int least = difficulty == Easy ? 4 : difficulty == Normal ? 6 : 9;
    do {
      q.weights.clear();
      for (int i : random.distinct(random.between(least, difficulty == Easy ? 5 : least + 2), 0, 14)) q.weights.push_back(gram[i]);
      q.off = random.between(2, 3);
    } while (q.total() < 100);  // no pear weighs less
    return q;
  }
  // With all weights on it is always too much.
  bool isAnswered() const override {
    return std::ranges::any_of(weights, [](const auto& w) { return w->isShown() && !w->isOn; });
  }
  FoodQuestion forShow() const override { return {{500, 100, 50, 100, 50}, 2}; }

  void buildStage() override {
    List<std::string>& left = left_[isHeavy()];
    if (left.empty()) left = isHeavy() ? heavyFood : food;
    chance().shuffle(left);
    foodImg->picture = left.back();
    left.pop_back();
    questionTotalWeight->text = written(question.total());
    for (const auto& w : weights) w->hide();
    for (int i = 0; i < question.weights.count(); ++i) {
      weights[i]->show();
      weights[i]->AssignWeight(question.weights[i]);
    }
    Drop();
  }
  // What was too much goes.
  Routine showAnswer(bool right) override {
    for (int i = 0; i < question.weights.count() && !right; ++i)
      if (bool on = i < question.weights.count() - question.off; weights[i]->isOn != on) {
        weights[i]->put(on);
        co_await seconds(0.4);
      }
    lively::hop(foodImg);
    prove(hand->parent(), plate, tray, foodImg, weights, currentTotalWeight, questionTotalWeight);
    co_await seconds(1.2);
  }

 private:
  int totalOne() const {
    int sum = 0;
    for (int i = 0; i < question.weights.count(); ++i) sum += weights[i]->isOn ? weights[i]->weight : 0;
    return sum;
  }
  bool isEqualNow() const { return std::abs(question.total() - totalOne()) <= 10; }
  bool isHeavy() const { return question.total() >= 600; }
  List<std::string> left_[2];  // not yet shown, light and heavy
  double level_ = 0;
};
COMPONENT(GameController_318)
}  // namespace food
