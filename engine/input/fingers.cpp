#include "engine/input/fingers.h"

#include "engine/scene/canvas.h"
#include "engine/scene/world.h"

Fingers& fingers() {
  static Fingers all;
  return all;
}

Vec2 Finger::world() const { return Camera::toWorld(pixel); }
Vec2 Fingers::world() const { return Camera::toWorld(pointer_); }

bool Fingers::wentDown(std::string_view key) const {
  return std::any_of(typed_.begin(), typed_.end(), [&](auto& e) { return e.kind == InputEvent::Key && e.text == key; });
}

void Fingers::takeFrame() {
  std::erase_if(fingers_, [](const Finger& f) { return !f.isDown(); });
  for (Finger& f : fingers_) {
    f.phase = Finger::Stationary;
    f.way.clear();
  }
  typed_.clear();

  List<InputEvent> events = std::exchange(waiting_, {});
  for (InputEvent& e : takeInput()) events.push_back(std::move(e));
  List<int> late;  // fingers whose events wait: the later ones must not overtake
  for (InputEvent& e : events) {
    if (e.kind == InputEvent::Quit) {
      quitApp();
    } else if (e.kind >= InputEvent::Key) {
      typed_.push_back(std::move(e));
    } else if (late.has(e.finger) || !take(e)) {
      late.push_back(e.finger);
      waiting_.push_back(std::move(e));
    }
  }
}

bool Fingers::take(const InputEvent& e) {
  auto finger = std::find_if(fingers_.begin(), fingers_.end(), [&](const Finger& f) { return f.index == e.finger; });
  if (finger == fingers_.end()) {
    bool another = !fingers_.empty() && !multiTouch;
    if (another) return std::any_of(fingers_.begin(), fingers_.end(), [](const Finger& f) { return f.isDown(); });
    pointer_ = e.pixel;
    if (e.kind == InputEvent::FingerDown) fingers_.push_back({e.finger, Finger::Began, e.pixel, {e.pixel}});
    return true;
  }
  if (finger->phase == Finger::Began || !finger->isDown()) return false;
  if (e.kind == InputEvent::FingerDown) return true;  // it is down already
  bool moved = finger->pixel != e.pixel;
  finger->pixel = e.pixel;
  if (moved) finger->way.push_back(e.pixel);
  if (finger == fingers_.begin()) pointer_ = e.pixel;
  if (e.kind == InputEvent::FingerMove) {
    if (moved) finger->phase = Finger::Moved;
  } else {
    finger->phase = e.kind == InputEvent::FingerUp ? Finger::Ended : Finger::Cancelled;
  }
  return true;
}

void Fingers::tellListener() {
  if (!listener_ || !listener_->isActive()) return;
  Ref<Component> listener = listener_;  // a call may change who listens
  FingerCalls calls = calls_;
  auto tell = [&](const std::function<void(const Finger&)>& call, const Finger& f) {
    if (call && listener && listener->isActive()) guarded(listener, "touch", [&] { call(f); });
  };
  for (const Finger& f : List<Finger>(fingers_)) {
    if (f.phase == Finger::Began) tell(calls.down, f);
    tell(f.isDown() ? calls.held : calls.up, f);
  }
}

void Fingers::clear() {
  *this = Fingers();
  takeInput();
}
