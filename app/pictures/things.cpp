// Things that games play with: "plate:blue", "bin:red" (to sort into), "rungs:8" (a ladder), "flag:red", "toy-balloon:blue:7", "padlock", "padlock:open",
// "medal:gold:1", "fog".
#include "app/pictures/brush.h"

namespace {
void drawPlate(Painter& p, const Matrix& m, const Sketch& s) {
  Colour rim = colourAt(s, 0, Colour::hex(0xBFD9F2));
  p.ellipse(m, Rect::around({0, -14}, {360, 216}), style::ink.withAlpha(0.16));
  p.ellipse(m, Rect::around({0, -6}, {360, 216}), shaded(rim));
  p.ellipse(m, Rect::around({0, 6}, {360, 216}), rim);
  p.ellipse(m, Rect::around({0, 6}, {322, 186}), style::white);
  p.ellipse(m, Rect::around({0, 2}, {246, 134}), Colour::hex(0xEEF0F6));
}

// What lies in it shows above the rim.
void drawBin(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::rods[8]);
  groundShadow(p, m, {0, -104}, 290);
  p.ellipse(m, Rect::around({0, 84}, {300, 56}), face.times(0.6));
  p.polygon(m, rounded(Points{{-150, 80}, {-112, -108}, {112, -108}, {150, 80}}, 22), shaded(face));
  p.polygon(m, rounded(Points{{-150, 80}, {-112, -98}, {100, -98}, {136, 80}}, 22), face);
  p.box(m, {{-158, 56}, {158, 90}}, 17, lit(face));
  for (double y : {14.0, -26.0, -66.0})
    for (int i = 0; i < 5; ++i) p.box(m, Rect::around({(i - 2) * (42 + y * 0.09) - 6, y}, {24, 16}), 8, shaded(face));
}

constexpr double kRung = 64;
Vec2 ladderSize(const Sketch& s) { return {150, (countAt(s, 0, 6, 1, 40) + 0.6) * kRung}; }
void drawLadder(Painter& p, const Matrix& m, const Sketch& s) {
  int rungs = countAt(s, 0, 6, 1, 40);
  double high = ladderSize(s).y;
  for (int i = 0; i < rungs; ++i) toy(p, m, Rect::around({0, (i + 0.8) * kRung - high / 2}, {124, 20}), 6, lit(style::wood), {0, 6});
  for (int side : {-1, 1}) toy(p, m, Rect::around({side * 62.0, 0}, {24, high}), 10, style::wood, {7, 0});
}

void drawFlag(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::rods[1]);
  groundShadow(p, m, {-50, -114}, 70);
  p.box(m, {{-58, -116}, {-42, 112}}, 8, Colour::hex(0xB98A5C));
  disc(p, m, {-50, 112}, 24, style::sun);
  p.polygon(m, smooth(Points{{-42, 98}, {-6, 104}, {30, 92}, {74, 98}, {70, 56}, {74, 14}, {30, 8}, {-6, 20}, {-42, 14}, {-42, 56}}, true), face);
  p.polygon(m, smooth(Points{{-42, 26}, {-6, 32}, {30, 20}, {73, 26}, {74, 14}, {30, 8}, {-6, 20}, {-42, 14}}, true), shaded(face));
}

void drawBalloon(Painter& p, const Matrix& m, const Sketch& s) {
  Colour face = colourAt(s, 0, style::rods[1]);
  p.line(m, smooth(Points{{0, -78}, {10, -104}, {-8, -130}, {4, -156}}), {.width = 5, .colour = style::softInk});
  p.polygon(m, rounded(Points{{-18, -92}, {18, -92}, {0, -64}}, 6), shaded(face));
  Points body = smooth(Points{{0, -76}, {-62, -26}, {-88, 46}, {-62, 118}, {0, 148}, {62, 118}, {88, 46}, {62, -26}}, true);
  p.polygon(m, body, shaded(face));
  p.polygon(m * Matrix::placed({-6, 6}, 0, {0.92, 0.94}), body, face);
  p.arc(m, {-8, 50}, 62, 118, 44, {.width = 13, .colour = style::white.withAlpha(0.55)});
  if (!s.word(1).empty()) write(p, m, {-4, 38}, s.word(1), 84, style::textOn(face));
}

void drawPadlock(Painter& p, const Matrix& m, const Sketch& s) {
  bool open = s.has("open");
  const Colour steel = Colour::hex(0xAEB6C8);
  Matrix shackle = m * (open ? Matrix::placed({6, 26}) : Matrix());
  p.arc(shackle, {0, 28}, 32, 0, 180, {.width = 19, .colour = steel});
  p.line(shackle, Points{{-32, 28}, {-32, open ? -14.0 : 0.0}}, {.width = 19, .colour = steel});
  if (!open) p.line(shackle, Points{{32, 28}, {32, 0}}, {.width = 19, .colour = steel});
  toy(p, m, {{-62, -82}, {62, 14}}, 24, style::sun, {0, 12});
  disc(p, m, {0, -22}, 28, style::ink);
  p.line(m, Points{{0, -24}, {0, -46}}, {.width = 13, .colour = style::ink});
  shine(p, m, {-38, 2}, {38, 2}, 7);
}

void drawMedal(Painter& p, const Matrix& m, const Sketch& s) {
  std::string_view metal = s.word(0, "gold");
  Colour face = metal == "silver" ? Colour::hex(0xCBD3E3) : metal == "bronze" ? Colour::hex(0xE0935A) : style::sun;
  for (int side : {-1, 1})
    p.polygon(m, Points{{side * 58.0, 116}, {side * 18.0, 116}, {side * -16.0, 20}, {side * 22.0, 10}}, side < 0 ? style::numbers : shaded(style::numbers));
  disc(p, m, {0, -36}, 150, shaded(face));
  disc(p, m, {-3, -32}, 142, face);
  disc(p, m, {-3, -32}, 106, shaded(face));
  disc(p, m, {-1, -34}, 102, lit(face));
  if (s.word(1).empty())
    p.polygon(m * Matrix::placed({-2, -36}), rounded(starOutline(5, 42, 24), 6), shaded(face));
  else
    write(p, m, {-2, -34}, s.word(1), 72);
  p.arc(m, {-3, -32}, 62, 118, 40, {.width = 8, .colour = style::white.withAlpha(0.7)});
}

// Lies over what is not there yet.
void drawFog(Painter& p, const Matrix& m, const Sketch&) {
  const Colour low = Colour::hex(0xD9D4EE), high = Colour::hex(0xF3F1FB);
  struct Puff {
    double x, y, size;
  };
  constexpr Puff kPuffs[] = {{-130, -16, 120}, {-66, 22, 150}, {18, 34, 170}, {96, 12, 140}, {146, -20, 104}, {-20, -34, 130}, {62, -38, 120}, {-86, -34, 110}};
  for (const Puff& f : kPuffs) disc(p, m, {f.x, f.y - 8}, f.size, low);
  for (const Puff& f : kPuffs) disc(p, m, {f.x - 4, f.y + 6}, f.size * 0.86, high);
}

const Drawing plate = picture<370, 250, drawPlate>("plate"), bin = picture<320, 230, drawBin>("bin"), ladder = picture<ladderSize, drawLadder>("rungs"),
              flag = picture<160, 250, drawFlag>("flag"), balloon = picture<190, 320, drawBalloon>("toy-balloon"),
              padlock = picture<140, 200, drawPadlock>("padlock"), medal = picture<170, 240, drawMedal>("medal"), fog = picture<420, 240, drawFog>("fog");
}  // namespace
