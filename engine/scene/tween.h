// Tweens: changes that take time. A component starts one and says in a chain how it goes:
//   move(ball).to(place).in(0.3).ease(Ease::CubicOut).then([this] { … });
//
// Without to() or by() a from() tween runs back to where it stood. A new tween to a place replaces an older one on the same axis; one
// by an amount replaces only its like and adds to the other. A replaced or stopped tween calls nothing. A punch ends exactly at rest,
// also when it is cut short.
#pragma once
#include <functional>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/scene/ease.h"
#include "engine/scene/routine.h"
#include "engine/scene/transform.h"

enum class Channel { Place, LocalPlace, Scale, Turn, Opacity, Number, Tint };

class Tween {
 public:
  Tween& to(Vec2 v) { return goal(v.x, v.y); }
  Tween& to(const Ref<Transform>& place) { return to(place->position()); }
  Tween& to(double v) { return goal(v, v); }
  Tween& to(Colour c);
  Tween& by(Vec2 v) { return relative(v.x, v.y); }
  Tween& by(double v) { return relative(v, v); }
  // Sets the value at once and starts from it.
  Tween& from(Vec2 v) { return begin(v.x, v.y); }
  Tween& from(const Ref<Transform>& place) { return from(place->position()); }
  Tween& from(double v) { return begin(v, v); }
  // From where it stands through these points at even speed: straight from each to the next, or in one smooth curve.
  Tween& along(std::vector<Vec2> points) { return path(std::move(points), false); }
  Tween& curve(std::vector<Vec2> points) { return path(std::move(points), true); }
  Tween& punch(Vec2 amount) { return punched(amount.x, amount.y); }

  Tween& in(double seconds);          // 0.4 when nothing is said; 0 is done in the next tween step
  Tween& speed(double unitsASecond);  // instead of in()
  Tween& after(double delaySeconds);
  Tween& ease(Ease ease);                         // exponential out when nothing is said
  Tween& loop(int times = -1);                    // from the beginning each time; without end when nothing is said
  Tween& pingPong(int times = -1);                // there, back, there …; `times` counts the ways
  Tween& realTime();                              // goes on at time scale 0
  Tween& each(std::function<void(double)> call);  // after each change, with the (first) value
  Tween& then(std::function<void()> call);        // once, after the last value is set

  bool done() const;  // ended, stopped or replaced
  void stop();        // stays where it is; calls nothing

 private:
  friend class Tweens;
  friend class Component;
  struct State;
  Tween& goal(double x, double y);
  Tween& relative(double x, double y);
  Tween& begin(double x, double y);
  Tween& path(std::vector<Vec2> points, bool smooth);
  Tween& punched(double x, double y);
  Tween& swell(double share);   // a punch by a share of the value itself
  Tween& tremble(Vec2 amount);  // a punch with many swings
  std::shared_ptr<State> state_;
};
inline auto finished(Tween tween) {
  return until([tween] { return tween.done(); });
}

// All running tweens.
class Tweens {
 public:
  Tween start(const Ref<Component>& owner, const Ref<Thing>& target, Channel channel, int axes);
  void update();
  void sweep();  // drops what has ended or lost its owner or target
  void stopOn(const Thing* target);
  void stopOf(const Component* owner);
  void stopAll();  // every one of the scene
  std::size_t count() const { return live_.size(); }

 private:
  friend class Tween;
  void halt(Tween::State& t);
  void begin(Tween::State& t);
  void advance(Tween::State& t, double delta);
  void apply(Tween::State& t, double time, bool tells = true);
  std::vector<std::shared_ptr<Tween::State>> live_;
  std::unordered_map<const Thing*, std::vector<Tween::State*>> onTarget_;  // the same, by what they change
};
