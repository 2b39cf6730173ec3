// Where things grow: meadow, garden, fields, forest, mountains, lake, jungle.
#include "app/pictures/places/place.h"

namespace {
constexpr Colour rgb(std::uint32_t hex) { return Colour::hex(hex); }
constexpr Ridge kFar{-90, 55, 330}, kMiddle{-185, 32, 400}, kNear{-290, 22, 450};
// By season.
constexpr Colour kFarGreen[] = {rgb(0xD6EDAE), rgb(0xC3E59A), rgb(0xF0E0A4), rgb(0xC9DDED)},
                 kMiddleGreen[] = {rgb(0xBEE392), rgb(0xAEDB7B), rgb(0xE5CF88), rgb(0xD5E5F1)},
                 kNearGreen[] = {rgb(0xA8DA78), rgb(0x9FD36A), rgb(0xD8C074), rgb(0xDFEBF4)};

// The season picks the colour and the light then tints it, here and in the two below. The tables
// must keep the order of the seasons.
Colour far(const Place& p) { return p.light.lit(p.ofSeason(kFarGreen)); }
Colour middle(const Place& p) { return p.light.lit(p.ofSeason(kMiddleGreen)); }
Colour near(const Place& p) { return p.light.lit(p.ofSeason(kNearGreen)); }

// Winter swaps the tufts for ripples in the snow. The flowers are asked for in either case and
// come last, on top of the ground.
void foreground(const Place& p, const Ridge& ridge) {
  Colour ground = near(p);
  p.hill(ridge, ground);
  p.isWinter() ? p.ripples(ridge, ground) : p.tufts(ridge, ground);
  p.flowers(ridge);
}

void drawMeadow(const Place& p) {
  p.sky(-150);
  p.hill(kFar, far(p), -330);
  // The mist goes over the far hill but under the trees, which are drawn after it and so stay
  // clear.
  p.mist(-170);
  p.furnish(kFar, Place::Round, 8);
  p.hill(kMiddle, middle(p), -380);
  foreground(p, kNear);
}

void drawGarden(const Place& p) {
  p.sky(-150);
  p.hill(kFar, far(p), -330);
  p.mist(-170);
  p.furnish(kFar, Place::Round, 5);
  constexpr Colour kHedge[] = {rgb(0x86C171), rgb(0x86C171), rgb(0xC3B45E), rgb(0xC4DAE6)};
  Colour hedge = p.light.hazy(p.ofSeason(kHedge), 0.1);
  p.band(-330, -170, hedge);
  // Neighbours are at most 140 + 30 = 170 apart and 190 wide, so they overlap without a gap.
  // Centred just under the band's top, they rise 24 to 37 above it and make the hedge's edge
  // bumpy.
  for (int i = 0; i < 19; ++i) p.pen.ellipse({-1260 + 140 * i + 30 * p.words.chance(660 + i), -176}, {190, 60 + 26 * p.words.chance(680 + i)}, hedge);
  foreground(p, {-285, 12, 500});
  // The path narrows from 500 wide at -800 to 70 at -302, which makes it seem to lead away. It
  // must follow the foreground, on which it lies.
  p.pen.soft({{-560, -800}, {-300, -560}, {-130, -440}, {60, -380}, {120, -302}, {190, -302}, {170, -390}, {90, -450}, {30, -560}, {-60, -800}},
             p.light.lit(rgb(p.isWinter() ? 0xEAE6DE : 0xF3E2BF)));
}

void drawFields(const Place& p) {
  p.sky(-150);
  p.hill(kFar, far(p), -330);
  p.mist(-170);
  p.furnish(kFar, Place::Round, 3);
  constexpr Colour kCrop[] = {rgb(0xE2E27C), rgb(0xF1D678), rgb(0xE9BE6B), rgb(0xD3E3EE)};
  Colour crop = p.light.lit(p.ofSeason(kCrop)), between = lerp(crop, middle(p), 0.4);
  // Six strips from far to near, each 24 lower than the last, from -165 to -285, and a little
  // flatter. They alternate between the crop and a mix 40% of the way to the green. The last goes
  // down to -420, so that nothing shows through above the foreground.
  for (int i = 0; i < 6; ++i) p.hill({-165.0 - 24 * i, 30.0 - 2 * i, 420}, i % 2 ? crop : between, i == 5 ? -420 : -330 - 12 * i);
  foreground(p, {-312, 18, 450});
}

void drawForest(const Place& p) {
  p.sky(-60);
  constexpr Colour kTrees[] = {rgb(0x7DB98C), rgb(0x7DB98C), rgb(0xC9A66A), rgb(0xA9C8D2)};
  // The far wall comes first, higher and hazier. Each wall gets its mist before the next is drawn,
  // which sets the two apart.
  for (int wall = 0; wall < 2; ++wall) {
    Colour colour = p.light.hazy(p.ofSeason(kTrees), wall ? 0.3 : 0.6);
    double top = wall ? -40 : 40;
    p.band(wall ? -230 : -80, top, colour);
    int i = 0;
    // Trees are 124 wide and 88 apart, so neighbours overlap by 36. Going on to 62 past the right
    // edge, half a tree, keeps that edge filled. The count starts at the left edge, so unlike the
    // town's houses the trees depend on the width of the view.
    for (double x = p.left(); x < p.right() + 62; x += 88, ++i)
      p.pen.corners({{x - 62, top - 6}, {x + 62, top - 6}, {x, top + 60 + 60 * p.words.chance(200 + i + 60 * wall)}}, 0, colour);
    p.mist(wall ? -150 : -60);
  }
  constexpr Ridge kClearing{-190, 20, 380};
  p.hill(kClearing, middle(p), -380);
  p.furnish(kClearing, Place::Fir, 9, 1.25);
  foreground(p, kNear);
}

void drawMountains(const Place& p) {
  p.sky(-100);
  for (int i = 0; i < 4; ++i) {
    double x = -900 + 600 * i + 240 * p.words.chance(210 + i), w = 420 + 120 * p.words.chance(230 + i), top = 130 + 130 * p.words.chance(220 + i);
    // The snow line lies 30% of the way down from the peak to the foot at -260: a top of 200 gives
    // 200 - 0.3 * 460 = 62. The slope is 0.3 * w from the middle there, which is why the cap's
    // outer corners use that same share. Changing one means changing both.
    double snow = top - 0.3 * (top + 260);
    double haze = i % 2 ? 0.45 : 0.25;
    p.pen.corners({{x - w, -260}, {x, top}, {x + w, -260}}, 26, p.light.hazy(rgb(0x9DB0D0), haze));
    // The shaded side starts 8 below the peak, and the snow is drawn after it and covers its upper
    // end.
    p.pen.corners({{x - 0.1 * w, -260}, {x + 0.12 * w, snow - 60}, {x, top - 8}, {x + w, -260}}, 12, p.light.hazy(rgb(0x8DA1C6), haze));
    p.pen.corners({{x - 0.3 * w, snow}, {x - 0.12 * w, snow + 22}, {x, snow - 16}, {x + 0.135 * w, snow + 24}, {x + 0.3 * w, snow}, {x, top}}, 14,
                  p.light.hazy(rgb(0xFFFFFF), 0.15));
  }
  p.mist(-150);
  constexpr Ridge kSlope{-165, 36, 360};
  p.hill(kSlope, far(p), -370);
  p.furnish(kSlope, Place::Fir, 8);
  p.hill({-235, 26, 420}, middle(p), -390);
  foreground(p, {-320, 20, 450});
}

void drawLake(const Place& p) {
  p.sky(-150);
  p.hill(kFar, far(p), -250);
  p.mist(-170);
  p.furnish(kFar, Place::Round, 8);
  p.water(-165, -330, rgb(p.isWinter() ? 0xC4E1EE : 0x86CBDD));
  constexpr Ridge kShore{-285, 26, 420};
  Colour ground = near(p);
  p.hill(kShore, ground);
  // The choice is the foreground's, repeated here because the shore gets no flowers.
  p.isWinter() ? p.ripples(kShore, ground) : p.tufts(kShore, ground);
  for (int i = 0; i < 10; ++i) {
    // Reeds alternate between the sides, 820 to 910 from the centre. The foot is taken from the
    // ridge's height at that x, less 14, so that it sits in the ground wherever the shore swells.
    double x = (820 + 90 * p.words.chance(270 + i)) * (i % 2 ? -1 : 1), foot = p.height(kShore, x) - 14;
    p.pen.line({{x, foot}, {x + 10, foot + 80 + 40 * p.words.chance(280 + i)}}, 7, p.light.lit(rgb(0x7FA95B)));
  }
}

void drawJungle(const Place& p) {
  p.sky(-20);
  constexpr Colour kWalls[] = {rgb(0x9AD0A0), rgb(0x7CC088), rgb(0x66AE78)};
  constexpr double kTops[] = {40, -50, -140}, kHaze[] = {0.4, 0.24, 0.08};
  for (int k = 0; k < 3; ++k) {
    Colour colour = p.light.hazy(kWalls[k], kHaze[k]);
    // Each wall is 190 high and so reaches below the top of the next, 90 lower. The haze falls
    // from 0.4 to 0.08 as they come nearer.
    p.band(kTops[k] - 190, kTops[k], colour);
    for (int i = 0; i < 13; ++i)
      p.pen.ellipse({-1200 + 200 * i + 70 * p.words.chance(440 + i + 20 * k), kTops[k] - 10}, {250, 120 + 70 * p.words.chance(480 + i + 20 * k)}, colour);
  }
  p.mist(-150);
  // Unlike elsewhere, the trees come before their hill: it is drawn 5 higher and covers their
  // feet.
  p.furnish({-240, 16, 380}, Place::Palm, 5, 1.35);
  p.hill({-235, 16, 380}, p.light.lit(rgb(0xA5D884)), -380);
  Colour ground = p.light.lit(rgb(0x8FCB70));
  p.hill(kNear, ground);
  p.tufts(kNear, ground);
  // Large leaves close by, in both lower corners.
  for (int side : {-1, 1})
    for (double turn : {12, 42, 74})
      p.pen.at({side * (p.all.max.x + 25.0), p.all.min.y - 5}, side * turn)
          .soft({{0, 0}, {46, 90}, {30, 190}, {0, 250}, {-30, 190}, {-46, 90}}, p.light.lit(turn == 42 ? rgb(0x57A768) : rgb(0x6DBB78)));
}

const Drawing meadow = land<drawMeadow>("meadow"), garden = land<drawGarden>("garden"), fields = land<drawFields>("fields"),
              forest = land<drawForest>("forest"), mountains = land<drawMountains>("mountains"), lake = land<drawLake>("lake"),
              jungle = land<drawJungle>("jungle");
}  // namespace
