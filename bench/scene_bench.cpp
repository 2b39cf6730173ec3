// The engine's core: a frame, routines, loading and copying. Goals on one core in a release build stand beside each.
#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

#include "engine/base/resources.h"
#include "engine/scene/world.h"

// A piece of the test scenes with as little work of its own as possible, so that the times show
// the engine's share. Its reference and number are set from the scene file, which gives loading
// something to fill in, and wait() is a routine that never ends by itself.
class Mover : public Component {
 public:
  Ref<SceneObject> next;
  int count = 0;
  FIELDS(Mover, next, count)
  Routine wait() {
    for (;;) co_await nextFrame();
  }

 protected:
  void update() override { ++count; }
};
COMPONENT(Mover)

namespace {
// Writes a scene of the wanted size into the temporary folder and opens it. One whole frame is run
// afterwards, so what happens only in the first is not measured.
void open(int objects) {
  auto folder = std::filesystem::temp_directory_path() / "scene-bench";
  std::filesystem::create_directories(folder);
  // Template holds 49 movers, which makes 50 objects with itself, and each mover refers back to
  // it.
  std::ofstream(folder / "bench.scene.xml")
      << R"xml(<scene name="Bench"><object name="Template"><repeat count="49"><mover next="/Template"/></repeat></object><repeat count=")xml" << objects
      << R"xml(" in="All" columns="40" step="0.4,0.3"><mover name="M{i}" next="/Template" count="3"/></repeat></scene>)xml";
  setResourceFolder(folder.string());
  changeScene("Bench");
  world().endFrame();
  world().step();
  world().endFrame();
}

void Frame(benchmark::State& state) {  // 1,000 objects and 200 tweens: below 0.5 ms
  open(1000);
  auto movers = findAll<Mover>();
  for (std::size_t i = 0; i < 200; ++i) movers[0]->move(movers[i + 50]).by(Vec2(1, 0)).in(1).pingPong();
  for (auto _ : state) {
    world().step();
    world().endFrame();
  }
}
void Swarm(benchmark::State& state) {  // 960 things that move and turn, each sent on when it arrives: below 1 ms
  open(1000);
  auto movers = findAll<Mover>();
  int frame = 0;
  for (auto _ : state) {
    // Frame 0 takes movers 0, 60, 120 and so on up to 900, frame 1 those from 1 on: 16 a frame,
    // and each has its turn again after 60 frames.
    for (std::size_t i = static_cast<std::size_t>(frame++ % 60); i < 960; i += 60) {
      movers[0]->move(movers[i]).to(Vec2(frame % 7, i % 5)).in(1);
      movers[0]->turn(movers[i]).to(frame).in(1);
    }
    world().step();
    world().endFrame();
  }
}
void RunRoutines(benchmark::State& state) {  // 10,000 routines: below 0.1 ms a frame
  open(10);
  auto mover = findFirst<Mover>();
  // Each routine waits for the next frame again and again, so all 10,000 are still there in every
  // measured frame.
  for (int i = 0; i < 10000; ++i) mover->run(mover->wait());
  for (auto _ : state) {
    world().step();
    world().endFrame();
  }
}
void StartRoutines(benchmark::State& state) {
  open(10);
  auto mover = findFirst<Mover>();
  for (auto _ : state) {
    for (int i = 0; i < 10000; ++i) mover->run(mover->wait());
    // Stopping and clearing up is not timed, but must happen in each round, or the routines would
    // pile up by 10,000 a time.
    state.PauseTiming();
    mover->stopRoutines();
    world().step();
    world().endFrame();
    state.ResumeTiming();
  }
}
void LoadScene(benchmark::State& state) {  // 1,000 objects: below 20 ms
  open(1000);
  for (auto _ : state) {
    changeScene("Bench");
    world().endFrame();
  }
}
void CopyTemplate(benchmark::State& state) {  // 50 objects: below 0.05 ms
  open(10);
  Ref<SceneObject> from = find("Template");
  for (auto _ : state) {
    Ref<SceneObject> made = copy(from);
    // The copy is removed off the clock, so the world stays the same size from round to round.
    state.PauseTiming();
    destroy(made);
    world().endFrame();
    state.ResumeTiming();
  }
}
}  // namespace
BENCHMARK(Frame)->Unit(benchmark::kMillisecond);
BENCHMARK(Swarm)->Unit(benchmark::kMillisecond);
BENCHMARK(RunRoutines)->Unit(benchmark::kMillisecond);
BENCHMARK(StartRoutines)->Unit(benchmark::kMillisecond);
BENCHMARK(LoadScene)->Unit(benchmark::kMillisecond);
BENCHMARK(CopyTemplate)->Unit(benchmark::kMillisecond);
