#include "kinder/pieces/reel.h"

COMPONENT(Reel)

void Reel::wind(double way) {
  wound_ = way;
  object().at.y = static_cast<float>(std::fmod(way, shuffleCardCnt * cardHeight));
}

Tween Reel::roll(double way) {
  return number().from(wound_).to(way).each([this](double now) { wind(now); });
}

Routine Reel::spin(int card, double speed, double time) {
  cardValue = 0;
  co_await finished(roll(wound_ + speed * time).in(time).ease(Ease::Linear));
  double round = shuffleCardCnt * cardHeight, place = (card - 1) * cardHeight;
  co_await finished(roll(std::ceil((wound_ - place) / round) * round + place).in(1).ease(Ease::BounceOut));
  cardValue = card;
}
