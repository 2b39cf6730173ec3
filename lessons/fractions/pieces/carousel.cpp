#include "lessons/fractions/pieces/carousel.h"

#include "lesson/pieces/lively.h"

COMPONENT(Carousel)

void Carousel::begin(int count, std::function<void(int)> show) {
  if (!home_) home_ = object().at;
  stopRoutines();
  stopTweens(this);
  object().at = *home_;
  show_ = std::move(show);
  count_ = count;
  isStopped_ = false;
  show_(shown_ = 0);
  run(goRound());
}

void Carousel::onClick(PointerEvent&) {
  isStopped_ = !isStopped_;
  lively::nod(&object());
  lively::note(isStopped_ ? 3 : 1);
  tapped();
}

Routine Carousel::change(int to) {
  co_await finished(moveLocal(this).to(*home_ + Vec2(9, 0)).in(0.3).ease(Ease::QuadIn));
  show_(shown_ = to);
  object().at = *home_ - Vec2(9, 0);
  co_await finished(moveLocal(this).to(*home_).in(0.3).ease(Ease::QuadOut));
}

Routine Carousel::goRound() {
  while (true) {
    co_await seconds(pause);
    co_await until([this] { return !isStopped_; });
    co_await change((shown_ + 1) % count_);
  }
}
