// A reel behind a window: a strip of cards that runs upward, round and round, and stops on one of them.
//
//   <use template="kinder/pieces/reel" name="1" faces="6" …/>            a strip holds the first card once more at its end
//   co_await finished(reel->roll(4 * reel->cardHeight).in(2));                to the fifth card
#pragma once
#include "engine/scene/component.h"

class Reel : public Component {
 public:
  double cardHeight = 6;   // of one card, in the reel's own space
  int shuffleCardCnt = 5;  // cards until the first one comes again
  FIELDS(Reel, cardHeight, shuffleCardCnt)

  int cardValue = 0;  // the card that shows, 1 for the first; 0 while it runs

  void wind(double way);
  Tween roll(double way);
  // Runs on at this speed, then falls into place on a card.
  Routine spin(int card, double speed, double time);

 private:
  double wound_ = 0;
};
