#include "app/pictures/scenery.h"

#include "engine/draw/outlines.h"

void Scenery::hill(std::initializer_list<double> heights, double step, Colour colour) const {
  std::vector<Vec2> points;
  auto n = static_cast<int>(heights.size());
  auto height = [&](int i) { return heights.begin()[((i % n) + n) % n]; };
  int first = static_cast<int>(std::floor(all.min.x / step)) - 1, last = static_cast<int>(std::ceil(all.max.x / step)) + 1;
  for (int i = first; i <= last; ++i) points.push_back({i * step, height(i + n / 2)});
  points = smooth(points);
  points.push_back({points.back().x, all.min.y - 10.0});
  points.push_back({points.front().x, all.min.y - 10.0});
  painter.polygon(place, points, colour);
}

void Scenery::scatter(int count, int seed, const std::function<void(Vec2, double)>& draw) const {
  // Spread over the largest screen; the smaller ones show those in their middle.
  constexpr double kWide = 2800, kHigh = 2000;
  auto many = static_cast<std::uint32_t>(count * (kWide * kHigh) / (1920.0 * 1080.0));
  std::uint32_t state = static_cast<std::uint32_t>(seed) * 2654435761u + 1;
  auto next = [&state] {
    state ^= state << 13, state ^= state >> 17, state ^= state << 5;
    return state / 4294967296.0;
  };
  for (std::uint32_t i = 0; i < many; ++i) {
    double x = next() - 0.5, y = next() - 0.5, chance = next();
    Vec2 at{x * kWide, y * kHigh};
    if (all.grown(40).holds(at)) draw(at, chance);
  }
}

double Scenery::drift(double from, double speed, double margin) const {
  double wide = all.size().x + 2 * margin, x = std::fmod(from + speed * time - all.min.x + margin, wide);
  return all.min.x - margin + (x < 0 ? x + wide : x);
}

Vec2 screenSize(const Sketch&) { return {1920, 1080}; }
