// What things are laid on, in rows: "ten-frame:7:red", "geoboard:5" (pegs each way, 96 apart), "number-line:0:10" (100 a step), "rod-track".
// "sign:plus" and minus, times, divide, equals, less, greater, question; a colour may follow. "number-stone:12:picked" carries a number or a sign.
#include "app/pictures/brush.h"

namespace {
void drawTenFrame(Painter& p, const Matrix& m, const Sketch& s) {
  int full = countAt(s, 0, 0, 0, 10);
  Colour colour = colourAt(s, 1, style::adding);
  p.box(m, Rect::around({}, {520, 224}), 20, style::ink);
  for (int i = 0; i < 10; ++i) {
    Vec2 at(-200 + 100 * (i % 5), i < 5 ? 52 : -52);
    p.box(m, Rect::around(at, {92, 96}), 10, style::white);
    if (i < full) ball(p, m, at, 76, colour);
  }
}

constexpr double kPegs = 96;
Vec2 geoboardSize(const Sketch& s) { return Vec2(1, 1) * ((countAt(s, 0, 5, 2, 12) - 1) * kPegs + 136); }
void drawGeoboard(Painter& p, const Matrix& m, const Sketch& s) {
  int pegs = countAt(s, 0, 5, 2, 12);
  toy(p, m, Rect::around({}, geoboardSize(s)), style::key, style::wood, {0, 12});
  p.box(m, Rect::around({0, 6}, geoboardSize(s) - Vec2(36, 48)), 24, lit(style::wood));
  for (int i = 0; i < pegs * pegs; ++i) {
    Vec2 at = Vec2(i % pegs - (pegs - 1) / 2.0, i / pegs - (pegs - 1) / 2.0) * kPegs + Vec2(0, 6);
    disc(p, m, at - Vec2(0, 4), 24, shaded(style::wood));
    disc(p, m, at, 22, style::white);
  }
}

Vec2 lineSize(const Sketch& s) { return {100.0 * std::clamp(s.number(1, 10) - s.number(0, 0), 1.0, 100.0) + 140, 120}; }
void drawNumberLine(Painter& p, const Matrix& m, const Sketch& s) {
  double wide = lineSize(s).x - 140, y = 26;
  int first = static_cast<int>(s.number(0, 0)), steps = static_cast<int>(wide / 100);
  p.line(m, Points{{-wide / 2 - 50, y}, {wide / 2 + 50, y}}, {.width = 8, .colour = style::ink});
  p.line(m, Points{{wide / 2 + 36, y + 18}, {wide / 2 + 54, y}, {wide / 2 + 36, y - 18}}, {.width = 8, .colour = style::ink});
  for (int i = 0; i <= steps; ++i) {
    double x = 100.0 * i - wide / 2;
    p.line(m, Points{{x, y - 18}, {x, y + 18}}, {.width = 8, .colour = style::ink});
    write(p, m, {x, -34}, std::to_string(first + i), 48);
  }
}

// Any size: where a rod stands or lies.
const Drawing track{"rod-track", [](const Sketch&) { return Vec2(124, 552); },
                    [](Painter& p, const Matrix& at, const Sketch& s) { p.box(at, Rect::around({}, s.size), 24, Colour::hex(0xEFDFBC)); }};

// False when there is no such sign.
bool sign(Painter& p, const Matrix& m, std::string_view name, Colour colour) {
  constexpr double r = 31;
  Stroke bar{.width = 20, .colour = colour};
  auto line = [&](Points points) { p.line(m, points, bar); };
  if (name == "plus") line({{0, -r}, {0, r}});
  if (name == "plus" || name == "minus" || name == "divide") line({{-r, 0}, {r, 0}});
  if (name == "times") line({{-25, -25}, {25, 25}}), line({{-25, 25}, {25, -25}});
  if (name == "divide") disc(p, m, {0, 31}, 23, colour), disc(p, m, {0, -31}, 23, colour);
  if (name == "equals") line({{-r, 17}, {r, 17}}), line({{-r, -17}, {r, -17}});
  if (name == "less") line({{27, 29}, {-27, 0}, {27, -29}});
  if (name == "greater") line({{-27, 29}, {27, 0}, {-27, -29}});
  if (name == "question") write(p, m, {}, "?", 100, colour);
  constexpr std::string_view kNames[] = {"plus", "minus", "times", "divide", "equals", "less", "greater", "question"};
  return std::find(std::begin(kNames), std::end(kNames), name) != std::end(kNames);
}
void drawSign(Painter& p, const Matrix& m, const Sketch& s) { sign(p, m, s.word(0, "plus"), colourAt(s, 1, style::ink)); }

void drawStone(Painter& p, const Matrix& m, const Sketch& s) {
  bool picked = s.has("picked");
  Colour face = picked ? style::sun : Colour::hex(0xCFCBE0);
  static const Points outline = smooth(Points{{-84, -8}, {-70, 42}, {-20, 64}, {36, 60}, {78, 30}, {84, -16}, {54, -56}, {-6, -62}, {-62, -50}}, true);
  p.polygon(m * Matrix::placed({0, -8}), outline, shaded(face));
  p.polygon(m * Matrix::placed({0, 4}), outline, face);
  p.line(m, smooth(Points{{-62, 28}, {-44, 48}, {-16, 56}}), {.width = 9, .colour = style::white.withAlpha(0.55)});
  std::string_view says = s.word(0) == "picked" ? "" : s.word(0);
  if (!sign(p, m * Matrix::placed({}, 0, {0.85, 0.85}), says, style::ink) && !says.empty()) write(p, m, {}, says, says.size() > 2 ? 60 : 78);
}

const Drawing tenFrame = picture<520, 224, drawTenFrame>("ten-frame"), geoboard = picture<geoboardSize, drawGeoboard>("geoboard"),
              signs = picture<88, 88, drawSign>("sign"), numberLine = picture<lineSize, drawNumberLine>("number-line"),
              stone = picture<180, 150, drawStone>("number-stone");
}  // namespace
