// Indoors: room, theatre, table. Season, hour and weather are seen through the window; the room itself stays light.
#include <array>

#include "app/pictures/places/place.h"

namespace {
constexpr Colour rgb(std::uint32_t hex) { return Colour::hex(hex); }
constexpr Colour kWhite = rgb(0xFFFFFF), kLamp = rgb(0xFFEFD9);

struct Look {
  std::string_view name;
  Colour wall, lower, floor;
};
constexpr Look kRooms[] = {
    {"kitchen", rgb(0xFBE9CF), rgb(0xF6DDBB), rgb(0xDDA77B)},  {"workshop", rgb(0xDDE6EA), rgb(0xCFDBE1), rgb(0xC9A27C)},
    {"library", rgb(0xDCE8D2), rgb(0xCEDEC2), rgb(0xB98A63)},  {"laboratory", rgb(0xDDF0F0), rgb(0xCCE6E7), rgb(0xB9C9D6)},
    {"playroom", rgb(0xFFE6DC), rgb(0xFCD8CB), rgb(0xE3B98D)}, {"studio", rgb(0xF1E6F5), rgb(0xE6D7EE), rgb(0xD3AE8C)},
};

// What is seen through the pane, around its middle.
void view(const Place& p, Vec2 at) {
  constexpr Colour kFar[] = {rgb(0xD6EDAE), rgb(0xC3E59A), rgb(0xF0E0A4), rgb(0xC9DDED)},
                   kNear[] = {rgb(0xA8DA78), rgb(0x9FD36A), rgb(0xD8C074), rgb(0xDFEBF4)};
  Pen pen = p.pen.at(at);
  p.painter.pushClip(pen.m, {{-165, -165}, {165, 165}});
  pen.box({-165, -165}, {165, 165}, 0, {p.light.high, p.light.low});
  if (p.light.hour == Hour::Night) pen.disc({60, 70}, 70, rgb(0xFCEFC4));
  p.cloud(at + Vec2(30 * std::sin(0.1 * p.time), 70), 0.7, p.light.hour == Hour::Night ? 0.35 : 0.8);
  pen.ellipse({-90, -190}, {460, 260}, p.light.lit(p.ofSeason(kFar)));
  p.tree(Place::Round, at + Vec2(-70, -90), 0.8, 0);
  pen.ellipse({120, -210}, {420, 240}, p.light.lit(p.ofSeason(kNear)));
  p.painter.popClip();
}

void drawRoom(const Place& p) {
  const Look& look = *std::ranges::find(kRooms, p.words.room, &Look::name);
  Light lamp;  // falls on all but what is behind the pane
  lamp.shine = p.light.lampsAreOn() ? kLamp : kWhite;
  lamp.air = lamp.lit(look.wall);
  double side = -p.words.side(50);

  p.band(-330, p.top(), lamp.lit(look.wall));
  p.band(-330, -150, lamp.lit(look.lower));
  p.band(-158, -144, lamp.lit(lerp(look.lower, kWhite, 0.55)));

  Vec2 window(690 * side, 130);
  Pen frame = p.pen.at(window);
  Colour white = lamp.lit(kWhite);
  frame.box({-185, -185}, {185, 185}, 18, white);
  view(p, window);
  frame.box({-7, -165}, {7, 165}, 0, white);
  frame.box({-165, -7}, {165, 7}, 0, white);
  frame.box({-199, -205}, {199, -179}, 8, white);

  p.band(Place::kBelow, -330, lamp.lit(look.floor));
  p.band(-342, -318, lamp.lit(lerp(look.floor, kWhite, 0.5)));
  constexpr std::array<Colour, 5> kRugs{rgb(0xF0B9AE), rgb(0xB9D6E4), rgb(0xC6DDB0), rgb(0xF2D99B), rgb(0xD6C3E8)};
  Colour rug = kRugs[static_cast<std::size_t>(p.words.choice(6, 5))];
  p.pen.ellipse({0, -440}, {1240, 150}, lamp.lit(rug));
  p.pen.ellipse({0, -438}, {1120, 120}, lamp.lit(lerp(rug, kWhite, 0.3)));
  if (!p.light.lampsAreOn())
    p.pen.corners({{420 * side - 150, -342}, {420 * side + 150, -342}, {330 * side + 170, -470}, {330 * side - 190, -470}}, 0, kWhite.withAlpha(0.14));

  double at = -720 * side;
  for (const Landmark* furniture : p.words.landmarks) {
    furniture->draw(p.pen.at({at, -352}, 0, {1.7, 1.7}), lamp, 0.28, p.time);
    at = -at;
  }
}

void drawTheatre(const Place& p) {
  constexpr std::array<Colour, 4> kCloths{rgb(0xD9735C), rgb(0x7F8FCB), rgb(0x9E7FC0), rgb(0x5FA79A)};
  Colour cloth = kCloths[static_cast<std::size_t>(p.words.choice(2, 4))], wall = lerp(cloth, rgb(0xFFF3DF), 0.78);
  p.band(-330, p.top(), {wall, lerp(wall, kWhite, 0.4)});
  p.pen.ellipse({0, -330}, {1500, 1240}, kWhite.withAlpha(0.3));
  p.band(Place::kBelow, -330, rgb(0xDDAA78));
  p.band(-344, -318, rgb(0xC98F5F));
  for (int side : {-1, 1}) {
    int fold = 0;
    for (double x : {1150, 1058, 966, 874, 782}) {
      bool raised = ++fold % 2 == 0;
      Colour colour = lerp(raised ? cloth : cloth.times(0.92), wall, 0.18);
      p.pen.box({side * x - 66, raised ? -380.0 : -392.0}, {side * x + 66, p.top() + 60}, 34, colour);
    }
  }
}

// For boards that fill the screen: only the light of a window lies on it.
void drawTable(const Place& p) {
  constexpr std::array<Colour, 6> kTops{rgb(0xFBF1DC), rgb(0xDFF1E2), rgb(0xDDEBF8), rgb(0xFCE5E2), rgb(0xECE5F6), rgb(0xEFD3AC)};
  Colour top = kTops[static_cast<std::size_t>(p.words.choice(2, 6))];
  p.fill(p.light.lampsAreOn() ? top * rgb(0xFFEBDA) : top);
  double slant = p.light.hour == Hour::Morning ? 260 : 120;
  for (int i = 0; i < 4; ++i) {
    double x = -900 + 900 * p.words.chance(3) + 330 * i;
    for (auto [low, high] : {std::pair(30.0, 670.0), {-700.0, -60.0}}) {
      auto corner = [&](double x, double y) { return Vec2(x + slant * y / 700, y); };
      p.pen.corners({corner(x, low), corner(x + 270, low), corner(x + 270, high), corner(x, high)}, 0, kWhite.withAlpha(0.3));
    }
  }
  for (double y : {-490, 490}) p.band(y - 5, y + 5, top.times(0.93));
}

const Drawing room = land<drawRoom, false>("room"), theatre = land<drawTheatre, false>("theatre"), table = land<drawTable, false>("table");
}  // namespace
