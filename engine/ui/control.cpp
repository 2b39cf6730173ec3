#include "engine/ui/control.h"

Vec2 Control::reach() const {
  double k = pixel();
  Vec2 size = drawnSize() / k;
  return Vec2(std::max(8.f, (130 - size.x) / 2), std::max(8.f, (130 - size.y) / 2)) * k;
}

double Control::pressedShare() const {
  if (!interactable) return 0;
  if (isHeld(object())) heldAt_ = Time::realNow;
  return heldAt_ < 0 ? 0 : std::clamp(1 - (Time::realNow - heldAt_) / 0.12, 0.0, 1.0);
}
