#include "kinder/pieces/hand_hint.h"

#include "engine/input/fingers.h"
#include "engine/scene/canvas.h"
#include "engine/scene/world.h"

COMPONENT(HandHint)
COMPONENT(BrimoTutorial)
COMPONENT(MBoardIntro)
COMPONENT(NoRodIntro)

void HandHint::update() {
  if (way.empty()) hand->hide();
  if (hand->isShown()) shown_ += Time::delta;
  if (shown_ > lasts || !fingers().all().empty()) return destroy(&object());
  if (way.count() == 1) hand->moveTo(way[0]);  // it may be on its way
}

void HandHint::onDestroy() {
  if (carried_) destroy(carried_);
}

Routine HandHint::point() {
  co_await seconds(after);
  for (;; co_await seconds(0.6)) {
    co_await until([this] { return !way.empty(); });
    hand->moveTo(way[0]);
    hand->show();
    fade(hand).from(0).to(1).in(0.2);
    co_await seconds(0.5);
    hand->picture = "hand:pressing";
    if (way.count() < 2) {
      co_await seconds(0.35);
    } else {
      carried_ = likenessOf(way[0]);
      for (int i = 1; i < way.count(); ++i) {
        move(hand).to(way[i]).in(1).ease(Ease::CubicInOut).each([this](double) { carried_->moveTo(hand); });
        co_await seconds(1.1);
      }
      destroy(carried_);
    }
    hand->picture = "hand";
  }
}

void MBoardIntro::update() {
  if (!slider()) return PointingHand::update();
  hand->moveTo(slider()->handleAt());
}

Routine MBoardIntro::point() {
  co_await PointingHand::point();
  Ref<Slider> led = slider();
  if (!led) co_return;
  co_await seconds(after);
  hand->picture = "hand:pressing";
  for (double rest = led->value(); double goal : {double{led->max}, double{led->min}, rest})
    co_await finished(number().from(led->value()).to(goal).in(1).ease(Ease::CubicInOut).each([led](double now) { led->set(now); }));
  destroy(&object());
}

Routine PointingHand::point() {
  home_ = hand->position();
  hand->show();
  scale(hand).to(pulse_).in(1).pingPong();
  co_return;
}

void PointingHand::update() {
  if ((age_ += Time::delta) > lasts) return destroy(&object());
  if (!way.empty() && age_ > after) hand->moveTo(lerp(home_, way[0]->position(), eased(Ease::CubicInOut, std::min(age_ - after, 1.0))));
}

// A paler copy that no finger meets and no game knows.
Ref<SceneObject> HandHint::likenessOf(const Ref<SceneObject>& thing) {
  Ref<SceneObject> likeness = copy(thing);
  likeness->visit([](SceneObject& part) {
    part.tag.clear();
    for (const auto& component : part.components())
      if (auto* seen = dynamic_cast<Element*>(component.get()))
        seen->touchable = false;
      else if (!dynamic_cast<Visual*>(component.get()))
        destroyComponent(component.get());
  });
  likeness->opacity = 0.6f;
  likeness->add<Raised>()->order = 6;
  return likeness;
}
