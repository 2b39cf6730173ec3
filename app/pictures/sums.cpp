// What sums are written with: "sign:plus" and minus, times, divide, equals, less, greater, at-most, at-least, plus-minus, question; a colour may follow.
// "number-stone:12:picked" carries a number or a sign.
#include "app/pictures/brush.h"
#include "engine/base/error.h"

namespace {
// Plus and times in one piece: two bars would show where they cross when the sign is pale.
Points cross(double length) {
  Points out;
  for (int arm = 0; arm < 360; arm += 90) {
    for (int a = -90; a <= 90; a += 15) out.push_back(turned(Vec2(length, 0) + turned({10, 0}, a), arm));
    out.push_back(turned({10, 10}, arm));
  }
  return out;
}

// False when there is no such sign.
bool sign(Painter& p, const Matrix& m, std::string_view name, Colour colour) {
  constexpr double r = 31;
  Stroke bar{.width = 20, .colour = colour};
  auto line = [&](Points points) { p.line(m, points, bar); };
  if (name == "plus") p.polygon(m, cross(r), colour);
  if (name == "minus" || name == "divide") line({{-r, 0}, {r, 0}});
  if (name == "times") p.polygon(m * Matrix::placed({}, 45), cross(35), colour);
  if (name == "divide") disc(p, m, {0, 31}, 23, colour), disc(p, m, {0, -31}, 23, colour);
  if (name == "equals") line({{-r, 17}, {r, 17}}), line({{-r, -17}, {r, -17}});
  if (name == "less") line({{27, 29}, {-27, 0}, {27, -29}});
  if (name == "greater") line({{-27, 29}, {27, 0}, {-27, -29}});
  if (name == "at-most") line({{27, 42}, {-27, 15}, {27, -12}}), line({{-27, -34}, {27, -34}});
  if (name == "at-least") line({{-27, 42}, {27, 15}, {-27, -12}}), line({{-27, -34}, {27, -34}});
  if (name == "plus-minus") p.polygon(m * Matrix::placed({-20, 16}, 0, {0.7, 0.7}), cross(r), colour), line({{8, -26}, {42, -26}});
  if (name == "question") write(p, m, {}, "?", 100, colour);
  constexpr std::string_view kNames[] = {"plus", "minus", "times", "divide", "equals", "less", "greater", "at-most", "at-least", "plus-minus", "question"};
  return std::find(std::begin(kNames), std::end(kNames), name) != std::end(kNames);
}
void drawSign(Painter& p, const Matrix& m, const Sketch& s) {
  if (!sign(p, m, s.word(0, "plus"), colourAt(s, 1, style::ink))) throw Error("there is no sign '", s.word(0), "'");
}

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

// The kindergarten suite knows its signs by these names.
void drawLess(Painter& p, const Matrix& m, const Sketch&) { sign(p, m, "less", style::ink); }
void drawGreater(Painter& p, const Matrix& m, const Sketch&) { sign(p, m, "greater", style::ink); }

const Drawing inequality = picture<88, 88, drawLess>("game_sign_inequality"), inequality2 = picture<88, 88, drawGreater>("game_sign_inequality2");
const Drawing signs = picture<88, 88, drawSign>("sign"), stone = picture<180, 150, drawStone>("number-stone");
}  // namespace
