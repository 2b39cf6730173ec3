// Lesson 13 with animals: ants come by ship and bees through the air to the same school; the child types how many there are together.
#include "engine/base/numbers.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/keys/key_entry.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"
#include "lessons/addsub/pieces/sum.h"

// Turns round now and then on the ship, until it sets off for the school.
class Ant_13 : public Component {
 public:
  void board(const Ref<SceneObject>& ship, Vec2 place) {
    object().setParent(ship);
    object().at = place;
    object().turn = 0;
    object().show();
    waiting_ = run(InShip());
  }
  void setOff(const Ref<Transform>& door) {
    waiting_.stop();
    move(&object()).to(door).in(3);
    run(Rock());
  }

 private:
  Routine InShip() {
    while (true) {
      const double time = chance().real(0, 2);
      for (bool round : {true, false}) {
        object().mirrored = round;
        co_await seconds(time);
      }
    }
  }
  Routine Rock() {
    object().mirrored = true;
    for (int step = 0; step < 4; ++step) {
      const double time = step % 2 == 0 ? 0.5 : 1;
      turn(&object()).to(step % 2 == 0 ? -7.5 : 15).in(time);
      co_await seconds(time);
    }
  }
  Ticket waiting_;
};
COMPONENT(Ant_13)

// Bobs in the air, up to 1.5 from where it came, until it flies in.
class Bee_13 : public Component {
 public:
  bool isLeft() const { return object().position().x <= 0; }

  void appear(Vec2 place) {
    object().moveTo(place);
    object().mirrored = isLeft();
    object().show();
    waiting_ = run(Fly());
  }
  void approach(const Ref<Transform>& side) { moveX(&object()).to(side).in(8); }
  void flyIn(const Ref<Transform>& door) {
    waiting_.stop();
    stopTweens(&object());
    move(&object()).to(door).in(2);
  }

 private:
  Routine Fly() {
    while (true) {
      const double deep = chance().real(0.5, 1.5);
      for (double way : {-deep, 2 * deep, -deep}) {
        const double time = way > 0 ? 2 : 1;
        moveY(&object()).by(way).in(time);
        co_await seconds(time);
      }
    }
  }
  Ticket waiting_;
};
COMPONENT(Bee_13)

class GameController_13 : public Asks<Sum> {  // ants and bees
 public:
  List<Ref<Ant_13>> ant;
  List<Ref<Bee_13>> bee;
  Ref<SceneObject> treeShip, quizPanel, inputBtn;
  Ref<Transform> shipStartPos, shipEndPos, shoolDoorAntPos, shoolDoorBeePos, schoolLeftPos, schoolRightPos;
  Ref<Worded> antCntText, beeCntText;
  Ref<KeyEntry> numberPad;
  FIELDS(GameController_13, ant, bee, treeShip, quizPanel, inputBtn, shipStartPos, shipEndPos, shoolDoorAntPos, shoolDoorBeePos, schoolLeftPos, schoolRightPos,
         antCntText, beeCntText, numberPad)
  ACTIONS(GameController_13, Grading)

  // Whoever hasn't set off yet stays where it is. An empty display is no answer.
  void Grading(const std::string& number) {
    ants.stop();
    bees.stop();
    if (!number.empty()) judge(readInt(number) == question.result());
  }

 protected:
  Sum draw(Random& random) const override {
    int least = byLevel(difficulty, 1, 1, 4), most = byLevel(difficulty, 5, 9, 9);
    return {random.between(least, most), random.between(least, most), true};
  }
  Sum forShow() const override { return {2, 3, true}; }

  void prepare() override { place_ = inputBtn->at; }
  void clearStage() override {
    inputBtn->at = place_;
    for (const auto& each : ant) each->object().hide();
    for (const auto& each : bee) each->object().hide();
    numberPad->clear();
  }
  void buildStage() override {
    antCntText->text = std::to_string(question.first);
    beeCntText->text = std::to_string(question.second);
    treeShip->moveTo(shipStartPos);
    for (int i = 0; i < question.first; ++i) ant[i]->board(treeShip, {chance().real(-1.4, 1.4), chance().real(-0.2, 0.7)});
    for (int i = 0; i < question.second; ++i) bee[i]->appear({chance().coin() ? 8.9 : -8.9, chance().real(-1.4, -0.1)});
    ants = run(MoveTreeShip());
    bees = run(MoveBee());
  }

  Routine beforeSign(bool right) override {
    prove(quizPanel, inputBtn);
    co_await proof::slide({inputBtn}, {1.35, 0});
    proof::mark(inputBtn, right);
  }
  Routine showAnswer(bool /*right*/) override {
    co_await proof::slide({inputBtn}, {-1.35, 0});
    co_await seconds(2);
  }

 private:
  Routine MoveTreeShip() {
    move(treeShip).to(shipEndPos).in(5);
    co_await seconds(5);
    for (int i = 0; i < question.first; ++i) {
      ant[i]->object().setParent({});
      co_await seconds(1);
      ant[i]->setOff(shoolDoorAntPos);
      lively::note(i);
      co_await seconds(3);
    }
  }
  Routine MoveBee() {
    for (int i = 0; i < question.second; ++i) {
      bee[i]->approach(bee[i]->isLeft() ? schoolLeftPos : schoolRightPos);
      co_await seconds(6);
      bee[i]->flyIn(shoolDoorBeePos);
    }
  }

  Ticket ants, bees;  // who sets off next
  Vec2 place_;        // of the answer, which glides aside
};
COMPONENT(GameController_13)
