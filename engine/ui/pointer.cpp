/*
 * Turns fingers into events for the objects under them. Each input frame dispatch() presses,
 * follows and lifts the fingers, with one Grip per finger for what it pressed and drags, and then
 * looks for hovers. pointerTarget() finds the topmost thing, nearest() climbs from there to an
 * object that takes part, and sendPointer() tells its components. Handlers may call back, letGo()
 * included, so the shared list of grips is changed before they are told and looked up anew
 * afterwards.
 */
#include "engine/ui/pointer.h"

#include "engine/input/fingers.h"
#include "engine/physics/collider.h"
#include "engine/ui/element.h"

COMPONENT(PointerEvents)
COMPONENT(EventSystem)

namespace {
constexpr double kDragStart = 0.15;  // world units; less is a finger that trembles
constexpr double kLongestTap = 5;    // seconds; longer, and a hand has rested there

List<Vec2> wayOf(const Finger& finger) {
  List<Vec2> way;
  for (Vec2 pixel : finger.way) way.push_back(Camera::toWorld(pixel));
  return way;
}

// What one finger is about.
struct Grip {
  PointerEvent event;
  Ref<SceneObject> drags;  // who would get a drag
  bool atOnce = false, dragging = false, clicks = true, over = true;
};
struct Pointer {
  std::map<int, Grip> grips;
  Ref<SceneObject> selected, hovered;
  Vec2 lifted{-1, -1};  // where the last finger left the screen
};
Pointer& pointer() {
  static Pointer one;
  return one;
}

template <class T>
bool takes(Component& c, bool (T::*wants)() const) {
  auto* t = c.isActive() ? dynamic_cast<T*>(&c) : nullptr;
  return t && (t->*wants)();
}
// The object itself or the nearest above it that takes part.
template <class T>
Ref<SceneObject> nearest(const Ref<SceneObject>& from, bool (T::*wants)() const) {
  for (Ref<SceneObject> o = from; o; o = o->parent())
    for (auto& c : o->components())
      if (takes(*c, wants)) return o;
  return {};
}
Ref<SceneObject> presser(const Ref<SceneObject>& from) { return nearest(from, &TakesPresses::takesPresses); }

// The topmost thing at a place, and controls beside it that a finger may mean.
struct Search {
  Vec2 world;
  const SceneObject* without;
  Ref<SceneObject> top;
  struct Near {
    Ref<SceneObject> object;
    float distance;
  };
  std::vector<Near> near;

  void offer(SceneObject& o) {
    if (!top || World::isOver(o, *top)) top = &o;
  }
  void walk(SceneObject& o, const Matrix& outer, bool onCanvas) {
    if (!o.isShown() || o.isDestroyed() || &o == without) return;
    Matrix place = outer * o.localMatrix();
    // A flattened object has no inverse to bring the place into its own measure, and its children
    // would be as flat.
    if (place.area() == 0) return;
    Vec2 own = place.inverse() * world;
    bool cut = false;
    for (auto& c : o.components()) {
      if (!c->isActive()) continue;
      if (dynamic_cast<Canvas*>(c.get())) onCanvas = true;
      // Only the children are cut: the object's own elements are still tested, and an inactive
      // Clip cuts nothing.
      if (dynamic_cast<Clip*>(c.get())) cut = !o.rect().holds(own);
      auto* element = dynamic_cast<Element*>(c.get());
      if (!element || !element->touchable) continue;
      Vec2 reach = element->reach();
      // Outside a canvas only an element with a reach is met here; other pieces of the world
      // answer through their colliders.
      if (!onCanvas && reach == Vec2()) continue;
      if (element->covers(own)) {
        offer(o);
      } else if (Rect face = element->bounds(); reach != Vec2() && Rect{face.min - reach, face.max + reach}.holds(own)) {
        Vec2 nearest{std::clamp(own.x, face.min.x, face.max.x), std::clamp(own.y, face.min.y, face.max.y)};
        // Measured in world units, so that controls of different scale can be compared.
        near.push_back({&o, place.direction(own - nearest).length()});
      }
    }
    if (cut) return;
    for (const Ref<SceneObject>& c : o.children()) walk(*c, place, onCanvas);
  }
};

void tell(const Ref<SceneObject>& object, PointerAct act, PointerEvent& event) { sendPointer(object, act, event); }

void press(const Finger& finger) {
  Vec2 at = finger.world();
  Ref<SceneObject> target = pointerTarget(at), presses = presser(target);
  if (!EventSystem::isOn()) {
    bool always = false;
    if (presses)
      for (auto& c : presses->components())
        if (auto* t = dynamic_cast<TakesPresses*>(c.get())) always |= t->worksAlways();
    // No grip is made, so the later moves of this finger and its lift reach no one either.
    if (!always) return;
  }
  Grip grip;
  grip.event = {finger.index, at, at, {}, presses, {}, target, {at}};
  grip.drags = nearest(target, &TakesDrags::takesDrags);
  // Both searches must end at the same object: an outer one that drags at once does not hurry a
  // nearer one that waits.
  grip.atOnce = grip.drags == nearest(target, &TakesDrags::dragsAtOnce);
  EventSystem::select(nearest(target, &TakesSelection::takesSelection));
  // Listed before the press is told, so that a handler that lets go of all fingers finds this one
  // too. The list holds a copy: what onPress writes into the event is not kept.
  pointer().grips[finger.index] = grip;
  tell(presses, PointerAct::Press, grip.event);
}

void follow(const Finger& finger, Grip& grip) {
  PointerEvent& e = grip.event;
  Vec2 at = finger.world();
  e.moved = at - e.world;
  e.world = at;
  e.way = wayOf(finger);
  e.under = pointerTarget(at, e.dragged);
  grip.over = presser(e.under) == e.pressed;
  if (!grip.dragging) {
    // Counted from the press, not from the last move: 0.1 units are a tremble, 0.5 start a drag.
    // At once means a limit of 0, which the first move passes.
    if (!grip.drags || distance(at, e.pressedAt) < (grip.atOnce ? 0 : kDragStart)) return;
    // The tap is lost even if another finger holds the object and this one gets no drag.
    grip.clicks = false;
    for (auto& [index, other] : pointer().grips)
      if (other.dragging && other.event.dragged == grip.drags) return;  // another finger has it
    grip.dragging = true;
    // A button inside a list hears its release when the list takes the drag, and no click can
    // follow. If the pressed object is itself dragged, its release waits for lift().
    if (e.pressed != grip.drags) {
      tell(e.pressed, PointerAct::Release, e);
      e.pressed = nullptr;
    }
    e.dragged = grip.drags;
    // Searched again, as the first search did not yet know what to leave out and could meet the
    // dragged object itself.
    e.under = pointerTarget(at, e.dragged);
    tell(grip.drags, PointerAct::BeginDrag, e);
  }
  // Goes to `e.dragged` and not to `grip.drags`, since onBeginDrag may have named another.
  tell(e.dragged, PointerAct::Drag, e);
}

// `grip` has left the list: what is told here may open a dialog, change the scene or switch the event system off.
void lift(Grip grip, bool cancelled) {
  PointerEvent& e = grip.event;
  // A cancelled finger is over nothing, which rules out the click and the drop below; the release
  // and the end of the drag are still told.
  e.under = cancelled ? nullptr : pointerTarget(e.world, e.dragged);
  tell(e.pressed, PointerAct::Release, e);
  if (grip.clicks && e.pressed && presser(e.under) == e.pressed) tell(e.pressed, PointerAct::Click, e);
  if (!grip.dragging) return;
  tell(nearest(e.under, &TakesDrops::takesDrops), PointerAct::Drop, e);
  tell(e.dragged, PointerAct::EndDrag, e);
}

void hover() {
  Pointer& p = pointer();
  if (TakesHovers::count == 0) return;
  // A lifted finger leaves its last pixel behind. Until the pointer moves off it nothing counts as
  // hovered, or a key would stay entered after a touch.
  bool there = EventSystem::isOn() && (!fingers().all().empty() || fingers().pixel() != p.lifted);
  PointerEvent e;
  e.world = fingers().world();
  e.under = there ? pointerTarget(e.world) : nullptr;
  Ref<SceneObject> now = nearest(e.under, &TakesHovers::takesHovers), before = p.hovered;
  if (now == before) return;
  p.hovered = now;
  tell(before, PointerAct::Leave, e);
  tell(now, PointerAct::Enter, e);
}

void dispatch() {
  auto& grips = pointer().grips;
  // A copy, for handlers may change the fingers while the loop runs.
  for (const Finger& f : List<Finger>(fingers().all())) {
    if (f.phase == Finger::Began) press(f);
    auto found = grips.find(f.index);
    if (found == grips.end()) continue;
    if (f.hasMoved()) {
      // A copy again: a handler may let go of all grips and so destroy the listed one. The copy is
      // written back only if the finger still has a grip.
      Grip grip = found->second;
      follow(f, grip);
      found = grips.find(f.index);
      if (found == grips.end()) continue;
      found->second = grip;
    }
    if (!f.isDown()) {
      // Taken out first, so that a letGo() from within a handler does not lift it a second time.
      Grip grip = grips.extract(found).mapped();
      grip.clicks &= Time::realNow - f.since < kLongestTap;
      grip.event.world = f.world();
      grip.event.way = wayOf(f);
      pointer().lifted = f.pixel;
      lift(grip, f.phase == Finger::Cancelled);
    }
  }
  hover();
}

// The controls first: who hears of a lifted finger wants to know which control is selected.
const FrameCall input{Phase::Input, [] {
                        fingers().takeFrame();
                        dispatch();
                        fingers().tellListener();
                      }};
}  // namespace

void sendPointer(const Ref<SceneObject>& object, PointerAct act, PointerEvent& event) {
  if (!object) return;
  auto each = [&]<class T>(void (T::*what)(PointerEvent&), bool (T::*wants)() const) {
    auto& all = object->components();
    // By index, with the size read anew, because a handler may add components. Each is asked right
    // before its turn, so one that an earlier handler switched off hears nothing.
    for (std::size_t i = 0; i < all.size() && object; ++i)
      if (takes(*all[i], wants)) guarded(all[i].get(), "pointer", [&] { (dynamic_cast<T&>(*all[i]).*what)(event); });
  };
  switch (act) {
    case PointerAct::Press:
      return each(&TakesPresses::onPress, &TakesPresses::takesPresses);
    case PointerAct::Release:
      return each(&TakesPresses::onRelease, &TakesPresses::takesPresses);
    case PointerAct::Click:
      return each(&TakesPresses::onClick, &TakesPresses::takesPresses);
    case PointerAct::BeginDrag:
      return each(&TakesDrags::onBeginDrag, &TakesDrags::takesDrags);
    case PointerAct::Drag:
      return each(&TakesDrags::onDrag, &TakesDrags::takesDrags);
    case PointerAct::EndDrag:
      return each(&TakesDrags::onEndDrag, &TakesDrags::takesDrags);
    case PointerAct::Drop:
      return each(&TakesDrops::onDrop, &TakesDrops::takesDrops);
    case PointerAct::Enter:
      return each(&TakesHovers::onEnter, &TakesHovers::takesHovers);
    case PointerAct::Leave:
      return each(&TakesHovers::onLeave, &TakesHovers::takesHovers);
  }
}

Ref<SceneObject> pointerTarget(Vec2 at, const Ref<SceneObject>& without) {
  Search search{at, without.get(), {}, {}};
  for (SceneObject* root : {&world().scene(), &world().kept()}) search.walk(*root, {}, false);
  for (const Ref<Collider>& c : hitsAt(at))
    if (!without || !c->object().isUnder(without.get())) {
      search.offer(c->object());
      break;
    }
  if (search.near.empty() || presser(search.top)) return search.top;
  // Nothing to press right there: the nearest control whose reach holds the place, unless it is covered.
  std::sort(search.near.begin(), search.near.end(), [](auto& a, auto& b) { return a.distance < b.distance; });
  for (auto& near : search.near)
    if (!search.top || World::isOver(*near.object, *search.top)) return near.object;
  return search.top;
}

bool isHeld(const SceneObject& object) {
  return std::any_of(pointer().grips.begin(), pointer().grips.end(),
                     [&](auto& g) { return g.second.event.pressed.get() == &object && (g.second.over || g.second.dragging); });
}

void EventSystem::onDisable() {
  // Disabled by its own destruction, it leaves the system on for the next scene.
  off_ = !isDestroyed();
  letGo();
}

void EventSystem::letGo() {
  // The list is emptied before anyone is told, so a handler that calls back finds no finger
  // holding anything.
  for (auto& [finger, grip] : std::exchange(pointer().grips, {})) {
    grip.event.way.clear();
    lift(grip, true);
  }
}

Ref<SceneObject> EventSystem::selected() {
  Ref<SceneObject>& s = pointer().selected;
  // The selection is kept while its object is hidden, and counts again once that is shown.
  return s && s->isShown() ? s : nullptr;
}

void EventSystem::select(const Ref<SceneObject>& object) {
  Ref<SceneObject> before = pointer().selected;
  if (before == object) return;
  // Set before both are told, so that handlers read the new selection. Unlike presses, this
  // reaches inactive components as well, so a hidden control still learns that it lost the
  // selection.
  pointer().selected = object;
  auto tellAll = [](const Ref<SceneObject>& o, void (TakesSelection::*what)()) {
    if (!o) return;
    for (auto& c : o->components())
      if (auto* t = dynamic_cast<TakesSelection*>(c.get())) guarded(c.get(), "selection", [&] { (t->*what)(); });
  };
  tellAll(before, &TakesSelection::onDeselect);
  tellAll(object, &TakesSelection::onSelect);
}
