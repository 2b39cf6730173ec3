/*
 * Reads the words of a sketch as checked colours and numbers, and draws the shapes that the
 * pictures have in common. A picture passes its matrix through fitted first, so that everything
 * after it can work in natural units. Shapes with a darker side lay the shaded form down first and
 * the face over it, so their order matters. Nothing is kept from one call to the next.
 */
#include "app/pictures/brush.h"

#include "engine/base/error.h"

Matrix fitted(const Matrix& at, const Sketch& s, Vec2 natural) {
  // The smaller ratio decides, so that neither side sticks out: 300 by 340 asked at 150 by 340 is
  // drawn at half size.
  double k = std::min(s.size.x / natural.x, s.size.y / natural.y);
  return at * Matrix::placed({}, 0, Vec2(k, k));
}

Colour colourAt(const Sketch& s, std::size_t word, Colour otherwise) { return s.word(word).empty() ? otherwise : styleColour(s.word(word)); }
double amountAt(const Sketch& s, std::size_t word, double otherwise, double least, double most) {
  // A word that is no number becomes NAN. The default has to keep within the limits as well.
  double amount = s.word(word).empty() ? otherwise : s.number(word, NAN), hair = (most - least) * 1e-4;  // for what was calculated
  // Written as a negation because each comparison with NAN is false, so NAN throws too. From 0 to
  // 1 the hair is 0.0001, and the clamp then takes it away.
  if (!(amount >= least - hair && amount <= most + hair)) throw Error("'", s.word(word), "' is no number from ", least, " to ", most);
  return std::clamp(amount, least, most);
}
int countAt(const Sketch& s, std::size_t word, int otherwise, int least, int most) {
  double count = amountAt(s, word, otherwise, least, most);
  // 2.5 throws, but a count a hair beyond a limit was already clamped to it and passes.
  if (count != std::floor(count)) throw Error("'", s.word(word), "' is no whole number");
  return static_cast<int>(count);
}

void shine(Painter& p, const Matrix& m, Vec2 from, Vec2 to, double width) {
  Vec2 ends[] = {from, to};
  p.line(m, ends, {.width = width, .colour = style::white.withAlpha(0.45)});
}

void groundShadow(Painter& p, const Matrix& m, Vec2 middle, double width) {
  p.ellipse(m, Rect::around(middle, {width, width * 0.12}), style::ink.withAlpha(0.16));
}

void toy(Painter& p, const Matrix& m, Rect box, double radius, Colour face, Vec2 side) {
  p.box(m, box, radius, shaded(face));
  p.box(m, {{box.min.x, box.min.y + side.y}, {box.max.x - side.x, box.max.y}}, radius, face);
}

void disc(Painter& p, const Matrix& m, Vec2 middle, double diameter, Fill fill) { p.ellipse(m, Rect::around(middle, Vec2(1, 1) * diameter), fill); }

void ball(Painter& p, const Matrix& m, Vec2 middle, double diameter, Colour face) {
  // The shift is 0.055 of the diameter long. With the face's radius of 0.445 that makes 0.5, so
  // the face just touches the rim at the upper left and stays inside it.
  Vec2 towardsLight = Vec2(-0.033, 0.044) * diameter;
  disc(p, m, middle, diameter, shaded(face));
  disc(p, m, middle + towardsLight, diameter * 0.89, face);
  p.arc(m, middle + towardsLight, diameter * 0.3, 108, 56, {.width = diameter * 0.1, .colour = style::white.withAlpha(0.55)});
}

void waterIn(Painter& p, const Matrix& m, double half, double bottom, double top, Colour water, double slope) {
  // The height at the lower side, but not below the bottom, which would turn the box upside down.
  const double level = std::max(top - std::abs(slope), bottom);
  p.box(m, {{-half, bottom}, {half, slope == 0 ? top : level}}, 17, water);
  // Starts halfway down the box to cover its rounded upper corners. With top 4 and slope 10 the
  // surface runs from -6 on the left to 14 on the right.
  if (slope != 0) p.polygon(m, Points{{-half, (bottom + level) / 2}, {half, (bottom + level) / 2}, {half, top + slope}, {-half, top - slope}}, water);
  p.ellipse(m * Matrix::placed({0, top - 4}, std::atan2(slope, half) / kDegree), Rect::around({}, {2 * half, 17}), lit(water));
}

void write(Painter& p, const Matrix& m, Vec2 at, std::string_view words, double size, Colour colour) {
  p.text(m * Matrix::placed(at), words, {.size = size, .weight = Weight::ExtraBold, .colour = colour, .tags = false});
}
