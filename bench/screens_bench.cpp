// Whole screens of the app at 1280 x 720. Goals in a release build stand beside each.
#include <benchmark/benchmark.h>

#include "engine/base/resources.h"
#include "engine/draw/painter.h"
#include "engine/platform/window.h"
#include "engine/play/play.h"
#include "engine/scene/canvas.h"

namespace {
Play withTheAppsScenes() {
  setResourceFolder("");
  return Play();
}
struct Screen {
  Play play = withTheAppsScenes();  // other measurements lay out their own
  Window window{Window::Hidden, 1280, 720};
  Painter painter{window};
  explicit Screen(const char* scene) {
    play.open(scene);
    play.seconds(3);
    draw();
    painter.end();
  }
  void draw(Colour ground = style::sky) {
    painter.begin(Camera::view(), ground);
    world().draw(painter);
  }
};
void ScreenCode(benchmark::State& state, const char* scene) {  // all but the graphics driver: below 1 ms
  Screen screen(scene);
  for (auto _ : state) screen.draw();
  screen.painter.end();
}
// With the software driver. On one core (LP_NUM_THREADS=0) it tells how much area is painted, which is what weak graphics chips lack.
void ScreenFilled(benchmark::State& state, const char* scene) {
  Screen screen(scene);
  for (bool other = false; auto _ : state) {
    screen.draw((other = !other) ? style::white : style::sky);  // a frame that equals the last would not be drawn
    screen.painter.end();
    screen.window.finish();
  }
}
const bool registered = [] {
  for (const char* scene : {"Splash", "StartMenu", "MyPage", "Numbers-1~10-11", "MixedOperation-MixedOperation(+,-)-51", "Pattern-PatternB-217", "Kids1_7Doll",
                            "Kids2_11Fruit_before"}) {
    benchmark::RegisterBenchmark((std::string("ScreenCode/") + scene).c_str(), ScreenCode, scene)->Unit(benchmark::kMillisecond);
    benchmark::RegisterBenchmark((std::string("ScreenFilled/") + scene).c_str(), ScreenFilled, scene)->Unit(benchmark::kMillisecond);
  }
  return true;
}();
}  // namespace
