// Lessons 13 and 112, played with a plane that brings number rods: sums up to 10, and sums from 11 to 20, in which the child chooses the ones.
#include "lesson/pieces/flying_rods.h"
#include "lesson/tutorial/tutorial_actions.h"

class GameController_13A : public FlyingRods {
 protected:
  void prepare() override { sum->copied = -1; }
  RodSum::Numbers draw(Random& random) const override { return sum->draw(random); }
  RodSum::Numbers forShow() const override {  // a rod of two is missing
    if (sum->isPlus) return byLevel(difficulty, RodSum::Numbers{1, 1, 2}, {1, 2, 3}, {2, 1, 3});
    return byLevel(difficulty, RodSum::Numbers{3, 1, 2}, {3, 2, 1}, {2, 1, 1});
  }
  int missing() const override { return byLevel(difficulty, 2, 1, 0); }
  Routine showAnswer(bool /*right*/) override {  // the child's rod stays
    prove(sum);
    co_return;
  }
};
COMPONENT(GameController_13A)

class GameController_112A : public GameController_13A {
 protected:
  // The second number beside the first one, or what the child chose.
  void prepare() override {
    sum->copied = sum->isPlus ? byLevel(difficulty, 1, 1, 0) : byLevel(difficulty, 2, 1, 1);
    sum->copiedOn = sum->isPlus && difficulty == Hard ? 1 : 0;
  }
  RodSum::Numbers draw(Random& random) const override {
    if (sum->isPlus) {
      int first = random.between(6, 10), second = random.between(5, 10);
      return {first, second, first + second};
    }
    int first = random.between(11, 20), second = random.between(first - 10, first - 1);
    return {first, second, first - second};
  }
  RodSum::Numbers forShow() const override {
    if (sum->isPlus) return byLevel(difficulty, RodSum::Numbers{6, 6, 12}, {10, 2, 12}, {2, 10, 12});
    return byLevel(difficulty, RodSum::Numbers{12, 10, 2}, {12, 2, 10}, {12, 2, 10});
  }
  int lengthFor(int ones) const override { return question[static_cast<std::size_t>(missing())] > 10 ? ones + 10 : ones; }
};
COMPONENT(GameController_112A)

// A step of their tutorials: the hand waits until a rod is that long.
class TutorialAwaitRod : public TutorialAction {
 public:
  Ref<RodBtn> rod;
  int length = 2;
  FIELDS(TutorialAwaitRod, rod, length)

  Routine ExcuteAction() override {
    co_await until([this] { return rod->isShown() && rod->RodBtnNumber == length; });
    handOver();
  }
};
COMPONENT(TutorialAwaitRod)
