#include "lesson/pieces/archer.h"

#include "engine/scene/tween.h"
#include "lesson/pieces/lively.h"

COMPONENT(ArcherDrag)
COMPONENT(Archer)

namespace {
constexpr double kWay = 7;  // how far the dotted line goes
constexpr double kLeastPull = 0.25, kMostPull = 0.9;
constexpr double kLow = 10, kMiddle = 25, kHigh = 40;  // of the swing, in degrees from the right
}  // namespace

void Bow::shoot() {
  arrow->at = rest_;
  isShooting_ = true;
  move(arrow).by(turned({range, 0}, object().turn)).in(0.5).ease(Ease::Linear).then([this] { ShootFinish(); });
}

void Bow::ShootFinish() {
  stopTweens(arrow);
  arrow->at = rest_;
  scale(arrow).from(0.3).to(1).in(0.2);
  isShooting_ = false;
}

// --- Drawn by a finger ---

void ArcherDrag::awake() {
  Bow::awake();
  way_ = makeObject("Way", &object())->add<LineVisual>();
  way_->width = 0.13f, way_->dash = 0, way_->gap = 0.4f;
  way_->colour = style::softInk;
  way_->points.resize(2);
  way_->hide();
}

void ArcherDrag::onPress(PointerEvent&) {
  isDrawn_ = true;
  arrow->at = rest_ - Vec2(kLeastPull, 0);
}

void ArcherDrag::onRelease(PointerEvent& e) {
  if (!e.dragged && isDrawn_) return letGo();
  if (!isShooting()) arrow->at = rest_;
}

void ArcherDrag::onDrag(PointerEvent& e) {
  const Vec2 away = position() - e.world;
  auto tension = [this] { return static_cast<int>((rest_.x - arrow->at.x) / 0.29); };
  const int before = tension();
  // Drawn back with the string, which creaks higher and higher.
  arrow->at = rest_ - Vec2(std::clamp(away.length() * 0.3, kLeastPull, kMostPull), 0);
  if (tension() > before) lively::note(tension());
  double aim = std::atan2(away.y, away.x) / kDegree;
  if (aim < most - 360) aim += 360;
  if (aim > least && aim < most) object().turn = aim;
  way_->setPoint(0, position() + turned({1.8, 0}, object().turn));
  way_->setPoint(1, position() + turned({kWay, 0}, object().turn));
  way_->show();
}

void ArcherDrag::onEndDrag(PointerEvent&) { letGo(); }

void ArcherDrag::letGo() {
  way_->hide();
  isDrawn_ = false;
  shoot();
}

// --- Swinging by itself ---

void Archer::RotateBow() {
  if (object().turn >= kMiddle) return ReturnStartRotation();
  turn(this).to(kHigh).speed(speed).ease(Ease::Linear).then([this] { ReturnStartRotation(); });
}

void Archer::ReturnStartRotation() {
  turn(this).to(kLow).speed(speed).ease(Ease::Linear).then([this] { RotateBow(); });
}

void Archer::ShootArrow() {
  if (isShooting()) return;
  shoot_btn->interactable = false;
  stopTweens(&object());
  shoot();
}

void Archer::ShootFinish() {
  Bow::ShootFinish();
  shoot_btn->interactable = true;
}
