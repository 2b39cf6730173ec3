// What carries things; all drive and fly to the right. "truck:blue" has an open back 230 long, "container:red:12" goes on it or on the "cargo-ship";
// "crane-hook" hangs from above, "plane" tows, "bicycle-frame" lacks its wheels: two pictures "wheel" belong 185 to each side and 70 below its middle.
#include "app/pictures/brush.h"

namespace {
const Colour kSteel = Colour::hex(0xC6CCDB), kDark = Colour::hex(0x5F6A96), kGlass = Colour::hex(0xCDEFFB);

void tyre(Painter& p, const Matrix& m, Vec2 at, double size) {
  disc(p, m, at, size, style::ink);
  disc(p, m, at, size * 0.5, kSteel);
  disc(p, m, at, size * 0.2, kDark);
}

void drawTruck(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::rods[8]);
  groundShadow(p, m, {0, -106}, 400);
  p.box(m, {{-190, -74}, {180, -46}}, 8, kDark);
  toy(p, m, {{-196, -50}, {50, -14}}, 10, face, {0, 10});
  toy(p, m, {{60, -62}, {194, 96}}, 28, face, {0, 12});
  p.box(m, {{60, -62}, {194, 0}}, 14, face);
  p.box(m, {{60, -62}, {194, -50}}, 6, shaded(face));
  p.box(m, {{104, 12}, {180, 76}}, 16, kGlass);
  shine(p, m, {120, 28}, {138, 62}, 9);
  disc(p, m, {182, -24}, 22, style::sun);
  for (double x : {-140.0, -66.0, 122.0}) tyre(p, m, {x, -74}, 66);
}

void drawContainer(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::rods[9]);
  toy(p, m, Rect::around({}, {220, 120}), 10, face, {0, 10});
  if (s.word(1).empty()) {
    for (int i = -4; i <= 4; ++i) p.box(m, Rect::around({i * 22.0, 5}, {6, 82}), 3, shaded(face));
  } else {
    p.box(m, Rect::around({0, 5}, {150, 82}), 14, style::white);
    write(p, m, {0, 5}, s.word(1), 60);
  }
}

void drawCargoShip(Painter& p, const Matrix& m, const Sketch&) {
  p.box(m, {{-640, 0}, {-500, 150}}, 18, style::white);
  p.box(m, {{-640, 0}, {-500, 16}}, 4, shaded(style::white));
  for (int i : {0, 1, 2}) disc(p, m, {-606.0 + 36 * i, 104}, 24, style::sea);
  p.box(m, {{-600, 140}, {-556, 206}}, 8, style::rods[1]);
  p.box(m, {{-600, 184}, {-556, 206}}, 6, style::ink);
  p.polygon(m, rounded(Points{{-680, 20}, {-620, -140}, {600, -140}, {690, 20}}, 26), shaded(style::sea));
  p.polygon(m, rounded(Points{{-680, 20}, {-640, -90}, {630, -90}, {690, 20}}, 20), style::sea);
  p.box(m, {{-690, 4}, {696, 30}}, 13, style::white);
}

void drawHook(Painter& p, const Matrix& m, const Sketch&) {
  p.box(m, {{-6, 30}, {6, 200}}, 0, kDark);
  toy(p, m, {{-60, -10}, {60, 50}}, 18, style::sun, {0, 10});
  for (int i : {-1, 0, 1}) p.polygon(m, Points{{i * 36.0 - 16, 0}, {i * 36.0 - 2, 0}, {i * 36.0 + 14, 50}, {i * 36.0, 50}}, style::ink);
  p.line(m, Points{{0, -10}, {0, -50}}, {.width = 14, .colour = kDark});
  p.arc(m, {0, -82}, 32, 90, -250, {.width = 16, .colour = kDark});
}

void drawPlane(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::rods[1]);
  p.polygon(m, rounded(Points{{-196, 96}, {-138, 96}, {-104, 20}, {-176, 20}}, 12), shaded(face));
  p.polygon(m, smooth(Points{{-190, 26}, {-60, 60}, {80, 66}, {168, 34}, {176, -10}, {130, -46}, {20, -58}, {-90, -34}, {-180, 4}}, true), shaded(face));
  p.polygon(m, smooth(Points{{-190, 26}, {-60, 60}, {80, 66}, {168, 34}, {174, 0}, {120, -28}, {20, -38}, {-90, -20}, {-180, 8}}, true), face);
  p.polygon(m, smooth(Points{{10, 58}, {24, 100}, {70, 104}, {104, 60}, {60, 50}}, true), kGlass);
  p.line(m, Points{{-120, 14}, {150, 14}}, {.width = 10, .colour = style::white});
  p.polygon(m, rounded(Points{{-50, -6}, {64, -6}, {10, -92}, {-64, -92}}, 16), shaded(style::sun));
  p.polygon(m, rounded(Points{{-50, 2}, {64, 2}, {14, -82}, {-60, -82}}, 16), style::sun);
  // The propeller turns too fast to be seen.
  p.ellipse(m, Rect::around({190, 8}, {20, 150}), style::white.withAlpha(0.6));
  p.ellipse(m, Rect::around({184, 8}, {32, 34}), style::ink);
  shine(p, m, {60, 92}, {40, 82}, 8);
}

void drawBicycle(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::rods[1]);
  const Vec2 back(-185, -70), front(185, -70), pedals(-30, -70), seat(-80, 84), head(120, 84);
  auto tube = [&](Vec2 from, Vec2 to, Colour colour, double width) { p.line(m, Points{from, to}, {.width = width, .colour = colour}); };
  tube(seat, seat + Vec2(-12, 40), kSteel, 12);
  tube(head, head + Vec2(-14, 50), kSteel, 12);
  tube(head + Vec2(-14, 50), head + Vec2(36, 62), style::ink, 16);
  for (auto [from, to] : {std::pair{back, pedals}, {back, seat}, {seat, pedals}, {pedals, head}, {seat, head}, {head, front}}) tube(from, to, face, 18);
  p.box(m, Rect::around(seat + Vec2(-14, 48), {96, 26}), 13, style::ink);
  disc(p, m, pedals, 54, kSteel);
  tube(pedals, pedals + Vec2(34, -34), style::ink, 10);
  p.box(m, Rect::around(pedals + Vec2(42, -40), {48, 14}), 6, style::ink);
  for (Vec2 hub : {back, front}) disc(p, m, hub, 30, kDark);
}

const Drawing truck = picture<400, 220, drawTruck>("truck"), container = picture<220, 120, drawContainer>("container"),
              ship = picture<1400, 360, drawCargoShip>("cargo-ship"), hook = picture<130, 400, drawHook>("crane-hook"),
              plane = picture<410, 220, drawPlane>("plane"), bicycle = picture<440, 320, drawBicycle>("bicycle-frame");
}  // namespace
