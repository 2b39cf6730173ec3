#include "engine/ui/pointer.h"
#include "engine/ui/slider.h"
#include "lesson/test_reading.h"
#include "lessons/geometry/518_cuboid/box_net.h"

TEST(BoxNet, EachNetFoldsIntoABox) {
  for (int net = 0; net < kNetCount; ++net)
    for (int turn = 0; turn < 24; ++turn) {
      auto sides = netSides(net, turn);
      EXPECT_EQ(std::set<int>(sides.begin(), sides.end()).size(), 6u) << net << " turned " << turn;
    }
  std::set<std::array<int, 6>> ways;
  for (int turn = 0; turn < 24; ++turn) ways.insert(netSides(0, turn));
  EXPECT_EQ(ways.size(), 24u);
}

TEST(Lesson518, OnlyTheSameNetIsRightAndItFolds) {
  TestLesson lesson("Geometry-Cuboid-518", 2);
  auto net = at("Normal/View/Net")->get<BoxNet>();
  for (bool right : {true, false}) {
    auto isSame = [&](int candidate) {
      auto other = at(joined("Normal/Nets/", candidate, "/Net"))->get<BoxNet>();
      for (int face = 1; face < 6; ++face)
        if (distance(net->middleOf(face) - net->middleOf(0), other->middleOf(face) - other->middleOf(0)) > 0.01) return false;
      return true;
    };
    int tapped = 1;
    while (isSame(tapped) != right) ++tapped;
    lesson.play.tap(joined("Normal/Nets/", tapped));
    lesson.play.until([&] { return net->folded >= 1; });
    EXPECT_EQ(lesson.verdict(), right);
    EXPECT_EQ(net->folded, 0);
  }
}

TEST(Lesson518, TheCubeIsMadeAsLargeAsAsked) {
  TestLesson lesson("Geometry-Cuboid-518");
  for (bool right : {true, false}) {
    int asked = numbersIn(textAt("Easy/Asked"))[0], edge = right ? asked : asked % 5 + 1;
    auto slider = at("Easy/Edge")->get<Slider>();
    auto handle = [&](int value) { return at("Way/1")->position() + (at("Way/3")->position() - at("Way/1")->position()) * ((value - 1) / 2.0); };
    lesson.play.dragFrom(handle(static_cast<int>(slider->value())), handle(edge));
    lesson.play.tap("Easy/Check");
    EXPECT_EQ(lesson.verdict(), right) << asked;
  }
}

TEST(Lesson518, TheFaceBehindTheQuestionMarkIsFoundInAnotherNet) {
  TestLesson lesson("Geometry-Cuboid-518", 3);
  for (bool right : {true, false}) {
    Vec2 answer = at("Spot")->position();
    auto net = at("Hard/View/Net")->get<BoxNet>();
    int other = distance(net->middleOf(0), answer) > 0.1 ? 0 : 1;
    lesson.play.tapAt(right ? answer : net->middleOf(other));
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson518, BothNetsFoldIntoBoxesThatStandAlike) {
  TestLesson lesson("Geometry-Cuboid-518", 3);
  auto first = at("Hard/Cube/Net")->get<BoxNet>(), second = at("Hard/View/Net")->get<BoxNet>();
  for (int stage = 0; stage < 9; ++stage) {
    lesson.play.tapAt(at("Spot")->position());
    lesson.play.until([&] { return first->rolled >= 1; });
    for (int face = 0; face < 6; ++face) {
      const Vec3 apart = first->facing(face) - second->facing(second->colours.find(first->colours[face]));
      EXPECT_LT(dot(apart, apart), 1e-4) << "face " << face;
    }
    EXPECT_TRUE(lesson.verdict());
  }
}

TEST(Lesson518, EachFaceTakesFingersUpToItsEdges) {
  TestLesson lesson("Geometry-Cuboid-518", 3);
  auto net = at("Hard/View/Net")->get<BoxNet>();
  lesson.questions(50, [&] {
    float side = 99;
    for (int face = 1; face < 6; ++face) side = std::min(side, distance(net->middleOf(0), net->middleOf(face)));
    for (int face = 0; face < 6; ++face)
      for (Vec2 away : {Vec2(0.4, 0.4), Vec2(-0.4, -0.4)})
        EXPECT_EQ(pointerTarget(net->middleOf(face) + away * side), Ref<SceneObject>(&net->object())) << "face " << face;
  });
}
