/*
 * Reads the far-off sights from a text resource and draws each one as a row of simple shapes. A
 * line holds a name, a colon and recipes parted by semicolons; each recipe becomes a shape with
 * its outline already worked out, so drawing has only to choose the colour and the call. The whole
 * list is read at the first request and kept, so a faulty recipe throws then, whichever sight was
 * asked for. Pointers from the search lead into that list, which does not change afterwards.
 */
#include "app/pictures/places/landmarks.h"

#include <array>
#include <sstream>

#include "engine/base/error.h"
#include "engine/base/resources.h"

namespace {
using Shape = Landmark::Shape;
constexpr std::pair<std::string_view, std::uint32_t> kColours[] = {
    {"red", 0xD9735C},    {"darkred", 0xB85A48}, {"cream", 0xFFF1DA},  {"wood", 0xC08F62},    {"brown", 0x946B4C}, {"blue", 0x7396CC},
    {"stone", 0xC8CDDC},  {"slate", 0x8F96B4},   {"yellow", 0xF3C866}, {"green", 0x7DB57A},   {"white", 0xFFFFFF}, {"pink", 0xF1A2B8},
    {"orange", 0xEE9A5E}, {"violet", 0xA894D6},  {"ice", 0xE3F3FB},    {"iceline", 0xB5D6E8}, {"dark", 0x6E6A8E}};
const Colour kCloth = Colour::hex(0xFFF1DA), kCabins[] = {Colour::hex(0xF1A2B8), Colour::hex(0xF3C866)};

Colour colourNamed(const std::string& word) {
  if (word.starts_with('#')) return Colour::hex(static_cast<std::uint32_t>(std::stoul(word.substr(1), nullptr, 16)));
  for (auto& [name, hex] : kColours)
    if (name == word) return Colour::hex(hex);
  throw Error("resources/landmarks.txt: no colour '", word, "'");
}

// Full width at the bottom, a share of it at the top; a bowl stands on its head.
std::vector<Vec2> roof(const Rect& r, double share) {
  double middle = r.middle().x, half = r.size().x / 2;
  std::vector<Vec2> points{r.min, {r.max.x, r.min.y}, {middle + half * share, r.max.y}};
  // A share of 0 would put this point on the one before, so it is left out and a triangle remains.
  // With a width of 100, 0.4 gives a top 40 wide and 1.5 a bowl 150 wide.
  if (share > 0) points.push_back({middle - half * share, r.max.y});
  return rounded(points, 5);
}

std::vector<Vec2> dome(const Rect& r) {
  std::vector<Vec2> points;
  constexpr int kSteps = 24;
  // Half a circle from the right foot over the top to the left, stretched to half the width and
  // the full height; i = 12 is the highest point.
  for (int i = 0; i <= kSteps; ++i) points.push_back(Vec2(r.middle().x, r.min.y) + turned({1, 0}, 180.0 * i / kSteps) * Vec2(r.size().x / 2, r.size().y));
  return points;
}

Shape shapeOf(const std::string& recipe) {
  std::istringstream words(recipe);
  std::string kind, colour;
  double a = 0, b = 0, c = 0, d = 0, extra = 3;
  words >> kind >> a >> b >> c >> d >> colour;
  // Checked before the optional last word is read, because its absence makes the stream fail too.
  // In that case extra keeps its 3.
  if (!words) throw Error("resources/landmarks.txt: '", recipe, "' has too few words");
  words >> extra;
  Shape s{Shape::Box, {{a, b}, {c, d}}, {}, colour == "pane", extra, {}};
  if (!s.pane) s.colour = colourNamed(colour);
  if (kind == "disc") s.kind = Shape::Disc;
  if (kind == "line") s.kind = Shape::Line;
  if (kind == "sails") s.kind = Shape::Sails;
  if (kind == "roof") s.kind = Shape::Outline, s.outline = roof(s.place, extra);
  if (kind == "dome") s.kind = Shape::Outline, s.outline = dome(s.place);
  // Box is the kind a shape starts with, so an unknown word is still a box here and is caught.
  if (s.kind == Shape::Box && kind != "box") throw Error("resources/landmarks.txt: no shape '", kind, "'");
  return s;
}

std::vector<Landmark> readAll() {
  std::vector<Landmark> all;
  std::istringstream lines(resourceText("resources/landmarks.txt"));
  for (std::string line; std::getline(lines, line);) {
    std::size_t colon = line.find(':');
    if (line.starts_with('#') || colon == std::string::npos) continue;
    // The reference holds only until the next emplace_back, so it must not outlive this turn of
    // the loop.
    Landmark& made = all.emplace_back(line.substr(0, colon));
    std::istringstream recipes(line.substr(colon + 1));
    for (std::string recipe; std::getline(recipes, recipe, ';');) made.shapes.push_back(shapeOf(recipe));
  }
  return all;
}

// A mill's four arms with their cloth, or a big wheel whose cabins hang upright.
void sails(const Pen& pen, const Shape& s, const Light& light, double haze, double time) {
  // The place is not a rectangle here: min is the hub, max.x the length and max.y the count. Up to
  // four make a mill, more a wheel.
  int count = static_cast<int>(s.place.max.y);
  double length = s.place.max.x, from = 20 + 5 * time;
  Colour wood = light.hazy(s.colour, haze);
  Pen hub = pen.at(s.place.min);
  if (count <= 4) {
    for (int i = 0; i < count; ++i) {
      Pen arm = hub.at({}, from + 360.0 * i / count);
      arm.box({4, 24}, {26, length}, 3, light.hazy(kCloth, std::min(haze, 0.17)));
      arm.line({{0, 0}, {0, length}}, 7, wood);
    }
    return;
  }
  hub.arc({}, length, 0, 360, 8, wood);
  for (int i = 0; i < count; ++i) hub.line({{}, turned({length, 0}, from + 360.0 * i / count)}, 4, wood);
  // The cabins' places are turned, not the pen, so they stay upright. Their own loop puts them
  // over all the spokes.
  for (int i = 0; i < count; ++i) hub.disc(turned({length, 0}, from + 360.0 * i / count), 30, light.hazy(kCabins[i % 2], haze));
}
}  // namespace

void Landmark::draw(const Pen& pen, const Light& light, double haze, double time) const {
  // The order in the resource is the order of drawing, so later shapes cover earlier ones.
  for (const Shape& s : shapes) {
    if (s.kind == Shape::Sails) {
      sails(pen, s, light, haze, time);
      continue;
    }
    Colour colour = s.pane ? light.pane(haze) : light.hazy(s.colour, haze);
    if (s.kind == Shape::Box) pen.painter.box(pen.m, s.place, s.extra, colour);
    if (s.kind == Shape::Disc) pen.painter.ellipse(pen.m, s.place, colour);
    if (s.kind == Shape::Outline) pen.painter.polygon(pen.m, s.outline, colour);
    if (s.kind == Shape::Line) pen.line({s.place.min, s.place.max}, s.extra, colour);
  }
}

const std::vector<Landmark>& landmarks() {
  // If reading throws, the list stays unmade and the next call tries again.
  static const std::vector<Landmark> all = readAll();
  return all;
}

const Landmark* findLandmark(std::string_view name) {
  for (const Landmark& l : landmarks())
    if (l.name == name) return &l;
  return nullptr;
}
