// Lesson 18: which shape has the thing in the picture?
#include "engine/ui/image.h"
#include "lesson/keys/answer_keys.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

struct ShapeQuestion {
  List<int> shapes, colours;  // of the buttons
  int asked = 0;              // the right button
};

class GameController_18 : public Asks<ShapeQuestion> {
 public:
  List<Ref<Button>> shapeBtn;
  Ref<Image> qusImg;                                     // what is asked
  Ref<SceneObject> quizPos, quizPos2;                    // where it comes from, and its place
  List<std::string> shapes, color;                       // nine of each
  List<std::string> sprite, normalSprites, hardSprites;  // the pictures that ask for them
  FIELDS(GameController_18, shapeBtn, qusImg, quizPos, quizPos2, shapes, color, sprite, normalSprites, hardSprites)
  ACTIONS(GameController_18, CheckAnswer)

  void CheckAnswer(int btn) {
    chosen_ = btn;
    judge(btn == question.asked);
  }

 protected:
  ShapeQuestion draw(Random& random) const override { return {random.distinct(8, 0, 8), random.distinct(8, 0, 8), random.between(0, 7)}; }
  ShapeQuestion forShow() const override { return {{0, 1, 2, 3, 4, 5, 6, 7}, {0, 1, 2, 3, 4, 5, 6, 7}, 2}; }

  void prepare() override {
    for (const auto& button : shapeBtn) pos_.push_back(button->position());
  }
  void buildStage() override {
    for (int i = 0; i < shapeBtn.count(); ++i) {
      shapeBtn[i]->picture = joined("shape:", shapes[question.shapes[i]], ":", color[question.colours[i]]);
      shapeBtn[i]->moveTo(pos_[i]);
    }
    answerKeys::open(shapeBtn);
    qusImg->picture = (difficulty == Easy ? sprite : difficulty == Normal ? normalSprites : hardSprites)[question.shapes[question.asked]];
    move(qusImg).from(quizPos->position()).to(quizPos2->position()).in(1).ease(Ease::ElasticOut).realTime();  // also behind the banner
  }
  // The tapped button is laid on what is asked.
  Routine beforeSign(bool right) override {
    const auto& button = shapeBtn[chosen_];
    button->object().toFront();
    co_await finished(move(button).to(quizPos2->position()).in(right ? 2 : 1).ease(Ease::CubicInOut));
    if (!right) co_return;
    co_await seconds(0.5);
    lively::note(4);
    co_await finished(scale(button).punch({2, 2}).in(2));
  }
  // After a wrong one the picture itself is laid on the right button.
  Routine showAnswer(bool right) override {
    const auto& button = shapeBtn[question.asked];
    if (right) {
      prove(button);
      co_return;
    }
    prove(answerKeys::tell(shapeBtn[chosen_], button));
    const Ref<SceneObject> picture = proof::copyOf(qusImg);
    picture->setParent(button->object().parent());
    co_await proof::layOver(picture, button->position(), 0, 0.55);
  }

 private:
  List<Vec2> pos_;  // of the buttons
  int chosen_ = 0;
};
COMPONENT(GameController_18)
