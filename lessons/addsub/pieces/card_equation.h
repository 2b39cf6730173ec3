// A sum of two-digit numbers on six cards: 34 + 12 = 46. One of the numbers is missing, and its two cards are blank.
//
//   <use template="lessons/addsub/pieces/card-equation" name="1" colour="numbers" clicked="/GameController.Empty"/>
//   sum->ask({34, 12, true}, 2);  …  sum->put(0, 4);  …  judge(sum->isRight());
#pragma once
#include <array>

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lessons/addsub/pieces/sum.h"

class CardEquation : public Component {
 public:
  List<Ref<Image>> cards;  // tens and ones of both numbers and of the result; a ten that is 0 isn't there
  Ref<Image> sign;
  std::string colour = "ink", laidColour = "ink";  // of the digits that are given and laid, and of their cards: "white:blue"
  FIELDS(CardEquation, cards, sign, colour, laidColour)

  void ask(const Sum& sum, int missing);                                            // 0, 1 or 2: the first number, the second, the result
  const Ref<Image>& blank(int place) const { return cards[2 * missing_ + place]; }  // 0: the tens, 1: the ones
  int wanted(int place) const;
  int laid(int place) const { return laid_[static_cast<std::size_t>(place)]; }  // -1: none
  void put(int place, int digit);
  bool isFull() const { return isLaid(0) && isLaid(1); }
  bool isRight() const { return isFull() && laid(1) == wanted(1) && (wanted(0) == 0 || laid(0) == wanted(0)); }
  Routine workOut();  // place by place, until the right digits lie there
  Routine layOut();   // the same where another answer lies

 private:
  void putWanted(int place);
  bool isLaid(int place) const { return laid(place) >= 0 || (place == 0 && wanted(0) == 0); }
  Sum sum_;
  int missing_ = 2;
  std::array<int, 2> laid_{-1, -1};
};
