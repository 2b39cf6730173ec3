// Animations, charts, the drawing sheet and what is drawn of them.
#include "engine/draw/painter.h"
#include "engine/draw/pictures.h"
#include "engine/platform/window.h"
#include "engine/ui/animator.h"
#include "engine/ui/charts.h"
#include "engine/ui/drawing_surface.h"
#include "engine/ui/particles.h"
#include "engine/ui/shapes.h"
#include "engine/ui/ui_test.h"

namespace {
class VisualsTest : public UiTest {
 protected:
  static int pixel(const Pixels& p, int x, int y) {
    const std::uint8_t* c = &p.bytes[(static_cast<std::size_t>(y) * static_cast<std::size_t>(p.width) + static_cast<std::size_t>(x)) * 4];
    return c[0] << 16 | c[1] << 8 | c[2];
  }
};
}  // namespace

TEST_F(VisualsTest, AnimationsPlayByNameAndCallAtTheirMoment) {
  open(R"(<object name="Log"><TestLog/></object>
    <animator name="a" at="3,0" happened="/Log.note">
      <animation-state name="idle" loop="true" steps="scale Bow 2 0.5; scale Bow 1 0.5"/>
      <animation-state name="shoot" next="idle" steps="turn Bow 90 0.2 linear with move Bow 1,0 0.4 linear; call fired; wait 0.1; move Bow 0,0 0 with turn Bow 0 0"/>
      <object name="Bow"/>
    </animator>)");
  Ref<Animator> a = find("a")->get<Animator>();
  Ref<SceneObject> bow = find("Bow");
  EXPECT_EQ(a->state(), "idle");
  EXPECT_NEAR(a->length(), 1, 1e-6);
  seconds(1.5);
  EXPECT_NEAR(a->normalizedTime(), 1.5, 0.05);
  EXPECT_NEAR(bow->scale.x, 2, 0.05);
  a->trigger("shoot");
  find("a")->moveTo({0, 0});  // others may move the whole meanwhile
  seconds(0.2);
  EXPECT_NEAR(bow->turn, 90, 0.1);
  EXPECT_NEAR(bow->position().x, 0.5, 0.05);
  EXPECT_EQ(TestLog::take(), "");
  seconds(0.25);
  EXPECT_EQ(TestLog::take(), "fired ");
  seconds(0.2);
  EXPECT_EQ(a->state(), "idle");
  EXPECT_EQ(TestLog::take(), "");
  EXPECT_NEAR(bow->position().x, 0, 1e-5);
  EXPECT_THROW(a->play("dance"), Error);
  Ref<SceneObject> twin = copy(find("a"));
  seconds(0.3);
  EXPECT_GT(twin->child("Bow")->scale.x, 1.1);  // its own bow, not the template's
}

TEST_F(VisualsTest, ADrawingStaysWhileHiddenAndComesOutAsAPicture) {
  openCanvas(R"(<drawing-surface name="s" size="400,200" penColour="#FF0000" penWidth="10"/>)");
  Ref<DrawingSurface> s = find("s")->get<DrawingSurface>();
  auto stroke = [&](Vec2 from, Vec2 to) {
    down(from);
    slide(to);
    up(to);
  };
  stroke({-100, 0}, {100, 0});
  s->object().hide();
  s->object().show();
  Pixels p = readPicture(s->png());
  ASSERT_EQ(p.width, 400);
  EXPECT_EQ(pixel(p, 200, 100), 0xFF0000);
  EXPECT_EQ(pixel(p, 200, 110), 0xFFFFFF);
  s->penColour = s->background;
  s->penWidth = 20;
  stroke({0, -90}, {0, 90});
  stroke({-100, 0}, {900, 900});  // over the edge
  p = readPicture(s->png());
  EXPECT_EQ(pixel(p, 200, 100), 0xFFFFFF);
  EXPECT_EQ(pixel(p, 250, 100), 0xFF0000);
  s->reset();
  EXPECT_TRUE(s->isEmpty());
  EXPECT_EQ(pixel(readPicture(s->png()), 250, 100), 0xFFFFFF);
}

TEST_F(VisualsTest, ACircleDrawnInSlowFramesIsRound) {
  openCanvas(R"(<drawing-surface name="s" size="400,200" penColour="#FF0000" penWidth="10"/>)");
  auto onCircle = [](double degrees) { return turned(Vec2(80, 0), degrees); };
  down(onCircle(0));
  for (int step = 1; step <= 8; ++step) {
    feed(InputEvent::FingerMove, onCircle(45 * step));
    if (step % 3 == 0) frames(1);
  }
  up(onCircle(360));  // in one frame with the last moves
  Pixels p = readPicture(find("s")->get<DrawingSurface>()->png());
  for (double degrees = 22.5; degrees < 360; degrees += 45) {
    Vec2 place = Vec2(200, 100) + Vec2(onCircle(degrees).x, -onCircle(degrees).y);
    EXPECT_EQ(pixel(p, static_cast<int>(place.x), static_cast<int>(place.y)), 0xFF0000) << degrees;
  }
}

TEST_F(VisualsTest, BarsAreNamedAndClicked) {
  openCanvas(R"(<object name="Log"><TestLog/></object><bar-chart name="b" size="1000,656" categories="Student, Average" barClicked="/Canvas/Log.note"/>)");
  Ref<BarChart> b = find("b")->get<BarChart>();
  b->startBatch();
  for (const char* g : {"one", "two", "two", "three"}) b->addGroup(g);
  b->slide("Student", "two", 4);
  b->slide("Average", "none", 9);
  b->slide("Nobody", "two", 9);
  tap({0, 0});  // nothing is seen yet
  b->endBatch();
  EXPECT_EQ(b->value("Student", "two"), 4);
  EXPECT_EQ(b->value("Average", "two"), 0);
  tap({0, 300});
  tap({0, -200});
  EXPECT_EQ(TestLog::take(), "one three ");
  b->removeGroups();
  tap({0, 0});
  EXPECT_EQ(TestLog::take(), "");
  for (auto [value, most, step] : {std::tuple(46.0, 5, 10.0), {5, 5, 1}, {101, 5, 50}, {0.9, 5, 0.2}}) EXPECT_NEAR(chartStep(value, most), step, 1e-9) << value;
}

// On a wide screen and on a high one, things stand in the middle, just within the stage and beside it.
TEST_F(VisualsTest, WhatWaitsBesideTheStageIsNotSeen) {
  Pixels plain{32, 32, {}};
  for (int i = 0; i < 32 * 32; ++i) plain.bytes.insert(plain.bytes.end(), {0, 0, 255, 255});
  givePicture("plain", plain);
  open(R"(<canvas order="9"><stage-border picture="plain" stretch="1"/></canvas>)");
  for (Vec2 at : {Vec2(0, 0), Vec2(9.3, 0), Vec2(-10.5, 0), Vec2(0, 5.1), Vec2(0, -6)}) {
    Ref<SceneObject> thing = makeObject("Thing");
    thing->at = at;
    thing->size = {0.4, 0.4};
    thing->add<ShapeVisual>()->colour = Colour::hex(0xFF0000);
  }
  for (auto [width, height] : {std::pair(1200, 540), {720, 540}}) {
    Screen::pixels = Vec2(width, height);
    frames(1);
    Window window(Window::Hidden, width, height);
    Painter painter(window);
    painter.begin(Camera::view());
    world().draw(painter);
    painter.end();
    Pixels seen = window.picture();
    auto colour = [&](Vec2 at) {
      Vec2 p = Camera::toScreen(at);
      return pixel(seen, static_cast<int>(p.x), static_cast<int>(p.y));
    };
    EXPECT_EQ(colour({0, 0}), 0xFF0000);
    EXPECT_EQ(colour({9.3, 0}), 0xFF0000);
    EXPECT_EQ(colour({0, 5.1}), 0xFF0000);
    EXPECT_EQ(colour(width > height * 2 ? Vec2(-10.5, 0) : Vec2(0, -6)), 0x0000FF) << width;
  }
}

TEST_F(VisualsTest, ParticlesComeAndGo) {
  open(R"(<particles name="p" burst="24" rate="60" life="0.5"/>)");
  Ref<Particles> p = find("p")->get<Particles>();
  EXPECT_EQ(p->count(), 0);
  p->play();
  EXPECT_EQ(p->count(), 24);
  seconds(0.3);
  EXPECT_GT(p->count(), 35);
  p->stop();
  p->simulationSpeed = 3;
  seconds(0.2);
  EXPECT_EQ(p->count(), 0);
}
