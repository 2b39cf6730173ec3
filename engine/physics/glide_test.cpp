/*
 * Pushes glides, lets time pass and checks that they slow down to a full stop, and that circles
 * keep apart within their walls. Fixed glides take part in both tests and must not move.
 */
#include "engine/physics/glide.h"

#include "engine/scene/test_world.h"

class GlideTest : public WorldTest {
 protected:
  Ref<Glide> glide(std::string_view name) { return find(name)->get<Glide>(); }
};

TEST_F(GlideTest, GlidesOnAfterAPushAndComesToRest) {
  open(R"xml(<glide name="A" mass="2" drag="4"/><glide name="Fixed" fixed="true"/>)xml");
  for (int i = 0; i < 30; ++i) {
    glide("A")->push({20, 0});
    glide("Fixed")->push({20, 0});
    frames(1);
  }
  float pushed = find("A")->position().x;
  EXPECT_GT(pushed, 0.3);
  seconds(5);
  EXPECT_GT(find("A")->position().x, pushed + 0.3);
  EXPECT_EQ(glide("A")->velocity, Vec2());
  EXPECT_EQ(find("Fixed")->position(), Vec2());

  glide("A")->push({20, 0});
  // The push has not been used by a frame yet, so switching off must drop the waiting force as
  // well.
  glide("A")->setEnabled(false);  // forgets its speed
  glide("A")->setEnabled(true);
  Vec2 before = find("A")->position();
  seconds(1);
  EXPECT_EQ(find("A")->position(), before);
}

TEST_F(GlideTest, CirclesMakeWayForEachOtherWithinTheirWalls) {
  open(R"xml(<object name="Box" size="6,4"/>
    <glide name="A" at="-2,0" velocity="9,0" drag="0" radius="0.5" walls="/Box"/>
    <glide name="B" at="0,0.1" radius="0.5" walls="/Box"/><glide name="Post" at="0,-1.2" radius="0.5" fixed="true"/>)xml");
  seconds(3);
  Vec2 a = find("A")->position(), b = find("B")->position(), post = find("Post")->position();
  EXPECT_GT(b.x, 1) << "pushed away";
  // The walls measure 6 by 4; a radius of 0.5 on each side leaves 5 by 3 for the middles, plus
  // 0.01 for rounding.
  for (Vec2 p : {a, b}) EXPECT_TRUE(Rect::around({}, {5.01, 3.01}).holds(p)) << p.x << ", " << p.y;
  EXPECT_GE(distance(a, b), 0.99);
  EXPECT_EQ(post, Vec2(0, -1.2));
}
