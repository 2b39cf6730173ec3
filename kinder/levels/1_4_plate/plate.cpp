// Kindergarten 1, the cakes: the koala takes some of five cakes from the plate, the child taps how many are left for the mouse.
#include "engine/ui/image.h"
#include "kinder/levels/card_choice.h"
#include "lesson/pieces/count_up.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

class GameController_K1_4 : public Asks<int> {  // how many the koala takes
 public:
  static constexpr int quizCake = 5;
  List<Ref<SceneObject>> cake;
  List<Ref<SceneObject>> quizCakePos, koalaCakePos, mouseCakePos;  // spots on the three plates
  Ref<Worded> quizCakeText, koalaCakeText, AnswerText;
  Ref<SceneObject> quizPanel;  // the plate with the cakes
  Ref<PointerEvents> plate;    // waits for its tap
  Ref<SceneObject> koala, mouse;
  Ref<CardChoice> selectBox;
  FIELDS(GameController_K1_4, cake, quizCakePos, koalaCakePos, mouseCakePos, quizCakeText, koalaCakeText, AnswerText, quizPanel, plate, koala, mouse, selectBox)
  ACTIONS(GameController_K1_4, QuizPlateBtn, Grading)

  void QuizPlateBtn() {
    plate->setEnabled(false);
    run(KoalaCakeMoving());
  }

  void Grading(int number) {
    AnswerText->text = std::to_string(number);
    judge(number == answerNumber());
  }

 protected:
  int draw(Random& random) const override { return random.between(1, 4); }

  void clearStage() override {
    selectBox->hide();
    plate->setEnabled(false);
  }

  void buildStage() override {
    quizCakeText->text = std::to_string(quizCake);
    koalaCakeText->text = std::to_string(question);
    AnswerText->text = "?";
    AnswerText->object().parent()->get<Image>()->colour = style::white;
    selectBox->SelectBoxSetting(answerNumber());
    quizPanel->at = {0, 10};
    List<int> spots = chance().distinct(quizCake, 0, quizCakePos.count() - 1);
    for (int i = 0; i < quizCake; ++i) cake[i]->moveTo(quizCakePos[spots[i]]);
    run(quizPlateMoving());
  }

  // The rest goes to the mouse.
  Routine beforeSign(bool /*right*/) override { co_await serve(rest(), mouseCakePos, mouse); }

  Routine showAnswer(bool right) override {
    prove(mouseCakePos[0]->parent()->parent(), rest(), selectBox->showVerdict(answerNumber(), AnswerText));
    if (!right) co_await get<CountUp>()->count(rest());
  }

 private:
  int answerNumber() const { return quizCake - question; }
  List<Ref<SceneObject>> rest() const { return {cake.begin() + question, cake.end()}; }

  Routine quizPlateMoving() {
    co_await finished(moveLocal(quizPanel).to(Vec2(0, 0)).in(2).ease(Ease::Linear));
    plate->setEnabled(true);
  }

  Routine KoalaCakeMoving() {
    co_await serve({cake.begin(), cake.begin() + question}, koalaCakePos, koala);
    selectBox->show();
  }

  // All together, each to a spot of its own.
  Routine serve(List<Ref<SceneObject>> cakes, List<Ref<SceneObject>> dish, Ref<SceneObject> guest) {
    const List<int> spots = chance().distinct(cakes.count(), 0, dish.count() - 1);
    for (int i = 0; i < cakes.count(); ++i) {
      cakes[i]->toFront();
      move(cakes[i]).to(dish[spots[i]]).in(1).ease(Ease::Linear);
    }
    co_await seconds(1);
    lively::nod(guest);
  }
};
COMPONENT(GameController_K1_4)
