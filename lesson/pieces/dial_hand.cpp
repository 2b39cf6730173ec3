#include "lesson/pieces/dial_hand.h"

#include "app/utilities/math_util.h"
#include "engine/draw/painter.h"
#include "lesson/pieces/lively.h"

COMPONENT(DialHand)
COMPONENT(CircleTrail)

void DialHand::set(double degrees) {
  turned = static_cast<float>(degrees);
  object().turn = -turned;
}

void DialHand::onDrag(PointerEvent& e) {
  if ((e.world - position()).length() < 0.4) return;  // too near the middle to point anywhere
  double finger = 360 - AngleUtil::GetCounterclockwiseAngle(&object(), e.world);
  auto step = [this] { return static_cast<int>(std::floor(turned * static_cast<float>(notes) / 360 + 0.5f)); };
  int before = step();
  set(std::clamp(static_cast<float>(turned + shorterWay(turned, finger)), least, most));
  if (notes > 0 && step() != before) lively::note((step() % notes + notes) % notes);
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
