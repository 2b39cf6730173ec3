/*
 * Changes values of things, or bare numbers, over time. start() registers a shared state, the
 * chained setters fill it in, and update() passes the elapsed time to advance(), which calls
 * begin() once the delay is over and then apply() to write the value. Tweens on one target meet in
 * a common peer list: a later one takes over the parts of an older one of its sort, while By and
 * Punch lie on top of those that replace the value. Stopping only marks a tween as over; sweep()
 * takes it out of the lists.
 */
#include "engine/scene/tween.h"

#include <array>

#include "engine/scene/component.h"
#include "engine/scene/visual.h"
#include "engine/scene/world.h"

namespace {
using Numbers = std::array<double, 4>;

// Unchecked cast: every channel but Tint and Number needs a target that is a Transform, and Tint
// needs a Visual.
Transform& placeOf(Thing& target) { return static_cast<Transform&>(target); }
Numbers pair(Vec2 v) { return {v.x, v.y, 0, 0}; }
Vec2 point(const Numbers& n) { return {n[0], n[1]}; }

Numbers valueOf(Thing& target, Channel channel) {
  switch (channel) {
    case Channel::Place:
      return pair(placeOf(target).position());
    case Channel::LocalPlace:
      return pair(placeOf(target).at);
    case Channel::Scale:
      return pair(placeOf(target).scale);
    case Channel::Turn:
      return {placeOf(target).turn};
    case Channel::Opacity:
      return {placeOf(target).opacity};
    case Channel::Tint: {
      Colour c = static_cast<Visual&>(target).colour;
      return {c.r, c.g, c.b, c.a};
    }
    // A bare number has no field on a target; it lives in the state and reaches the caller through
    // each().
    case Channel::Number:
      break;
  }
  return {};
}

void setValue(Thing& target, Channel channel, const Numbers& v) {
  auto f = [&](std::size_t i) { return static_cast<float>(v[i]); };
  switch (channel) {
    case Channel::Place:
      return placeOf(target).moveTo(point(v));
    case Channel::LocalPlace:
      return void(placeOf(target).at = point(v));
    case Channel::Scale:
      return void(placeOf(target).scale = point(v));
    case Channel::Turn:
      return void(placeOf(target).turn = f(0));
    case Channel::Opacity:
      return void(placeOf(target).opacity = f(0));
    case Channel::Tint:
      return void(static_cast<Visual&>(target).colour = {f(0), f(1), f(2), f(3)});
    case Channel::Number:
      return;
  }
}

// Both kinds of place move the same thing, so one replaces the other.
bool sameValue(Channel a, Channel b) {
  auto kind = [](Channel c) { return c == Channel::LocalPlace ? Channel::Place : c; };
  return kind(a) == kind(b);
}
}  // namespace

struct Tween::State {
  enum Form { To, By, Punch, Path };
  Ref<Component> owner;
  // Stays set after the owner is destroyed, so lost() can tell an owner that has gone from one
  // that was never given. targetPointer does the same for the target.
  const Component* ownerPointer = nullptr;
  Ref<Thing> target;
  const Thing* targetPointer = nullptr;
  std::vector<State*>* peers = nullptr;  // all on the same target, this one too
  const Thing* onObject = nullptr;       // where the target is a component: the object it stands on
  Channel channel{};
  // Bit 0 is x and bit 1 is y, so 3 moves both.
  int axes = 3;  // bits of the parts that this tween moves; a later one takes away what it moves itself
  Form form = To;
  bool swells = false;    // a punch whose goal is a share of the value itself
  bool trembles = false;  // a punch with many swings
  // `offset` is what an adding tween has put into the value so far; apply() needs it to replace
  // its own share and nobody else's.
  Numbers start{}, goal{}, offset{};
  bool goalGiven = false, startGiven = false;
  std::vector<Vec2> points;
  std::vector<double> lengths;  // up to each point
  bool smooth = false;
  double seconds = 0.4, speed = 0, delay = 0, elapsed = 0;
  Ease ease = Ease::ExpoOut;
  int times = 1;
  bool pingPong = false, real = false, begun = false, over = false;
  std::int64_t born = Time::frame;
  std::function<void(double)> each;
  std::function<void()> then;

  int parts() const { return channel == Channel::Tint ? 4 : channel == Channel::Turn || channel == Channel::Opacity || channel == Channel::Number ? 1 : 2; }
  bool moves(int part) const { return parts() == 4 || (axes >> part & 1) != 0; }
  bool lost() const { return (ownerPointer && !owner) || (targetPointer && !target); }
  bool adds() const { return form == By || form == Punch; }
  Numbers now() const { return channel == Channel::Number ? start : valueOf(*target, channel); }
  // What punches and the like add to a part at the moment. It shows on top of what replaces the value, and they take it away again.
  double added(int part) const {
    double sum = 0;
    for (const State* other : *peers)
      if (other->begun && !other->over && other->adds() && sameValue(other->channel, channel) && other->moves(part))
        sum += other->offset[static_cast<std::size_t>(part)];
    return sum;
  }
};

Tween& Tween::goal(double x, double y) { return state_->goal = {x, y}, state_->goalGiven = true, state_->form = State::To, *this; }
Tween& Tween::to(Colour c) { return state_->goal = {c.r, c.g, c.b, c.a}, state_->goalGiven = true, *this; }
Tween& Tween::relative(double x, double y) { return state_->goal = {x, y}, state_->form = State::By, *this; }
Tween& Tween::punched(double x, double y) { return state_->goal = {x, y}, state_->form = State::Punch, *this; }
Tween& Tween::swell(double share) { return state_->swells = true, punched(share, share); }
Tween& Tween::tremble(Vec2 amount) { return state_->trembles = true, punched(amount.x, amount.y); }
Tween& Tween::begin(double x, double y) {
  State& s = *state_;
  // Without a goal the tween runs to where the target stands now, so this has to be read before
  // the start is written below.
  if (!s.goalGiven && s.target) s.goal = valueOf(*s.target, s.channel), s.goalGiven = true;
  s.start = {x, y};
  s.startGiven = true;
  if (s.target) {
    // Begins with the current value so that parts outside `axes` keep theirs. The start shows at
    // once, even when a delay follows.
    Numbers v = valueOf(*s.target, s.channel);
    for (int i = 0; i < s.parts(); ++i)
      if (s.moves(i)) v[static_cast<std::size_t>(i)] = s.start[static_cast<std::size_t>(i)];
    setValue(*s.target, s.channel, v);
  }
  return *this;
}
Tween& Tween::path(std::vector<Vec2> points, bool smooth) {
  return state_->points = std::move(points), state_->smooth = smooth, state_->form = State::Path, *this;
}
// Clears the speed, as begin() would otherwise work out the seconds from it again; a later speed()
// above 0 wins in turn.
Tween& Tween::in(double seconds) { return state_->seconds = std::max(seconds, 0.0), state_->speed = 0, *this; }
Tween& Tween::speed(double unitsASecond) { return state_->speed = unitsASecond, *this; }
Tween& Tween::after(double delaySeconds) { return state_->delay = delaySeconds, *this; }
Tween& Tween::ease(Ease ease) { return state_->ease = ease, *this; }
// A negative count goes on until the tween is stopped or its owner or target is lost.
Tween& Tween::loop(int times) { return state_->times = times, *this; }
Tween& Tween::pingPong(int times) { return state_->times = times, state_->pingPong = true, *this; }
Tween& Tween::realTime() { return state_->real = true, *this; }
Tween& Tween::each(std::function<void(double)> call) { return state_->each = std::move(call), *this; }
Tween& Tween::then(std::function<void()> call) { return state_->then = std::move(call), *this; }
bool Tween::done() const { return !state_ || state_->over; }
void Tween::stop() {
  if (state_) world().tweens.halt(*state_);
}

Tween Tweens::start(const Ref<Component>& owner, const Ref<Thing>& target, Channel channel, int axes) {
  if (channel != Channel::Number && !target) throw Error("a tween on nothing");
  Tween t;
  t.state_ = std::make_shared<Tween::State>();
  t.state_->owner = owner;
  t.state_->ownerPointer = owner.get();
  t.state_->target = target;
  t.state_->targetPointer = target.get();
  if (Ref<Component> component = as<Component>(target)) t.state_->onObject = component->objectPointer();
  t.state_->channel = channel;
  t.state_->axes = axes;
  // Peers are plain pointers; live_ keeps the states alive, and sweep() removes the pointer before
  // it lets go of the state.
  t.state_->peers = &onTarget_[target.get()];
  t.state_->peers->push_back(t.state_.get());
  live_.push_back(t.state_);
  return t;
}

// Leaves the value where it is, except that a punch takes its offset out again. Neither each() nor
// then() is called.
void Tweens::halt(Tween::State& t) {
  if (t.over) return;
  t.over = true;
  if (t.form == Tween::State::Punch && t.begun && t.target) apply(t, 1, false);  // back to rest
}
void Tweens::stopOn(const Thing* target) {
  if (!target) return;  // destroyed meanwhile; most tweens have no object beside their target
  for (auto& t : live_)
    if (t->targetPointer == target || t->onObject == target) halt(*t);
}
void Tweens::stopOf(const Component* owner) {
  for (auto& t : live_)
    if (t->ownerPointer == owner) halt(*t);
}
void Tweens::stopAll() {
  for (auto& t : live_) halt(*t);
}

// Takes the value over from older tweens and measures the way.
void Tweens::begin(Tween::State& t) {
  t.begun = true;
  if (t.channel != Channel::Number) {
    for (Tween::State* old : *t.peers) {
      if (old == &t || old->over || !old->begun || !sameValue(old->channel, t.channel)) continue;
      // Adding tweens displace only adding ones, and replacing tweens only replacing ones, so a
      // punch can run on top of a move.
      if (old->adds() != t.adds() || !(old->axes & t.axes)) continue;
      // Must come before the axes are taken away: apply() skips parts that a tween no longer
      // moves, and their offset would stay in the value.
      if (old->form == Tween::State::Punch) apply(*old, 1, false);  // back to rest first
      // An old tween with axes 3 that meets a new one with axes 1 goes on with 2, moving y alone.
      // Values of one or four parts can't be shared out, so there the old one ends.
      old->axes &= ~t.axes;
      if (!old->axes || old->parts() != 2) old->over = true;
    }
  }
  if (!t.startGiven) {
    t.start = t.now();
    // apply() puts the added part back on top. With a value of 5 that holds 1 from a punch, the
    // start is 4 and the first write gives 5 again, without a jump.
    if (!t.adds() && t.channel != Channel::Number)
      for (int part = 0; part < t.parts(); ++part) t.start[static_cast<std::size_t>(part)] -= t.added(part);
  }
  // For adding tweens the goal is itself the way, so no start is taken off.
  double way = std::hypot(t.goal[0] - (t.adds() ? 0 : t.start[0]), t.parts() == 1 ? 0 : t.goal[1] - (t.adds() ? 0 : t.start[1]));
  if (t.form == Tween::State::Path) {
    t.points.insert(t.points.begin(), point(t.start));
    if (t.smooth) t.points = smoothCurve(t.points);
    // Running sums: pieces of 3 and 4 units give 0, 3, 7.
    t.lengths = {0};
    for (std::size_t i = 1; i < t.points.size(); ++i) t.lengths.push_back(t.lengths.back() + distance(t.points[i - 1], t.points[i]));
    way = t.lengths.back();
  }
  // The way is known only now, so advance() must call begin() before it divides by the seconds. A
  // way of 6 at speed 3 takes 2 seconds.
  if (t.speed > 0) t.seconds = way / t.speed;
}

void Tweens::apply(Tween::State& t, double time, bool tells) {
  double share = eased(t.ease, time);
  Numbers value = t.now(), aim = t.goal;
  // A hump that dips once below rest and dies out; trembling, eight of them a second, up and down a little slower than to the sides.
  auto punch = [&](int part) {
    if (time >= 1) return 0.0;
    double swings = t.trembles ? time * t.seconds * (part ? 6.5 : 8) : time;
    // Uses the plain time, not the eased share. A simple punch reaches 1 x 0.75 x 1.3 = 0.975 of
    // its goal after a quarter of the time and -0.325 after three quarters.
    return std::sin(swings * 360 * kDegree) * (1 - time) * (t.trembles ? 1 : 1.3);
  };
  if (t.form == Tween::State::Path) {
    double way = share * t.lengths.back();
    // Finds the piece that holds `way`, kept between the first and the last. With lengths 0, 3, 7
    // and a way of 5 it picks index 2, and the point lies (5 - 3) / 4 = half along that piece.
    auto next = std::lower_bound(t.lengths.begin() + (t.lengths.size() > 1), t.lengths.end() - 1, way) - t.lengths.begin();
    auto i = static_cast<std::size_t>(next);
    // A piece without length, from two equal points or a path of one point, gives the point itself
    // instead of a division by zero.
    double piece = i ? t.lengths[i] - t.lengths[i - 1] : 0;
    aim = pair(piece > 0 ? lerp(t.points[i - 1], t.points[i], (way - t.lengths[i - 1]) / piece) : t.points[i]);
  }
  for (int part = 0; part < t.parts(); ++part) {
    if (!t.moves(part)) continue;
    auto i = static_cast<std::size_t>(part);
    if (t.adds()) {
      // A swell takes its share of the value without its own offset; otherwise it would grow on
      // itself from frame to frame.
      double offset = t.goal[i] * (t.form == Tween::State::Punch ? punch(part) : share) * (t.swells ? value[i] - t.offset[i] : 1);
      // Adds only the change, so what others did to the value survives. A By of 10 going from
      // share 0.2 to 0.3 adds 1.
      value[i] += offset - t.offset[i];
      t.offset[i] = offset;
      // Many small additions leave rounding errors; a punch that ends within 0.001 of its start is
      // set exactly to it.
      if (t.form == Tween::State::Punch && time >= 1 && std::abs(value[i] - t.start[i]) < 1e-3) value[i] = t.start[i];
    } else {
      // At the end the goal is taken as it is, so that easing and rounding can't leave the value
      // slightly off.
      value[i] = t.form == Tween::State::Path || time >= 1 ? aim[i] : t.start[i] + (aim[i] - t.start[i]) * share;
      if (t.channel == Channel::Number) continue;
      value[i] += t.added(part);
    }
  }
  if (t.channel != Channel::Number) setValue(*t.target, t.channel, value);
  // Comes last because the call may stop this very tween.
  if (t.each && tells) t.each(value[0]);
}

void Tweens::advance(Tween::State& t, double delta) {
  t.elapsed += delta;
  double time = t.elapsed - t.delay;
  if (time < 0) return;
  if (!t.begun) begin(t);
  // The tiny extra keeps sums of frame times that fall just short of a whole turn from costing one
  // more frame. With no duration, a counted tween finishes at once.
  double turns = t.seconds > 0 ? (time + 1e-9) / t.seconds : t.times < 0 ? 1 : t.times;
  if (t.times >= 0 && turns >= t.times) {
    // An even number of ping-pong turns ends where it began: 2 is there and back. A plain tween
    // gets its start as goal, while adding ones and paths are applied at time 0.
    bool back = t.pingPong && t.times % 2 == 0;
    if (back && !t.adds() && t.form != Tween::State::Path) t.goal = t.start;
    apply(t, back && (t.adds() || t.form == Tween::State::Path) ? 0 : 1);
    if (t.over) return;  // stopped by its own each()
    // Set before then() runs, so done() already holds inside it and a stop there changes nothing.
    t.over = true;
    if (t.then) t.then();
    return;
  }
  double whole = std::floor(turns), share = turns - whole;
  // Odd turns run backwards: 1.25 turns give a share of 0.25, played as 0.75.
  if (t.pingPong && static_cast<std::int64_t>(whole) % 2 == 1) share = 1 - share;
  // Stays below 1, which apply() takes for the end and answers by snapping to the goal or to rest.
  apply(t, std::min(share, 1 - 1e-9));
}

void Tweens::update() {
  // The count is fixed beforehand, so tweens started by a callback wait for the next update.
  for (std::size_t i = 0, n = live_.size(); i < n; ++i) {
    // A copy of the shared pointer, since a callback that starts a tween may make live_ move its
    // contents.
    auto t = live_[i];
    if (t->over || t->lost()) continue;
    // A tween born in this frame gets no time yet, so it shows its start first. One whose step
    // fails is ended rather than tried again.
    if (!guarded(t->owner, "tween", [&] { advance(*t, t->born == Time::frame ? 0 : t->real ? Time::realDelta : Time::delta); })) t->over = true;
  }
  sweep();
}

void Tweens::sweep() {
  // Where only the owner has gone, the target is still there and a punch on it must be put back to
  // rest.
  for (auto& t : live_)
    if (t->lost()) halt(*t);
  std::erase_if(live_, [this](const auto& t) {
    if (!t->over) return false;
    std::erase(*t->peers, t.get());
    // The plain pointer serves just as a key here; the target itself may no longer exist.
    if (t->peers->empty()) onTarget_.erase(t->targetPointer);
    return true;
  });
}
