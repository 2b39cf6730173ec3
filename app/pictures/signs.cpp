// The signs on buttons, drawn in ink or in the colour given: "home", "play", "tick", "clear", "again", "next:white".
#include "engine/draw/drawing.h"
#include "engine/draw/outlines.h"
#include "engine/draw/painter.h"
#include "engine/ui/style.h"

namespace {
using Points = std::vector<Vec2>;
Vec2 natural(const Sketch&) { return {88, 88}; }
Colour colourOf(const Sketch& s, Colour otherwise = style::ink) { return s.words.empty() ? otherwise : styleColour(s.word(0)); }
// All are drawn 100 wide.
Matrix fit(const Matrix& at, const Sketch& s) { return at * Matrix::placed({0, 0}, 0, Vec2(1, 1) * (std::min(s.size.x, s.size.y) / 100)); }

const Drawing home{"home", natural, [](Painter& p, const Matrix& at, const Sketch& s) {
                     Matrix m = fit(at, s);
                     p.polygon(m, rounded(Points{{-50, -2}, {50, -2}, {0, 46}}, 7), colourOf(s));
                     p.polygon(m, rounded(Points{{-33, 10}, {-33, -44}, {33, -44}, {33, 10}}, 7), colourOf(s));
                     p.box(m, {{-9, -40}, {9, -10}}, 6, style::sun);
                   }};
const Drawing play{"play", natural, [](Painter& p, const Matrix& at, const Sketch& s) {
                     p.polygon(fit(at, s), rounded(Points{{-34, -50}, {46, 0}, {-34, 50}}, 9), colourOf(s));
                   }};
const Drawing tick{"tick", natural, [](Painter& p, const Matrix& at, const Sketch& s) {
                     p.line(fit(at, s), Points{{-36, -2}, {-12, -27}, {36, 27}}, {.width = 19, .colour = colourOf(s)});
                   }};
// Takes the last digit back: an eraser's tag, for a cross alone would read as a sum's sign.
const Drawing clear{"clear", natural, [](Painter& p, const Matrix& at, const Sketch& s) {
                      Matrix m = fit(at, s);
                      p.polygon(m, rounded(Points{{-50, 0}, {-22, -32}, {50, -32}, {50, 32}, {-22, 32}}, 6), colourOf(s));
                      for (int slope : {-1, 1}) p.line(m, Points{Vec2(3, -11 * slope), Vec2(25, 11 * slope)}, {.width = 8, .colour = style::white});
                    }};
const Drawing again{"again", natural, [](Painter& p, const Matrix& at, const Sketch& s) {
                      Matrix m = fit(at, s);
                      p.arc(m, {0, -2}, 32, 140, -280, {.width = 14, .colour = colourOf(s)});
                      p.polygon(m, rounded(Points{{-50, 40}, {-45, 3}, {-12, 20}}, 4), colourOf(s));
                    }};
void arrow(Painter& p, const Matrix& m, Colour colour) {
  p.line(m, Points{{-38, 0}, {34, 0}}, {.width = 16, .colour = colour});
  p.line(m, Points{{8, 28}, {36, 0}, {8, -28}}, {.width = 16, .colour = colour});
}
const Drawing next{"next", natural, [](Painter& p, const Matrix& at, const Sketch& s) { arrow(p, fit(at, s), colourOf(s)); }};
const Drawing back{"back", natural, [](Painter& p, const Matrix& at, const Sketch& s) { arrow(p, fit(at, s) * Matrix::placed({0, 0}, 180), colourOf(s)); }};
const Drawing up{"up", natural, [](Painter& p, const Matrix& at, const Sketch& s) { arrow(p, fit(at, s) * Matrix::placed({0, 0}, 90), colourOf(s)); }};
const Drawing down{"down", natural, [](Painter& p, const Matrix& at, const Sketch& s) { arrow(p, fit(at, s) * Matrix::placed({0, 0}, -90), colourOf(s)); }};
// What was typed is done.
const Drawing enter{"enter", natural, [](Painter& p, const Matrix& at, const Sketch& s) {
                      Matrix m = fit(at, s);
                      p.line(m, Points{{36, 32}, {36, -12}, {-32, -12}}, {.width = 14, .colour = colourOf(s)});
                      p.line(m, Points{{-12, 12}, {-36, -12}, {-12, -36}}, {.width = 14, .colour = colourOf(s)});
                    }};
// Leaves a dialog or window.
const Drawing close{"close", natural, [](Painter& p, const Matrix& at, const Sketch& s) {
                      for (int slope : {-1, 1}) p.line(fit(at, s), Points{Vec2(-28, -28 * slope), Vec2(28, 28 * slope)}, {.width = 17, .colour = colourOf(s)});
                    }};
}  // namespace
