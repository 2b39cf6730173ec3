// Routines: functions that wait. `run(ShowAnswer())` starts one on a component; inside, `co_await seconds(0.5)` and the like.
//
// A routine is a member function of a component, or a free function, with its arguments by value (the compiler insists: references
// would dangle after the first wait). Hiding or destroying the component's object ends it for good.
#pragma once
#include <coroutine>
#include <exception>
#include <memory>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/scene/thing.h"
#include "engine/scene/time.h"

class [[nodiscard]] Routine {
 public:
  struct promise_type {
    // What the innermost suspended coroutine waits for: an awaiter inside its frame.
    struct Wait {
      bool (*ready)(void*) = nullptr;
      void* self = nullptr;
      bool afterDrawing = false;
    };
    Wait wait;
    promise_type* parent = nullptr;  // who awaits us
    promise_type* root = this;       // top of the chain; its `leaf` is what is resumed
    promise_type* leaf = this;
    std::exception_ptr error;
    const Thing* self = nullptr;  // whose member function it is
    promise_type() = default;
    template <std::derived_from<Thing> C, class... A>
    explicit promise_type(C& self, A&...) : self(&self) {}
    Routine get_return_object() { return Routine{std::coroutine_handle<promise_type>::from_promise(*this)}; }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() noexcept {}
    void unhandled_exception() noexcept { error = std::current_exception(); }
  };
  using Handle = std::coroutine_handle<promise_type>;

  Routine() = default;
  Routine(Routine&& o) noexcept : handle_(std::exchange(o.handle_, {})) {}
  Routine& operator=(Routine&& o) noexcept {
    if (this != &o) {
      reset();
      handle_ = std::exchange(o.handle_, {});
    }
    return *this;
  }
  ~Routine() { reset(); }

  // `co_await other()` runs another routine to its end; its error arrives here.
  auto operator co_await() && noexcept {
    struct Awaiter {
      Handle child;
      bool await_ready() const noexcept { return !child || child.done(); }
      void await_suspend(Handle me) noexcept {
        auto& c = child.promise();
        c.parent = &me.promise();
        c.root = me.promise().root;
        c.root->leaf = &c;
      }
      void await_resume() const {
        if (child && child.promise().error) std::rethrow_exception(child.promise().error);
      }
    };
    return Awaiter{handle_};
  }

 private:
  friend class Routines;
  explicit Routine(Handle h) : handle_(h) {}
  void reset() {
    if (handle_) std::exchange(handle_, {}).destroy();
  }
  bool usesDestroyed() const;  // whether it stands in a member function of a destroyed component
  void endWait() { handle_.promise().leaf->wait = {}; }
  bool waitsForDrawing() const { return handle_.promise().leaf->wait.afterDrawing; }
  bool step();  // one frame's share; false when finished; throws what escaped the routine
  Handle handle_;
};

// To see whether a started routine has ended, to stop it for good or for a while. Safe to keep for as long as you like.
class Ticket {
 public:
  bool done() const { return !state_ || state_->done; }
  void stop() {
    if (state_) state_->stop = true, state_->done = true;
  }
  // Holds it where it is. Then it goes on behind the wait that it was in, however much of that was left.
  void pause() {
    if (state_) state_->paused = true;
  }
  void resume() {
    if (state_ && std::exchange(state_->paused, false)) state_->waitIsOver = true;
  }

 private:
  friend class Routines;
  struct State {
    bool done = false, stop = false, paused = false, waitIsOver = false;
  };
  std::shared_ptr<State> state_;
};

// What a routine can wait for.
struct NextFrame {
  bool await_ready() const noexcept { return false; }
  void await_suspend(Routine::Handle) noexcept {}
  void await_resume() const noexcept {}
};
struct EndOfFrame : NextFrame {
  void await_suspend(Routine::Handle h) noexcept { h.promise().wait.afterDrawing = true; }
};
struct Seconds : NextFrame {
  Seconds(const double& clock, double seconds) : clock(clock), until(clock + seconds - 1e-6) {}  // summed frames miss the mark by a hair
  void await_suspend(Routine::Handle h) noexcept {
    h.promise().wait = {[](void* p) { return static_cast<Seconds*>(p)->clock >= static_cast<Seconds*>(p)->until; }, this};
  }
  const double& clock;
  double until;
};
template <class F>
struct Until : NextFrame {
  explicit Until(F test) : test(std::move(test)) {}
  bool await_ready() { return test(); }
  void await_suspend(Routine::Handle h) noexcept {
    h.promise().wait = {[](void* p) { return static_cast<bool>(static_cast<Until*>(p)->test()); }, this};
  }
  F test;
};
inline NextFrame nextFrame() { return {}; }
inline EndOfFrame endOfFrame() { return {}; }                        // after this frame's drawing
inline Seconds seconds(double s) { return {Time::now, s}; }          // game time; 0 or less: the next frame
inline Seconds realSeconds(double s) { return {Time::realNow, s}; }  // whatever the time scale
template <class F>
Until<F> until(F test) {
  return Until<F>(std::move(test));
}  // asked once per frame; goes on at once if it holds already
inline auto finished(Ticket routine) {
  return until([routine] { return routine.done(); });
}

// All running routines. Components start theirs with run().
class Routines {
 public:
  Ticket start(const Ref<Component>& owner, Routine routine);
  void stopAll(const Component* owner);
  void update(bool afterDrawing);
  void sweep();            // drops what has ended or lost its owner
  void forgetDestroyed();  // also what others run of destroyed components, whose memory goes now
  std::size_t count() const { return live_.size(); }

 private:
  struct Entry {
    Routine routine;
    Ref<Component> owner;
    const Component* ownerPointer;  // to compare with, also once it is destroyed
    std::shared_ptr<Ticket::State> state;
    std::int64_t born;
    bool running = false;
  };
  void step(Entry& entry);
  std::vector<std::unique_ptr<Entry>> live_;
  bool anyWaitsForDrawing_ = false;
};

// A routine's arguments must outlive the call that starts it.
template <class T>
concept OutlivesCall = !std::is_reference_v<T> && !std::is_same_v<T, std::string_view>;
template <class T>
concept OwnsRoutines = std::is_base_of_v<Component, std::remove_cvref_t<T>>;
template <class First, class... A>
struct std::coroutine_traits<Routine, First, A...> {
  static_assert(OutlivesCall<First> || OwnsRoutines<First>, "routine: a member of a component, or a free function with arguments by value; no lambda");
  static_assert((OutlivesCall<A> && ...), "routine: take arguments by value (no references, no string_view)");
  using promise_type = Routine::promise_type;
};
