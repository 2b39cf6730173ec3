#include "lessons/fractions/pieces/carousel.h"

#include "lesson/pieces/lively.h"

COMPONENT(Carousel)

namespace {
constexpr double kSlide = 0.3, kBetween = 0.5;  // seconds of one's way, and from its leaving to the next one's coming

Routine slide(Ref<SceneObject> face, Vec2 from, Vec2 to, Ease ease) {
  for (double age = 0; age < kSlide && face;) {
    co_await nextFrame();
    age += Time::delta;
    if (face) face->at = lerp(from, to, eased(ease, std::min(age / kSlide, 1.0)));
  }
}
}  // namespace

void Carousel::begin(int count, std::function<void(int)> show) {
  show_ = std::move(show);
  count_ = count;
  shown_ = -1;
  isStopped_ = false;
  stay();
  run(goRound());
}

void Carousel::stop() {
  isStopped_ = true;
  stay();
}

// Back in the middle of the window: one that is about to leave, too.
void Carousel::stay() {
  stopRoutines();
  stopTweens(face);
  face->at = {0, 0};
}

void Carousel::onPress(PointerEvent&) {
  stay();
  run(goRound());
}

void Carousel::onClick(PointerEvent&) {
  isStopped_ = !isStopped_;
  lively::nod(face);
  lively::note(isStopped_ ? 3 : 1);
  tapped(Ref<SceneObject>(&object()));
}

Routine Carousel::change(Ref<SceneObject> face, std::function<void()> write) {
  const float way = face->parent()->size.x;
  co_await slide(face, {}, {-way, 0}, Ease::QuadIn);
  co_await seconds(kBetween - kSlide);
  write();
  co_await slide(face, {way, 0}, {}, Ease::QuadOut);
}

Routine Carousel::change(int to) {
  return change(face, [this, to] {
    show_(shown_ = to);
    next_ = (to + 1) % count_;
  });
}

Routine Carousel::goRound() {
  for (double time = wait;; time = pause - kSlide) {
    co_await seconds(time);
    co_await until([this] { return !isStopped_ && !isHeld(object()); });
    co_await change(next_);
  }
}
