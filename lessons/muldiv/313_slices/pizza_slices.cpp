/*
 * Paints a round pizza on which centimetres of rim become angles: the whole rim is one full turn,
 * from the top and clockwise. The public fields are first turned into a list of slice ends;
 * pieces, sausages, cuts and numbers are then painted from it, in this order, so that the later
 * ones lie on top. Nothing is kept between two calls.
 */
#include "lessons/muldiv/313_slices/pizza_slices.h"

#include "engine/draw/painter.h"
#include "engine/ui/label.h"
#include "engine/ui/style.h"

COMPONENT(PizzaSlices)

namespace {
const Colour kCrust = Colour::hex(0xD98E45), kCheese = Colour::hex(0xFFD463), kPaleCheese = Colour::hex(0xFFE8A6), kSausage = Colour::hex(0xD4452F);
}

void PizzaSlices::draw(Painter& p, const Matrix& place, Colour tint) {
  const double r = bounds().size().x / 2;
  auto angle = [this](double centimetres) { return -360 * centimetres / whole; };
  auto piece = [&](double from, double to, Colour cheese) {
    p.pie(place, {}, r, 90 + angle(from), angle(to - from), kCrust * tint);
    p.pie(place, {}, r * 0.87, 90 + angle(from), angle(to - from), cheese * tint);
  };
  auto cut = [&](double at) {
    p.line(place, std::vector<Vec2>{{}, turned({0, static_cast<float>(r)}, angle(at))}, {.width = r * 0.025, .colour = style::white * tint});
  };
  auto write = [&](double from, double to) {
    const Vec2 at = turned({0, static_cast<float>(r * 0.6)}, angle((from + to) / 2));
    TextStyle writing = textStyle(Font::Task);
    writing.colour = style::ink;
    p.text(place * Matrix::placed(at, 0, {r / 380, r / 380}), std::to_string(std::lround(to - from)), writing);
  };

  p.ellipse(place, bounds(), kCrust.withAlpha(0.2) * tint);
  std::vector<double> ends{0};
  // A whole of 25 with 3 slices of 8 gives the ends 0, 8, 16, 24, and isFull adds 25 for the last
  // centimetre. Slices past the end of the rim are left out, so laid may be more than fits.
  for (int i = 1; i <= laid && ends.back() < whole; ++i) ends.push_back(std::min(i * each, whole));
  if (isFull && ends.back() < whole) ends.push_back(whole);
  const int pieces = static_cast<int>(ends.size()) - 1;
  if (!isCut) piece(0, ends.back(), kCheese);
  for (int i = 0; i < pieces && isCut; ++i) piece(ends[i], ends[i + 1], i % 2 ? kPaleCheese : kCheese);
  // Uncut, the sausages keep to twelfths of the pizza, or they would give the number of slices
  // away.
  const double step = isCut ? each : whole / 12.0;
  // One in the middle of each step; a shorter piece at the end has one if it is longer than three
  // quarters of a step.
  for (double at = step / 2; at + step / 4 < ends.back(); at += step) {
    const double size = r * 0.15;
    p.ellipse(place, Rect::around(turned({0, static_cast<float>(r * 0.33)}, angle(at)), {size, size}), kSausage * tint);
  }
  for (int i = 0; i < pieces && isCut; ++i) {
    cut(ends[i]), cut(ends[i + 1]);
    write(ends[i], ends[i + 1]);
  }
}
