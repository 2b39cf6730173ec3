// Sand, stone and ice: coast, quay, town, desert, ice. And where there is no land: sky, sea, space.
#include <array>

#include "app/pictures/places/place.h"

namespace {
constexpr Colour rgb(std::uint32_t hex) { return Colour::hex(hex); }
constexpr Colour kWhite = rgb(0xFFFFFF);
constexpr Ridge kNear{-290, 22, 450};

// Where one stands: sand, snow or stone.
void foreground(const Place& p, const Ridge& ridge, Colour colour) {
  // Lit once and handed to both calls, so the ripples start from the very colour of the hill.
  Colour ground = p.light.lit(colour);
  p.hill(ridge, ground);
  p.ripples(ridge, ground);
}

// Painted from back to front, as in the other lands here: what comes later covers what came
// before, so the order of the calls is the order of depth.
void drawCoast(const Place& p) {
  p.sky(-60);
  p.water(-70, -330, rgb(0x7CC7DF));
  p.mist(-90);
  constexpr Ridge kDune{-215, 26, 380};
  p.hill(kDune, p.light.lit(rgb(p.isWinter() ? 0xEFE9DC : 0xF8E6BF)), -390);
  // Palms stand here in summer and firs in the other three seasons, while the sand changes colour
  // in winter alone.
  p.furnish(kDune, p.words.season == Season::Summer ? Place::Palm : Place::Fir, 3, 1.15);
  foreground(p, {-300, 20, 450}, rgb(p.isWinter() ? 0xE6E2D8 : 0xF3DBA9));
}

void drawQuay(const Place& p) {
  p.sky(-60);
  p.water(-70, -330, rgb(0x7CC7DF));
  p.mist(-90);
  // The things stand on a level line at -205, exactly where the quay's upper edge is drawn next.
  p.furnish({-205, 0, 400}, Place::NoTree, 0, 1.2);
  p.band(-300, -205, p.light.lit(rgb(0xD9DCE6)));
  // This covers the lighter band up to -228 and leaves 23 of it as the edge of the quay. The
  // ground below starts at -285, 15 above the lower end of both, so no gap can open.
  p.band(-300, -228, p.light.lit(rgb(0xC3C8D8)));
  p.band(Place::kBelow, -285, p.light.lit(rgb(0xE2CDAE)));
  // The joints are 62 apart, the first one 62 below the ground's edge at -285. The loop runs to
  // the bottom of the view, so a taller screen gets more of them.
  for (double y = -347; y > p.bottom(); y -= 62) p.band(y - 2, y + 2, p.light.lit(rgb(0xD2BA97)));
}

void drawTown(const Place& p) {
  constexpr std::array<Colour, 6> kWalls{rgb(0xF7C9A9), rgb(0xF4DFA6), rgb(0xBFDDE9), rgb(0xDCC7EA), rgb(0xF3B8B4), rgb(0xCFE3B8)};
  constexpr double kHaze = 0.35;
  p.sky(-140);
  Colour roof = p.light.hazy(rgb(p.isWinter() ? 0xF4FAFF : 0xC98973), kHaze);
  double x = -2000;  // so that a street stays the same on every screen
  // Houses left of the view are still counted and measured, though not drawn. Starting at the left
  // edge instead would give each house other numbers on another screen.
  for (int i = 0; x < p.right(); ++i) {
    // Width, height, colour and shape each have their own run of numbers. The runs start 40 apart
    // (310, 350, 390, 430), so they do not meet within the first 40 houses.
    double w = 104 + 70 * p.words.chance(310 + i), high = 90 + 110 * p.words.chance(350 + i), shape = p.words.chance(430 + i);
    // A house 200 high with its middle within 520 of the centre becomes 124 high, and its top
    // drops from 50 to -26.
    if (std::abs(x + w / 2) < 520) high *= 0.62;  // behind the board
    double top = high - 150;
    if (x + w > p.left()) {
      p.pen.box({x, -260}, {x + w, top}, 3, p.light.hazy(kWalls[static_cast<std::size_t>(p.words.choice(390 + i, 6))], kHaze));
      // A shape below 0.3 leaves the house with a flat top. The same number places the window,
      // between 0.3 and 0.7 of the width.
      if (shape >= 0.3) p.pen.corners({{x - 8, top - 2}, {x + w + 8, top - 2}, {x + w / 2, top + 50}}, 4, roof);
      // Every third house, beginning with the first, has no window.
      if (i % 3)
        p.pen.box(Vec2(x + w * (0.3 + 0.4 * shape), top - 48) - Vec2(13, 17), Vec2(x + w * (0.3 + 0.4 * shape), top - 48) + Vec2(13, 17), 5,
                  p.light.pane(kHaze));
    }
    x += w + 6;
  }
  p.mist(-190);
  p.furnish({-225, 0, 400}, Place::Round, 6);
  constexpr Colour kGreen[] = {rgb(0xBEE392), rgb(0xAEDB7B), rgb(0xE5CF88), rgb(0xD5E5F1)};
  p.hill({-222, 3, 600}, p.light.lit(p.ofSeason(kGreen)), -300);
  foreground(p, {-268, 3, 700}, rgb(p.isWinter() ? 0xE3E9F1 : 0xEADFD2));
}

void drawDesert(const Place& p) {
  p.sky(-120);
  for (int i = 0; i < 2; ++i) {
    // One rock on either side, its middle at least 380 from the centre, which keeps the middle of
    // the view open.
    double x = (i ? 1 : -1) * (380 + 160 * p.words.chance(290 + i)), w = 150 + 80 * p.words.chance(292 + i), h = 10 + 90 * p.words.chance(294 + i);
    // The top runs from -0.8 to 0.7 of the half width, so the rock is a little lopsided. Its foot
    // at -220 vanishes behind the dune, which is drawn later.
    p.pen.corners({{x - w, -220}, {x - 0.8 * w, h}, {x + 0.7 * w, h}, {x + w, -220}}, 18, p.light.hazy(rgb(0xDE9C78), 0.45));
  }
  constexpr Ridge kDune{-120, 40, 300};
  p.hill(kDune, p.light.lit(rgb(0xF7D9A4)), -330);
  p.furnish(kDune, Place::Cactus, 4);
  p.hill({-205, 32, 380}, p.light.lit(rgb(0xF2C98C)), -390);
  foreground(p, kNear, rgb(0xEBBB7B));
}

void drawIce(const Place& p) {
  p.sky(-80);
  for (int i = 0; i < 3; ++i) {
    double x = -760 + 700 * i + 200 * p.words.chance(300 + i), w = 210 + 90 * p.words.chance(303 + i), h = 60 + 110 * p.words.chance(306 + i);
    p.pen.corners({{x - w, -150}, {x - 0.55 * w, h - 60}, {x - 0.1 * w, h - 100}, {x + 0.3 * w, h}, {x + w, -150}}, 16, p.light.hazy(rgb(0xC6E3F2), 0.25));
    // The darker face shares the peak and the right foot with the iceberg, so those three values
    // must change together. The feet at -150 lie below the waterline at -100.
    p.pen.corners({{x + 0.05 * w, -150}, {x + 0.3 * w, h}, {x + w, -150}}, 12, p.light.hazy(rgb(0xA7D0E8), 0.25));
  }
  p.water(-100, -260, rgb(0x7FC3DE));
  constexpr Ridge kFloe{-190, 14, 300};
  p.hill(kFloe, p.light.lit(rgb(0xEEF6FB)), -380);
  p.furnish(kFloe, Place::NoTree, 0, 1.1);
  foreground(p, kNear, rgb(0xDFECF5));
}

void drawSky(const Place& p) {
  p.sky(-330);
  p.furnish({-120, 30, 300}, Place::NoTree, 0, 1.1);
  constexpr double kTops[] = {-260, -335, -410}, kWhiteness[] = {0.3, 0.44, 0.58};
  for (int k = 0; k < 3; ++k) {
    Colour colour = lerp(p.light.low, p.light.lit(kWhite), kWhiteness[k]);
    // The upper layers are 130 high and the tops 75 apart, so each reaches 55 below the next top.
    // The last one goes all the way down.
    p.band(k == 2 ? Place::kBelow : kTops[k] - 130, kTops[k], colour);
    for (int i = 0; i < 11; ++i) {
      // A layer has 11 puffs and takes its numbers 20 further on, so no two layers share one.
      double v = 210 + 110 * p.words.chance(560 + i + 20 * k);
      p.pen.ellipse({-1250 + 250 * i + 90 * p.words.chance(520 + i + 20 * k), kTops[k] - 6}, {v, 0.62 * v}, colour);
    }
  }
}

void drawSea(const Place& p) {
  struct Depth {
    Colour high, low, ridge, sand;
    Colour weeds[3];
  };
  // One row for each hour, in the order of the values of the light's hour, which is used as the
  // index.
  constexpr Depth kDepths[] = {
      {rgb(0x237DA6), rgb(0x1F6E98), rgb(0x2582A8), rgb(0xD3CBA2), {rgb(0x8C6C92), rgb(0x1F8086), rgb(0x348E84)}},
      {rgb(0x1B6C97), rgb(0x12557C), rgb(0x1A6D9C), rgb(0xD1CAA8), {rgb(0x886388), rgb(0x1A777D), rgb(0x2F867B)}},
      {rgb(0x3B5FA6), rgb(0x2A4685), rgb(0x3A5797), rgb(0x848188), {rgb(0x905E8B), rgb(0x237280), rgb(0x38807E)}},
      {rgb(0x17406F), rgb(0x0F2C52), rgb(0x172960), rgb(0x2D3A66), {rgb(0x875579), rgb(0x19696E), rgb(0x2E776C)}},
  };
  const Depth& depth = kDepths[static_cast<int>(p.light.hour)];
  p.fill({depth.high, depth.low});
  for (double x : {-740.0, -160.0, 420.0}) {
    // The same chance serves all three shafts of light, so they shift together and stay 580 apart.
    double at = x + 200 * p.words.chance(1), top = p.top();
    p.pen.corners({{at - 70, top}, {at + 110, top}, {at + 420, -420}, {at + 60, -420}}, 0,
                  {kWhite.withAlpha(p.light.lampsAreOn() ? 0.05 : 0.09), kWhite.withAlpha(0)});
  }
  p.hill({-250, 50, 360}, depth.ridge, -470);
  p.furnish({-380, 22, 430}, Place::NoTree, 0, 1.25);
  for (int i = 0; i < 9; ++i) {
    // The weeds alternate between the sides, at least 600 from the centre. Only the first two
    // sway, and x in the sine keeps them out of step.
    double x = (600 + 640 * p.words.chance(600 + i)) * (i % 2 ? -1 : 1), high = 120 + 110 * p.words.chance(610 + i),
           sway = i < 2 ? 8 * std::sin(0.7 * p.time + x) : 0;
    std::vector<Vec2> points;
    // The sway grows with k / 4: none at the foot, the full 8 at the tip. The foot at -430 is
    // buried by the sand, which is therefore drawn last.
    for (int k = 0; k <= 4; ++k) points.push_back({x + (k % 2 ? 14 : -10) + sway * k / 4, -430 + high * k / 4});
    // The points are in a vector, which the pen's lines do not take, so this goes to the painter
    // directly.
    p.painter.line(p.place, smooth(points), {.width = 20, .colour = depth.weeds[i % 3]});
  }
  p.hill({-400, 22, 430}, depth.sand);
}

void drawSpace(const Place& p) {
  constexpr std::pair<Colour, Colour> kSkies[] = {
      {rgb(0x1F1B4F), rgb(0x4B3A8C)}, {rgb(0x14294F), rgb(0x2C568B)}, {rgb(0x3A1B4F), rgb(0x83397A)}, {rgb(0x123A4A), rgb(0x276A70)}};
  // Without a number the sky is the first one; with a number it is one of the four.
  auto [high, low] = kSkies[p.words.number ? p.words.choice(2, 4) : 0];
  p.fill({high, low});
  // Squaring the chance favours small stars: 0.5 gives a size of 4.5, and 1 gives 9.
  p.scatter(70, p.words.number + 3, [&](Vec2 at, double chance) { p.pen.disc(at, 3 + 6 * chance * chance, kWhite.withAlpha(0.3 + 0.45 * chance)); });
  Colour dust = lerp(low, kWhite, 0.09);
  constexpr Ridge kHills{-210, 40, 400}, kGround{-330, 30, 460};
  p.hill(kHills, dust.times(0.9), -420);
  p.furnish(kHills, Place::NoTree, 0, 1.15);
  p.hill(kGround, dust);
  for (int i = 0; i < 5; ++i) {
    // Each crater keeps to its own fifth of the 2000, 400 wide, and uses at most 320 of it: i = 2
    // lies between -200 and 120.
    double v = 80 + 90 * p.words.chance(640 + i), x = -1000 + 2000 * (i + 0.8 * p.words.chance(620 + i)) / 5;
    p.pen.ellipse({x, p.height(kGround, x) - 60 - 50 * p.words.chance(630 + i)}, {v, 0.3 * v}, dust.times(0.86));
  }
}

const Drawing coast = land<drawCoast>("coast"), quay = land<drawQuay>("quay"), town = land<drawTown>("town"), desert = land<drawDesert>("desert"),
              ice = land<drawIce>("ice"), sky = land<drawSky>("sky"), sea = land<drawSea>("sea"), space = land<drawSpace>("space");
}  // namespace
