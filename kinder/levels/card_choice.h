// Three number cards with the answer among them, for games whose answer is 1 to 5.
//
//   <use template="kinder/levels/card-choice" name="Cards" shown="false" press="/GameController.Grading"/>
//   cards->SelectBoxSetting(answerNumber);  // deals; showing the object makes the cards grow
//   prove(cards->showVerdict(answerNumber, AnswerText));
//
// The press hands on the chosen number. The pad on the same object closes the choice after one tap and shows the verdict.
#pragma once
#include "engine/base/random.h"
#include "lesson/keys/number_pad.h"

class CardChoice : public Component {
 public:
  Ref<SceneObject> box;  // holds the cards
  List<Ref<Button>> selectCard;
  FIELDS(CardChoice, box, selectCard)

  // Three different numbers from 1 to 5, the answer in a random place.
  static List<int> draw(int answer, Random& random);
  void SelectBoxSetting(int answer);
  // The chosen number stands in the sum, too, on a card: that takes the colour of the chosen key. Hands on what is to stay bright.
  List<Ref<SceneObject>> showVerdict(int answer, const Ref<Worded>& written);

 protected:
  void onEnable() override { scale(box).from(0.1).to(1).in(1); }
};
