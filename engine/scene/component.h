// What makes an object do something: a class with fields that scene files set and hooks that the engine calls.
#pragma once
#include "engine/scene/class.h"
#include "engine/scene/routine.h"
#include "engine/scene/scene_object.h"
#include "engine/scene/tween.h"

class Visual;

class Component : public Thing {
 public:
  // The object it stands on.
  SceneObject& object() const { return *object_; }
  SceneObject* objectPointer() const { return object_; }
  const std::string& name() const { return object_->name; }

  // Switched off, it gets no hooks while its object stays shown.
  bool enabled() const { return enabled_; }
  void setEnabled(bool enabled);
  // Enabled, on an object that is shown.
  bool isActive() const { return enabled_ && awake_ && object_->isShown() && !isDestroyed(); }

  bool hasStarted() const { return started_; }

  // Shorthands for the object's own.
  bool isShown() const { return object_->isShown(); }
  void show() { object_->show(); }
  void hide() { object_->hide(); }
  void setShown(bool shown) { object_->setShown(shown); }
  Vec2 position() const { return object_->position(); }
  void moveTo(Vec2 world) { object_->moveTo(world); }
  void moveTo(const Ref<Transform>& other) { object_->moveTo(other); }
  template <class T>
  Ref<T> get() const {
    return object_->get<T>();
  }
  Ref<SceneObject> child(std::string_view path) const { return object_->child(path); }

  // Starts a routine: its first stretch runs at once, the rest once per frame until it ends or this object is hidden or destroyed.
  Ticket run(Routine routine);
  void stopRoutines();  // also from inside one, which then goes on to its next wait

  // Tweens belong to the component that starts them; see tween.h for what can follow: move(ball).to(place).in(0.3).
  // Places are the world's, but for moveLocal; scale, turn and opacity are the thing's own, whatever its parents have.
  Tween move(const Ref<Transform>& what) { return tween(what, Channel::Place); }
  Tween moveX(const Ref<Transform>& what) { return tween(what, Channel::Place, 1); }
  Tween moveY(const Ref<Transform>& what) { return tween(what, Channel::Place, 2); }
  Tween moveLocal(const Ref<Transform>& what) { return tween(what, Channel::LocalPlace); }
  Tween scale(const Ref<Transform>& what) { return tween(what, Channel::Scale); }
  // From 350 degrees to 10 it goes all the way back: for the short way say by(std::remainder(10 - hand->turn, 360)).
  Tween turn(const Ref<Transform>& what) { return tween(what, Channel::Turn); }
  Tween fade(const Ref<Transform>& what) { return tween(what, Channel::Opacity); }
  // The colour of a picture, label or shape: tint(card).to(style::sun).in(0.3).
  Tween tint(const Ref<Visual>& what);
  // A number that changes over time, handed to each(): number().from(0).to(10).in(1).each(…). With then() alone, a delayed call.
  Tween number() { return tween({}, Channel::Number); }
  // There and back, ending exactly at rest: up to `factor` times its size; by an amount.
  Tween punchScale(const Ref<Transform>& what, double factor) { return tween(what, Channel::Scale).swell(factor - 1); }
  Tween punchMove(const Ref<Transform>& what, Vec2 amount) { return tween(what, Channel::Place).punch(amount); }
  // Trembles about its place, less and less.
  Tween shakeMove(const Ref<Transform>& what, Vec2 amount) { return tween(what, Channel::Place).tremble(amount); }
  Tween shakeTurn(const Ref<Transform>& what, double degrees) { return tween(what, Channel::Turn).tremble({degrees, 0}); }
  // Ends all tweens on an object, whoever started them; none calls its then().
  void stopTweens(const Ref<Transform>& what);
  // Ends what this component started.
  void stopOwnTweens();

 protected:
  // Hooks, plain virtual functions: one that a subclass declares replaces its base's.
  virtual void awake() {}       // once, when the object is first shown; the whole scene exists by then
  virtual void onEnable() {}    // at each showing
  virtual void start() {}       // once, before the first update, after every awake of the scene
  virtual void update() {}      // each frame
  virtual void lateUpdate() {}  // each frame, after updates, tweens and routines
  virtual void onDisable() {}   // at each hiding, and before onDestroy
  virtual void onDestroy() {}   // at the end of the frame in which it was destroyed

 private:
  friend class World;
  friend class SceneObject;
  Tween tween(const Ref<Transform>& what, Channel channel, int axes = 3);
  SceneObject* object_ = nullptr;
  bool enabled_ = true, awake_ = false, on_ = false, started_ = false, hasRoutines_ = false;
};
