// For measuring: "measuring-strip:10:cm:green" has ten marks, 100 apart and numbered in tens, the first 80 from its left end; its upper edge
// measures. Long things to lie on it: "eraser-block", "side-skateboard", "long-bread", "sausage-dog", "long-liner", "long-jet". "platform-scale" carries a lot,
// and "weighing-dial:35:100" goes round once with 100. "happy-face:sun" counts in picture graphs.
#include "app/pictures/brush.h"

namespace {
const Colour kSteel = Colour::hex(0xC6CCDB), kDark = Colour::hex(0x5F6A96);

// The marks run from -500 to 500 on a body from -580 to 580, which puts the 0 at 80 from the left
// end. The first word of the sketch sets only the step between the numbers; the spacing stays at
// 100 whatever it is.
void drawStrip(Painter& p, const Matrix& m, const Sketch& s) {
  constexpr double kMark = 100, kTop = 55;
  int step = countAt(s, 0, 1, 1, 100);
  toy(p, m, {{-580, -55}, {580, kTop}}, style::piece, lit(colourAt(s, 2, style::sun)), {0, 10});
  for (int tenth = 0; tenth <= 100; ++tenth) {
    // Tens are tested before fives because a multiple of ten is one of five too. Tenth 25 lands at
    // 25 * 10 - 500 = -250 with a mark 24 long; tenth 30 lands at -200 with one 34 long and twice
    // as wide.
    double x = tenth * kMark / 10 - 500, length = tenth % 10 == 0 ? 34 : tenth % 5 == 0 ? 24 : 14, half = tenth % 10 == 0 ? 3 : 1.5;
    p.box(m, {{x - half, kTop - length}, {x + half, kTop}}, 0, style::ink);
  }
  // These are the places of the long marks: with a step of 10, i = 3 writes "30" at -200.
  for (int i = 0; i <= 10; ++i) write(p, m, {i * kMark - 500, -12}, std::to_string(i * step), 50);
  write(p, m, {-546, 28}, s.word(1, "cm"), 40);
}

void drawEraser(Painter& p, const Matrix& m, const Sketch&) {
  toy(p, m, {{-150, -60}, {150, 60}}, 26, style::rods[6], {0, 12});
  // The sleeve leaves 90 of the block bare at the left, where the shine goes.
  p.box(m, {{-60, -60}, {150, 60}}, 14, style::numbers);
  p.box(m, {{-60, -60}, {150, -46}}, 8, shaded(style::numbers));
  p.box(m, {{-40, -14}, {130, 26}}, 10, style::white);
  shine(p, m, {-128, 38}, {-84, 38}, 9);
}

void drawSkateboard(Painter& p, const Matrix& m, const Sketch&) {
  const Points deck{{-392, 66}, {-310, 30}, {310, 30}, {392, 66}};
  for (double x : {-240.0, 240.0}) {
    // Mounts and wheels come before the deck, which then hides the mounts' upper edge at 26.
    p.polygon(m, Points{{x - 34, 26}, {x + 34, 26}, {x + 12, -30}, {x - 12, -30}}, kSteel);
    disc(p, m, {x, -38}, 84, style::rods[1]);
    disc(p, m, {x, -38}, 32, style::white);
  }
  p.line(m, deck, {.width = 26, .colour = shaded(style::rods[3])});
  // In the flat middle this line covers 30 to 44 and the darker one 17 to 43, so 13 of the dark
  // one stays visible as the underside.
  Points top = deck;
  for (Vec2& at : top) at.y += 7;
  p.line(m, top, {.width = 14, .colour = style::rods[3]});
}

void drawBread(Painter& p, const Matrix& m, const Sketch&) {
  const Colour crust = Colour::hex(0xD98E3F), soft = Colour::hex(0xFFD79A);
  p.box(m, {{-300, -64}, {300, 64}}, 64, shaded(crust));
  p.box(m, {{-300, -48}, {300, 64}}, 56, crust);
  for (int i = -2; i <= 2; ++i) p.line(m, Points{{i * 100.0 - 34, 44}, {i * 100.0 + 34, -22}}, {.width = 26, .colour = soft});
}

void drawDog(Painter& p, const Matrix& m, const Sketch&) {
  const Colour fur = Colour::hex(0xB8703A), dark = shaded(fur);
  p.line(m, smooth(Points{{-290, 20}, {-336, 48}, {-338, 92}}, false), {.width = 20, .colour = dark});
  // The values come straight from the list of whole numbers, so comparing them with == is exact.
  // The legs are drawn before the body, which hides their tops at -30.
  for (double x : {-250.0, -190.0, 130.0, 190.0}) p.box(m, {{x - 24, -125}, {x + 24, -30}}, 20, x == -190 || x == 130 ? dark : fur);
  p.box(m, {{-300, -80}, {240, 36}}, 58, fur);
  p.box(m, {{-90, -80}, {60, 36}}, 0, style::rods[1]);  // its jacket
  p.box(m, {{-90, -80}, {60, -66}}, 0, shaded(style::rods[1]));
  disc(p, m, {222, 56}, 130, fur);
  p.box(m, {{220, 4}, {342, 62}}, 28, fur);
  disc(p, m, {330, 54}, 34, style::ink);
  disc(p, m, {248, 78}, 22, style::ink);
  disc(p, m, {252, 83}, 8, style::white);
  p.polygon(m, smooth(Points{{176, 108}, {206, 96}, {204, 20}, {170, -14}, {146, 30}}, true), dark);
  p.line(m, smooth(Points{{276, 16}, {300, 10}, {322, 18}}, false), {.width = 6, .colour = style::ink});
}

void drawLiner(Painter& p, const Matrix& m, const Sketch&) {
  p.box(m, {{-230, -10}, {250, 60}}, 14, style::white);
  p.box(m, {{-160, 50}, {180, 100}}, 14, shaded(style::white));
  for (double x : {-90.0, 20.0}) {
    p.box(m, {{x, 92}, {x + 56, 140}}, 6, style::rods[1]);
    p.box(m, {{x, 122}, {x + 56, 140}}, 6, style::ink);
  }
  for (int i = 0; i < 9; ++i) disc(p, m, {-196.0 + i * 52, 24}, 24, style::measuring);
  p.polygon(m, Points{{-400, 0}, {-350, -140}, {330, -140}, {400, 14}}, shaded(style::numbers));
  // At -80 the darker hull's sides are at about -371 and 357, so this outline nearly follows them
  // and the dark shows only below -80.
  p.polygon(m, Points{{-400, 0}, {-372, -80}, {360, -80}, {400, 14}}, style::numbers);
  p.line(m, Points{{-384, -22}, {384, -22}}, {.width = 9, .colour = style::white});
}

void drawJet(Painter& p, const Matrix& m, const Sketch&) {
  p.polygon(m, Points{{-300, 100}, {-236, 100}, {-150, 10}, {-270, 10}}, style::rods[9]);
  // The radius is half the height of 94, which makes round ends. The fin comes first so that the
  // body hides its foot at 10.
  p.box(m, {{-290, -50}, {300, 44}}, 47, shaded(style::white));
  p.box(m, {{-290, -36}, {300, 44}}, 40, style::white);
  for (int i = 0; i < 8; ++i) p.box(m, Rect::around({-170.0 + i * 46, 16}, {22, 26}), 8, style::measuring);
  p.polygon(m, Points{{214, 34}, {268, 30}, {284, 8}, {214, 8}}, kDark);
  p.polygon(m, Points{{40, -14}, {120, -14}, {-40, -96}, {-100, -96}}, style::rods[9]);
  p.box(m, {{-20, -100}, {70, -58}}, 20, kDark);
}

void drawPlatform(Painter& p, const Matrix& m, const Sketch&) {
  groundShadow(p, m, {0, -150}, 780);
  p.polygon(m, rounded(Points{{-420, -150}, {420, -150}, {350, 84}, {-350, 84}}, 40), shaded(style::numbers));
  p.polygon(m, rounded(Points{{-412, -136}, {404, -136}, {340, 84}, {-346, 84}}, 36), style::numbers);
  // The posts reach from 72 to 112 and so overlap both the body's upper edge at 84 and the plate's
  // lower edge at 108.
  for (double x : {-230.0, 230.0}) p.box(m, Rect::around({x, 92}, {70, 40}), 8, kDark);
  toy(p, m, {{-470, 108}, {470, 150}}, 18, kSteel, {0, 14});
  shine(p, m, {-440, 138}, {440, 138}, 8);
}

void drawDial(Painter& p, const Matrix& m, const Sketch& s) {
  // The result counts turns: 35 of 100 gives 0.35. It is not cut off at one, so 250 of 100 gives
  // 2.5 turns and the pointer ends at the half. The lower limit of 1e-3 keeps the divisor above
  // zero.
  double most = amountAt(s, 1, 100, 1e-3, 1e6), shown = amountAt(s, 0, 0, 0, 1e9) / most;
  disc(p, m, {}, 240, kDark);
  disc(p, m, {}, 222, style::white);
  for (int i = 0; i < 20; ++i) {
    Vec2 out = turned({0, 1}, -18 * i);
    p.line(m, Points{out * (i % 5 ? 94 : 86), out * 104}, {.width = i % 5 ? 4.0 : 7.0, .colour = style::ink});
  }
  // Quarters are rounded to whole numbers, halves away from zero: a full turn of 10 is labelled 0,
  // 3, 5, 8. The full amount is not written, as it falls on the 0.
  for (int i = 0; i < 4; ++i) write(p, m, turned({0, 62}, -90 * i), std::to_string(static_cast<int>(std::lround(most * i / 4))), 40);
  // With y pointing up, a negative turn goes clockwise: 0.35 gives -126 degrees.
  p.line(m * Matrix::placed({}, -360 * shown), Points{{0, -20}, {0, 84}}, {.width = 10, .colour = style::adding});
  disc(p, m, {}, 28, style::ink);
}

void drawFace(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::sun);
  disc(p, m, {0, -4}, 116, shaded(face));
  disc(p, m, {0, 2}, 112, face);
  for (double x : {-20.0, 20.0}) disc(p, m, {x, 14}, 15, style::ink);
  p.arc(m, {0, 4}, 30, 205, 130, {.width = 8, .colour = style::ink});
}

// The two numbers are the width and height of a space centred on the origin. Change them together
// with the coordinates: the strip's 580 and 55 are half of 1160 and 110.
const Drawing strip = picture<1160, 110, drawStrip>("measuring-strip"), eraser = picture<300, 120, drawEraser>("eraser-block"),
              skateboard = picture<800, 160, drawSkateboard>("side-skateboard"), bread = picture<600, 128, drawBread>("long-bread"),
              dog = picture<690, 250, drawDog>("sausage-dog"), liner = picture<800, 280, drawLiner>("long-liner"), jet = picture<600, 200, drawJet>("long-jet"),
              platform = picture<940, 300, drawPlatform>("platform-scale"), dial = picture<240, 240, drawDial>("weighing-dial"),
              face = picture<120, 120, drawFace>("happy-face");
}  // namespace
