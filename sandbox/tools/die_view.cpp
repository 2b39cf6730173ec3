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
  body->solid = Solid::die(numbers, kSide, colour);
  body->pose = atRest();
}

DieView::Side DieView::nearest(Vec2 world, float lowerSides) const {
  const Solid& solid = get<SolidView>()->solid;
  const float mark[] = {1, lowerSides, lowerSides};
  auto away = [&](Side side) { return distance(object().toWorld((atRest() * solid.faces[kFaces[side]].middle * mark[side]).flat()), world); };
  return std::ranges::min({Top, Right, Front}, {}, away);
}

// Its faces change places at once, each with its eyes as they lie then; it is only seen to get there.
void DieView::turn(Side about) {
  Ref<SolidView> body = get<SolidView>();
  body->roll({});  // a turn under way ends
  List<Face>& faces = body->solid.faces;
  const Vec3 axis = faces[kFaces[about]].out();
  const Pose quarter = Pose::turned(axis, 90);
  List<Face> turned = faces;
  for (Face& face : turned) face.middle = quarter * face.middle, face.right = quarter * face.right, face.up = quarter * face.up;
  for (Face& place : faces) place = std::ranges::max(turned, {}, [at = place.middle](const Face& face) { return dot(face.middle, at); });
  body->pose = atRest() * Pose::turned(axis, -90);
  body->spin(axis, 90);
}

DieView::Numbers DieView::turned(Numbers numbers, Side about) {
  auto [top, right, front] = numbers;
  if (about == Top) return {top, front, 7 - right};
  if (about == Right) return {7 - front, right, top};
  return {right, 7 - top, front};
}
