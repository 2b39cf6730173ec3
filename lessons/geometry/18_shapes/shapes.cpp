// Lesson 18: which shape has the thing in the picture?
#include "engine/ui/image.h"
#include "lesson/keys/answer_keys.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

struct ShapeQuestion {
  List<int> shapes, colours;  // of the buttons
  int asked = 0;              // the right button
  bool operator==(const ShapeQuestion&) const = default;
};

class GameController_18 : public Asks<ShapeQuestion> {
 public:
  List<Ref<Button>> shapeBtn;
  Ref<Image> qusImg, flying;                             // what is asked, and the tapped shape on its way there
  List<std::string> shapes, color;                       // nine of each
  List<std::string> sprite, normalSprites, hardSprites;  // the pictures that ask for them
  FIELDS(GameController_18, shapeBtn, qusImg, flying, shapes, color, sprite, normalSprites, hardSprites)
  ACTIONS(GameController_18, CheckAnswer)

  void CheckAnswer(int btn) {
    chosen_ = btn;
    judge(btn == question.asked);
  }

 protected:
  ShapeQuestion draw(Random& random) const override { return {random.distinct(8, 0, 8), random.distinct(8, 0, 8), random.between(0, 7)}; }
  ShapeQuestion forShow() const override { return {{0, 1, 2, 3, 4, 5, 6, 7}, {0, 1, 2, 3, 4, 5, 6, 7}, 2}; }

  void buildStage() override {
    for (int i = 0; i < shapeBtn.count(); ++i) shapeBtn[i]->picture = joined("shape:", shapes[question.shapes[i]], ":", color[question.colours[i]]);
    answerKeys::open(shapeBtn);
    qusImg->picture = (difficulty == Easy ? sprite : difficulty == Normal ? normalSprites : hardSprites)[question.shapes[question.asked]];
    flying->hide();
    lively::grow(qusImg);
  }
  // The tapped shape is laid on the picture, as large as it. One that covers it becomes something that has it; another one returns, and the
  // right button goes down.
  Routine showAnswer(bool right) override {
    flying->picture = shapeBtn[chosen_]->picture;
    flying->moveTo(shapeBtn[chosen_]);
    flying->object().scale = {1, 1};
    flying->show();
    const double grown = qusImg->object().size.x / flying->object().size.x;
    co_await proof::layOver(flying, qusImg->position(), 0, grown);
    if (!right) {
      co_await seconds(0.3);
      scale(flying).to(1).in(0.4);
      co_await finished(move(flying).to(shapeBtn[chosen_]->position()).in(0.4));
    }
    const auto& button = shapeBtn[question.asked];
    answerKeys::tell(shapeBtn[chosen_], button);
    if (!right) {
      flying->picture = button->picture;
      flying->moveTo(button);
      co_await proof::layOver(flying, qusImg->position(), 0, grown);
    }
    flying->hide();
    const auto& things = difficulty == Easy ? normalSprites : difficulty == Normal ? hardSprites : sprite;
    qusImg->picture = things[question.shapes[question.asked]];
    lively::grow(qusImg);
    lively::note(4);
    prove(qusImg, button);
    co_await seconds(1);
  }

 private:
  int chosen_ = 0;
};
COMPONENT(GameController_18)
