#include "engine/draw/painter.h"
#include "engine/platform/window.h"
#include "engine/ui/pointer.h"
#include "engine/ui/slider.h"
#include "lesson/test_reading.h"
#include "lessons/geometry/518_cuboid/box_net.h"

TEST(BoxNet, EachNetFoldsIntoABox) {
  for (const char* rows : kNets) {
    const List<Face> faces = Solid::net(rows, {1, 1, 1}, 1, {}).faces;
    for (int a = 0; a < 6; ++a)
      for (int b = 0; b < a; ++b) EXPECT_LT(dot(faces[a].out(), faces[b].out()), 0.5f) << rows;
  }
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
    EXPECT_NEAR(lesson.untilSign(), 5, 0.2);
    EXPECT_EQ(net->folded, 1);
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
    EXPECT_LT(lesson.untilSign(), 0.2);
    EXPECT_EQ(lesson.verdict(), right) << asked;
  }
}

TEST(Lesson518, TheMarkedFaceTakesTheTappedColourAndTheCubeSpreadsOut) {
  TestLesson lesson("Geometry-Cuboid-518", 3);
  auto view = at("Hard/View/Net")->get<BoxNet>(), cube = at("Hard/Cube/Net")->get<BoxNet>();
  for (bool right : {true, false}) {
    const int marked = cube->signs.find("?"), tapped = right ? marked : (marked + 2) % 6;
    EXPECT_EQ(cube->folded, 1);
    lesson.play.tapAt(view->middleOf(tapped));
    EXPECT_EQ(cube->colours[marked], view->colours[tapped]);
    EXPECT_NEAR(lesson.untilSign(), 5, 0.2);
    EXPECT_EQ(cube->folded, 0);
    EXPECT_EQ(lesson.verdict(), right);
  }
}

// Pressed flat with its face it would be gone as soon as the face is seen from the side.
TEST(Lesson518, TheMarkIsSeenAsLongAsItsFaceIs) {
  TestLesson lesson("Geometry-Cuboid-518", 3, 203);
  auto cube = at("Hard/Cube/Net")->get<BoxNet>();
  Window window(Window::Hidden, 300, 300);
  Painter painter(window);
  auto isWhite = [](const std::uint8_t* pixel) { return pixel[0] > 150 && pixel[0] == pixel[1] && pixel[1] == pixel[2]; };
  auto whitePixels = [&] {
    painter.begin(Rect::around({0, 0}, Vec2(1, 1) * cube->object().size.x), style::sun);
    cube->draw(painter, {}, {});
    painter.end();
    const Pixels seen = window.picture();
    int count = 0;
    for (std::size_t i = 0; i < seen.bytes.size(); i += 4) count += isWhite(&seen.bytes[i]);
    return count;
  };
  int looks = 0;
  for (int i = 0; i < 48; ++i) {  // two rounds: from above and from below
    lesson.play.seconds(0.5);
    const List<std::string> signs = cube->signs;
    const int marked = whitePixels();
    cube->signs.clear();
    const int bare = whitePixels();
    cube->signs = signs;
    if (bare < 500) continue;  // nearly on edge, or behind
    ++looks;
    EXPECT_GT(bare - marked, bare / 50) << "look " << i;
  }
  EXPECT_GT(looks, 10);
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
