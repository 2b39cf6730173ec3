// Lesson 18: which shape has the thing in the picture?
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

// Both lists run along the buttons: button i shows shapes[i] in colours[i]. `asked` is a place in
// these lists, not the number of a shape.
struct ShapeQuestion {
  List<int> shapes, colours;  // of the buttons
  int asked = 0;              // the right button
  bool operator==(const ShapeQuestion&) const = default;
};

class GameController_18 : public Asks<ShapeQuestion> {
 public:
  List<Ref<Button>> shapeBtn;
  Ref<Image> qusImg;
  List<std::string> shapes, color;                       // nine of each
  List<std::string> sprite, normalSprites, hardSprites;  // the pictures that ask for them
  FIELDS(GameController_18, shapeBtn, qusImg, shapes, color, sprite, normalSprites, hardSprites)
  ACTIONS(GameController_18, CheckAnswer)

  void CheckAnswer(int btn) {
    // Kept before judging, because showAnswer colours this button when it was wrong.
    chosen_ = btn;
    judge(btn == question.asked);
  }

 protected:
  // Eight different numbers from 0 to 8, so one shape and one colour are left out and no two
  // buttons are alike.
  ShapeQuestion draw(Random& random) const override { return {random.distinct(8, 0, 8), random.distinct(8, 0, 8), random.between(0, 7)}; }
  ShapeQuestion forShow() const override { return {{0, 1, 2, 3, 4, 5, 6, 7}, {0, 1, 2, 3, 4, 5, 6, 7}, 2}; }

  void buildStage() override {
    for (int i = 0; i < shapeBtn.count(); ++i) {
      shapeBtn[i]->picture = say("shape:", shapes[question.shapes[i]], ":", color[question.colours[i]]);
      // Undoes what showAnswer did to the buttons of the last question.
      shapeBtn[i]->chosen = false;
      shapeBtn[i]->colour = style::white;
    }
    // The picture lists are numbered like the shapes: if asked is 2 and shapes[2] is 5, picture 5
    // is shown.
    qusImg->picture = (difficulty == Easy ? sprite : difficulty == Normal ? normalSprites : hardSprites)[question.shapes[question.asked]];
    lively::grow(qusImg);
  }
  // The right button goes down, and the shape becomes something that has it.
  Routine showAnswer(bool right) override {
    if (!right) shapeBtn[chosen_]->colour = style::wrong;
    const auto& button = shapeBtn[question.asked];
    button->chosen = true;
    lively::hop(button);
    co_await seconds(0.5);
    // Taken from another level's list, at the same number, so the child sees a second thing of
    // that shape. Hard goes round to the Easy list.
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
