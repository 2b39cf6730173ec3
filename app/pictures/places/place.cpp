#include "app/pictures/places/place.h"

#include <array>

#include "engine/base/numbers.h"

namespace {
template <class T>
bool take(std::string_view word, std::initializer_list<std::string_view> names, T& into, int first = 0) {
  auto found = std::find(names.begin(), names.end(), word);
  if (found == names.end()) return false;
  into = static_cast<T>(first + (found - names.begin()));
  return true;
}

Light lightOf(const PlaceWords& w) { return Light::of(w.hour, w.weather, w.number ? w.choice(4, 4) : 0, w.number ? w.choice(5, 4) : 0); }
}  // namespace

PlaceWords::PlaceWords(const Sketch& sketch) {
  constexpr std::array<std::string_view, 6> kRooms{"kitchen", "workshop", "library", "laboratory", "playroom", "studio"};
  for (std::string_view word : sketch.words) {
    if (take(word, {"spring", "summer", "autumn", "winter"}, season) || take(word, {"morning", "day", "evening", "night"}, hour) ||
        take(word, {"cloudy", "rain", "snow", "mist", "rainbow"}, weather, 1))
      continue;
    if (std::ranges::find(kRooms, word) != kRooms.end())
      room = word;
    else if (auto value = readInt(word))
      number = *value;
    else if (const Landmark* landmark = findLandmark(word))
      landmarks.push_back(landmark);
    else if (unknown.empty())
      unknown = word;
  }
}

double PlaceWords::chance(int n) const {
  auto s = (97 * static_cast<std::uint32_t>(number) + static_cast<std::uint32_t>(n)) * 2654435761u + 12345u;
  s ^= s >> 15, s *= 2246822519u;
  s ^= s >> 13, s *= 3266489917u;
  s ^= s >> 16;
  return s / 4294967296.0;
}

Place::Place(Painter& painter, const Matrix& at, const Sketch& s)
    : Scenery{painter, at, Rect::around({}, s.size), s.time}, words(s), light(lightOf(words)), pen{painter, at} {}

// --- Hills, and what stands on them ---

double Place::height(const Ridge& r, double x) const {
  double shift = 6.28 * words.chance(static_cast<int>(r.y));
  return r.y + r.swell * (0.65 * std::sin(x / r.length + shift) + 0.35 * std::sin(x / (0.43 * r.length) + 2.3 * shift));
}

void Place::hill(const Ridge& ridge, Colour colour, double down) const {
  constexpr double kStep = 80;  // nobody sees a corner in swells as long as these
  std::vector<Vec2> points;
  double x = left(), floor = std::max(down, bottom());
  for (; x < right() + kStep; x += kStep) points.push_back({x, height(ridge, x)});
  points.push_back({x - kStep, floor});
  points.push_back({left(), floor});
  painter.polygon(place, points, colour);
}

void Place::tree(Tree kind, Vec2 foot, double size, double haze) const {
  auto colour = [&](std::uint32_t hex) { return light.hazy(Colour::hex(hex), haze); };
  Pen here = pen.at(foot, 0, {size, size});
  if (kind == Round) {
    constexpr std::uint32_t kLeaves[] = {0xF3A9C4, 0x5FA84B, 0xDE8A45, 0xB9D0E2}, kSpots[] = {0xFBCBDB, 0x7DC065, 0xF0AE62, 0xF4FAFF};
    Colour leaves = colour(ofSeason(kLeaves));
    here.box({-8, 0}, {8, 70}, 4, colour(0x9A6B3F));
    here.disc({-26, 72}, 62, leaves);
    here.disc({28, 74}, 62, leaves);
    here.disc({0, 96}, 100, leaves);
    here.disc({-14, 108}, 38, colour(ofSeason(kSpots)));
  }
  if (kind == Fir) {
    Colour green = colour(isWinter() ? 0x8FB5B8 : 0x4F9468);
    here.box({-7, 0}, {7, 30}, 2, colour(0x9A6B3F));
    here.corners({{-52, 22}, {52, 22}, {0, 92}}, 6, green);
    here.corners({{-43, 62}, {43, 62}, {0, 132}}, 6, green);
    here.corners({{-34, 102}, {34, 102}, {0, 172}}, 6, colour(isWinter() ? 0xF4FAFF : 0x67AB7B));
  }
  if (kind == Palm) {
    here.softLine({{0, 0}, {6, 60}, {22, 124}}, 13, colour(0x9A6B3F));
    for (double turn : {-70, -20, 20, 70, 125, -125}) here.at({22, 124}, turn).corners({{0, 0}, {16, 34}, {6, 84}, {-12, 40}}, 0, colour(0x63AE62));
  }
  if (kind == Cactus) {
    Colour green = colour(0x7FB587);
    here.line({{0, 0}, {0, 104}}, 30, green);
    here.line({{0, 40}, {-36, 44}, {-36, 74}}, 20, green);
    here.line({{0, 54}, {34, 58}, {34, 92}}, 20, green);
  }
}

void Place::furnish(const Ridge& ridge, Tree kind, int trees, double size) const {
  constexpr double kToLandmark = 178, kToTree = 74;
  double first = words.side(50);
  std::vector<double> taken;
  for (int i = 0; i < static_cast<int>(words.landmarks.size()); ++i) {
    double side = i % 2 ? -first : first, x = side * (i < 2 ? 690 + 90 * words.chance(51 + i) : 430);
    words.landmarks[static_cast<std::size_t>(i)]->draw(pen.at({x, height(ridge, x) - 8}, 0, Vec2(1.5, 1.5) * size), light, 0.28, time);
    taken.push_back(x);
  }
  std::size_t marks = taken.size();
  for (int i = 0; i < 40 && static_cast<int>(taken.size() - marks) < trees; ++i) {
    double x = (i < 14 ? 560 + 380 * words.chance(60 + i) : 960 + 340 * words.chance(60 + i)) * (i % 2 ? -1 : 1);
    bool free = true;
    for (std::size_t k = 0; k < taken.size(); ++k) free = free && std::abs(taken[k] - x) >= (k < marks ? kToLandmark : kToTree);
    if (!free) continue;
    taken.push_back(x);
    if (x > left() - 90 && x < right() + 90) tree(kind, {x, height(ridge, x) - 6}, size * (0.72 + 0.4 * words.chance(110 + i)));
  }
}

void Place::flowers(const Ridge& ridge) const {
  if (isWinter()) return;
  for (int i = 0; i < 8; ++i) {
    double x = -1150 + 2300 * (i + 0.8 * words.chance(130 + i)) / 8;
    Vec2 at(x, height(ridge, x) - 22 - 20 * words.chance(140 + i));
    if (words.season == Season::Autumn) {
      pen.at(at, 40 * words.chance(i)).ellipse({}, {26, 12}, light.lit(Colour::hex(0xE79A55)));
      continue;
    }
    Colour petals = light.lit(i % 3 == 0 ? Colour::hex(0xFB9DC6) : Colour::hex(0xFFFFFF));
    for (int k = 0; k < 5; ++k) pen.disc(at + turned({0, 9}, 72 * k), 14, petals);
    pen.disc(at, 13, light.lit(Colour::hex(0xFFC93C)));
  }
}

template <class F>
void Place::strew(const Ridge& ridge, F&& draw) const {
  constexpr int kCount = 16;
  for (int i = 0; i < kCount; ++i) {
    double x = -1250 + 2500 * (i + 0.8 * words.chance(700 + i)) / kCount, y = height(ridge, x) - 70 - 330 * words.chance(720 + i);
    if (y > bottom() && x > left() && x < right()) draw(Vec2(x, y), words.chance(740 + i));
  }
}

void Place::tufts(const Ridge& ridge, Colour ground) const {
  Colour blade = ground.times(0.93);
  strew(ridge, [&](Vec2 at, double chance) {
    double high = 16 + 12 * chance;
    for (int lean : {-1, 0, 1}) pen.line({at + Vec2(5 * lean, 0), at + Vec2(13 * lean, high - 5 * std::abs(lean))}, 6, blade);
  });
}

void Place::ripples(const Ridge& ridge, Colour ground) const {
  Colour shade = ground.times(0.96);
  strew(ridge, [&](Vec2 at, double chance) {
    Vec2 half(30 + 60 * chance, 0);
    pen.line({at - half, at + half}, 7, shade);
  });
}

void Place::water(double top, double bottom, Colour colour) const {
  Colour lit = light.lit(colour);
  band(bottom, top, {lerp(lit, light.low, 0.4), lerp(lit, light.high, light.hour == Hour::Evening ? 0.5 : 0.1)});
  for (int i = 0; i < 7; ++i) {
    double x = -1000 + 2000 * (i + 0.8 * words.chance(240 + i)) / 7, y = top - 24 - (top - bottom - 70) * words.chance(250 + i);
    double half = 40 + 50 * words.chance(260 + i);
    pen.line({{x - half, y}, {x + half, y}}, 5, Colour::hex(0xFFFFFF, 0.35));
  }
}
