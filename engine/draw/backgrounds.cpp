// The backgrounds out of doors: meadow, sky, sea, space, night.
#include "engine/draw/backgrounds.h"

#include "engine/draw/outlines.h"
#include "engine/ui/style.h"

void Ground::hill(std::initializer_list<double> heights, double step, Colour colour) const {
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

void Ground::scatter(int count, int seed, const std::function<void(Vec2, double)>& draw) const {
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

double Ground::drift(double from, double speed, double margin) const {
  double wide = all.size().x + 2 * margin, x = std::fmod(from + speed * time - all.min.x + margin, wide);
  return all.min.x - margin + (x < 0 ? x + wide : x);
}

Vec2 screenSize(const Sketch&) { return {1920, 1080}; }

namespace {
using Points = std::vector<Vec2>;
const Colour kHigh = Colour::hex(0xA9DEF3), kLow = Colour::hex(0xE9F7EE);

// Day sky; the lower colour is reached behind the hills.
void daySky(const Ground& g) { g.fill({kHigh, kLow}); }

// White, seen through: mixed with the sky behind it, so that its round parts do not show where they overlap.
void cloud(const Ground& g, Vec2 at, double size, double white) {
  auto mixed = [&](double y) { return lerp(lerp(kLow, kHigh, (y - g.all.min.y) / g.all.size().y), style::white, white); };
  Matrix m = g.place * Matrix::placed(at, 0, Vec2(size, size));
  auto part = [&](Rect box, double radius) { g.painter.box(m, box, radius, Fill(mixed(at.y + size * box.max.y), mixed(at.y + size * box.min.y))); };
  part({{-108, -30}, {108, 32}}, 26);
  part(Rect::around({-58, 20}, {100, 100}), 50);
  part(Rect::around({-12, 42}, {116, 116}), 58);
  part(Rect::around({60, 18}, {94, 94}), 47);
}

void tree(const Ground& g, Vec2 foot, double size) {
  Matrix m = g.place * Matrix::placed(foot, 0, Vec2(size, size));
  Colour leaves = Colour::hex(0x5FA84B);
  g.painter.box(m, {{-8, 0}, {8, 70}}, 4, Colour::hex(0x9A6B3F));
  for (Vec2 at : {Vec2(-26, 72), Vec2(28, 74), Vec2(0, 96)}) g.painter.ellipse(m, Rect::around(at, at.x == 0 ? Vec2(100, 100) : Vec2(60, 60)), leaves);
  g.painter.ellipse(m, Rect::around({-14, 108}, {36, 36}), Colour::hex(0x7DC065));
}

void flower(const Ground& g, Vec2 at, Colour petals) {
  for (int i = 0; i < 5; ++i) g.painter.ellipse(g.place, Rect::around(at + turned({0, 9}, 72 * i), {14, 14}), petals);
  g.painter.ellipse(g.place, Rect::around(at, {13, 13}), style::sun);
}

void drawMeadow(const Ground& g) {
  daySky(g);
  cloud(g, {g.drift(-640, 5, 160), 250}, 1, 0.75);
  cloud(g, {g.drift(20, 3, 160), 310}, 0.7, 0.55);
  cloud(g, {g.drift(600, 7, 180), 170}, 1.25, 0.75);
  g.hill({-90, -10, -40, -120, -100, 20, 50, -90}, 340, Colour::hex(0xC3E59A));
  for (auto [x, y, size] : {std::array{-810.0, -105.0, 1.0}, {-715.0, -115.0, 0.78}, {700.0, -90.0, 0.74}, {810.0, -95.0, 1.05}}) tree(g, {x, y}, size);
  g.hill({-175, -135, -160, -220, -230, -170}, 420, Colour::hex(0xAEDB7B));
  g.hill({-310, -270, -268, -300, -330, -290}, 460, style::meadow);
  const Colour pink = Colour::hex(0xFB8FBF);
  for (double x : {-920, -404, 224, 384, 838, -1180, 1130}) flower(g, {x, -272 - std::fmod(std::abs(x) * 7, 30)}, style::white);
  for (double x : {-674, -13, 644}) flower(g, {x, -268 - std::fmod(std::abs(x) * 7, 34)}, pink);
}

void drawSky(const Ground& g) {
  daySky(g);
  cloud(g, {g.drift(-700, 6, 200), 330}, 1.2, 0.75);
  cloud(g, {g.drift(380, 9, 200), 400}, 0.9, 0.6);
  cloud(g, {g.drift(-120, 4, 200), 90}, 0.8, 0.5);
  cloud(g, {820, 120}, 1.3, 0.7);
  cloud(g, {-560, -130}, 1, 0.6);
  g.hill({-450, -425, -440, -470, -480}, 420, style::meadow);
}

void drawSea(const Ground& g) {
  g.fill({Colour::hex(0x1B6C97), Colour::hex(0x12557C)});
  double top = g.all.max.y;
  for (double x : {-640.0, -60.0, 520.0})
    g.painter.polygon(g.place, Points{{x - 70, top}, {x + 110, top}, {x + 420, -420}, {x + 60, -420}},
                      Fill(style::white.withAlpha(0.09), style::white.withAlpha(0)));
  // Weed at the sides, swaying a little.
  int stalk = 0;
  for (double x : {-900.0, -850.0, -795.0, 820.0, 875.0, 925.0, -1150.0, 1160.0}) {
    double high = 150 + 50 * (stalk % 3), sway = stalk % 3 == 0 ? 8 * std::sin(g.time * 0.7 + x) : 0;
    Points points;
    for (int i = 0; i <= 4; ++i) points.push_back({x + (i % 2 ? 16 : -10) + sway * i / 4, -440 + high * i / 4});
    g.painter.line(g.place, smooth(points), {.width = 22, .colour = Colour::hex(stalk++ % 2 ? 0x1F8A7D : 0x23796F)});
  }
  g.scatter(12, 5, [&, i = 0](Vec2 at, double chance) mutable {
    double rise = i++ < 3 ? std::fmod(g.time * 14, g.all.size().y) : 0, size = 14 + 20 * chance;
    double y = at.y + rise;
    if (y > top) y -= g.all.size().y;
    if (y < -400) return;
    g.painter.arc(g.place, {at.x, y}, size / 2, 0, 360, {.width = 3, .colour = style::white.withAlpha(0.3)});
    g.painter.ellipse(g.place, Rect::around({at.x - size * 0.16, y + size * 0.16}, Vec2(1, 1) * size * 0.2), style::white.withAlpha(0.4));
  });
  g.hill({-430, -400, -415, -445, -425}, 430, Colour::hex(0xF3DFB0));
}

void spark(const Ground& g, Vec2 at, double size, Colour colour) { g.painter.polygon(g.place * Matrix::placed(at), starOutline(4, size, size * 0.24), colour); }

void drawSpace(const Ground& g) {
  g.fill({Colour::hex(0x1F1B4F), Colour::hex(0x4B3A8C)});
  const Colour dust = Colour::hex(0x6A52AC, 0.45);
  g.scatter(90, 3, [&](Vec2 at, double chance) {
    g.painter.ellipse(g.place, Rect::around(at, Vec2(1, 1) * (3 + 6 * chance * chance)), style::white.withAlpha(0.35 + 0.5 * chance));
  });
  g.hill({-260, -190, -200, -290, -310, -230}, 430, dust);
  g.hill({-330, -380, -420, -350, -300}, 480, dust);
  g.scatter(9, 11, [&, i = 0](Vec2 at, double) mutable {
    double breath = i++ % 4 == 0 ? 1 + 0.15 * std::sin(g.time * 0.8 + i) : 1;
    spark(g, at, 16 * breath, Colour::hex(0xF4E0B0, 0.85));
  });
}

void drawNight(const Ground& g) {
  g.fill({Colour::hex(0x1D2B53), Colour::hex(0x3E4C86)});
  g.scatter(40, 8, [&](Vec2 at, double chance) {
    g.painter.ellipse(g.place, Rect::around(at, Vec2(1, 1) * (4 + 4 * chance)), style::white.withAlpha(0.35 + 0.4 * chance));
  });
  // The moon, low enough to be seen beside the task, with a pale glow.
  Vec2 moon{700, 250};
  g.painter.ellipse(g.place, Rect::around(moon, {260, 260}), style::white.withAlpha(0.05));
  g.painter.ellipse(g.place, Rect::around(moon, {160, 160}), Colour::hex(0xFCEFC4));
  for (Vec2 crater : {Vec2(-28, 18), Vec2(24, -20), Vec2(14, 36)})
    g.painter.ellipse(g.place, Rect::around(moon + crater, Vec2(1, 1) * (14 + std::abs(crater.x) * 0.5)), Colour::hex(0xF0DDA6));
  g.hill({-360, -300, -290, -340, -390, -380}, 440, Colour::hex(0x18213F));
}

const Drawing meadow = backdrop<drawMeadow>("meadow"), sky = backdrop<drawSky>("sky"), sea = backdrop<drawSea>("sea"), space = backdrop<drawSpace>("space"),
              night = backdrop<drawNight>("night");
}  // namespace
