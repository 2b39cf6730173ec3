// A sum of number rods with a gap: a + ? = c, or a - ? = c. It stands beside a RodSum; games differ in how a rod comes into the gap.
//
//   <use template="lesson/pieces/rod-sum" name="Sum" at="-4,-2.9"><RodQuestion most="5"/></use>
//   RodSum::Numbers draw(Random& random) const override { return sum->draw(random); }
//   sum->ask(question);  …  sum->setReply(4);  …  judge(sum->isRight());  …  sum->showLevel();
//   co_await sum->take(rod, 4, check);        a caught rod flies into the gap
#pragma once
#include "engine/base/random.h"
#include "engine/ui/button.h"
#include "lesson/pieces/rod_sum.h"

class RodQuestion : public Component {
 public:
  bool isPlus = true;
  int most = 10;  // no number is larger
  FIELDS(RodQuestion, isPlus, most)

  RodSum::Numbers numbers{};
  int copied = 1, copiedOn = 0;  // once the child's rod is there, a pale copy of one number stands on another, or lies on its upper end; -1: none

  RodSum::Numbers draw(Random& random) const;
  void ask(RodSum::Numbers asked, int missing = 1);
  void setReply(int length);  // the child's rod
  // The rod of this length flies into the gap and is the reply from then on. Until it is there, nothing can be checked.
  Routine take(Ref<Image> rod, int length, Ref<Button> check, double time = 0.8);
  int reply() const { return get<RodSum>()->reply(); }
  bool isRight() const { return get<RodSum>()->reply() == get<RodSum>()->missingNumber(); }
  void showLevel() const;  // a line says how high both rods must be together, or how much must be left
};
