// Water, weight and warmth: "beaker:300:500" holds 300 of 500, "cup:0.5:orange" is half full, "scales:0.4" leans to the right (-1 to 1, of 11
// degrees, "scales:0.4:22" of 22), "kitchen-scale:650:1000" shows 650, "weight:500g" says what it weighs, "temperature:25".
#include "app/pictures/brush.h"

namespace {
const Colour kWater = Colour::hex(0x4FB6F2), kSteel = Colour::hex(0xC6CCDB), kWall = Colour::hex(0x9FC4DA), kGlass = Colour::hex(0xEAF5FB);

// The words are amount, capacity, colour and slope. With "beaker:300:500" the share is 0.6, so the
// water rises 162 of the 270 and ends at 4. The slope, up to 20 either way, tilts the surface.
void drawBeaker(Painter& p, const Matrix& m, const Sketch& s) {
  // The capacity comes first because it is the upper limit of the amount: 600 in a beaker of 500
  // is an Error, not a full beaker. Without a first word it is filled to 60 percent.
  double most = amountAt(s, 1, 500, 1e-3, 1e6), full = amountAt(s, 0, most * 0.6, 0, most) / most;
  constexpr double kBottom = -158, kHigh = 270;  // of what it can hold
  Colour water = colourAt(s, 2, kWater);
  p.polygon(m, rounded(Points{{-126, -170}, {126, -170}, {126, 146}, {150, 170}, {-126, 170}}, 26), kWall);
  p.polygon(m, rounded(Points{{-116, -160}, {116, -160}, {116, 150}, {136, 170}, {-116, 170}}, 18), kGlass);
  // waterIn also draws a surface, so an empty beaker has to skip it or a film of water would lie
  // on the bottom.
  if (full > 0) {
    waterIn(p, m, 114, kBottom, kBottom + kHigh * full, water, amountAt(s, 3, 0, -20, 20));
  }
  // The long marks stand a fifth of the capacity apart, 54 units each, on the same scale as the
  // water. Their numbers are rounded to whole ones: 500 gives 100, 200 and so on up to 500.
  for (int i = 1; i <= 5; ++i) {
    double y = kBottom + kHigh * i / 5;
    p.line(m, Points{{-108, y}, {-52, y}}, {.width = 6, .colour = style::ink});
    // Half a step above the long mark. The fifth has none, for it would lie above the capacity.
    if (i < 5) p.line(m, Points{{-108, y + kHigh / 10}, {-78, y + kHigh / 10}}, {.width = 4, .colour = style::ink.withAlpha(0.6)});
    std::string number = std::to_string(static_cast<int>(std::lround(most * i / 5)));
    write(p, m, {26, y}, number, 50);
  }
  shine(p, m, {102, -120}, {102, 110}, 9);
}

void drawCup(Painter& p, const Matrix& m, const Sketch& s) {
  double full = amountAt(s, 0, 0.7, 0, 1);
  // The wall leans outwards by 0.13 for each unit of height: 60.7 at the foot, 86.7 at the rim.
  // Wall, glass and drink all take their corners from here, so they stay parallel.
  auto side = [](double y) { return 62 + (y + 90) * 0.13; };  // half as wide as the cup is there
  p.polygon(m, rounded(Points{{-side(-100), -100}, {side(-100), -100}, {side(100), 100}, {-side(100), 100}}, 14), kWall);
  p.polygon(m, rounded(Points{{-side(-92) + 8, -92}, {side(-92) - 8, -92}, {side(100) - 8, 100}, {8 - side(100), 100}}, 8), kGlass);
  if (full > 0) {
    // A full cup ends at 80, which leaves 20 free below the rim; half full ends at -4.
    double low = -88, top = low + 168 * full;
    Colour drink = colourAt(s, 1, kWater);
    p.polygon(m, rounded(Points{{-side(low) + 9, low}, {side(low) - 9, low}, {side(top) - 9, top}, {-side(top) + 9, top}}, 8), drink);
    p.ellipse(m, Rect::around({0, top}, {2 * side(top) - 18, 14}), lit(drink));
  }
  shine(p, m, {-52, -60}, {-62, 74}, 9);
}

void drawScales(Painter& p, const Matrix& m, const Sketch& s) {
  // The first word is clamped, not refused, so a difference of 5 simply leans as far as 1 does.
  // "scales:0.4" gives 0.4 * 11 = 4.4 degrees, "scales:0.4:22" gives 8.8.
  double lean = std::clamp(amountAt(s, 0, 0, -1e6, 1e6), -1.0, 1.0) * amountAt(s, 1, 11, 0, 30);
  groundShadow(p, m, {0, -178}, 420);
  toy(p, m, {{-130, -180}, {130, -132}}, 22, style::numbers);
  p.polygon(m, rounded(Points{{-36, -136}, {36, -136}, {14, 66}, {-14, 66}}, 8), style::numbers);
  p.polygon(m, Points{{10, -132}, {34, -132}, {14, 62}, {4, 62}}, shaded(style::numbers));
  // Turned about the hub at (0, 60). Negative angles turn clockwise, so a positive lean lowers the
  // right end.
  Matrix beam = m * Matrix::placed({0, 60}, -lean);
  toy(p, beam, Rect::around({}, {520, 30}), 15, style::sun, {0, 8});
  disc(p, m, {0, 60}, 54, style::ink);
  disc(p, m, {0, 60}, 20, style::white);
  // The pans stay level on their posts.
  for (int side : {-1, 1}) {
    // The end of the beam is worked out in the coordinates of the whole picture, not of the beam;
    // drawn with `beam`, the pans would tilt too. At 11 degrees the right end sinks from 60 to
    // about 15. Pivot and angle must match those of the beam.
    Vec2 end = Vec2(0, 60) + turned({side * 235.0, 0}, -lean);
    p.line(m, Points{end, end + Vec2(0, 40)}, {.width = 16, .colour = shaded(kSteel)});
    disc(p, m, end, 26, style::ink);
    p.polygon(m * Matrix::placed(end + Vec2(0, 56)), rounded(Points{{-112, 22}, {-70, -22}, {70, -22}, {112, 22}}, 14), shaded(kSteel));
    p.box(m, Rect::around(end + Vec2(0, 74), {232, 20}), 10, kSteel);
  }
}

void drawKitchenScale(Painter& p, const Matrix& m, const Sketch& s) {
  // A share of one whole turn: 650 of 1000 is 0.65, which turns the hand 234 degrees clockwise.
  // The full capacity brings it back to the top, where 0 stands.
  double most = amountAt(s, 1, 1000, 1e-3, 1e6), shown = amountAt(s, 0, 0, 0, most) / most;
  groundShadow(p, m, {0, -206}, 380);
  p.box(m, {{-26, 110}, {26, 180}}, 6, shaded(kSteel));
  p.polygon(m, rounded(Points{{-170, -206}, {170, -206}, {128, 150}, {-128, 150}}, 34), shaded(style::rods[1]));
  p.polygon(m, rounded(Points{{-166, -194}, {158, -194}, {118, 150}, {-128, 150}}, 34), style::rods[1]);
  toy(p, m, {{-180, 168}, {180, 206}}, 18, kSteel, {0, 12});
  const Vec2 middle(0, -34);
  disc(p, m, middle, 276, style::white);
  // Twenty marks, 18 degrees apart. Each fifth one is longer and thicker and falls on a quarter
  // turn, where a number stands.
  for (int i = 0; i < 20; ++i) {
    Vec2 out = turned({0, 1}, -18 * i);
    p.line(m, Points{middle + out * (i % 5 ? 120 : 112), middle + out * 128}, {.width = i % 5 ? 4.0 : 7.0, .colour = style::ink});
  }
  // For 1000 these are 0, 250, 500 and 750, clockwise from the top. The capacity itself would fall
  // on the 0 and is left out. The factor 0.87 draws the numbers at the sides inwards, from 84 to
  // 73, away from the marks.
  for (int i = 0; i < 4; ++i) write(p, m, middle + turned({0, 84}, -90 * i) * Vec2(0.87, 1), std::to_string(static_cast<int>(std::lround(most * i / 4))), 34);
  p.line(m * Matrix::placed(middle, -360 * shown), Points{{0, -24}, {0, 98}}, {.width = 11, .colour = style::adding});
  disc(p, m, middle, 34, style::ink);
}

void drawWeight(Painter& p, const Matrix& m, const Sketch& s) {
  const Colour iron = Colour::hex(0x5F6A96);
  p.box(m, {{-12, 40}, {12, 64}}, 4, shaded(iron));
  p.ellipse(m, Rect::around({0, 70}, {60, 34}), iron);
  p.polygon(m, rounded(Points{{-80, -86}, {80, -86}, {58, 46}, {-58, 46}}, 18), shaded(iron));
  p.polygon(m, rounded(Points{{-78, -78}, {72, -78}, {50, 46}, {-58, 46}}, 18), iron);
  std::string_view says = s.word(0, "1kg");
  // "plain" leaves the weight without words. More than four bytes are written smaller: "500g" at
  // 54, "1000g" at 42.
  if (says != "plain") write(p, m, {-2, -20}, says, says.size() > 4 ? 42 : 54, style::white);
}

void drawTemperature(Painter& p, const Matrix& m, const Sketch& s) {
  constexpr int kLeast = -20, kMost = 50;
  // 5.6 units a degree, shared by the column and the marks so that they agree: -20 lies at -150,
  // 25 at 102 and 50 at 242.
  auto height = [](double degrees) { return -150 + (degrees - kLeast) * 5.6; };
  double shown = amountAt(s, 0, 20, kLeast, kMost);
  p.box(m, {{-110, -280}, {110, 280}}, 56, style::white);
  disc(p, m, {-46, -212}, 92, Colour::hex(0xE3E0EE));
  p.line(m, Points{{-46, -212}, {-46, 248}}, {.width = 44, .colour = Colour::hex(0xE3E0EE)});
  disc(p, m, {-46, -212}, 70, style::adding);
  p.line(m, Points{{-46, -212}, {-46, height(shown) - 10}}, {.width = 20, .colour = style::adding});
  for (int degrees = kLeast; degrees <= kMost; degrees += 5) {
    bool ten = degrees % 10 == 0;
    p.line(m, Points{{-12, height(degrees)}, {ten ? 10.0 : 0.0, height(degrees)}}, {.width = ten ? 5.0 : 3.0, .colour = style::ink});
    // The sign is written as a true minus, not a hyphen, so the number after it has to be made
    // positive first.
    if (ten) write(p, m, {62, height(degrees)}, degrees < 0 ? "−" + std::to_string(-degrees) : std::to_string(degrees), 40);
  }
  disc(p, m, {-58, -200}, 16, style::white.withAlpha(0.5));
}

// fitted scales by these sizes, so they have to go with the coordinates above: the level pans of
// the scales reach 235 + 116 = 351 to each side, within half of 720.
const Drawing beaker = picture<300, 340, drawBeaker>("beaker"), cup = picture<180, 200, drawCup>("cup"), scales = picture<720, 390, drawScales>("scales"),
              kitchenScale = picture<360, 420, drawKitchenScale>("kitchen-scale"), weight = picture<170, 180, drawWeight>("weight"),
              temperature = picture<220, 560, drawTemperature>("temperature");
}  // namespace
