#include "lesson/pieces/archer.h"

#include "engine/scene/tween.h"
#include "lesson/pieces/lively.h"

COMPONENT(ArcherDrag)

namespace {
constexpr double kDrawn = 0.5;  // a finger that goes less far has only tapped
constexpr double kSettles = 4;  // degrees beside a target's middle
constexpr double kBeyond = 12;  // degrees by which a finger may leave the aims: it means the last one
constexpr double kWay = 7;      // how far the dotted line goes where there is no target
double angleOf(Vec2 way) { return std::atan2(way.y, way.x) * 180 / std::numbers::pi; }
}  // namespace

void ArcherDrag::awake() {
  rest_ = arrow->at;
  way_ = makeObject("Way", &object())->add<LineVisual>();
  way_->width = 0.13f, way_->dash = 0, way_->gap = 0.4f;
  way_->colour = style::softInk;
  way_->points.resize(2);
  way_->hide();
}

void ArcherDrag::onDrag(PointerEvent& e) {
  Vec2 away = position() - e.world;
  way_->setShown(distance(e.world, e.pressedAt) >= kDrawn);
  if (away.length() < 0.4) return;
  auto tension = [this] { return static_cast<int>((rest_.x - arrow->at.x) / 0.29); };
  const int before = tension();
  arrow->at = rest_ - Vec2(std::min(0.9, away.length() * 0.3), 0);  // drawn back with the string, which creaks higher and higher
  if (tension() > before) lively::note(tension());
  double aim = angleOf(away);
  if (aim < most - 360 + kBeyond) aim += 360;
  if (aim >= least - kBeyond && aim <= most + kBeyond) settle(std::clamp(aim, least, most));
}

void ArcherDrag::settle(double aim) {
  double length = kWay, nearest = kSettles, to = aim;
  for (const Ref<Collider>& target : targets) {
    if (!target->isShown()) continue;
    const Vec2 way = target->object().toWorld(target->object().rect().middle() + target->offset) - position();
    const double beside = std::remainder(angleOf(way) - aim, 360);
    if (std::abs(beside) < nearest) nearest = std::abs(beside), to = aim + beside, length = way.length();
  }
  object().turn = to;
  way_->setPoint(0, position() + turned({1.8, 0}, to));
  way_->setPoint(1, position() + turned({length, 0}, to));
}

void ArcherDrag::onEndDrag(PointerEvent& e) {
  way_->hide();
  arrow->at = rest_;
  if (distance(e.world, e.pressedAt) < kDrawn) return lively::nod(this);
  isShooting_ = true;
  move(arrow).by(turned({range, 0}, object().turn)).in(0.5).ease(Ease::Linear).then([this] { endFlight(); });
}

void ArcherDrag::endFlight() {
  stopTweens(arrow);
  arrow->at = rest_;
  scale(arrow).from(0.3).to(1).in(0.2);
  isShooting_ = false;
}
