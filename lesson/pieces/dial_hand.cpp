#include "lesson/pieces/dial_hand.h"

#include "app/utilities/math_util.h"
#include "engine/draw/painter.h"
#include "lesson/pieces/lively.h"

COMPONENT(DialHand)
COMPONENT(CircleTrail)

// Too near to it a finger points nowhere.
static bool isBesideMiddle(Vec2 place) { return place.length() >= 0.4; }

void DialHand::set(double degrees) {
  turned = std::clamp(static_cast<float>(degrees), least, most);
  object().turn = -turned;
}

double DialHand::drawnNear(double finger) const {
  if (rests == 0) return finger;
  double apart = 360.0 / rests, place = std::round(finger / apart) * apart, beside = finger - place, held = apart / 5;
  return std::abs(beside) < held ? place : place + (beside - std::copysign(held, beside)) * apart / (apart - 2 * held);
}

double DialHand::pointingAt(Vec2 finger) const { return 360 - AngleUtil::GetCounterclockwiseAngle(&object(), finger); }

void DialHand::onBeginDrag(PointerEvent& e) {
  const float away = distance(e.pressedAt, position());
  pull_.begin(position() + ::turned({0, away}, -turned), e.pressedAt);
}

void DialHand::onDrag(PointerEvent& e) {
  const Vec2 place = fine ? pull_.follow(e.world) : e.world;
  if (!isBesideMiddle(place - position())) return;
  const double finger = drawnNear(pointingAt(place));
  auto step = [this] { return static_cast<int>(std::floor(turned * static_cast<float>(notes) / 360 + 0.5f)); };
  auto whole = [this] { return std::floor(turned / 360); };
  int before = step();
  double turnsBefore = whole();
  set(turned + shorterWay(turned, finger));
  if (notes > 0 && step() != before) lively::note((step() % notes + notes) % notes);
  if (Ref<SceneObject> guest = whole() != turnsBefore ? object().parent()->child("Guest") : nullptr) lively::hop(guest);
  changed();
}

void CircleTrail::SetStartPoint(float zValue) {
  start_ = zValue;
  FillAmountTotal = 0;
}

void CircleTrail::draw(Painter& p, const Matrix& m, Colour tint) {
  double radius = bounds().size().x / 2, step = radius / (rings + 3), all = std::abs(FillAmountTotal), rest = all - std::floor(all);
  double from = 90 + start_, way = FillAmountTotal > 0 ? -360 : 360;
  Colour colour = (FillAmountTotal > 0 ? TrailColorAdd : TrailColorSub) * tint;
  if (rest > 0) p.pie(m, {}, radius, from, way * rest, colour.withAlpha(colour.a * 0.16f));
  for (int ring = 0; ring < rings && ring < all; ++ring)
    p.arc(m, {}, radius - (ring + 0.5) * step, from, way * std::min(all - ring, 1.0), {.width = step * 0.66, .colour = colour});
}
