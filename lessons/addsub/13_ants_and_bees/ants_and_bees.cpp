// Lesson 13 with animals: ants come by ship and bees through the air to the same school; the child types how many there are together.
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"
#include "lessons/addsub/pieces/sum.h"

class GameController_13 : public Asks<Sum> {  // ants and bees
 public:
  List<Ref<Image>> ant, bee;
  Ref<SceneObject> treeShip, school;
  Ref<Transform> shipStartPos, shipEndPos, shoolDoorPos;
  Ref<Worded> antCntText, beeCntText;
  Ref<NumberBoxes> answer;
  FIELDS(GameController_13, ant, bee, treeShip, school, shipStartPos, shipEndPos, shoolDoorPos, antCntText, beeCntText, answer)

  void CheckResult() override { judge(answer->value() == question.result()); }

 protected:
  Sum draw(Random& random) const override {
    int least = byLevel(difficulty, 1, 1, 4), most = byLevel(difficulty, 5, 9, 9);
    return {random.between(least, most), random.between(least, most), true};
  }
  Sum forShow() const override { return {2, 3, true}; }

  void buildStage() override {
    antCntText->text = std::to_string(question.first);
    beeCntText->text = std::to_string(question.second);
    answer->open();
    treeShip->moveTo(shipStartPos);
    for (int i = 0; i < ant.count(); ++i) {
      ant[i]->setShown(i < question.first);
      ant[i]->object().setParent(treeShip);
      ant[i]->object().at = {0.95 * (i % 3 - 1), -0.15 + 0.68 * (i / 3)};
    }
    for (int i = 0; i < bee.count(); ++i) {
      bee[i]->setShown(i < question.second);
      bool left = chance().coin();
      bee[i]->moveTo({left ? -11.0 : 11.0, chance().real(0.5, 2.6)});
      bee[i]->object().mirrored = left;
    }
    ants = run(MoveTreeShip());
    bees = run(MoveBee());
  }

  // One after the other they come out of the school, or from where they are, and stand before it, ten in a row; each is counted when it stands.
  Routine showAnswer(bool right) override {
    ants.stop();
    bees.stop();
    List<Ref<Image>> all(ant.begin(), ant.begin() + question.first);
    all.insert(all.end(), bee.begin(), bee.begin() + question.second);
    const double middle = (std::min(all.count(), 10) - 1) / 2.0;
    for (int i = 0; i < all.count(); ++i) {
      all[i]->object().setParent({});
      stopTweens(all[i]);
      all[i]->show();
      co_await finished(
          move(all[i]).to(Vec2(1.05 * (i % 10 - middle), all.count() > 10 ? -1.95 - 0.85 * (i / 10) : -2.55)).in(std::min(0.4, 3.0 / all.count())));
      lively::note(i);
      if (!right) answer->show(i + 1);
      prove(all[i]);
    }
    prove(antCntText->object().parent(), answer->boxes);
    co_await seconds(1);
  }

 private:
  Routine MoveTreeShip() {
    co_await finished(move(treeShip).to(shipEndPos).in(2.5).ease(Ease::CubicOut));
    for (int i = 0; i < question.first; ++i) {
      ant[i]->object().setParent({});
      co_await GoIn(ant[i], 1.5);
    }
  }
  Routine MoveBee() {
    for (int i = 0; i < question.second; ++i) {
      Vec2 from = bee[i]->position(), door = shoolDoorPos->position();
      co_await finished(move(bee[i]).curve({(from + door) / 2 + Vec2(0, chance().real(-1, 1)), door}).in(2).ease(Ease::SineInOut));
      Enter(bee[i]);
    }
  }
  Routine GoIn(Ref<Image> animal, double time) {
    co_await finished(move(animal).to(shoolDoorPos).in(time).ease(Ease::SineInOut));
    Enter(animal);
  }
  // Out of sight, but not away: the answer brings them out again.
  void Enter(const Ref<Image>& animal) {
    animal->hide();
    lively::nod(school);
    lively::note(2);
  }

  Ticket ants, bees;  // on their way
};
COMPONENT(GameController_13)
