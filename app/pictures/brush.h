// What the app's own pictures share, so that one hand seems to have drawn them: flat colours, light from the upper left,
// one darker side, one shine, no outlines.
#pragma once
#include "engine/draw/drawing.h"
#include "engine/draw/outlines.h"
#include "engine/draw/painter.h"
#include "engine/ui/style.h"

using Points = std::vector<Vec2>;

// A picture is drawn once at its natural size, around the middle; whatever size is asked, it stays whole and keeps its proportions.
Matrix fitted(const Matrix& at, const Sketch& s, Vec2 natural);
// Registers such a picture: const Drawing glove = picture<360, 380, drawGlove>("glove");
template <int wide, int high, void (*draw)(Painter&, const Matrix&, const Sketch&)>
Drawing picture(const std::string& name) {
  return {name, [](const Sketch&) { return Vec2(wide, high); }, [](Painter& p, const Matrix& at, const Sketch& s) { draw(p, fitted(at, s, {wide, high}), s); }};
}
// The same for one whose size depends on its words.
template <Vec2 (*size)(const Sketch&), void (*draw)(Painter&, const Matrix&, const Sketch&)>
Drawing picture(const std::string& name) {
  return {name, size, [](Painter& p, const Matrix& at, const Sketch& s) { draw(p, fitted(at, s, size(s)), s); }};
}

// The colour that the word at this place names, if there is one.
Colour colourAt(const Sketch& s, std::size_t word, Colour otherwise);
// The number at this place; an Error for one beyond the limits: better no picture than one that counts wrong.
double amountAt(const Sketch& s, std::size_t word, double otherwise, double least, double most);
int countAt(const Sketch& s, std::size_t word, int otherwise, int least, int most);

constexpr Colour shaded(Colour c) { return c == style::white ? Colour::hex(0xCBC6DC) : c.times(0.78); }
constexpr Colour lit(Colour c) { return lerp(c, Colour(), 0.35); }

void shine(Painter& p, const Matrix& m, Vec2 from, Vec2 to, double width = 8);
// On the ground below a thing that stands.
void groundShadow(Painter& p, const Matrix& m, Vec2 middle, double width);
// A toy with a darker side: `side` is how much of it shows on the right and below.
void toy(Painter& p, const Matrix& m, Rect box, double radius, Colour face, Vec2 side = {0, 10});
// A round thing with a shine: a marble, a counter from above.
void ball(Painter& p, const Matrix& m, Vec2 middle, double diameter, Colour face);
void disc(Painter& p, const Matrix& m, Vec2 middle, double diameter, Fill fill);
// Water that fills a glass to both sides; while it swings, it stands higher on the right by `slope`, and lower on the left.
void waterIn(Painter& p, const Matrix& m, double half, double bottom, double top, Colour water, double slope);
// Words or a number in the middle of `at`.
void write(Painter& p, const Matrix& m, Vec2 at, std::string_view words, double size, Colour colour = style::ink);
