/*
 * Builds the outlines of colliders and answers what lies at a place, in a circle, on a ray or
 * against another collider. Outlines are made anew from the object's matrix at each question, so a
 * move counts at once. Colliders join a shared list when enabled and leave it when disabled;
 * collect() picks from that list by activity, layer and a test, and sorts what it found for the
 * queries.
 */
#include "engine/physics/collider.h"

#include "engine/physics/colliders.h"
#include "engine/scene/visual.h"

COMPONENT(CircleCollider)
COMPONENT(BoxCollider)
COMPONENT(CapsuleCollider)
COMPONENT(PolygonCollider)

std::vector<Collider*>& shownColliders() {
  // Never deleted, so that colliders that go away while the program ends still find the list.
  static auto* all = new std::vector<Collider*>;
  return *all;
}

namespace {
// All active ones that fit, topmost first.
template <class F>
List<Ref<Collider>> collect(std::uint32_t layers, const F& fits) {
  List<Ref<Collider>> found;
  // `& 31` keeps the shift within the mask's 32 bits: layer 33 counts as layer 1.
  for (Collider* c : shownColliders())
    if (c->isActive() && layers >> (c->object().layer & 31) & 1 && fits(*c)) found.push_back(c);
  std::sort(found.begin(), found.end(), [](auto& a, auto& b) { return World::isOver(a->object(), b->object()); });
  return found;
}
}  // namespace

void Collider::onEnable() {
  shownColliders().push_back(this);
  // After hiding and showing within one frame, the new number still tells that it was away.
  appearance_ = nextAppearance();
  fresh_ = true;
}
void Collider::onDisable() { std::erase(shownColliders(), this); }

const Shape& Collider::shape() const {
  // outline() only adds pieces; without this, those of earlier calls would pile up.
  own_.clear();
  outline(own_, object().rect().middle() + offset);
  own_.placeIn(object().matrix(), placed_);
  return placed_;
}

bool Collider::holds(Vec2 world) const { return isActive() && shape().holds(world); }
bool Collider::touches(const Ref<Collider>& other) const {
  return other && other.get() != this && isActive() && other->isActive() && shape().meets(other->shape(), kTouchDepth);
}
List<Ref<Collider>> Collider::touched(std::uint32_t layers) const {
  if (!isActive()) return {};
  // Stays valid during the search, since `&c != this` comes first and keeps shape() from being
  // called on this collider again.
  const Shape& mine = shape();
  return collect(layers, [&](const Collider& c) { return &c != this && c.shape().meets(mine, kTouchDepth); });
}

void CircleCollider::outline(Shape& shape, Vec2 middle) const { shape.addConvex({&middle, 1}, std::abs(radius)); }

void BoxCollider::outline(Shape& shape, Vec2 middle) const {
  Rect r = Rect::around(middle, size);
  // These bounds don't start from `middle`, so the offset is added here.
  if (size == Vec2()) r = boundsOf(object()), r = {r.min + offset, r.max + offset};
  shape.addConvex(std::array{r.min, Vec2(r.max.x, r.min.y), r.max, Vec2(r.min.x, r.max.y)});
}

void CapsuleCollider::outline(Shape& shape, Vec2 middle) const {
  // A size of 4 by 2 gives radius 1 and ends at -1 and 1, thus 4 over all. With equal sides both
  // ends coincide, and one disc is enough.
  float radius = std::min(std::abs(size.x), std::abs(size.y)) / 2;
  Vec2 end = std::abs(size.x) > std::abs(size.y) ? Vec2(std::abs(size.x) / 2 - radius, 0) : Vec2(0, std::abs(size.y) / 2 - radius);
  if (end == Vec2())
    shape.addConvex({&middle, 1}, radius);
  else
    shape.addConvex(std::array{middle - end, middle + end}, radius);
}

void PolygonCollider::outline(Shape& shape, Vec2 middle) const {
  std::vector<Vec2> placed(points.begin(), points.end());
  for (Vec2& p : placed) p += middle;
  shape.addPolygon(placed);
}

void read(const Text& text, Corners& out) {
  out.clear();
  for (std::size_t at = 0; (at = text.says.find_first_not_of(" \n\t", at)) != std::string_view::npos;) {
    // After the last corner nothing is found, and min() makes the end of the text the end of the
    // word.
    std::size_t end = std::min(text.says.find_first_of(" \n\t", at), text.says.size());
    read({text.says.substr(at, end - at), text.here, text.roots}, out.emplace_back());
    at = end;
  }
}

List<Ref<Collider>> hitsAt(Vec2 world, std::uint32_t layers) {
  return collect(layers, [&](const Collider& c) { return c.shape().holds(world); });
}
Ref<Collider> hitAt(Vec2 world, std::uint32_t layers) {
  auto all = hitsAt(world, layers);
  return all.empty() ? Ref<Collider>() : all[0];
}
List<Ref<Collider>> hitsInCircle(Vec2 world, double radius, std::uint32_t layers) {
  Shape circle = Shape::disc(world, static_cast<float>(radius));
  return collect(layers, [&](const Collider& c) { return c.shape().meets(circle, 0); });
}

RayHit castRay(Vec2 from, Vec2 to, std::uint32_t layers) {
  float first = 1;
  RayHit hit;
  for (const Ref<Collider>& c : collect(layers, [&](const Collider& c) { return c.shape().cast(from, to) <= 1; })) {
    float share = c->shape().cast(from, to);
    // Shares run from 0 at the start to 1 at the end. With equal shares the earlier one stays,
    // which is the topmost. The test for a collider lets the first hit in even at a share of 1.
    if (hit.collider && share >= first) continue;
    first = share;
    hit = {c, lerp(from, to, share)};
  }
  return hit;
}
