#include "lessons/fractions/pieces/carousel.h"

#include "lesson/pieces/lively.h"

COMPONENT(Carousel)

void Carousel::begin(int count, std::function<void(int)> show) {
  show_ = std::move(show);
  count_ = count;
  isStopped_ = false;
  goOnFrom(0);
}

void Carousel::goOnFrom(int shown) {
  stopRoutines();
  stopTweens(face);
  face->scale = {1, 1};
  show_(shown_ = shown);
  run(goRound());
}

// One that is about to leave comes back.
void Carousel::onPress(PointerEvent&) { goOnFrom(shown_); }

void Carousel::onClick(PointerEvent&) {
  isStopped_ = !isStopped_;
  lively::nod(&object());
  lively::note(isStopped_ ? 3 : 1);
  tapped();
}

Routine Carousel::change(int to) {
  co_await finished(scale(face).to(Vec2(0.01, 1)).in(0.2).ease(Ease::QuadIn));
  show_(shown_ = to);
  co_await finished(scale(face).to(Vec2(1, 1)).in(0.2).ease(Ease::QuadOut));
}

Routine Carousel::goRound() {
  while (true) {
    co_await seconds(pause);
    co_await until([this] { return !isStopped_ && !isHeld(object()); });
    co_await change((shown_ + 1) % count_);
  }
}
