// Shapes that follow their objects, and what lies where.
#include "engine/physics/collider.h"

#include "engine/scene/test_world.h"

// Checks outlines against points just inside and just outside them, then the order and the filters
// of the queries for places, circles and rays. Objects are moved, hidden and destroyed without a
// frame in between, because answers must hold for the very moment of the question. Most checks
// compare names, which shows in one go what was found and in which order.
class ColliderTest : public WorldTest {
 protected:
  // Each name is followed by a space, the last one too, so expected texts end with one.
  static std::string names(const List<Ref<Collider>>& found) {
    std::string all;
    for (auto& c : found) all += c->name() + " ";
    return all;
  }
  static Ref<Collider> collider(std::string_view name) { return find(name)->get<Collider>(); }
};

TEST_F(ColliderTest, ShapesFollowTheirObjects) {
  open(R"xml(
    <object name="Circle"><CircleCollider radius="1"/></object>
    <object name="Box"><BoxCollider size="4,2"/></object>
    <object name="Side"><BoxCollider size="2,2" offset="2,0"/></object>
    <object name="Capsule"><CapsuleCollider size="4,2"/></object>
    <object name="Hollow"><PolygonCollider points="-2,-2 2,-2 2,2 0,-1 -2,2"/></object>
    <object name="Rect" size="4,2" pivot="0,0"><BoxCollider/></object>
    <object name="Canvas"><Canvas kind="World"/><object name="Element" size="400,200"><BoxCollider/></object></object>)xml");
  struct Case {
    const char* name;
    std::function<void(Transform&)> change;
    Vec2 in, out;
  };
  auto none = [](Transform&) {};
  auto turned = [](Transform& t) { t.turn = 90; };
  auto wide = [](Transform& t) { t.scale = {3, 1}; };
  auto mirrored = [](Transform& t) { t.mirrored = true; };
  // `in` must be held and `out` must not, mostly by a small margin: (0.7, 0.7) is 0.99 from the
  // middle of a circle of radius 1, (0.72, 0.72) is 1.02. The box scaled by -0.5 and 2 at x 5
  // reaches from 4 to 6, as a negative scale only flips it.
  const Case cases[] = {
      {"Circle", none, {0.7, 0.7}, {0.72, 0.72}},
      {"Circle", wide, {2.8, 0}, {0, 1.05}},
      {"Box", none, {2, 1}, {2.01, 0}},
      {"Box", turned, {0.9, 1.9}, {1.9, 0.9}},
      {"Box", [](Transform& t) { t.scale = {-0.5, 2}, t.at = {5, 0}; }, {4.1, 1.9}, {6.1, 0}},
      {"Side", none, {2.9, 0}, {-2, 0}},
      {"Side", mirrored, {-2.9, 0}, {2, 0}},
      {"Side", [](Transform& t) { t.mirrored = true, t.turn = 90; }, {0, 2}, {0, -2}},
      {"Capsule", none, {1.95, 0}, {1.9, 0.9}},
      {"Capsule", wide, {5.8, 0}, {5.8, 0.9}},
      {"Hollow", none, {1.8, 1}, {0, 0}},
      {"Hollow", mirrored, {-1.8, 1}, {0, 0}},
      {"Rect", none, {3.9, 1.9}, {-0.1, 0.1}},
      {"Element", none, {1.9, 0.9}, {2.1, 0}},
      {"Box", [](Transform& t) { t.scale = {0, 1}; }, {0, 9}, {0, 0}},
  };
  for (const Case& c : cases) {
    Transform& t = *find(c.name);
    // Copies only the placement, which is put back below, so that the changes of cases with the
    // same object don't add up.
    Placement before = t;
    c.change(t);
    // Squeezed to no width, a box has no inside left; then only `out` is checked, here its very
    // middle.
    if (t.scale.x != 0) EXPECT_TRUE(collider(c.name)->holds(c.in)) << c.name << " " << &c - cases;
    EXPECT_FALSE(collider(c.name)->holds(c.out)) << c.name << " " << &c - cases;
    static_cast<Placement&>(t) = before;
  }
}

TEST_F(ColliderTest, HitsComeTopmostFirstAndAtOnce) {
  open(R"xml(
    <object name="Place"><BoxCollider size="2,2"/></object>
    <object name="Far" depth="1" layer="12"><CircleCollider/></object>
    <object name="Card" at="5,0"><BoxCollider size="1,1"/></object>)xml");
  EXPECT_EQ(names(hitsAt({})), "Place Far ");
  Ref<Collider> card = collider("Card");
  card->moveTo(Vec2());  // counts without a frame in between
  EXPECT_EQ(names(hitsAt({})), "Card Place Far ");
  // The mask lets only layer 12 through, so Far is found although two others lie over it.
  EXPECT_EQ(hitAt({}, 1u << 12), collider("Far"));
  EXPECT_EQ(names(card->touched()), "Place Far ");
  // The circle reaches down to 0.95: into Place, which ends at 1, but not to the others, which end
  // at 0.5.
  EXPECT_EQ(names(hitsInCircle({0, 1.1}, 0.15)), "Place ");

  card->setEnabled(false);
  collider("Far")->hide();
  // What is destroyed may stay in the list until the frame ends, yet must not be found any more.
  destroy(collider("Place"));
  EXPECT_TRUE(hitsAt({}).empty());
  EXPECT_FALSE(card->holds({}));
  card->setEnabled(true);
  EXPECT_EQ(hitAt({}), card);
  EXPECT_FALSE(hitAt({3, 3}));
}

TEST_F(ColliderTest, NeighboursWithoutAGapDontTouch) {
  open(R"xml(
    <repeat count="3" columns="3" step="0.7,0"><object name="Cell{i}"><BoxCollider size="0.7"/></object></repeat>
    <object name="Ball" at="0,0.85"><CircleCollider/></object>)xml");
  // The ball's lowest point, 0.85 - 0.5, is just the cells' upper side at 0.35, and the cells
  // share their edges. Rounding must not make that a touch.
  EXPECT_EQ(names(collider("Cell2")->touched()), "");
  // 0.01 is ten times kTouchDepth.
  collider("Ball")->object().moveBy({0, -0.01});
  EXPECT_EQ(names(collider("Cell2")->touched()), "Ball ");
}

TEST_F(ColliderTest, RaysStopAtTheFirstThing) {
  open(R"xml(
    <object name="Near" at="3,0"><CircleCollider radius="1"/></object>
    <object name="Far" at="6,0" turn="45"><BoxCollider size="1,1"/></object>
    <object name="Slot"><BoxCollider size="1,1"/></object>
    <object name="Piece"><BoxCollider size="1,1"/></object>)xml");
  EXPECT_EQ(castRay({}, {}).collider, collider("Piece"));  // the start counts, topmost first
  // Starts outside Slot and Piece, which end at 0.5, so Near at 3 with radius 1 is met first, at x
  // 2.
  RayHit hit = castRay({1, 0}, {9, 0});
  EXPECT_EQ(hit.collider, collider("Near"));
  EXPECT_NEAR(hit.at.x, 2, 1e-3);
  EXPECT_EQ(castRay({9, 0}, {1, 0}).collider, collider("Far"));
  EXPECT_FALSE(castRay({1, 0}, {1.9, 0}).collider);
  // Passes 0.01 above Near; the corner of the turned box reaches only to 0.71.
  EXPECT_FALSE(castRay({1, 1.01}, {9, 1.01}).collider);
}
