#include "engine/input/fingers.h"

#include "engine/scene/canvas.h"
#include "engine/scene/world.h"

namespace {
constexpr double kTapSeconds = 0.6;  // who gives way sooner has typed a key
constexpr double kRestSeconds = 2;   // so long without a move, and a drag is a hand that rests, or a finger whose end was never told
constexpr double kSpot = 0.02;       // of the screen's height: less is a finger that trembles
constexpr double kStill = 0.004;     // the same for one that rests
constexpr double kSettled = 0.25;    // seconds after which it has come to rest
constexpr double kLifting = 0.15;    // seconds that lifting takes

const FrameCall gone{Phase::SceneGone, [] { fingers().sceneHasGone(); }};
}  // namespace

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
  if (std::exchange(late_, false)) std::erase_if(events, [](const InputEvent& e) { return e.kind == InputEvent::FingerDown; });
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
    if (!fingers_.empty() && !multiTouch) return takeBeside(e);
    pointer_ = e.pixel;
    if (e.kind == InputEvent::FingerDown)
      fingers_.push_back({e.finger, Finger::Began, e.pixel, {e.pixel}, e.pixel, Time::realNow, Time::realNow, false, e.pixel, {}, Time::realNow});
    return true;
  }
  if (finger->phase == Finger::Began || !finger->isDown()) return false;
  if (e.kind == InputEvent::FingerDown) return true;  // it is down already
  if (e.kind == InputEvent::FingerCancel) {           // comes without a place
    finger->phase = Finger::Cancelled;
    return true;
  }
  if (const Vec2 place = steadied(*finger, e); finger->pixel != place) {
    finger->pixel = place;
    finger->way.push_back(place);
    finger->stirred = Time::realNow;
    finger->travelled |= distance(place, finger->downAt) > kSpot * Screen::pixels.y;
    if (e.kind == InputEvent::FingerMove) finger->phase = Finger::Moved;
  }
  if (finger == fingers_.begin()) pointer_ = finger->pixel;
  if (e.kind == InputEvent::FingerUp) finger->phase = Finger::Ended;
  return true;
}

// Where the finger is; when it lifts, where it rested just before.
Vec2 Fingers::steadied(Finger& f, const InputEvent& e) {
  if (distance(e.pixel, f.restsAt) > kStill * Screen::pixels.y) {
    if (Time::realNow - f.restsSince >= kSettled) f.restedAt = f.restsAt, f.leftRest = Time::realNow;
    f.restsAt = e.pixel;
    f.restsSince = Time::realNow;
  }
  const bool trembles = Time::realNow - f.leftRest < kLifting && distance(e.pixel, f.restedAt) < kSpot * Screen::pixels.y;
  return e.kind == InputEvent::FingerUp && f.travelled && f.leftRest >= 0 && trembles ? f.restedAt : e.pixel;
}

// Another finger than the one that counts.
bool Fingers::takeBeside(const InputEvent& e) {
  Finger& first = fingers_.front();
  if (!first.isDown()) return false;  // it leaves with this frame
  bool rests = !first.travelled || Time::realNow - first.stirred > kRestSeconds;
  if (e.kind != InputEvent::FingerDown || !rests) return true;
  if (first.phase != Finger::Began) first.phase = Time::realNow - first.since < kTapSeconds ? Finger::Ended : Finger::Cancelled;
  return false;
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
    if (f.isDown() || f.hasMoved()) tell(calls.held, f);
    if (!f.isDown()) tell(calls.up, f);
  }
}

void Fingers::clear() {
  *this = Fingers();
  takeInput();
}
