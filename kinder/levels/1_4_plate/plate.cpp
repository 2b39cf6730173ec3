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
  Ref<SceneObject> hand;       // shows that it can be tapped
  Ref<SceneObject> koala, mouse;
  Ref<CardChoice> selectBox;
  FIELDS(GameController_K1_4, cake, quizCakePos, koalaCakePos, mouseCakePos, quizCakeText, koalaCakeText, AnswerText, quizPanel, hand, koala, mouse, selectBox)
  ACTIONS(GameController_K1_4, QuizPlateBtn, Grading)

  void QuizPlateBtn() {
    if (std::exchange(canKoalaPlateClick, false)) run(KoalaCakeMoving());
  }

  void Grading(int number) {
    AnswerText->text = std::to_string(number);
    judge(number == answerNumber());
  }

 protected:
  int draw(Random& random) const override { return random.between(1, 4); }

  void clearStage() override {
    selectBox->hide();
    hand->hide();
    canKoalaPlateClick = false;
  }

  void buildStage() override {
    quizCakeText->text = std::to_string(quizCake);
    koalaCakeText->text = std::to_string(question);
    AnswerText->text = "?";
    AnswerText->object().parent()->get<Image>()->colour = style::white;
    quizCakeText->object().parent()->opacity = 1;
    selectBox->SelectBoxSetting(answerNumber());
    quizPanel->at = {0, 10};
    List<int> spots = chance().distinct(quizCake, 0, quizCakePos.count() - 1);
    for (int i = 0; i < quizCake; ++i) cake[i]->moveTo(quizCakePos[spots[i]]);
    run(quizPlateMoving());
  }

  // The rest goes to the mouse and is counted.
  Routine showAnswer(bool /*right*/) override {
    List<Ref<SceneObject>> rest(cake.begin() + question, cake.end());
    fade(quizCakeText->object().parent()).to(0).in(0.7);  // none is left there
    co_await serve(rest, mouseCakePos, mouse);
    co_await get<CountUp>()->count(rest);
    prove(mouseCakePos[0]->parent()->parent(), rest, selectBox->showVerdict(answerNumber(), AnswerText));
    co_await seconds(0.4);
  }

 private:
  int answerNumber() const { return quizCake - question; }

  Routine quizPlateMoving() {
    co_await finished(moveLocal(quizPanel).to(Vec2(0, 0)).in(2).ease(Ease::CubicOut));
    canKoalaPlateClick = true;
    hand->show();
  }

  Routine KoalaCakeMoving() {
    hand->hide();
    co_await serve({cake.begin(), cake.begin() + question}, koalaCakePos, koala);
    selectBox->show();
  }

  Routine serve(List<Ref<SceneObject>> cakes, List<Ref<SceneObject>> plate, Ref<SceneObject> guest) {
    for (int i = 0; i < cakes.count(); ++i) {
      cakes[i]->toFront();
      move(cakes[i]).to(plate[i]).in(0.7).ease(Ease::CubicInOut).then([guest] { lively::nod(guest); });
      co_await seconds(0.15);
    }
    co_await seconds(0.7);
  }

  bool canKoalaPlateClick = false;
};
COMPONENT(GameController_K1_4)
