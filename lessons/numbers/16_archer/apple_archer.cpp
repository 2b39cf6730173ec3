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
    ansText->text = written(sum);
    scale(ansText).from(0.5).to(1).in(0.5);
    lively::note(appleNumbers[i] > 0 ? 5 : 1);
    lively::puff(what->position());
    run(GrowAgain(what));
    for (const auto& apple : appleObj) shakeTurn(apple, 10).in(2);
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
      appleObj[i]->object().turn = 0;
      appleObj[i]->picture = number > 0 ? "red-apple" : "green-apple";
      appleObj[i]->object().getInChildren<Label>()->text = written(number);
    }
    sum = 0;
    qusText->text = std::to_string(question);
    ansText->text = "0";
  }
  Routine showAnswer(bool /*right*/) override {
    prove(qusText->object().parent(), ansText->object().parent());
    co_return;
  }

 private:
  static std::string written(int number) { return joined(number < 0 ? "−" : "", std::abs(number)); }

  // An apple that was hit is gone for three seconds.
  Routine GrowAgain(Ref<SceneObject> apple) {
    apple->hide();
    co_await seconds(3);
    apple->show();
  }

  List<int> appleNumbers{-5, -1, 1, 5, 10, 50, -50};
  int sum = 0;
};
COMPONENT(GameController_16)
