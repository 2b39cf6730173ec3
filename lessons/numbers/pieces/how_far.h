// Says why a number is the nearest one: a strip runs from the asked number to the child's, and a shorter one to the nearest. They go with the
// question.
//
//   <use template="lessons/numbers/pieces/how-far" name="HowFar" at="0,-3.35"/>
//   co_await howFar->compare(652, 837, 737, cards);
#pragma once
#include "engine/ui/label.h"
#include "lessons/numbers/pieces/digit_card.h"

class HowFar : public Component {
 public:
  Ref<Worded> asked;
  List<Ref<SceneObject>> ways;  // a strip, its length, and the number at its end
  FIELDS(HowFar, asked, ways)

  // Both strips, where the cards that are left lay.
  Routine compare(int from, int typed, int nearest, List<Ref<DigitCard>> cards);
  // One after the other.
  Routine toTyped(int from, int typed);
  Routine toNearest(int number);
  void clear();

 private:
  Routine grow(Ref<SceneObject> way, int number);
  int from_ = 0, typed_ = 0;
};
