// Colliders, triggers and bodies. Goals on one core in a release build stand beside each.
#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

#include "engine/base/resources.h"
#include "engine/physics/body.h"
#include "engine/physics/trigger.h"
#include "engine/scene/world.h"

class Counter : public Component, public TriggerListener {
 public:
  int touches = 0;
  void onTriggerEnter(Collider&) override { ++touches; }
};
COMPONENT(Counter)

namespace {
void open(const std::string& things) {
  auto folder = std::filesystem::temp_directory_path() / "physics-bench";
  std::filesystem::create_directories(folder);
  std::ofstream(folder / "bench.scene.xml") << "<scene name=\"Bench\">" << things << "</scene>";
  setResourceFolder(folder.string());
  changeScene("Bench");
  world().endFrame();
}
// 1,000 colliders over the whole screen, each on a child of its object, as pieces usually are.
std::string thousand(const std::string& each) {
  return R"xml(<repeat count="1000" in="All" columns="40" step="0.48,0.43"><object name="Piece{i}"><object name="Area" turn="10"><BoxCollider size="0.4,0.4"/>)xml" +
         each + "</object></object></repeat>";
}
void frames(benchmark::State& state, bool moving) {
  auto pieces = find("All")->children();
  double way = 0.3;
  for (auto _ : state) {
    way = -way;
    for (std::size_t i = 0; moving && i < pieces.size(); i += 2) pieces[i]->at.x += static_cast<float>(way);
    world().step();
    world().endFrame();
  }
}

void AskPoint(benchmark::State& state) {  // below 0.2 ms
  open(thousand(""));
  for (auto _ : state) benchmark::DoNotOptimize(hitsAt({1, 1}));
}
void NobodyListens(benchmark::State& state) {  // below 0.1 ms
  open(thousand(""));
  frames(state, true);
}
void OneListens(benchmark::State& state) {  // below 0.4 ms
  open(thousand("") + R"xml(<counter name="Hand"><BoxCollider size="2,2"/></counter>)xml");
  frames(state, true);
}
void AllListen(benchmark::State& state) {  // below 1.5 ms, 500 of them moving through each other
  open(thousand("<Counter/>"));
  frames(state, true);
}
void Marbles(benchmark::State& state) {  // 100 in a beaker that is shaken without end, before 1,000 touch areas: below 1.5 ms
  std::string areas = thousand("");
  areas.replace(areas.find("<BoxCollider"), 12, "<BoxCollider trigger=\"true\"");
  open(areas + R"xml(
    <object name="Floor" at="0,-4"><BoxCollider size="6,1"/></object>
    <object name="Left" at="-3,1"><BoxCollider size="1,12"/></object>
    <object name="Right" at="3,1"><BoxCollider size="1,12"/></object>
    <repeat count="100" in="Marbles" columns="10" step="0.45,0.45"><object name="M{i}"><CircleCollider radius="0.2"/><Body/></object></repeat>)xml");
  auto marbles = findAll<Body>();
  for (auto _ : state) {
    for (auto& m : marbles) m->push({Time::frame % 60 < 30 ? 8.0 : -8.0, 0});
    world().step();
    world().endFrame();
  }
}
}  // namespace
BENCHMARK(AskPoint)->Unit(benchmark::kMillisecond);
BENCHMARK(NobodyListens)->Unit(benchmark::kMillisecond);
BENCHMARK(OneListens)->Unit(benchmark::kMillisecond);
BENCHMARK(AllListen)->Unit(benchmark::kMillisecond);
BENCHMARK(Marbles)->Unit(benchmark::kMillisecond);
