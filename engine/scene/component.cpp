/*
 * Switches a component on and off, and hands its routines and tweens to the world with this
 * component as their owner.
 */
#include "engine/scene/component.h"

#include "engine/scene/visual.h"
#include "engine/scene/world.h"

void Component::setEnabled(bool enabled) {
  if (enabled == enabled_) return;
  enabled_ = enabled;
  // While the object is hidden or not yet awake, only the flag changes and no hook is called. on_
  // holds the side last told, so the same hook isn't called again from here.
  if (!awake_ || !object_->isShown() || isDestroyed() || on_ == enabled) return;
  on_ = enabled;
  enabled ? World::call(*this, "onEnable", &Component::onEnable) : World::call(*this, "onDisable", &Component::onDisable);
}

Ticket Component::run(Routine routine) {
  if (!object_->isShown() || isDestroyed()) throw Error("a routine on an object that is hidden or destroyed");
  hasRoutines_ = true;
  return world().routines.start(this, std::move(routine));
}

void Component::stopRoutines() { world().routines.stopAll(this); }

Tween Component::tween(const Ref<Transform>& what, Channel channel, int axes) { return world().tweens.start(this, what, channel, axes); }

Tween Component::tint(const Ref<Visual>& what) { return world().tweens.start(this, what, Channel::Tint, 3); }

void Component::stopTweens(const Ref<Transform>& what) { world().tweens.stopOn(what.get()); }

void Component::stopOwnTweens() { world().tweens.stopOf(this); }
