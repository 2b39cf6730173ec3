#include "lesson/pieces/beaker.h"

#include "engine/draw/painter.h"
#include "engine/platform/window.h"
#include "engine/scene/test_world.h"

class BeakerTest : public WorldTest {};

TEST_F(BeakerTest, ItsLevelIsWhereThePictureShowsTheWaterEnd) {
  constexpr int kWidth = 1920, kHeight = 1080, kWater = 0x4FB6F2;
  for (const char* glass : {R"(<image name="Glass" size="3,3.4"><Beaker/></image>)", R"(<image name="Glass" size="2.6,3.6"><Beaker parts="5"/></image>)"}) {
    open(glass);
    Ref<Beaker> beaker = world().scene().child("Glass")->get<Beaker>();
    for (int mL : {200, 750}) {
      beaker->SetL(mL);
      Screen::pixels = Vec2(kWidth, kHeight);
      frames(60);  // the water is at rest
      Window window(Window::Hidden, kWidth, kHeight);
      Painter painter(window);
      painter.begin(Camera::view());
      world().draw(painter);
      painter.end();
      const Pixels seen = window.picture();
      auto colour = [&](double above) {  // right of the numbers
        const Vec2 p = Camera::toScreen(beaker->levelOf(mL) + Vec2(0.93, above));
        const std::uint8_t* at = &seen.bytes[static_cast<std::size_t>(4 * (static_cast<int>(p.y) * seen.width + static_cast<int>(p.x)))];
        return at[0] << 16 | at[1] << 8 | at[2];
      };
      EXPECT_NE(colour(0.1), kWater) << glass << mL;
      EXPECT_EQ(colour(-0.1), kWater) << glass << mL;
    }
  }
}
