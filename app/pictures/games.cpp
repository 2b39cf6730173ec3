// What single games are built of. Parts that turn do so about their picture's middle: "windmill" with its "sails" (130 above the tower's middle),
// "pinwheel:pink" on a "pinwheel-stick", "wheel". "cannon:30" leans to the right, "bow" and "dart" point to the right, "dropper:0.5" has its tip below.
#include "app/pictures/brush.h"

namespace {
const Colour kSteel = Colour::hex(0xC6CCDB), kStick = Colour::hex(0xB98A5C);

void drawWindmill(Painter& p, const Matrix& m, const Sketch&) {
  groundShadow(p, m, {0, -236}, 300);
  const Colour wall = Colour::hex(0xFFF3DC), roof = style::rods[1];
  p.polygon(m, rounded(Points{{-112, -238}, {112, -238}, {70, 120}, {-70, 120}}, 12), wall);
  // A darker strip along the right edge shades the wall, as the light comes from the left.
  p.polygon(m, Points{{62, -234}, {108, -234}, {68, 118}, {38, 118}}, Colour::hex(0xE6D2B0));
  p.polygon(m, rounded(Points{{-96, 108}, {96, 108}, {40, 220}, {-40, 220}}, 20), roof);
  p.polygon(m, rounded(Points{{46, 108}, {96, 108}, {40, 216}, {20, 216}}, 8), shaded(roof));
  p.box(m, {{-36, -238}, {36, -130}}, 34, kStick);
  // The square box covers the lower half of the rounded one, so the door is round only at its top.
  p.box(m, {{-36, -238}, {36, -180}}, 0, kStick);
  disc(p, m, {18, -186}, 10, style::sun);
  p.box(m, Rect::around({0, -40}, {52, 60}), 14, style::measuring);
}
void drawSails(Painter& p, const Matrix& m, const Sketch&) {
  for (int i = 0; i < 4; ++i) {
    // The sails rest at 45, 135, 225 and 315 degrees, a diagonal cross.
    Matrix sail = m * Matrix::placed({}, 45 + 90 * i);
    p.box(sail, {{-6, 0}, {6, 204}}, 6, kStick);
    p.box(sail, {{6, 48}, {66, 200}}, 8, style::white);
    // The three bars cut the cloth, which runs from 48 to 200, into four strips of 38.
    for (double y : {86.0, 124.0, 162.0}) p.box(sail, {{6, y - 3}, {66, y + 3}}, 0, Colour::hex(0xCBC6DC));
  }
  disc(p, m, {}, 46, kStick);
  disc(p, m, {}, 20, style::sun);
}

void drawPinwheel(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::fractions);
  for (int i = 0; i < 4; ++i) {
    Matrix blade = m * Matrix::placed({}, 90 * i);
    // Only the odd blades take the colour from the sketch; the even ones stay in the sun colour,
    // so the two alternate.
    Colour own = i % 2 ? face : style::sun;
    // The darker shape has a fourth corner at (78, 14) that the triangle painted over it leaves
    // uncovered, and this reads as the folded back of the blade.
    p.polygon(blade, rounded(Points{{0, 0}, {0, 130}, {92, 88}, {78, 14}}, 9), shaded(own));
    p.polygon(blade, rounded(Points{{0, 0}, {0, 130}, {92, 88}}, 9), own);
  }
  disc(p, m, {}, 34, style::white);
  disc(p, m, {}, 16, style::ink);
}
void drawStick(Painter& p, const Matrix& m, const Sketch&) { toy(p, m, Rect::around({}, {20, 320}), 10, kStick, {6, 0}); }

void drawWheel(Painter& p, const Matrix& m, const Sketch&) {
  // A radius of 133 with a width of 34 covers 116 to 150, just the half of the 300 wide picture.
  // The steel rim below reaches 117, so no gap opens between them.
  p.arc(m, {}, 133, 0, 360, {.width = 34, .colour = style::ink});
  p.arc(m, {}, 112, 0, 360, {.width = 10, .colour = kSteel});
  // Each line runs through the middle from rim to rim, so six lines at steps of 30 degrees make
  // twelve spokes.
  for (int i = 0; i < 6; ++i) p.line(m, Points{turned({108, 0}, 30 * i), turned({-108, 0}, 30 * i)}, {.width = 5, .colour = kSteel});
  disc(p, m, {}, 40, style::rods[1]);
  disc(p, m, {0, 86}, 20, style::sun);  // shows how far it has turned
}

void drawCannon(Painter& p, const Matrix& m, const Sketch& s) {
  const Colour iron = Colour::hex(0x5F6A96), wood = style::wood;
  groundShadow(p, m, {0, -104}, 220);
  // The sign is turned round so that a positive number leans the barrel to the right. What is
  // drawn with barrel turns about (0, -34), while the carriage drawn with m stays level.
  Matrix barrel = m * Matrix::placed({0, -34}, -s.number(0, 0));
  p.box(barrel, {{-46, -48}, {46, 120}}, 40, shaded(iron));
  p.box(barrel, {{-46, -48}, {34, 120}}, 36, iron);
  p.box(barrel, {{-56, 108}, {56, 142}}, 15, lit(iron));
  p.ellipse(barrel, Rect::around({0, 134}, {76, 16}), style::ink);
  shine(p, barrel, {-28, 6}, {-28, 92}, 9);
  // The carriage comes after the barrel and hides its lower end and the turning point at every
  // angle.
  p.polygon(m, rounded(Points{{-96, -104}, {96, -104}, {56, -22}, {-56, -22}}, 16), shaded(wood));
  p.polygon(m, rounded(Points{{-96, -94}, {96, -94}, {56, -22}, {-56, -22}}, 16), wood);
  disc(p, m, {0, -52}, 46, style::sun);
  disc(p, m, {0, -52}, 18, style::ink);
}

void drawBow(Painter& p, const Matrix& m, const Sketch& s) {
  Points bent = smooth(Points{{-44, 176}, {-6, 150}, {34, 78}, {44, 0}, {34, -78}, {-6, -150}, {-44, -176}});
  // The string goes first, so that the wood painted later covers both of its ends; "bow:unstrung"
  // leaves it out.
  if (!s.has("unstrung")) p.line(m, Points{{-40, 172}, {-40, -172}}, {.width = 9, .colour = Colour::hex(0x9C93B5)});
  // The same curve moved by (5, -4) in a darker colour shows at the lower right as the shaded
  // side.
  p.line(m * Matrix::placed({5, -4}), bent, {.width = 22, .colour = shaded(kStick)});
  p.line(m, bent, {.width = 22, .colour = kStick});
  p.line(m, Points{{43, 34}, {43, -34}}, {.width = 30, .colour = style::rods[1]});
}
void drawDart(Painter& p, const Matrix& m, const Sketch&) {
  p.line(m, Points{{-100, 0}, {92, 0}}, {.width = 12, .colour = kStick});
  for (int side : {-1, 1})
    p.polygon(m, Points{{-112, side * 4.0}, {-62, side * 4.0}, {-82, side * 24.0}, {-128, side * 24.0}}, side > 0 ? style::rods[1] : shaded(style::rods[1]));
  // The head starts at 84 and the shaft ends at 92, an overlap that hides the shaft's end.
  p.polygon(m, rounded(Points{{84, 24}, {84, -24}, {130, 0}}, 6), Colour::hex(0x5F6A96));
}
void drawTarget(Painter& p, const Matrix& m, const Sketch&) {
  disc(p, m, {0, -8}, 392, shaded(style::rods[1]));
  // The rings are full discs of 392, 292, 192 and 92, so they must be painted from the largest
  // down. The darker disc before them lies 12 lower and shows as the edge of the board.
  for (int ring = 0; ring < 4; ++ring) disc(p, m, {0, 4}, 392 - 100 * ring, ring % 2 ? style::white : style::rods[1]);
}

// Looks out of its hill; "mole:hit" sees stars.
void drawMole(Painter& p, const Matrix& m, const Sketch& s) {
  const Colour fur = Colour::hex(0x8C6A58), snout = Colour::hex(0xF2C6A8), earth = Colour::hex(0xA97A4E);
  // The dark hole is painted first and the front of the hill after the body, which puts the mole
  // between them. Moving either would set it in front of its hill.
  p.ellipse(m, Rect::around({0, -70}, {216, 60}), earth.times(0.6));
  p.box(m, {{-72, -84}, {72, 92}}, 70, shaded(fur));
  p.box(m, {{-72, -84}, {62, 92}}, 66, fur);
  for (int side : {-1, 1}) {
    // The face is centred on x = -4 like the snout, so the eyes are at 24 and -32.
    double x = side * 28 - 4;
    if (s.has("hit"))
      p.line(m, Points{{x + 10 * side, 48}, {x - 8 * side, 38}, {x + 10 * side, 28}}, {.width = 6, .colour = style::ink});
    else
      disc(p, m, {x, 38}, 20, style::ink), disc(p, m, {x + 3, 42}, 7, style::white);
    p.ellipse(m, Rect::around({side * 62.0, -58}, {52, 40}), snout);
  }
  p.ellipse(m, Rect::around({-4, 6}, {70, 50}), snout);
  p.ellipse(m, Rect::around({-4, 20}, {30, 22}), Colour::hex(0xE0607A));
  p.box(m, {{-12, -20}, {4, -2}}, 4, style::white);
  p.polygon(m, smooth(Points{{-122, -100}, {-100, -74}, {-40, -80}, {0, -84}, {40, -80}, {100, -74}, {122, -100}, {0, -112}}, true), earth);
  // The middle star stands 14 higher than its neighbours, and the outer two tilt by 14 degrees,
  // which sets them in an arc above the head.
  if (s.has("hit"))
    for (int i : {-1, 0, 1}) p.polygon(m * Matrix::placed({i * 46.0, i == 0 ? 114.0 : 100.0}, i * 14), rounded(starOutline(5, 17, 9), 2), style::sun);
}

void drawDropper(Painter& p, const Matrix& m, const Sketch& s) {
  // The amount runs from 0 to 1, and 0.5 fills the tube from -108 to -20. At 1 the liquid ends at
  // 68, still 8 below the top of the glass interior.
  double full = amountAt(s, 0, 0, 0, 1);
  const Colour rubber = style::rods[1], wall = Colour::hex(0x9FC4DA);
  p.polygon(m, rounded(Points{{-26, 80}, {-26, -110}, {-7, -150}, {-7, -186}, {7, -186}, {7, -150}, {26, -110}, {26, 80}}, 8, true), wall);
  p.box(m, {{-19, -108}, {19, 76}}, 8, Colour::hex(0xEAF5FB));
  if (full > 0) p.box(m, {{-19, -108}, {19, -108 + 176 * full}}, 8, colourAt(s, 1, Colour::hex(0x4FB6F2)));
  p.box(m, {{-36, 92}, {36, 186}}, 34, shaded(rubber));
  p.box(m, {{-36, 92}, {28, 186}}, 32, rubber);
  // The collar is painted last, since it covers the gap between the tube's end at 80 and the
  // bulb's start at 92.
  p.box(m, {{-42, 70}, {42, 98}}, 12, lit(rubber));
}

void drawRacket(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::rods[1]);
  p.box(m, {{-15, -176}, {15, -40}}, 13, kStick);
  p.ellipse(m, Rect::around({0, 62}, {196, 226}), shaded(face));
  p.ellipse(m, Rect::around({-3, 66}, {188, 216}), face);
  p.arc(m, {-3, 72}, 72, 112, 50, {.width = 11, .colour = style::white.withAlpha(0.5)});
  // The throat overlaps both the top of the handle and the lower edge of the face, so it has to
  // come after them.
  p.polygon(m, rounded(Points{{-44, -30}, {44, -30}, {15, -78}, {-15, -78}}, 8), kStick);
}

// Windows for three reels, 220 apart.
void drawSlotMachine(Painter& p, const Matrix& m, const Sketch&) {
  toy(p, m, {{-390, -250}, {390, 190}}, style::panel, style::rods[1], {0, 20});
  p.polygon(m, rounded(Points{{-300, 170}, {300, 170}, {220, 256}, {-220, 256}}, 30), style::sun);
  // For negative odd i the remainder is -1, which still counts as true, so the colours alternate
  // evenly on both sides of the middle.
  for (int i = -3; i <= 3; ++i) disc(p, m, {i * 62.0, 214}, 26, i % 2 ? style::white : style::rods[1]);
  p.box(m, {{-350, -140}, {350, 140}}, style::key, lit(style::rods[1]));
  for (int i : {-1, 0, 1}) {
    // The white pane leaves 8 of the dark frame at the top, 4 at each side and nothing below, so
    // the window looks sunken. Its middle must stay at a multiple of 220 to fit the reels.
    p.box(m, Rect::around({i * 220.0, 0}, {204, 244}), 28, shaded(style::rods[1]));
    p.box(m, Rect::around({i * 220.0, -4}, {196, 236}), 24, style::white);
  }
  p.box(m, {{-150, -206}, {150, -166}}, 20, style::ink);
}
// "lever:arm" has no foot: it turns about the place where one stands.
void drawLever(Painter& p, const Matrix& m, const Sketch& s) {
  // The knob's height decides everything else: rod, glow and ball all end at this point. The glow
  // is wider than the ball by 13 all round and is painted first, so it shows as a ring.
  double end = s.has("down") ? -90 : 120;
  if (s.has("glow")) disc(p, m, {10, end}, 104, style::white.withAlpha(0.8f));
  p.line(m, Points{{0, 0}, {10, end}}, {.width = 22, .colour = s.has("arm") ? shaded(kSteel) : kSteel});
  // The foot covers the start of the rod, and "arm" omits it and darkens the rod.
  if (!s.has("arm")) toy(p, m, {{-34, -50}, {34, 50}}, 20, Colour::hex(0x7C86A6), {0, 10});
  ball(p, m, {10, end}, 78, style::sun);
}

// The two numbers are the picture's width and height, and a drawing has to stay within half of
// each: the dart's head ends at 130 in a picture 270 wide.
const Drawing windmill = picture<300, 490, drawWindmill>("windmill"), sails = picture<420, 420, drawSails>("sails"),
              pinwheel = picture<270, 270, drawPinwheel>("pinwheel"), stick = picture<20, 320, drawStick>("pinwheel-stick"),
              wheel = picture<300, 300, drawWheel>("wheel"), cannon = picture<240, 230, drawCannon>("cannon"), bow = picture<130, 380, drawBow>("bow"),
              dart = picture<270, 60, drawDart>("dart"), target = picture<400, 410, drawTarget>("target"), mole = picture<260, 250, drawMole>("mole"),
              dropper = picture<90, 380, drawDropper>("dropper"), racket = picture<200, 360, drawRacket>("racket"),
              machine = picture<790, 520, drawSlotMachine>("slot-machine"), lever = picture<100, 330, drawLever>("lever");
}  // namespace
