#include "engine/physics/body.h"

#include <box2d/b2_body.h>
#include <box2d/b2_circle_shape.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_polygon_shape.h>
#include <box2d/b2_world.h>

#include "engine/physics/colliders.h"

COMPONENT(Body)
COMPONENT(ForceArea)

namespace {
constexpr float kGravity = 9.81f;
// Box2D keeps polygons apart by a skin and lets bodies come to rest as soon as skins meet. Shapes are made smaller by the skin and a
// little more, so that what rests on a thing also touches it.
constexpr float kSink = 0.002f, kSkin = b2_polygonRadius + kSink;
constexpr double kRadian = 1 / kDegree;

std::vector<Body*> shownBodies;
std::vector<ForceArea*> shownAreas;

b2Vec2 b2(Vec2 v) { return {v.x, v.y}; }
Vec2 from(b2Vec2 v) { return {v.x, v.y}; }

// How the object's level axis lies on the screen; unlike its `turn` it is right for mirrored ones too.
double angleOf(const SceneObject& o) {
  Vec2 x = o.matrix().x;
  return std::atan2(x.y, x.x);
}
// Box2D aborts on places that are none, which a division by a size of 0 may have made.
bool isPlace(Vec2 v) { return std::isfinite(v.x) && std::isfinite(v.y); }
double difference(double a, double b) { return std::remainder(a - b, 2 * b2_pi); }

void addPolygon(b2Body& body, std::span<const Vec2> points) {
  float area = 0, around = 0;
  for (std::size_t i = 0; i < points.size(); ++i) {
    Vec2 a = points[i], b = points[(i + 1) % points.size()];
    area += cross(a, b) / 2;
    around += distance(a, b);
  }
  float thick = std::abs(area) / around;
  if (!(thick > b2_linearSlop)) return;  // Box2D aborts on polygons without an inside
  float skin = std::copysign(std::min(kSkin, thick / 2), area);
  std::array<b2Vec2, b2_maxPolygonVertices> inner;
  for (std::size_t i = 0, n = points.size(); i < n; ++i) {
    Vec2 in = (points[i] - points[(i + n - 1) % n]).unit(), out = (points[(i + 1) % n] - points[i]).unit();
    Vec2 sides = Vec2(-in.y, in.x) + Vec2(-out.y, out.x);
    inner[i] = b2(points[i] + sides * (skin / std::max(0.1f, 1 + dot(in, out))));
  }
  b2PolygonShape polygon;
  polygon.Set(inner.data(), static_cast<int32>(points.size()));
  body.CreateFixture(&polygon, 1);
}

void addPiece(b2Body& body, std::span<const Vec2> points, float radius) {
  if (radius > 0) {
    for (Vec2 p : points) {
      b2CircleShape circle;
      circle.m_p = b2(p);
      circle.m_radius = std::max(radius - kSink, radius / 2);
      body.CreateFixture(&circle, 1);
    }
    if (points.size() < 2) return;
    Vec2 along = (points[1] - points[0]).unit(), side = Vec2(-along.y, along.x) * radius;
    return addPolygon(body, std::array{points[0] - side, points[1] - side, points[1] + side, points[0] + side});
  }
  // A fan of polygons that are small enough.
  std::vector<Vec2> part;
  for (std::size_t i = 1; i + 1 < points.size(); i += b2_maxPolygonVertices - 2) {
    part.assign(1, points[0]);
    for (std::size_t k = i; k < std::min(points.size(), i + b2_maxPolygonVertices - 1); ++k) part.push_back(points[k]);
    addPolygon(body, part);
  }
}

bool same(const Shape& a, const Shape& b) {
  if (a.pieces().size() != b.pieces().size()) return false;
  for (std::size_t i = 0; i < a.pieces().size(); ++i) {
    const Shape::Piece &p = a.pieces()[i], &q = b.pieces()[i];
    auto near = [](Vec2 x, Vec2 y) { return std::abs(x.x - y.x) + std::abs(x.y - y.y) < 1e-3f; };
    auto ps = a.points(p), qs = b.points(q);
    if (std::abs(p.radius - q.radius) > 1e-3f || !std::equal(ps.begin(), ps.end(), qs.begin(), qs.end(), near)) return false;
  }
  return true;
}
}  // namespace

// The scene's bodies and obstacles as Box2D sees them, brought up to date before each step. No work is done while there are no bodies.
class Bodies {
 public:
  void step();
  void clear() {
    solids_.clear();
    box_.reset();
  }

 private:
  struct Solid {
    b2Body* in = nullptr;  // Box2D's
    SceneObject* object = nullptr;
    Body* body = nullptr;  // none: an obstacle
    Shape shape, made;     // relative to the object's place and angle: as it is now, and as Box2D knows it
    Vec2 place, velocity;  // when last seen
    double angle = 0;
    float spin = 0;
    bool here = false;
  };
  struct Area {
    Shape shape;
    Vec2 force;
    std::vector<Body*> pushed;
  };

  void gather();
  void update(Solid& s);
  static void follow(Solid& s);  // obstacles: move as the object did
  static void obey(Solid& s);    // bodies: take over what code changed
  static void weigh(b2Body& in);
  static void giveBack(Solid& s);

  std::unique_ptr<b2World> box_;
  std::map<std::uint64_t, Solid> solids_;  // by appearance, so that equal scenes run equally
};

void Bodies::gather() {
  // A body that was hidden and shown again between two steps is a new solid, and the old one goes.
  for (auto& [_, s] : solids_) s.shape.clear(), s.here = false;
  std::unordered_map<const SceneObject*, Solid*> owners;
  for (Body* b : shownBodies) {
    if (!b->isActive()) continue;
    Solid& s = solids_[b->appearance_];
    s.body = b;
    s.here = isPlace(b->object().position());
    owners[s.object = &b->object()] = &s;
  }
  std::vector<Area> areas;
  for (ForceArea* a : shownAreas)
    if (a->isActive())
      for (auto& c : a->object().components())
        if (auto* collider = dynamic_cast<Collider*>(c.get()); collider && collider->isActive())
          areas.push_back({collider->shape(), turned({a->strength, 0}, a->angle), {}});

  for (Collider* c : shownColliders()) {
    if (!c->isActive() || c->trigger) continue;
    Solid* s = nullptr;
    for (SceneObject* o = &c->object(); o && !s; o = o->parent().get())
      if (auto found = owners.find(o); found != owners.end()) s = found->second;
    const Shape& shape = c->shape();
    if (!s && !shape.empty()) {
      s = &solids_[c->appearance()];
      s->object = &c->object();
      s->here = true;
    }
    if (!s) continue;
    for (Area& a : areas) {
      if (!s->body || std::count(a.pushed.begin(), a.pushed.end(), s->body) || !shape.meets(a.shape, 0)) continue;
      s->body->push(a.force);
      a.pushed.push_back(s->body);
    }
    Vec2 place = s->object->position();
    double back = -angleOf(*s->object) * kRadian;
    std::vector<Vec2> points;
    for (const Shape::Piece& p : shape.pieces()) {
      points.clear();
      for (Vec2 v : shape.points(p)) points.push_back(turned(v - place, back));
      s->shape.addConvex(points, p.radius);
    }
  }
}

void Bodies::step() {
  if (std::none_of(shownBodies.begin(), shownBodies.end(), [](Body* b) { return b->isActive(); })) return clear();
  if (!box_) box_ = std::make_unique<b2World>(b2Vec2(0, -kGravity));
  gather();
  std::erase_if(solids_, [&](auto& entry) {
    const Solid& s = entry.second;
    if (!s.here && s.in) box_->DestroyBody(s.in);
    return !s.here;
  });
  for (auto& [_, s] : solids_) update(s);
  box_->Step(Time::kStep, 8, 3);
  for (auto& [_, s] : solids_) giveBack(s);
}

void Bodies::update(Solid& s) {
  Vec2 place = s.object->position();
  double angle = angleOf(*s.object);
  bool isNew = !s.in;
  if (isNew) {
    b2BodyDef def;
    def.type = b2_kinematicBody;
    def.position = b2(place);
    def.angle = static_cast<float>(angle);
    s.in = box_->CreateBody(&def);
    s.place = place;
    s.angle = angle;
  }
  b2BodyType type = s.body && s.body->kind == Body::Dynamic ? b2_dynamicBody : b2_kinematicBody;
  bool turns = !s.body || s.body->turns, weigh = isNew || type != s.in->GetType() || turns == s.in->IsFixedRotation();
  if (weigh) {
    s.in->SetType(type);
    s.in->SetFixedRotation(!turns);
    s.in->SetLinearVelocity(b2Vec2_zero);
    s.in->SetAngularVelocity(0);
    s.velocity = {}, s.spin = 0;
  }
  if (!same(s.shape, s.made)) {
    while (b2Fixture* f = s.in->GetFixtureList()) s.in->DestroyFixture(f);
    for (const Shape::Piece& p : s.shape.pieces()) addPiece(*s.in, s.shape.points(p), p.radius);
    s.made = s.shape;
    weigh = true;
  }
  if (weigh) this->weigh(*s.in);
  for (b2Fixture* f = s.in->GetFixtureList(); f; f = f->GetNext()) {
    f->SetFriction(s.body ? s.body->friction : 1);
    f->SetRestitution(s.body ? s.body->bounce : 0);
  }
  type == b2_dynamicBody ? obey(s) : follow(s);
}

// Every body weighs 1, whatever its size, and so does one without a shape.
void Bodies::weigh(b2Body& in) {
  if (in.GetType() != b2_dynamicBody) return;
  b2MassData mass;
  in.GetMassData(&mass);
  if (mass.mass > 0) mass.I /= mass.mass;
  mass.mass = 1;
  in.SetMassData(&mass);
  in.SetAwake(true);
}

void Bodies::follow(Solid& s) {
  Vec2 place = s.object->position(), way = place - from(s.in->GetPosition());
  double angle = angleOf(*s.object), turn = difference(angle, s.in->GetAngle());
  if (way.length() > kJump || std::abs(turn) > b2_pi / 4) {
    s.in->SetTransform(b2(place), static_cast<float>(angle));
    way = {};
    turn = 0;
  }
  bool still = way.length() < 1e-5f && std::abs(turn) < 1e-5;
  s.in->SetLinearVelocity(still ? b2Vec2_zero : b2(way / Time::kStep));
  s.in->SetAngularVelocity(still ? 0 : static_cast<float>(turn / Time::kStep));
  if (s.body) s.body->stop();
}

void Bodies::obey(Solid& s) {
  Body& b = *s.body;
  if (!isPlace(b.velocity) || !std::isfinite(b.spin)) b.stop();
  Vec2 place = s.object->position(), moved = place - s.place;
  double angle = angleOf(*s.object), turn = difference(angle, s.angle);
  if (std::abs(moved.x) + std::abs(moved.y) > 1e-4f || std::abs(turn) > 1e-4) {
    s.in->SetTransform(b2(place), static_cast<float>(angle));
    s.in->SetAwake(true);
    if (b.velocity == s.velocity && b.spin == s.spin) b.stop();
  }
  if (s.in->GetGravityScale() != b.gravity) s.in->SetGravityScale(b.gravity), s.in->SetAwake(true);
  s.in->SetLinearDamping(b.drag);
  s.in->SetAngularDamping(b.drag + 0.5f);                    // balls come to rest on level ground
  if (b.velocity == s.velocity && b.spin == s.spin) return;  // setting it would keep the body from falling asleep
  s.in->SetLinearVelocity(b2(b.velocity));
  s.in->SetAngularVelocity(static_cast<float>(b.spin * kDegree));
}

void Bodies::giveBack(Solid& s) {
  if (s.in->GetType() == b2_dynamicBody) {
    Body& b = *s.body;
    if (s.in->IsAwake()) {
      s.object->moveTo(from(s.in->GetPosition()));
      double turn = difference(s.in->GetAngle(), angleOf(*s.object)) * kRadian;
      Ref<SceneObject> parent = s.object->parent();
      if (b.turns) s.object->turnBy(parent && parent->matrix().area() < 0 ? -turn : turn);
    }
    b.velocity = from(s.in->GetLinearVelocity());
    b.spin = static_cast<float>(s.in->GetAngularVelocity() * kRadian);
  }
  s.place = s.object->position();
  s.angle = angleOf(*s.object);
  if (s.body) s.velocity = s.body->velocity, s.spin = s.body->spin;
}

namespace {
Bodies bodies;
double owed = 0;  // game time not yet stepped through
}  // namespace

void stepBodies() {
  owed = std::min(owed + Time::delta, 5 * Time::kStep);
  for (; owed > Time::kStep - 1e-6; owed -= Time::kStep) bodies.step();
}
void forgetBodies() { bodies.clear(); }

void Body::onEnable() {
  appearance_ = nextAppearance();
  shownBodies.push_back(this);
}
void Body::onDisable() {
  std::erase(shownBodies, this);
  stop();
}
void ForceArea::onEnable() { shownAreas.push_back(this); }
void ForceArea::onDisable() { std::erase(shownAreas, this); }
