#include "lesson/pieces/beaker.h"

#include "engine/scene/tween.h"
#include "lesson/pieces/lively.h"

COMPONENT(Beaker)
COMPONENT(Dropper)

namespace {
constexpr double kSwing = 0.6;  // seconds
}  // namespace

void Beaker::SetL(int mL) {
  mL = std::clamp(mL, 0, most);
  if (mL != mLiter) swing_ = kSwing;
  mLiter = mL;
  show();
}

void Beaker::update() {
  if (swing_ <= 0) return;
  swing_ = std::max(swing_ - Time::delta, 0.0);
  show();
}

void Beaker::show() {
  const double rest = swing_ / kSwing, slope = std::round(12 * rest * rest * std::sin(rest * 4 * std::numbers::pi));
  const std::string water = say(colour, ":", slope);
  get<Image>()->picture = parts ? say("measuring-glass:", mLiter, ":", most, ":", parts, ":", water) : say("beaker:", mLiter, ":", most, ":", water);
}

void Dropper::SetL(int mL) {
  mLiter = std::clamp(mL, 0, most);
  get<Image>()->picture = say("dropper:", static_cast<double>(mLiter) / most);
}

void Dropper::goHome() {
  pouring_.stop();
  stopTweens(&object());
  object().at = home_;
}

void Dropper::onBeginDrag(PointerEvent& e) {
  pouring_.stop();
  carried_.take(*this, e.pressedAt);
  pouring_ = run(pour());
}

Routine Dropper::pour() {
  while (true) {
    co_await seconds(beat);
    Vec2 tip = position() - Vec2(0, get<Image>()->drawnSize().y / 2);
    for (const auto& beaker : beakers) {
      Rect glass = beaker->object().worldRect();
      if (!beaker->isShown() || tip.x < glass.min.x || tip.x > glass.max.x || tip.y < glass.min.y || tip.y > glass.max.y + 0.6) continue;
      bool soaks = tip.y < lerp(glass.min, glass.max, 0.45).y;
      int amount = soaks ? -std::min({step, beaker->mLiter, most - mLiter}) : std::min({step, mLiter, beaker->most - beaker->mLiter});
      if (amount == 0) continue;
      beaker->SetL(beaker->mLiter + amount);
      SetL(mLiter - amount);
      lively::note(beaker->mLiter / step % 8);
      poured();
    }
  }
}
