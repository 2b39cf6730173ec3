// Things that reach from edge to edge of their picture, so that a ruler can measure them: "worm:green", "long-pencil:blue", "submarine:sun",
// "standing-rocket", "tall-house:pink".
#include "app/pictures/brush.h"

namespace {
void drawWorm(Painter& p, const Matrix& m, const Sketch& s) {
  const Colour body = colourAt(s, 0, style::rods[3]);
  constexpr double round = 120, first = round / 2 - 300;
  for (int i = 0; i < 6; ++i) {
    Vec2 at(first + i * (600 - round) / 5, i % 2 ? -19 : -25);
    for (double foot : {-24.0, 24.0}) disc(p, m, at + Vec2(foot, -50), 20, shaded(body));
    disc(p, m, at, round - (i < 5 && i > 0 ? 6 : 0), i % 2 ? shaded(body) : body);
  }
  const Vec2 head(300 - round / 2, -19);
  disc(p, m, head, round, lit(body));
  for (double side : {-26.0, 18.0}) {
    p.line(m, Points{head + Vec2(side, 50), head + Vec2(side + 8, 90)}, {.width = 8, .colour = style::ink});
    disc(p, m, head + Vec2(side + 8, 92), 20, style::adding);
    disc(p, m, head + Vec2(side + 4, 14), 30, style::white);
    disc(p, m, head + Vec2(side + 8, 13), 17, style::ink);
  }
  p.line(m, Points{head + Vec2(-12, -20), head + Vec2(2, -27), head + Vec2(18, -20)}, {.width = 7, .colour = style::ink});
}

void drawPencil(Painter& p, const Matrix& m, const Sketch& s) {
  const Colour paint = colourAt(s, 0, style::rods[4]), wood = Colour::hex(0xF2D5A8);
  p.polygon(m, Points{{190, -50}, {190, 50}, {300, 0}}, wood);
  p.polygon(m, Points{{260, -18}, {260, 18}, {300, 0}}, style::ink);
  p.box(m, {{-210, -50}, {192, 50}}, 0, paint);
  p.box(m, {{-210, -50}, {192, -18}}, 0, shaded(paint));
  p.box(m, {{-210, 18}, {192, 50}}, 0, lit(paint));
  p.box(m, {{-250, -50}, {-208, 50}}, 0, Colour::hex(0xAEB6C8));
  p.box(m, {{-300, -50}, {-248, 50}}, 22, style::rods[6]);
}

void drawSubmarine(Painter& p, const Matrix& m, const Sketch& s) {
  const Colour hull = colourAt(s, 0, style::sun);
  p.box(m, {{-60, 10}, {90, 66}}, 20, shaded(hull));
  p.line(m, Points{{50, 60}, {50, 78}, {78, 78}}, {.width = 14, .colour = style::ink});
  p.box(m, {{-300, -50}, {-262, 34}}, 14, shaded(hull));  // the screw's fins
  p.box(m, {{-280, -85}, {300, 35}}, 60, shaded(hull));
  p.box(m, {{-280, -73}, {300, 35}}, 54, hull);
  for (double x : {-110.0, 10.0, 130.0}) {
    disc(p, m, {x, -18}, 66, style::white);
    disc(p, m, {x, -18}, 46, style::measuring);
  }
  shine(p, m, {-190, 14}, {-60, 14}, 10);
}

void drawRocket(Painter& p, const Matrix& m, const Sketch&) {
  const Colour red = style::rods[1];
  p.polygon(m, Points{{-45, -150}, {-45, -80}, {0, -30}, {45, -80}, {45, -150}}, shaded(red));
  p.box(m, {{-18, -150}, {18, -110}}, 6, style::ink);
  Points body{{-29, -128}, {29, -128}};
  for (int a = 0; a <= 180; a += 10) body.push_back({std::cos(a * std::numbers::pi / 180) * 29, 20 + std::sin(a * std::numbers::pi / 180) * 130});
  p.polygon(m, body, style::white);
  Points nose;
  for (int a = 30; a <= 150; a += 10) nose.push_back({std::cos(a * std::numbers::pi / 180) * 29, 20 + std::sin(a * std::numbers::pi / 180) * 130});
  p.polygon(m, nose, red);
  disc(p, m, {0, 40}, 38, shaded(style::white));
  disc(p, m, {0, 40}, 28, style::measuring);
  p.box(m, {{-29, -70}, {29, -56}}, 0, red);
}

void drawHouse(Painter& p, const Matrix& m, const Sketch& s) {
  const Colour wall = colourAt(s, 0, style::rods[6]);
  toy(p, m, {{-110, -220}, {110, 190}}, 0, wall, {20, 0});
  p.box(m, {{-120, 186}, {120, 220}}, 8, shaded(wall));
  for (int floor = 0; floor < 6; ++floor)
    for (int window = 0; window < 3; ++window) {
      Vec2 at(-68 + window * 58, 148 - floor * 56);
      p.box(m, Rect::around(at, {34, 36}), 5, (floor * 2 + window) % 5 == 1 ? style::sun : style::white);
    }
  p.box(m, {{-36, -220}, {16, -158}}, 6, style::ink);
}

const Drawing worm = picture<600, 170, drawWorm>("worm"), pencil = picture<600, 100, drawPencil>("long-pencil"),
              submarine = picture<600, 170, drawSubmarine>("submarine"), rocket = picture<90, 300, drawRocket>("standing-rocket"),
              house = picture<240, 440, drawHouse>("tall-house");
}  // namespace
