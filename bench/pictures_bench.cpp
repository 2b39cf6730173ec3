// How long each of the app's own pictures takes to draw, without the graphics card's part.
#include <benchmark/benchmark.h>

#include <sstream>

#include "engine/base/resources.h"
#include "engine/draw/painter.h"
#include "engine/platform/window.h"

namespace {
void drawing(benchmark::State& state, const std::string& name) {
  // Static, so that the first benchmark to run makes the window and painter and the others share
  // them.
  static Window window(Window::Hidden);
  static Painter painter(window);
  Vec2 size = Painter::pictureSize(name);
  const Matrix pixels = Matrix::placed({}, 0, {0.01, 0.01});
  int drawn = 0;
  for (auto _ : state) {
    // A new frame after every 100 pictures keeps one frame from growing without end, and spreads
    // the cost of begin thinly.
    if (drawn++ % 100 == 0) painter.begin(Rect::around({0, 0}, {19.2, 10.8}));
    painter.picture(name, pixels, size);
  }
}

// Set before main runs, so the benchmarks named in the list are registered in time.
const bool registered = [] {
  std::istringstream lines(resourceText("resources/drawings.txt"));
  for (std::string line, name; std::getline(lines, line);)
    if (!line.starts_with('#') && !line.starts_with('['))
      for (std::istringstream words(line); words >> name;) benchmark::RegisterBenchmark(("picture/" + name).c_str(), drawing, name);
  return true;
}();
}  // namespace
