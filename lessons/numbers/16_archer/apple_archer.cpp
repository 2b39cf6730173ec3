// Lesson 16, numbers to 100: an arrow adds up the apples that it passes through, until the sum is the target's number.
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/pieces/archer.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

class GameController_16 : public Asks<int> {  // the target
 public:
  Ref<ArcherDrag> archer;
  List<Ref<Image>> appleObj;      // each with its number
  List<Ref<Transform>> applePos;  // where they hang
  Ref<Worded> qusText, ansText;
  FIELDS(GameController_16, archer, appleObj, applePos, qusText, ansText)
  ACTIONS(GameController_16, HitApple)

  void HitApple(const Ref<SceneObject>& what) {
    int i = appleObj.find(what->get<Image>());
    if (i < 0 || !archer->isShooting() || !isOpen()) return;
    sum += appleNumbers[i];
    ansText->text = std::to_string(sum);
    punchScale(ansText, 1.3).in(0.4);
    run(Fall(what));
    for (const auto& other : appleObj)
      if (other->isShown()) lively::nod(other);
    if (sum == question) judge(true);
  }

 protected:
  int draw(Random& random) const override { return random.between(byLevel(difficulty, 20, 40, 60), byLevel(difficulty, 60, 80, 99)); }
  int forShow() const override { return 11; }

  void buildStage() override {
    if (!isForShow()) chance().shuffle(appleNumbers);
    for (int i = 0; i < appleObj.count(); ++i) {
      int number = appleNumbers[i];
      appleObj[i]->show();
      appleObj[i]->moveTo(applePos[i]);
      appleObj[i]->picture = number > 0 ? "red-apple" : "green-apple";
      appleObj[i]->object().getInChildren<Label>()->text = joined(number > 0 ? "+" : "−", std::abs(number));
    }
    sum = 0;
    qusText->text = std::to_string(question);
    ansText->text = "0";
  }
  Routine showAnswer(bool /*right*/) override {
    prove(qusText->object().parent(), ansText->object().parent());
    for (const auto& text : {ansText, qusText}) {
      lively::hop(text);
      lively::note(4);
      co_await seconds(0.4);
    }
  }

 private:
  // From the tree into the basket; three seconds later another one has grown.
  Routine Fall(Ref<SceneObject> apple) {
    Vec2 place = apple->position();
    lively::puff(place);
    lively::note(apple->getInChildren<Label>()->text.starts_with('+') ? 5 : 1);
    Ref<SceneObject> basket = ansText->object().parent();
    Vec2 rim = basket->position() + Vec2(0, 0.4);
    co_await finished(move(apple).curve({{(place.x + rim.x) / 2, place.y + 0.8}, rim}).in(0.6).ease(Ease::QuadIn));
    apple->hide();
    lively::nod(basket);
    co_await seconds(2.4);
    apple->moveTo(place);
    apple->show();
    scale(apple).from(0.2).to(1).in(0.4).ease(Ease::BackOut);
  }

  List<int> appleNumbers{-5, -1, 1, 5, 10, 50, -50};
  int sum = 0;
};
COMPONENT(GameController_16)
