#include "kinder/pieces/hand_hint.h"

#include "engine/input/fingers.h"
#include "engine/scene/canvas.h"
#include "engine/scene/world.h"

COMPONENT(HandHint)
COMPONENT(BrimoTutorial)
COMPONENT(MBoardIntro)
COMPONENT(NoRodIntro)

namespace {
struct TutorialTimes {
  std::string_view game;
  bool pulses;               // else it shrinks to half its size before it goes on
  bool growsAgain;           // and grows at its goal
  std::vector<double> goes;  // seconds after which it goes to the second place, to the third …
  double glide, lasts;
  bool follows = false;  // it stays with what code names, which comes and goes
};
const TutorialTimes& timesOf(const std::string& game) {
  static const TutorialTimes kTimes[] = {{"MBoard1", true, false, {}, 1, 10, true},   {"Mboard3", true, false, {}, 1, 10, true},
                                         {"TeddyCompare", true, false, {2, 5}, 1, 7}, {"ButterflyRod", true, false, {2, 5}, 1, 7},
                                         {"Pentominoes", false, true, {2}, 2, 5},     {"Clock", false, false, {2}, 2, 5}};
  for (const TutorialTimes& times : kTimes)
    if (times.game == game) return times;
  throw Error("No hand for the game \"", game, "\"");
}
}  // namespace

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

Routine BrimoTutorial::point() {
  const TutorialTimes& times = timesOf(game_Name);
  if (times.pulses) scale(hand).to(1.3).in(1).pingPong();
  if (times.follows) co_return;
  hand->moveTo(way[0]);
  hand->show();
  if (!times.pulses) scale(hand).to(0.5).in(1.5).after(1);
  for (int i = 0; i < static_cast<int>(times.goes.size()); ++i) {
    co_await seconds(times.goes[static_cast<std::size_t>(i)] - time_);
    move(hand).to(way[i + 1]).in(times.glide);
  }
  if (!times.growsAgain) co_return;
  co_await seconds(1);
  scale(hand).to(1.5).in(2).ease(Ease::Linear);
}

void BrimoTutorial::update() {
  const TutorialTimes& times = timesOf(game_Name);
  if ((time_ += Time::delta) > times.lasts) return destroy(&object());
  if (!times.follows) return;
  hand->setShown(!way.empty() && way[0]->isShown());
  if (hand->isShown()) hand->moveTo(way[0]->position() - Vec2(0, 0.4f));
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
