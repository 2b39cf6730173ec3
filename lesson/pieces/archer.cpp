#include "lesson/pieces/archer.h"

#include "engine/scene/tween.h"
#include "lesson/pieces/lively.h"

COMPONENT(ArcherDrag)

void ArcherDrag::onDrag(PointerEvent& e) {
  Vec2 away = position() - e.world;
  if (away.length() < 0.4) return;
  auto tension = [this] { return static_cast<int>((rest_.x - arrow->at.x) / 0.29); };
  const int before = tension();
  arrow->at = rest_ - Vec2(std::min(0.9, away.length() * 0.3), 0);  // drawn back with the string, which creaks higher and higher
  if (tension() > before) lively::note(tension());
  double aim = std::atan2(away.y, away.x) * 180 / std::numbers::pi;
  if (aim < most - 360) aim += 360;
  if (aim < least || aim > most) return;
  object().turn = aim;
}

void ArcherDrag::onEndDrag(PointerEvent&) {
  isShooting_ = true;
  arrow->at = rest_;
  move(arrow).by(turned({range, 0}, object().turn)).in(0.5).ease(Ease::Linear).then([this] { endFlight(); });
}

void ArcherDrag::endFlight() {
  stopTweens(arrow);
  arrow->at = rest_;
  scale(arrow).from(0.3).to(1).in(0.2);
  isShooting_ = false;
}
