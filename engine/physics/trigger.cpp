/*
 * Finds which colliders touch in each frame in which game time passes, and tells listeners and
 * bound events what began, goes on or ended. Bodies are stepped first; then look() gathers the
 * active colliders with the boxes they swept, test() pairs them along x and compares the sorted
 * pairs with those in touching_, and tell() passes on the differences. Colliders are held as plain
 * pointers, so pairs with destroyed ones are dropped when a scene goes.
 */
#include "engine/physics/trigger.h"

#include "engine/physics/colliders.h"

// Who touches whom, compared from frame to frame.
class Triggers {
 public:
  void test();
  void forgetDestroyed() {
    std::erase_if(touching_, [](const Pair& p) { return p.a->isDestroyed() || p.b->isDestroyed(); });
  }

 private:
  struct Pair {
    std::uint64_t first, second;  // when they appeared: one that was away for a moment makes a new pair
    Collider *a, *b;
    bool operator<(const Pair& o) const { return first != o.first ? first < o.first : second < o.second; }
  };
  struct Seen {
    Collider* collider;
    const Shape* shape;
    bool heard;
    Vec2 way;    // since the last test
    Rect reach;  // with its way
  };
  using Hook = void (TriggerListener::*)(Collider&);

  bool look();  // fills seen_; false when nobody listens
  bool meet(const Seen& a, const Seen& b) const;
  static void tell(Collider& to, Collider& about, Hook hook, const char* doing, const Event* event);
  static bool here(const Pair& p) { return p.a->isActive() && p.b->isActive(); }

  std::vector<Pair> touching_;  // sorted
  std::vector<Seen> seen_;
  bool rested_ = true;  // places are not known from the last frame
};

// The search through the components is repeated only when the last of them is another one. NotYet
// returns before newest_ is set, so the next frame searches again. Events are asked each time, as
// they may be bound at any moment.
Collider::Heard Collider::heard() {
  auto& all = object().components();
  if (newest_ != all.back().get()) {
    listeners_ = false;
    for (auto& c : all) {
      if (!dynamic_cast<TriggerListener*>(c.get()) || c->isDestroyed()) continue;
      if (fresh_ && c->isActive() && !c->hasStarted()) return Heard::NotYet;
      listeners_ = true;
    }
    newest_ = all.back().get();
  }
  return listeners_ || !entered.empty() || !left.empty() ? Heard::Yes : Heard::No;
}

bool Triggers::look() {
  seen_.clear();
  // Open contacts count as a reason to look, or their end would not be told once the last listener
  // is gone.
  bool anybody = !touching_.empty();
  for (Collider* c : shownColliders()) {
    if (!c->isActive()) continue;
    auto heard = c->heard();
    if (heard == Collider::Heard::NotYet) continue;
    anybody |= heard == Collider::Heard::Yes;
    seen_.push_back({c, nullptr, heard == Collider::Heard::Yes, {}, {}});
  }
  if (!anybody) return false;
  // Shapes are asked for only after it is known that somebody listens.
  for (Seen& s : seen_) {
    Collider& c = *s.collider;
    const Shape& shape = c.shape();
    // Marked as fresh so that it does not sweep from its old place when it has a size again.
    c.fresh_ |= shape.empty();  // scaled down to nothing: it is nowhere
    if (shape.empty()) continue;
    s.shape = &shape;
    s.reach = s.shape->box();
    Vec2 middle = s.reach.middle();
    // was_ is of use only if the last frame was tested too; after a rest, a new start or a jump
    // beyond kJump the way stays zero.
    if (!c.fresh_ && !rested_ && distance(middle, c.was_) <= kJump) s.way = middle - c.was_;
    (s.way.x > 0 ? s.reach.min.x : s.reach.max.x) -= s.way.x;
    (s.way.y > 0 ? s.reach.min.y : s.reach.max.y) -= s.way.y;
    c.was_ = middle;
    c.fresh_ = false;
  }
  std::erase_if(seen_, [](const Seen& s) { return !s.shape; });
  // test() relies on this order by left edge.
  std::sort(seen_.begin(), seen_.end(), [](const Seen& a, const Seen& b) { return a.reach.min.x < b.reach.min.x; });
  return true;
}

void Triggers::test() {
  bool anybody = look();
  rested_ = !anybody;
  if (!anybody) return;

  std::vector<Pair> now;
  for (auto a = seen_.begin(); a != seen_.end(); ++a) {
    // The first one that begins right of a's right edge ends the loop, since all after it begin
    // further right still.
    for (auto b = a + 1; b != seen_.end() && b->reach.min.x <= a->reach.max.x; ++b) {
      if (!(a->heard || b->heard) || !a->reach.meets(b->reach) || &a->collider->object() == &b->collider->object()) continue;
      // The one that appeared first goes first. Otherwise a pair could turn round between frames,
      // as the order in seen_ changes, and be told as an end and a beginning.
      const Seen &x = a->collider->appearance() < b->collider->appearance() ? *a : *b, &y = &x == &*a ? *b : *a;
      Pair pair{x.collider->appearance(), y.collider->appearance(), x.collider, y.collider};
      // What touched before and is apart now has left; only others may have met on the way.
      bool known = std::binary_search(touching_.begin(), touching_.end(), pair);
      // Only the motion against each other counts: ways of 2 and -1 sweep x by 3 against a resting
      // y, and equal ways sweep nothing.
      if (x.shape->meets(*y.shape, kTouchDepth) || (!known && x.way != y.way && x.shape->meets(*y.shape, kTouchDepth, x.way - y.way))) now.push_back(pair);
    }
  }
  // The set operations need both lists in the same order; touching_ is sorted again below for the
  // next frame.
  std::sort(now.begin(), now.end());
  std::vector<Pair> left, met, still;
  std::set_difference(touching_.begin(), touching_.end(), now.begin(), now.end(), std::back_inserter(left));
  std::set_difference(now.begin(), now.end(), touching_.begin(), touching_.end(), std::back_inserter(met));
  std::set_intersection(now.begin(), now.end(), touching_.begin(), touching_.end(), std::back_inserter(still));

  // A listener may hide or destroy any of them: contacts of those are not told any more, and end in the next frame.
  for (const Pair& p : left) {
    // Ends are told without asking here(), so that the remaining one hears when the other was
    // hidden or destroyed.
    tell(*p.a, *p.b, &TriggerListener::onTriggerExit, "onTriggerExit", &p.a->left);
    tell(*p.b, *p.a, &TriggerListener::onTriggerExit, "onTriggerExit", &p.b->left);
  }
  touching_ = still;
  for (const Pair& p : met) {
    // A pair skipped here is not put into touching_ either, so no end is told of a contact whose
    // beginning nobody heard.
    if (!here(p)) continue;
    touching_.push_back(p);
    tell(*p.a, *p.b, &TriggerListener::onTriggerEnter, "onTriggerEnter", &p.a->entered);
    tell(*p.b, *p.a, &TriggerListener::onTriggerEnter, "onTriggerEnter", &p.b->entered);
  }
  std::sort(touching_.begin(), touching_.end());
  for (const Pair& p : still) {
    if (!here(p)) continue;
    tell(*p.a, *p.b, &TriggerListener::onTriggerStay, "onTriggerStay", nullptr);
    tell(*p.b, *p.a, &TriggerListener::onTriggerStay, "onTriggerStay", nullptr);
  }
}

void Triggers::tell(Collider& to, Collider& about, Hook hook, const char* doing, const Event* event) {
  SceneObject& object = to.object();
  // Goes by index and asks for the size each time, because a hook may add components. Whether one
  // is active is asked just before its call, as an earlier hook may have changed it.
  for (std::size_t i = 0; i < object.components().size(); ++i) {
    Component* c = object.components()[i].get();
    if (auto* listener = c->isActive() ? dynamic_cast<TriggerListener*>(c) : nullptr) guarded(c, doing, [&] { (listener->*hook)(about); });
  }
  if (event && object.isShown() && !object.isDestroyed()) (*event)(Ref<SceneObject>(about.objectPointer()));
}

namespace {
Triggers triggers;
FrameCall frame(Phase::Physics, [] {
  // Returning before the test leaves touching_ and was_ as they are, so contacts and ways go on
  // from there after a pause.
  if (Time::delta <= 0) return;  // paused
  stepBodies();
  triggers.test();
});
// Has to run while the destroyed colliders can still be asked, since isDestroyed() is called
// through the kept pointers.
FrameCall gone(Phase::SceneGone, [] {
  triggers.forgetDestroyed();
  forgetBodies();
});
}  // namespace
