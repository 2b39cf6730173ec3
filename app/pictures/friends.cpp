// "friend:3": who lives on a planet, numbered as the planets are, 1 to 8.
#include "app/pictures/brush.h"

namespace {
enum Ears { Round, Long, Antennas, Horns, Cat, Sprout, Tuft, Bow };
struct Friend {
  Colour body;
  Ears ears;
  int eyes;
  double wide, high;
};
constexpr Friend kFriends[] = {
    {Colour::hex(0xC98B55), Round, 2, 176, 176},  {Colour::hex(0xF79A4B), Cat, 2, 180, 164},      {Colour::hex(0xE9604A), Horns, 2, 168, 190},
    {Colour::hex(0x6FB63F), Sprout, 2, 190, 160}, {Colour::hex(0x45B4DB), Antennas, 1, 160, 186}, {Colour::hex(0xA577DE), Long, 2, 160, 170},
    {Colour::hex(0xF0699F), Bow, 2, 184, 168},    {Colour::hex(0x4F86DE), Tuft, 3, 196, 166},
};

// Shapes are written for the right ear, and the scale Vec2(side, 1) mirrors them for the left.
// Sprout, Tuft and Bow draw in m instead and take their places from side, because they meet at the
// middle.
void ears(Painter& p, const Matrix& m, const Friend& f, double top) {
  Colour inner = lit(f.body);
  // A width of 176 puts the ears 52.8 from the middle, and they start 24 below the top so that the
  // body hides their roots.
  double x = f.wide * 0.3;
  for (int side : {-1, 1}) {
    Matrix ear = m * Matrix::placed({side * x, top - 24}, -side * 14, Vec2(side, 1));
    switch (f.ears) {
      case Round:
        disc(p, ear, {8, 12}, 68, f.body), disc(p, ear, {8, 12}, 38, inner);
        break;
      case Long:
        p.box(ear, {{-20, -10}, {22, 96}}, 21, f.body), p.box(ear, {{-9, 6}, {11, 82}}, 10, inner);
        break;
      case Cat:
        p.polygon(ear, rounded(Points{{-34, -8}, {40, -18}, {16, 58}}, 10), f.body), p.polygon(ear, rounded(Points{{-14, 0}, {24, -6}, {12, 36}}, 6), inner);
        break;
      case Horns:
        p.polygon(ear, rounded(Points{{-18, -6}, {24, -14}, {20, 46}}, 8), style::paper);
        break;
      case Antennas:
        p.line(ear, Points{{0, 0}, {6, 50}}, {.width = 10, .colour = shaded(f.body)}), disc(p, ear, {6, 54}, 30, style::sun);
        break;
      case Sprout:
        p.ellipse(m * Matrix::placed({side * 27.0, top + 36}, side * 28), Rect::around({}, {60, 30}), side < 0 ? shaded(f.body) : lit(f.body));
        p.line(m, Points{{0, top - 10}, {0, top + 26}}, {.width = 9, .colour = shaded(f.body)});
        break;
      case Tuft:
        p.line(m, Points{{side * 10.0, top - 14}, {side * 26.0, top + 26}}, {.width = 17, .colour = f.body});
        p.line(m, Points{{0, top - 14}, {0, top + 38}}, {.width = 17, .colour = f.body});
        break;
      case Bow:
        // The knot is painted after each wing, so the second pass covers the inner end of the
        // second wing too.
        p.polygon(m, rounded(Points{{0, top + 6}, {side * 52.0, top + 36}, {side * 52.0, top - 22}}, 10), style::sun),
            disc(p, m, {0, top + 6}, 28, shaded(style::sun));
        break;
    }
  }
}

void drawFriend(Painter& p, const Matrix& m, const Sketch& s) {
  // The limits 1 and 8 match the eight rows of kFriends, whose order is the numbering: friend 3
  // reads row 2. A new row needs a new limit.
  const Friend& f = kFriends[countAt(s, 0, 1, 1, 8) - 1];
  // The feet stay at one height and only the top moves: a height of 176 gives top 58.
  double low = -118, top = low + f.high, half = f.wide / 2;
  groundShadow(p, m, {0, low - 4}, f.wide + 30);
  // Ears go behind the body, but a bow is worn in front and waits until the body is painted.
  if (f.ears != Bow) ears(p, m, f, top);
  for (int side : {-1, 1}) {
    p.ellipse(m, Rect::around({side * 40.0, low + 4}, {62, 30}), shaded(f.body));  // feet
    p.line(m, Points{{side * (half - 16), low + 70}, {side * (half + 12), low + (side > 0 ? 102 : 46)}},
           {.width = 28, .colour = shaded(f.body)});  // arms, one waves
  }
  // The dark shape shows past the lighter one by 10 on the right and 8 below, which gives the
  // shaded edge.
  p.box(m, {{-half, low}, {half, top}}, f.wide * 0.46, shaded(f.body));
  p.box(m, {{-half, low + 8}, {half - 10, top}}, f.wide * 0.45, f.body);
  p.ellipse(m, Rect::around({-4, low + 46}, {f.wide * 0.56, 66}), lit(f.body));
  if (f.ears == Bow) ears(p, m, f, top);
  p.arc(m, {-4, top - half}, half - 18, 118, 34, {.width = 10, .colour = style::white.withAlpha(0.5)});

  double y = top - 74;
  for (int i = 0; i < f.eyes; ++i) {
    // Eyes are spread evenly about x = -4: two stand at -34 and 26, three at -50, -4 and 42.
    double x = -4 + (i - (f.eyes - 1) / 2.0) * (f.eyes == 3 ? 46 : 60), size = f.eyes == 1 ? 56 : f.eyes == 3 ? 32 : 36;
    // The middle one of three eyes sits 14 higher, and white, pupil and glint must all get the
    // same lift.
    disc(p, m, {x, y + (f.eyes == 3 && i == 1 ? 14 : 0)}, size, style::white);
    disc(p, m, {x + 1, y + (f.eyes == 3 && i == 1 ? 14 : 0)}, size * 0.6, style::ink);
    disc(p, m, {x + size * 0.12, y + size * 0.14 + (f.eyes == 3 && i == 1 ? 14 : 0)}, size * 0.2, style::white);
  }
  for (int side : {-1, 1}) p.ellipse(m, Rect::around({-4 + side * 52.0, y - 26}, {24, 14}), Colour::hex(0xF9637B, 0.55));
  p.arc(m, {-4, y - (f.eyes == 1 ? 32 : 22)}, 15, 205, 130, {.width = 6, .colour = style::ink});
}
const Drawing friends = picture<260, 290, drawFriend>("friend");
}  // namespace
