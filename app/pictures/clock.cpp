// "clock:3:30" shows a time; "clock-face" has no hands, for lessons that turn "hour-hand" and "minute-hand" themselves: both point up,
// turn about their picture's middle, and are as large as the natural size of the face asks.
#include "app/pictures/brush.h"

namespace {
void face(Painter& p, const Matrix& m) {
  disc(p, m, {0, -10}, 788, style::ink.withAlpha(0.16));
  disc(p, m, {}, 788, style::measuring);
  disc(p, m, {}, 716, style::white);
  for (int minute = 0; minute < 60; ++minute) {
    bool hour = minute % 5 == 0;
    Vec2 out = turned({0, 1}, -6 * minute);
    p.line(m, Points{out * (hour ? 319 : 328), out * 338}, {.width = hour ? 13.0 : 7.0, .colour = hour ? style::ink : Colour::hex(0xB9B3CE)});
  }
  for (int hour = 1; hour <= 12; ++hour) write(p, m, turned({0, 264}, -30 * hour), std::to_string(hour), 62);
}

void hand(Painter& p, const Matrix& m, double length, double width, double ring, Colour colour) {
  p.line(m, Points{{0, -28}, {0, length}}, {.width = width, .colour = colour});
  disc(p, m, {0, length}, ring, colour);
  disc(p, m, {0, length}, ring * 0.42, style::white);
}
void hub(Painter& p, const Matrix& m) {
  disc(p, m, {}, 56, style::ink);
  disc(p, m, {}, 20, style::white);
}
void hourHand(Painter& p, const Matrix& m, const Sketch&) { hand(p, m, 122, 36, 74, style::adding), hub(p, m); }
void minuteHand(Painter& p, const Matrix& m, const Sketch&) { hand(p, m, 197, 24, 60, style::numbers), hub(p, m); }
// Its ring lies on the rim, where a minute is wide enough for a finger; the digits are seen through it.
void handToRim(Painter& p, const Matrix& m, const Sketch&) {
  p.line(m, Points{{0, 220}, {0, 300}}, {.width = 12, .colour = style::numbers.withAlpha(0.3f)});
  p.line(m, Points{{0, 305}, {0, 350}}, {.width = 12, .colour = style::numbers});
  disc(p, m, {0, 366}, 60, style::numbers);
  disc(p, m, {0, 366}, 25, style::white);
  p.line(m, Points{{0, 0}, {0, 212}}, {.width = 24, .colour = style::numbers});
  hub(p, m);
}

void drawFace(Painter& p, const Matrix& m, const Sketch&) { face(p, m); }
void drawClock(Painter& p, const Matrix& m, const Sketch& s) {
  double hour = s.number(0, 10), minute = s.number(1, s.words.empty() ? 10 : 0);
  face(p, m);
  hourHand(p, m * Matrix::placed({}, -30 * (hour + minute / 60)), s);
  minuteHand(p, m * Matrix::placed({}, -6 * minute), s);
}

const Drawing clock = picture<788, 788, drawClock>("clock"), clockFace = picture<788, 788, drawFace>("clock-face"),
              hours = picture<80, 320, hourHand>("hour-hand"), minutes = picture<80, 456, minuteHand>("minute-hand"),
              farMinutes = picture<80, 800, handToRim>("minute-hand-to-rim");
}  // namespace
