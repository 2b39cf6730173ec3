// Small motions that scenes give to their views.
#include "engine/base/names.h"
#include "engine/ui/pointer.h"

// Bobs views up and down without end.
class Floating : public Component {
 public:
  List<Ref<Transform>> floatObj;
  float moveDist = 0;  // up, in the world
  Ease easeType = Ease::Linear;
  std::string loopType = "pingpong";  // "loop" begins again from below; anything else moves once
  float duration = 1;
  FIELDS(Floating, floatObj, moveDist, easeType, loopType, duration)

 protected:
  void start() override { FloatingObj(); }

 private:
  void FloatingObj() {
    for (const Ref<Transform>& view : floatObj) {
      Tween way = move(view).by(Vec2(0, moveDist)).in(duration).ease(easeType);
      if (sameName(loopType, "pingpong")) way.pingPong();
      if (sameName(loopType, "loop")) way.loop();
    }
  }
};
COMPONENT(Floating)

// Shrinks and grows while it is shown: look here.
class SimpleTweener : public Component {
 public:
  float scaleFrom = 0.8f, animSpeed = 0.8f;
  FIELDS(SimpleTweener, scaleFrom, animSpeed)
  ACTIONS(SimpleTweener, SimpleMoveBy, StopTweening)

  void SimpleMoveBy() {
    StopTweening();
    rest_ = object().scale;
    scale(this).to(*rest_ * scaleFrom).speed(animSpeed).ease(Ease::CubicOut).pingPong();
  }
  // Back at its own size: one that is stopped and started at each question would shrink away.
  void StopTweening() {
    stopTweens(this);
    if (rest_) object().scale = *std::exchange(rest_, {});
  }

 protected:
  void onEnable() override { SimpleMoveBy(); }
  void onDisable() override { StopTweening(); }

 private:
  std::optional<Vec2> rest_;
};
COMPONENT(SimpleTweener)

// Turns clockwise while it is shown, once in 3 seconds.
class SimpleTweenRotate : public Component {
 public:
  void Rotate() { turn(this).by(-360.0).in(3).ease(Ease::Linear).loop(); }
  void StopRotate() { stopTweens(this); }

 protected:
  void onEnable() override { Rotate(); }
  void onDisable() override { StopRotate(); }
};
COMPONENT(SimpleTweenRotate)

// The next thing to touch: it breathes.
class Breathing : public Component {
 protected:
  void onEnable() override {
    rest_ = object().scale;
    scale(this).to(rest_ * 1.03).in(0.8).ease(Ease::SineInOut).pingPong();
  }
  void onDisable() override {
    stopTweens(this);
    object().scale = rest_;
  }

 private:
  Vec2 rest_;
};
COMPONENT(Breathing)

// Rocks from side to side as somebody who waves, also while the time stands still behind a dialog.
class Waving : public Component {
 protected:
  void onEnable() override { turn(this).from(-7).to(7).in(0.55).ease(Ease::SineInOut).pingPong().realTime(); }
  void onDisable() override {
    stopTweens(this);
    object().turn = 0;
  }
};
COMPONENT(Waving)

// Its children come in one after the other, in their order, each time it is shown.
class ComesIn : public Component {
 protected:
  void onEnable() override {
    double wait = 0;
    for (const Ref<SceneObject>& child : object().children()) {
      rest_.push_back({child, child->scale, child->opacity});
      scale(child).from(child->scale * 0.8).in(0.25).after(wait).ease(Ease::BackOut);
      fade(child).from(0).in(0.15).after(wait);
      wait += 0.06;
    }
  }
  // Hidden before all have come, they would stay small.
  void onDisable() override {
    stopOwnTweens();
    for (const Rest& r : std::exchange(rest_, {})) {
      if (!r.child) continue;
      r.child->scale = r.scale;
      r.child->opacity = r.opacity;
    }
  }

 private:
  struct Rest {
    Ref<SceneObject> child;
    Vec2 scale;
    float opacity;
  };
  List<Rest> rest_;
};
COMPONENT(ComesIn)

// Every second click turns it by a quarter, clockwise.
class DoubleClickRotate : public Component, public TakesPresses {
 public:
  void onClick(PointerEvent&) override {
    if (isclick) object().turnBy(-90);
    isclick = !isclick;
  }

 private:
  bool isclick = false;
};
COMPONENT(DoubleClickRotate)
