// Controls and their search under a finger. Goals on one core in a release build stand beside each.
#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

#include "engine/base/resources.h"
#include "engine/draw/painter.h"
#include "engine/input/fingers.h"
#include "engine/platform/window.h"
#include "engine/scene/canvas.h"
#include "engine/scene/world.h"
#include "engine/ui/pointer.h"

namespace {
// 2,400 small squares in two grids, under a frame and a row of keys, as the largest board of the tools has them.
void openBoard() {
  auto folder = std::filesystem::temp_directory_path() / "ui-bench";
  std::filesystem::create_directories(folder);
  std::ofstream(folder / "bench.scene.xml") << R"xml(<scene name="Bench"><object name="Canvas"><Canvas/>
    <repeat count="2" columns="2" step="900,0"><object size="800,800"><Grid cell="18,18" columns="40"/><repeat count="1200"><image/></repeat></object></repeat>
    <repeat count="10" columns="10" step="174,0"><button name="Key{i}" at="0,-440" size="158" text="{i}"/></repeat></object></scene>)xml";
  setResourceFolder(folder.string());
  changeScene("Bench");
  world().endFrame();
}
void AskPointer(benchmark::State& state) {  // below 0.3 ms
  openBoard();
  for (auto _ : state) benchmark::DoNotOptimize(pointerTarget({-4, 1}));
}
void FrameAtRest(benchmark::State& state) {  // below 0.3 ms
  openBoard();
  for (auto _ : state) {
    world().step();
    world().endFrame();
  }
}
void DrawBoard(benchmark::State& state) {  // all but the graphics driver: below 2 ms
  openBoard();
  Window window(Window::Hidden, 1280, 720);
  Painter painter(window);
  for (auto _ : state) {
    painter.begin(Camera::view());
    world().draw(painter);
  }
  painter.end();
  state.counters["calls"] = painter.count().calls;
}
void FrameOfADrag(benchmark::State& state) {  // below 0.8 ms
  openBoard();
  double x = 0;
  feedInput({InputEvent::FingerDown, 0, {500, 500}, {}});
  for (auto _ : state) {
    feedInput({InputEvent::FingerMove, 0, Vec2(500 + (x = 100 - x), 500), {}});
    world().step();
    world().endFrame();
  }
}
}  // namespace
BENCHMARK(AskPointer)->Unit(benchmark::kMicrosecond);
BENCHMARK(FrameAtRest)->Unit(benchmark::kMicrosecond);
BENCHMARK(DrawBoard)->Unit(benchmark::kMicrosecond);
BENCHMARK(FrameOfADrag)->Unit(benchmark::kMicrosecond);
