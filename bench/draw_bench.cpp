// One busy frame: 300 turned and tinted pictures, 200 lines, 20 labels, at 1280 x 800. Goals in a release build stand beside each.
#include <benchmark/benchmark.h>

#include "engine/draw/painter.h"
#include "engine/platform/window.h"

namespace {
// Holds what the frame benchmarks draw with. The window stands before the painter because members
// are made in the order of their declaration and the painter needs it. draw() begins a frame but
// does not end it; that is left to the caller, who decides whether the end is timed.
struct Stage {
  Window window{Window::Hidden, 1280, 800};
  Painter painter{window};
  List<TextLayout> labels;

  // The labels are laid out once here, so the frame times don't contain that work; Layout measures
  // it by itself.
  Stage() {
    for (int i = 0; i < 20; ++i) labels.push_back(layOut("몇 개일까요? " + std::to_string(i) + " + 3 = 12", {.size = 40}));
  }
  void draw(double turn) {
    const char* names[] = {"soccer-ball", "rabbit", "red-apple", "butterfly", "airplane", "turtle", "sunflower", "bus", "kite", "cupcake"};
    painter.begin(Rect::around({0, 0}, {1280, 800}), style::sky);
    for (int i = 0; i < 300; ++i) {
      // 20 columns and 15 rows: x runs from -600 to 578, y from -370 to 330.
      Vec2 at(i % 20 * 62 - 600, i / 20 * 50 - 370);
      // Each picture is turned 7 further than the one before, and its green lies between 255 and
      // 156, so neighbours differ in angle and tint.
      painter.picture(names[i % 10], Matrix::placed(at, turn + i * 7), {64, 64}, Colour::bytes(255, 255 - i % 100, 255));
    }
    for (int i = 0; i < 200; ++i) {
      // The lower ends run from -600 to 594 while the upper ones run from 600 back to -395, so the
      // lines cross.
      Vec2 points[] = {Vec2(i * 6 - 600, -300), Vec2(600 - i * 5, 300)};
      painter.line({}, points, {.width = 6, .colour = style::numbers});
    }
    for (int i = 0; i < 20; ++i) painter.text(Matrix::placed(Vec2(i % 4 * 300 - 450, i / 4 * 120 - 240)), labels[static_cast<std::size_t>(i)]);
  }
};

void OwnCode(benchmark::State& state) {  // all but the graphics driver: below 1 ms
  Stage stage;
  // A first frame before the timing keeps work that is done only once out of the result.
  stage.draw(0);
  for (auto _ : state) stage.draw(1);
  stage.painter.end();
  state.counters["calls"] = stage.painter.count().calls;  // below 10
  state.counters["vertices"] = stage.painter.count().vertices;
}
void WholeFrame(benchmark::State& state) {  // with the software driver on 8 cores: below 10 ms
  Stage stage;
  double turn = 0;
  for (auto _ : state) {
    // The turn grows so that no frame equals the last, which would not be drawn.
    stage.draw(++turn);
    stage.painter.end();
    stage.window.finish();
  }
}
void Drawn(benchmark::State& state, const char* name, Vec2 size) {
  Stage stage;
  auto draw = [&] {
    // At 0.01 units a pixel, a background of 1920 x 1080 covers 19.2 x 10.8 of this view.
    stage.painter.begin(Rect::around({0, 0}, {19.2, 12}));
    stage.painter.picture(name, Matrix::placed({}, 0, {0.01, 0.01}), size);
  };
  // One frame with a single picture is ended before the timing, so the vertices counted are those
  // of that picture alone.
  draw();
  stage.painter.end();
  state.counters["vertices"] = stage.painter.count().vertices;
  for (auto _ : state) draw();
}
void Background(benchmark::State& state, const char* name) { Drawn(state, name, {1920, 1080}); }        // below 0.25 ms
void Company(benchmark::State& state, const char* name) { Drawn(state, name, Vec2(300, 345) * 0.66); }  // a guest: below 0.12 ms
void Layout(benchmark::State& state) {                                                                  // 30 letters: below 5 µs
  for (auto _ : state) benchmark::DoNotOptimize(layOut("글러브가 공을 몇 개 받았을까요? 1 + 2 = 3", {}, {400, 300}));
}
}  // namespace
BENCHMARK(OwnCode)->Unit(benchmark::kMillisecond);
// Measured by the clock on the wall: the driver's work on other threads would be missing from this
// thread's processor time.
BENCHMARK(WholeFrame)->Unit(benchmark::kMillisecond)->UseRealTime();
// The first argument only names the benchmark, as in "Background/paper"; the second is the picture
// that is drawn.
#define PLACE(name, words) BENCHMARK_CAPTURE(Background, name, words)->Unit(benchmark::kMillisecond);
PLACE(paper, "paper")
PLACE(meadow, "meadow:spring:rainbow:well:30")
PLACE(garden, "garden:autumn:fountain:68")
PLACE(fields, "fields:spring:barn:23")
PLACE(forest, "forest:autumn:mist:cottage:319")
PLACE(jungle, "jungle:treehouse:31")
PLACE(mountains, "mountains:winter:snow:snowhut:37")
PLACE(lake, "lake:rain:well:317")
PLACE(coast, "coast:evening:lighthouse:29")
PLACE(quay, "quay:crane:lighthouse:312")
PLACE(town, "town:bigwheel:circus:315")
PLACE(desert, "desert:night:pyramid:1122")
PLACE(ice, "ice:igloo:21")
PLACE(sky, "sky:evening:balloon:310")
PLACE(sea, "sea:submarine:414")
PLACE(space, "space:earth:satellite:41")
PLACE(room, "room:kitchen:autumn:oven:49")
PLACE(theatre, "theatre:17")
PLACE(table, "table:5")
BENCHMARK_CAPTURE(Company, raccoon, "guest:raccoon:looks")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Company, elephant, "guest:elephant:glad")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Company, hedgehog, "guest:hedgehog:thinks")->Unit(benchmark::kMillisecond);
BENCHMARK(Layout)->Unit(benchmark::kMicrosecond);
