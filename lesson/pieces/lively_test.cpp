// Small motions of what lives on a board, and counting with them.
#include "lesson/pieces/lively.h"

#include "engine/scene/test_world.h"
#include "engine/ui/label.h"
#include "lesson/pieces/count_up.h"

class LivelyTest : public WorldTest {};

TEST_F(LivelyTest, AThingThatIsMovedWhileItHopsStaysWhereItWasPut) {
  open(R"xml(<object name="Bird" at="1,2" turn="10"/>)xml");
  Ref<SceneObject> bird = find("Bird");
  lively::hop(bird);
  lively::nod(bird);
  seconds(0.18);
  EXPECT_GT(bird->at.y, 2.2f);
  EXPECT_LT(bird->turn, 0);
  bird->moveTo(Vec2(5, 0));  // a lesson lays it somewhere else
  seconds(1);
  EXPECT_EQ(bird->at, Vec2(5, 0));
  EXPECT_EQ(bird->turn, 10);
  lively::spin(bird);
  lively::ring({0, 0});
  seconds(0.3);
  EXPECT_NE(bird->turn, 10);
  EXPECT_TRUE(find("Spreading"));
  seconds(0.4);
  EXPECT_EQ(bird->turn, 10);
  EXPECT_FALSE(find("Spreading"));
}

TEST_F(LivelyTest, WhatComesInLaterIsUnseenButStandsInItsPlace) {
  open(R"xml(<object name="Panel" at="2,0" opacity="0.9"><object name="Key" at="3,0"/></object>)xml");
  Ref<SceneObject> panel = find("Panel");
  lively::grow(panel, 0.5);
  seconds(0.2);
  EXPECT_EQ(panel->opacity, 0);
  EXPECT_EQ(find("Key")->position(), Vec2(5, 0));
  seconds(1.2);
  EXPECT_EQ(panel->opacity, 0.9f);
}

TEST_F(LivelyTest, CountingShowsOneThingAfterTheOtherWithItsNumber) {
  open(
      R"xml(<repeat count="3" in="Balls" step="2,0"><image name="{i}" size="1" scale="0.5" turn="30" mirrored="true" shown="false"/></repeat><object name="Counter"><CountUp/></object>)xml");
  Ref<CountUp> counter = find("Counter")->get<CountUp>();
  List<Ref<SceneObject>> balls = find("Balls")->children();
  Ticket counting = counter->run(counter->count(balls, 2));
  std::string seen;
  for (int i = 0; i < 4; ++i, seconds(0.3)) {
    int shown = 0;
    for (const auto& ball : balls) shown += ball->isShown();
    seen += std::to_string(shown);
  }
  EXPECT_EQ(seen, "1233");
  EXPECT_TRUE(counting.done());
  seconds(0.6);
  Ref<Label> last = balls[2]->getInChildren<Label>();
  EXPECT_EQ(last->text, "5");
  EXPECT_GT(last->object().matrix().x.x, 0.99);  // upright and full size on a small ball that is turned round
}
