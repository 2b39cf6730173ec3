// The movements that show why an answer is right.
#include "lesson/pieces/proof.h"

#include "engine/scene/test_world.h"
#include "lesson/pieces/rod_sum.h"

class ProofTest : public WorldTest {
 protected:
  Ref<Component> runner() { return findFirst<LineVisual>(); }
};

TEST_F(ProofTest, ManyStepsTakeNoLongerThanThreeSeconds) {
  open(R"xml(<line-visual name="Runner"/>)xml");
  for (int count : {1, 4, 36}) {
    List<int> seen;
    Ticket steps = runner()->run(proof::steps(count, [&](int step) { seen.push_back(step); }));
    seconds(3.2);
    EXPECT_TRUE(steps.done()) << count;
    ASSERT_EQ(seen.count(), count);
    EXPECT_EQ(seen.back(), count);
  }
  List<int> sums;
  runner()->run(proof::walk(List<int>{67, 77, 78}, [&](int sum) { sums.push_back(sum); }));
  seconds(0.4);
  EXPECT_EQ(sums, (List<int>{67, 77}));
}

TEST_F(ProofTest, AHopperKeepsItsHeightAndLeavesATrailThatGoesWithTheQuestion) {
  open(R"xml(<line-visual name="Runner"/><image name="Bird" at="1,1"/>)xml");
  Ref<SceneObject> bird = find("Bird");
  runner()->run(proof::hopAlong(bird, {{1, 0}, {3, 0}, {5, 2}}));
  seconds(1);
  EXPECT_LT(distance(bird->position(), {5, 3}), 0.01);
  EXPECT_EQ(proof::marks().count(), 2);
  proof::clearMarks();
  seconds(0.1);
  EXPECT_FALSE(find("Trail"));
}

TEST_F(ProofTest, AnAnswerGlidesAsideAndBack) {
  open(R"xml(<line-visual name="Runner"/><image name="Answer" at="1,1" size="2"/>)xml");
  Ref<SceneObject> answer = find("Answer");
  for (double way : {1.25, -1.25}) {
    runner()->run(proof::slide({answer}, {way, 0}));
    seconds(2.1);
    EXPECT_LT(distance(answer->position(), {way > 0 ? 2.25 : 1.0, 1}), 0.001);
  }
}

TEST_F(ProofTest, WhatIsCarriedIsWorkedOutAsOnPaper) {
  EXPECT_EQ(proof::carriedBySum(58, 67, 0), 1);
  EXPECT_EQ(proof::carriedBySum(58, 67, 1), 1);
  EXPECT_EQ(proof::carriedBySum(51, 68, 0), 0);
  EXPECT_EQ(proof::carriedByDifference(735, 180, 0), 0);
  EXPECT_EQ(proof::carriedByDifference(735, 180, 1), -1);
  EXPECT_EQ(proof::carriedByDifference(705, 186, 1), -1);  // because of the ones: 0 became 9
  EXPECT_EQ(proof::carriedByProduct(27, 4, 0), 2);
  EXPECT_EQ(proof::carriedByProduct(27, 4, 1), 1);
}

TEST_F(ProofTest, EachPlaceIsWrittenInItsTurn) {
  open(R"xml(<line-visual name="Runner"/><repeat count="6" in="Cards" step="1,0"><image name="{i}" size="0.8"/></repeat>)xml");
  auto card = [](int i) { return find("Cards")->child(i); };
  List<int> written;
  Ticket sum =
      runner()->run(proof::placeByPlace({{{card(1), card(3), card(5)}, 1}, {{card(0), card(2), card(4)}}}, [&](int place) { written.push_back(place); }));
  seconds(0.5);
  EXPECT_EQ(written, (List<int>{0}));
  seconds(2);
  EXPECT_TRUE(sum.done());
  EXPECT_EQ(written, (List<int>{0, 1}));
  EXPECT_EQ(proof::marks().count(), 1);  // the carried one stays, the lights have gone
  EXPECT_GT(proof::marks()[0]->position().y, 0.5);
  EXPECT_NEAR(proof::marks()[0]->position().x, card(4)->position().x, 0.01);
}

TEST_F(ProofTest, ACopyLiesOnItsPlaceAndAnswersNoTouch) {
  open(R"xml(<line-visual name="Runner"/><image name="Heart" size="2" at="-4,0"><BoxCollider/></image>)xml");
  Ref<SceneObject> heart = proof::copyOf(find("Heart"));
  runner()->run(proof::layOver(heart, {3, 1}, 90, 0.5));
  seconds(1.2);
  EXPECT_LT(distance(heart->position(), {3, 1}), 0.01);
  EXPECT_NEAR(heart->turn, 90, 0.1);
  EXPECT_NEAR(heart->scale.x, 0.5, 0.01);
  EXPECT_FALSE(heart->get<Collider>());
  EXPECT_EQ(find("Heart")->position(), Vec2(-4, 0));
}
