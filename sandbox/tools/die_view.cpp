#include "sandbox/tools/die_view.h"

#include "lesson/pieces/solid.h"

COMPONENT(DieView)

namespace {
constexpr float kSide = 0.84f;  // so that it fills a cell of 1.3 units
constexpr Solid::Side kFaces[] = {Solid::Top, Solid::Right, Solid::Front};
Pose atRest() { return Pose::fromCorner(35, 34); }
}  // namespace

void DieView::show(Numbers numbers, Colour colour) {
  Ref<SolidView> body = get<SolidView>();
  body->roll({});  // a turn under way ends
  body->solid = Solid::die(numbers, kSide, colour_ = colour);
  body->pose = atRest();
}

DieView::Side DieView::nearest(Vec2 world) const {
  const Solid& solid = get<SolidView>()->solid;
  // The lower sides count from nearer to their outer edges: who means the whole die means its top.
  constexpr float kMark[] = {1, 1.5f, 1.5f};
  auto away = [&](Side side) { return distance(object().toWorld((atRest() * solid.faces[kFaces[side]].middle * kMark[side]).flat()), world); };
  return std::ranges::min({Top, Right, Front}, {}, away);
}

void DieView::turn(Side about, Numbers after) {
  Ref<SolidView> body = get<SolidView>();
  body->spin(body->solid.faces[kFaces[about]].out(), 90).then([this, after] { show(after, colour_); });
}

DieView::Numbers DieView::turned(Numbers numbers, Side about) {
  auto [top, right, front] = numbers;
  if (about == Top) return {top, front, 7 - right};
  if (about == Right) return {7 - front, right, top};
  return {right, 7 - top, front};
}
