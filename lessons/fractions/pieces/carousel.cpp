#include "lessons/fractions/pieces/carousel.h"

#include "lesson/pieces/lively.h"

COMPONENT(Carousel)

namespace {
const Vec2 kAside{0.5, 0};  // it slides so far, and fades on its way
constexpr double kGoes = 0.25, kComes = 0.2;
}  // namespace

void Carousel::begin(int count, std::function<void(int)> show) {
  if (!home_) home_ = object().at;
  show_ = std::move(show);
  count_ = count;
  isStopped_ = false;
  goOnFrom(0);
}

void Carousel::goOnFrom(int shown) {
  stopRoutines();
  stopTweens(this);
  object().at = *home_;
  object().opacity = 1;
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
  fade(this).to(0).in(kGoes).ease(Ease::QuadIn);
  co_await finished(moveLocal(this).to(*home_ + kAside).in(kGoes).ease(Ease::QuadIn));
  show_(shown_ = to);
  object().at = *home_ - kAside;
  fade(this).to(1).in(kComes).ease(Ease::QuadOut);
  co_await finished(moveLocal(this).to(*home_).in(kComes).ease(Ease::QuadOut));
}

Routine Carousel::goRound() {
  while (true) {
    co_await seconds(pause);
    co_await until([this] { return !isStopped_ && !isHeld(object()); });
    co_await change((shown_ + 1) % count_);
  }
}
