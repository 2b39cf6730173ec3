#include "lesson/pieces/carried.h"

#include "engine/physics/collider.h"
#include "engine/scene/canvas.h"
#include "engine/scene/world.h"
#include "lesson/seen_on_board.h"

namespace {
constexpr double kFinger = 0.8;  // as wide as a finger's tip
constexpr Rect kStage{{-9.6, -5.4}, {9.6, 5.4}};
}  // namespace

void Carried::take(Component& thing, Vec2 finger) {
  if (back_.done()) from_ = thing.position();
  back_.stop();
  thing_ = &thing;
  grip_ = thing.position() - finger;
}

void Carried::follow(Vec2 finger) {
  const Vec2 most = kStage.max - Vec2(kFinger, kFinger) / 2;
  thing_->moveTo(Vec2(std::clamp(finger.x, -most.x, most.x), std::clamp(finger.y, -most.y, most.y)) + grip_);
}

bool Carried::letGo() {
  if (isInReach(thing_->object())) return true;
  back_ = thing_->move(thing_).to(from_).in(0.25);
  return false;
}

bool isInReach(const SceneObject& thing) {
  constexpr double kStep = 0.2, kScreen = 100;  // square units: what is larger dims the screen or frames it
  constexpr int kTopBar = 10;                   // canvases of higher orders come and go: a tutorial's hand, a dialog
  List<Rect> hidden;                            // behind what lies over it, be it a key or the paper round the keys
  for (const Ref<Visual>& v : world().scene().all<Visual>()) {
    const Rect r = placeOf(*v);
    if (!v->isShown() || r.size().x * r.size().y > kScreen || v->object().isUnder(&thing) || !World::isOver(v->object(), thing)) continue;
    if (Ref<Canvas> canvas = v->object().getInParents<Canvas>(); !canvas || canvas->order <= kTopBar) hidden.push_back(r);
  }
  auto isFree = [&](Rect place) {
    for (double x = place.min.x + kStep / 2; x < place.max.x; x += kStep)
      for (double y = place.min.y + kStep / 2; y < place.max.y; y += kStep) {
        const Rect tip = Rect::around(Vec2(x, y), {kFinger, kFinger});
        if (kStage.holds(tip.min) && kStage.holds(tip.max) && std::ranges::none_of(hidden, [&](const Rect& r) { return r.meets(tip); })) return true;
      }
    return false;
  };
  if (!thing.get<Collider>()) return isFree(thing.worldRect());
  return std::ranges::any_of(thing.all<Collider>(), [&](const auto& c) { return &c->object() == &thing && isFree(c->shape().box()); });
}
