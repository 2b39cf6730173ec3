// "topic:adding" is the badge of a topic: its colour, always with its sign. "play-stars:2" starts a lesson of that difficulty.
#include "app/pictures/brush.h"

namespace {
void drawTopic(Painter& p, const Matrix& m, const Sketch& s) {
  std::string_view topic = s.word(0, "numbers");
  Colour face = styleColour(topic), ink = style::textOn(face);
  disc(p, m, {}, 160, face);
  if (topic == "geometry") {
    p.line(m, rounded(Points{{0, 44}, {-44, -32}, {44, -32}}, 6), {.width = 15, .colour = ink, .closed = true});
  } else if (topic == "fractions") {
    write(p, m, {0, 36}, "1", 56, ink);
    write(p, m, {0, -38}, "2", 56, ink);
    p.line(m, Points{{-30, 0}, {30, 0}}, {.width = 11, .colour = ink});
  } else {
    std::string_view sign = topic == "adding" ? "+" : topic == "multiplying" ? "×" : topic == "measuring" ? "cm" : "123";
    write(p, m, {}, sign, sign.size() == 1 || sign == "×" ? 130 : sign.size() == 3 ? 64 : 84, ink);
  }
}

void drawPlay(Painter& p, const Matrix& m, const Sketch& s) {
  p.polygon(m * Matrix::placed({6, 22}), rounded(Points{{-42, -52}, {56, 0}, {-42, 52}}, 10), style::right);
  int stars = countAt(s, 0, 1, 1, 3);
  for (int i = 0; i < stars; ++i) {
    Matrix star = m * Matrix::placed({(i - (stars - 1) / 2.0) * 50, -62});
    p.polygon(star, rounded(starOutline(5, 30, 17), 4), style::lipOf(style::sun));
    p.polygon(star, rounded(starOutline(5, 24, 13), 4), style::sun);
  }
}

const Drawing topic = picture<160, 160, drawTopic>("topic"), play = picture<180, 180, drawPlay>("play-stars");
}  // namespace
