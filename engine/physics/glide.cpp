/*
 * Moves all active glides once a frame in the physics phase. Each first turns its pushes into
 * speed and moves; then overlapping circles are parted pair by pair, and walls come last, so they
 * win where both can't be satisfied. Nothing happens while time stands still.
 */
#include "engine/physics/glide.h"

#include "engine/scene/world.h"

COMPONENT(Glide)

namespace {
std::vector<Glide*>& gliding() {
  static std::vector<Glide*> all;
  return all;
}
}  // namespace

void Glide::onEnable() { gliding().push_back(this); }
void Glide::onDisable() {
  stop();
  std::erase(gliding(), this);
}

void Glide::advance() {
  if (fixed || mass <= 0) return stop();
  // Taking the force out leaves 0, so a push counts for one frame only.
  velocity += std::exchange(force_, {}) * (Time::delta / mass);
  // The lower bound keeps a strong drag from turning the speed round.
  velocity *= std::max(0.0, 1 - drag * Time::delta);
  if (velocity.length() < 1e-3) velocity = {};
  if (velocity != Vec2()) object().moveBy(velocity * Time::delta);
}

void Glide::keepWithinWalls() {
  // Shrunk by the radius, the rectangle bounds the circle's middle. If it is too small for the
  // circle, max() keeps the limits in order, as clamp needs.
  Rect inner = walls->worldRect().grown(-radius);
  Vec2 at = position(),
       kept{std::clamp(at.x, inner.min.x, std::max(inner.min.x, inner.max.x)), std::clamp(at.y, inner.min.y, std::max(inner.min.y, inner.max.y))};
  if (kept.x != at.x) velocity.x = 0;
  if (kept.y != at.y) velocity.y = 0;
  if (kept != at) moveTo(kept);
}

// Lays two circles side by side and takes away the speed with which they meet.
void Glide::part(Glide& a, Glide& b) {
  Vec2 way = b.position() - a.position();
  double overlap = a.radius + b.radius - way.length();
  if (overlap <= 0 || (a.fixed && b.fixed)) return;
  Vec2 towards = way == Vec2() ? Vec2(1, 0) : way.unit();
  // The part that `a` gives way, larger the heavier `b` is: masses 1 and 3 give 0.75.
  double share = a.fixed ? 0 : b.fixed ? 1 : b.mass / (a.mass + b.mass);
  a.object().moveBy(towards * -(overlap * share));
  b.object().moveBy(towards * (overlap * (1 - share)));
  double meeting = dot(a.velocity - b.velocity, towards);
  if (meeting <= 0) return;
  a.velocity += towards * -(meeting * share);
  b.velocity += towards * (meeting * (1 - share));
}

void glideAll() {
  if (Time::delta <= 0) return;
  std::vector<Glide*> all, circles;
  for (Glide* g : gliding())
    if (g->isActive()) all.push_back(g);
  for (Glide* g : all) {
    g->advance();
    if (g->radius > 0) circles.push_back(g);
  }
  for (std::size_t i = 0; i < circles.size(); ++i)
    for (std::size_t k = i + 1; k < circles.size(); ++k) Glide::part(*circles[i], *circles[k]);
  for (Glide* g : circles)
    if (g->walls) g->keepWithinWalls();
}
static FrameCall everyFrame(Phase::Physics, glideAll);
