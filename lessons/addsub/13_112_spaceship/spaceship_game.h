// Number rods circle a spaceship. A sum lacks one rod: the child taps the ship when that rod passes in front, may make it a unit longer or
// shorter, and presses the tick. Four lessons play this; what they differ in is a row of data each, in spaceship_lessons.cpp.
#pragma once
#include "engine/physics/trigger.h"
#include "engine/ui/animator.h"
#include "engine/ui/button.h"
#include "lesson/stage_lesson.h"
#include "lessons/addsub/13_112_spaceship/spaceship_rules.h"

// A rod on its way round the ship. Behind it, from "rodPos (1)" to "rodPos (3)", it can't be seen.
class SpaceshipRod : public Component, public TriggerListener {
 public:
  Ref<Image> ship;
  FIELDS(SpaceshipRod, ship)

  bool isFront = false;
  int value() const { return value_; }
  void setValue(int length);
  void pass(bool inFront);

  void onTriggerEnter(Collider& area) override;

 private:
  int value_ = 1;
};

class SpaceshipGame : public Asks<RodSum::Numbers> {
 public:
  explicit SpaceshipGame(const SpaceshipRules& rules) : rules_(rules) {}

  Ref<SpaceshipRod> spaceshipRod1, spaceshipRod2;
  List<Ref<Transform>> pathClockwiseLeftToRight, pathClockwiseRightToLeft;  // round the ship, for rod 1 and rod 2
  Ref<SceneObject> spaceShip, shipImage;                                    // shipImage floats within spaceShip
  Ref<Animator> twinkles;                                                   // the ship's lights
  Ref<SceneObject> hand;                                                    // shows where to tap
  Ref<RodSum> sum;
  Ref<Image> highlight, highlight_2;  // copies of rods that show how they fit
  Ref<Button> btnAdd, btnSub, enterBtn;
  FIELDS(SpaceshipGame, spaceshipRod1, spaceshipRod2, pathClockwiseLeftToRight, pathClockwiseRightToLeft, spaceShip, shipImage, twinkles, hand, sum, highlight,
         highlight_2, btnAdd, btnSub, enterBtn)
  ACTIONS(SpaceshipGame, OnSpaceshipRodChange, OnSwitchCalculBtn, EnterBtnClicked)

  // A flying rod has passed the place where it takes the next length.
  void OnSpaceshipRodChange(Ref<SceneObject> who);
  void OnSwitchCalculBtn(int by);  // 1 or -1
  void EnterBtnClicked() { judge(rules_.holds(sum->numbersWithReply())); }
  void NextBtnClicked() override { ResetGame(); }

  // The rod that a tap would take now.
  Ref<SpaceshipRod> frontRod() const;
  bool isMissing(const Ref<SpaceshipRod>& rod) const { return rod && rod->value() == sum->missingNumber(); }
  // The next rod that comes round the ship is the missing one.
  void bringMissingRod() { rodChangeIdx = sum->missingNumber(); }

 protected:
  RodSum::Numbers draw(Random& random) const override;
  void prepare() override {
    recordsAtVerdict = rules_.recordsAtVerdict;
    sum->empty = "0";
  }
  bool isAnswered() const override { return sum->reply() > 0; }
  void clearStage() override;
  void buildStage() override;
  Routine beforeSign(bool right) override;
  Routine showAnswer(bool right) override;
  void touchBegan(const PointEventData& e) override;

 private:
  Routine SpaceshipRodMovement();
  void beam(bool on);
  void AddAnswer(const Ref<SpaceshipRod>& rod);
  void OnRodMoveComplete();
  void showComparison();
  void compare();

  const SpaceshipRules& rules_;
  int rodChangeIdx = 1;     // the length that the next rod takes
  int rodChangeLimit = 10;  // the longest
  bool isGameStarted = false, canRodMove = true;
};
