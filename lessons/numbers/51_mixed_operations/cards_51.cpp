// Cards and number buttons to lay out sums with. Each works by itself; the board of lesson 51 does without them.
#include "engine/base/random.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/pointer.h"
#include "lesson/game_controller.h"

// A card that goes from sign to sign as it is tapped.
class MathCodeCard_51 : public Component, public TakesPresses {
 public:
  int value = -1;  // of the sign; -1 until the first tap
  List<std::string> mathCodeImg;
  Ref<Image> codeImg;
  Ref<Label> guideText;  // says what to do until then
  FIELDS(MathCodeCard_51, value, mathCodeImg, codeImg, guideText)

  void onClick(PointerEvent&) override {
    guideText->hide();
    value = value >= 0 && value < 3 ? value + 1 : 0;
    codeImg->picture = mathCodeImg[static_cast<std::size_t>(value)];
  }

 protected:
  void start() override {
    value = -1;
    codeImg->moveTo(position());
    guideText->moveTo(position());
  }
};
COMPONENT(MathCodeCard_51)

// A card with a number up to 100, in a colour for ones, tens and the hundred.
class NumberCard_51 : public Component {
 public:
  int cardValue = 0;
  Ref<Image> cardImg;
  List<std::string> cardColor;
  Ref<Label> numberText;
  FIELDS(NumberCard_51, cardValue, cardImg, cardColor, numberText)

 protected:
  void start() override {
    numberText->moveTo(position());
    cardValue = chance().between(0, 100);
    numberText->text = std::to_string(cardValue);
    cardImg->picture = cardColor[cardValue < 10 ? 0 : cardValue < 100 ? 1 : 2];
  }
};
COMPONENT(NumberCard_51)

// A digit for an entry with two places: dragged into one of them, or tapped in from the right.
class NumberBtn_51 : public Component, public TakesDrags {
 public:
  int value = 0;
  Ref<Label> textObj;  // the digit on its way
  Ref<Label> answerText1, answerText2;
  FIELDS(NumberBtn_51, value, textObj, answerText1, answerText2)
  ACTIONS(NumberBtn_51, ButtonClick)

  Ref<GameController> gameControllerScript;

  void ButtonClick() {
    std::string &left = answerText1->text, &right = answerText2->text;
    if (!left.empty() && !right.empty()) {
      left.clear(), right.clear();
    } else {
      if (!right.empty()) left = right;
      right = std::to_string(value);
    }
  }

  void onDrag(PointerEvent& e) override {
    textObj->text = std::to_string(value);
    textObj->show();
    textObj->moveTo(e.world);
  }
  void onEndDrag(PointerEvent&) override {
    for (const auto& place : {answerText1, answerText2})
      if (place->object().covers(textObj->position())) {
        place->text = std::to_string(value);
        break;
      }
    textObj->moveTo(startPosition_);
    textObj->hide();
  }

 protected:
  void start() override {
    if (auto game = find("GameController")) gameControllerScript = game->get<GameController>();
    startPosition_ = position();
  }

 private:
  Vec2 startPosition_;
};
COMPONENT(NumberBtn_51)
