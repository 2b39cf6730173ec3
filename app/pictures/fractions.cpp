// Wholes cut into equal parts; the first number says how many parts are there, the second how many make the whole.
// "fraction-circle:3:8:pink", also with two of another colour behind these, "fraction-circle:3:8:pink:2:blue"; "fraction-bar:3:8", "fraction-digits:3:8", "whole-pizza:5:8", "rice-cake:7:12" (cells in rows of three) and one
// "rice-cake-piece".
#include "app/pictures/brush.h"

namespace {
// How many parts there are and how many make the whole, read from the first two words and checked
// against each other.
struct Parts {
  int all, there;
  // `all` is declared before `there` and so is set first; keep that order, for `there` takes its
  // upper limit from it. The parameters hide the members, hence `this->`. The default is cut down
  // as well: 3 parts of a whole of 2 would otherwise throw.
  Parts(const Sketch& s, int there, int all) : all(countAt(s, 1, all, 1, 60)), there(countAt(s, 0, std::min(there, this->all), 0, this->all)) {}
  double step() const { return 360.0 / all; }
};
const Colour kEmpty = Colour::hex(0xFFFDF8), kCut = style::ink;

void drawCircle(Painter& p, const Matrix& m, const Sketch& s) {
  Parts parts(s, 3, 8);
  Colour colour = colourAt(s, 2, style::fractions);
  constexpr double r = 139;
  toy(p, m, Rect::around({}, {290, 300}), 145, shaded(colour), {0, 10});
  disc(p, m, {0, 5}, 2 * r, kEmpty);
  // From the top, clockwise: 3 of 8 cover 135 degrees.
  if (parts.there > 0) p.pie(m, {0, 5}, r, 90, -parts.step() * parts.there, colour);
  // Goes on where the first colour ends and may take up only what is left: after 3 of 8 at most 5.
  // Without a colour of its own it takes the first one.
  if (int more = countAt(s, 3, 0, 0, parts.all - parts.there); more > 0)
    p.pie(m, {0, 5}, r, 90 - parts.step() * parts.there, -parts.step() * more, colourAt(s, 4, colour));
  // A whole that is not cut must not get a line from its middle to the top.
  if (parts.all > 1)
    for (int i = 0; i < parts.all; ++i) p.line(m, Points{{0, 5}, Vec2(0, 5) + turned({0, r - 1}, -parts.step() * i)}, {.width = 5, .colour = kCut});
}

void drawBar(Painter& p, const Matrix& m, const Sketch& s) {
  Parts parts(s, 3, 8);
  Colour colour = colourAt(s, 2, style::fractions);
  // 3 of 8 fill 3 * 58.5 = 175.5, from -234 to -58.5.
  double wide = 468.0 / parts.all;
  toy(p, m, Rect::around({}, {480, 110}), 10, shaded(colour), {0, 10});
  p.box(m, {{-234, -39}, {234, 49}}, 5, kEmpty);
  if (parts.there > 0) p.box(m, {{-234, -39}, {-234 + wide * parts.there, 49}}, 5, colour);
  for (int i = 1; i < parts.all; ++i) p.line(m, Points{{-234 + wide * i, -37}, {-234 + wide * i, 47}}, {.width = 5, .colour = kCut});
}

void drawDigits(Painter& p, const Matrix& m, const Sketch& s) {
  // Written as they stand, without Parts and its limits, so these need not be numbers.
  write(p, m, {0, 68}, s.word(0, "3"), 118);
  p.line(m, Points{{-54, 0}, {54, 0}}, {.width = 15, .colour = style::ink});
  write(p, m, {0, -68}, s.word(1, "4"), 118);
}

void drawPizza(Painter& p, const Matrix& m, const Sketch& s) {
  Parts parts(s, 8, 8);
  int there = parts.there;
  // Without this the loop for the cuts would still draw one line where no pizza is.
  if (there == 0) return;
  const Colour crust = Colour::hex(0xD98E45), cheese = Colour::hex(0xFFD463), sausage = Colour::hex(0xD4452F), basil = Colour::hex(0x4E9E3F);
  double open = -parts.step() * there;
  p.pie(m, {0, -6}, 146, 90, open, shaded(crust));
  p.pie(m, {0, 2}, 146, 90, open, crust);
  p.pie(m, {0, 2}, 126, 90, open, cheese);
  // The same on each part, so that all are equal: a slice of sausage, and where there is room a small one and a leaf.
  for (int i = 0; i < there; ++i) {
    // `share` says how far across the slice, from 0 to 1, and `far` how far from the middle. 0.5
    // lies on the line that halves the slice.
    auto at = [&](double share, double far) { return Vec2(0, 2) + turned({0, far}, -parts.step() * (i + share)); };
    // As many units as the slice has degrees, within limits: 40 for 8 parts, 30 for 12, 22 for 20.
    double size = std::clamp(parts.step() * 1.0, 22.0, 40.0);
    disc(p, m, at(0.5, 92), size, sausage);
    disc(p, m, at(0.5, 92) + Vec2(-size * 0.14, size * 0.14), size * 0.34, lit(sausage));
    if (parts.all <= 8) disc(p, m, at(0.5, 48), size * 0.6, sausage);
    // The leaf turns along with its slice, so it lies the same way on each.
    if (parts.all <= 6) p.ellipse(m * Matrix::placed(at(0.24, 74), 40 - parts.step() * i), Rect::around({}, {24, 13}), basil);
  }
  if (parts.all > 1)
    for (int i = 0; i <= there; ++i) p.line(m, Points{{0, 2}, Vec2(0, 2) + turned({0, 142}, -parts.step() * i)}, {.width = 5, .colour = Colour::hex(0xFFF3CF)});
}

// Steamed white rice with a date and two seeds on top.
void riceCake(Painter& p, const Matrix& m, Vec2 at) {
  const Colour rice = Colour::hex(0xFFFAF0), date = Colour::hex(0xB5403A), seed = Colour::hex(0x7FB24E);
  p.box(m, Rect::around(at, {94, 94}), 14, Colour::hex(0xC9A97A));  // seen all round: the cake also lies on white
  p.box(m, Rect::around(at + Vec2(0, 5), {86, 76}), 11, rice);
  for (int side : {-1, 1}) p.ellipse(m * Matrix::placed(at + Vec2(side * 21, -2), side * 38), Rect::around({}, {22, 11}), seed);
  // Worked out once, at the first cake. The radius swings between 10 and 16 five times around,
  // which gives five petals; adding 90 makes the first point up.
  static const Points petals = [] {
    Points out;
    for (int a = 0; a < 360; a += 18) out.push_back(turned({13 + 3 * std::cos(5 * a * kDegree), 0}, a + 90));
    return out;
  }();
  p.polygon(m * Matrix::placed(at + Vec2(0, 11)), petals, date);
  disc(p, m, at + Vec2(0, 11), 8, style::sun);
}
// Rows are rounded up: 7 pieces need (7 + 2) / 3 = 3 rows and so 300. It counts the whole, not
// what is there, so a cake keeps its size as pieces go. Its limit of 30 is the stricter one, for
// the size is worked out before Parts is read.
Vec2 riceCakeSize(const Sketch& s) { return {300, 100.0 * ((countAt(s, 1, 12, 1, 30) + 2) / 3)}; }
void drawRiceCake(Painter& p, const Matrix& m, const Sketch& s) {
  Parts parts(s, 12, 12);
  double top = riceCakeSize(s).y / 2 - 50;
  // Row by row from the upper left, so what is missing is missing at the end: 7 of 12 fill two
  // rows and one cell of the third.
  for (int i = 0; i < parts.there; ++i) riceCake(p, m, Vec2(100 * (i % 3) - 100, top - 100 * (i / 3)));
}
void drawPiece(Painter& p, const Matrix& m, const Sketch&) { riceCake(p, m, {}); }

const Drawing circle = picture<300, 300, drawCircle>("fraction-circle"), bar = picture<480, 110, drawBar>("fraction-bar"),
              digits = picture<150, 240, drawDigits>("fraction-digits"), pizza = picture<300, 304, drawPizza>("whole-pizza"),
              cake = picture<riceCakeSize, drawRiceCake>("rice-cake"), piece = picture<100, 100, drawPiece>("rice-cake-piece");
}  // namespace
