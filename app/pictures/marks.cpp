// What says how it went, and what shows how it goes. Right is a ring, wrong a square with a magnifying glass: the shape tells it, not the colour alone.
#include "app/pictures/brush.h"

namespace {
void drawGlow(Painter& p, const Matrix& m, const Sketch&) {
  disc(p, m, {}, 740, style::sun.withAlpha(0.22));
  disc(p, m, {}, 590, style::sun.withAlpha(0.32));
}

void drawRing(Painter& p, const Matrix& m, const Sketch&) {
  disc(p, m, {}, 440, style::right);
  disc(p, m, {}, 368, style::paper);
}

void drawAgainSquare(Painter& p, const Matrix& m, const Sketch&) {
  p.box(m, Rect::around({}, {420, 420}), 100, style::wrong);
  p.box(m, Rect::around({}, {350, 350}), 68, style::paper);
  p.picture("magnifying-glass-tilted-left", m * Matrix::placed({168, 150}, -20), {170, 170});  // "let's look": nothing here can be pressed
}

// The small ones stand on a test's button.
void drawPassed(Painter& p, const Matrix& m, const Sketch&) {
  disc(p, m, {}, 96, style::right);
  p.picture("tick:white", m, {58, 58});
}
void drawTryAgain(Painter& p, const Matrix& m, const Sketch&) {
  p.box(m, Rect::around({}, {92, 92}), 26, style::wrong);
  p.picture("again", m * Matrix::placed({1, 1}), {58, 58});
}

void drawCheck(Painter& p, const Matrix& m, const Sketch& s) {
  bool on = s.has("on");
  p.box(m, Rect::around({}, {64, 64}), 18, style::ink);
  p.box(m, Rect::around({}, {52, 52}), 13, on ? style::sun : style::white);
  if (on) p.picture("tick", m, {46, 46});
}

// The finger's tip is the picture's middle: the hand points at the place where it is put.
void drawHand(Painter& p, const Matrix& at, const Sketch& s) {
  const Colour face = Colour::hex(0xFFD35C), dark = Colour::hex(0xEFA92B);
  bool pressing = s.has("pressing");
  if (pressing)
    for (int angle : {25, 65, 105, 145, 185}) p.line(at, Points{turned({30, 0}, angle), turned({52, 0}, angle)}, {.width = 9, .colour = style::white});
  Matrix m = at * Matrix::placed(pressing ? Vec2(0, -2) : Vec2(0, 0), 16) * Matrix::placed({0, -20});
  auto finger = [&](Vec2 from, Vec2 to, double width) {
    p.line(m, Points{from + Vec2(5, -3), to + Vec2(5, -3)}, {.width = width, .colour = dark});
    p.line(m, Points{from, to}, {.width = width, .colour = face});
  };
  finger({-34, -128}, {-50, -92}, 34);  // the thumb
  p.box(m, {{-28, -176}, {78, -72}}, 42, dark);
  p.box(m, {{-32, -172}, {70, -68}}, 42, face);
  finger({54, -96}, {56, -84}, 30);
  finger({30, -92}, {31, -74}, 32);
  finger({0, -110}, {0, pressing ? -8.0 : 0.0}, 36);
  shine(p, m, {-7, -44}, {-7, -4}, 7);
}

// Round a thing that has just been caught or has just appeared.
void drawBurst(Painter& p, const Matrix& m, const Sketch& s) {
  Colour colour = colourAt(s, 0, style::white);
  for (int angle : {52, 90, 128})
    p.line(m, Points{turned({62, 0}, angle) - Vec2(0, 80), turned({124, 0}, angle) - Vec2(0, 80)}, {.width = 15, .colour = colour});
}

// Where a finger pulls something: up and down, as the arrows tell.
void drawPullKnob(Painter& p, const Matrix& m, const Sketch&) {
  disc(p, m, {}, 100, style::ink);
  disc(p, m, {}, 84, style::sun);
  for (int way : {-1, 1}) p.polygon(m, Points{{-16, way * 9.0}, {16, way * 9.0}, {0, way * 29.0}}, style::ink);
}

const Drawing glow = picture<740, 740, drawGlow>("glow"), ring = picture<440, 440, drawRing>("ring"),
              square = picture<420, 420, drawAgainSquare>("again-square"), passed = picture<96, 96, drawPassed>("passed"),
              tryAgain = picture<96, 96, drawTryAgain>("try-again"), check = picture<64, 64, drawCheck>("check"), hand = picture<400, 400, drawHand>("hand"),
              burst = picture<180, 120, drawBurst>("burst"), pullKnob = picture<100, 100, drawPullKnob>("pull-knob");
}  // namespace
