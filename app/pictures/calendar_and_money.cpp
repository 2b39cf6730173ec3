// "calendar-month:5:31:3:12": May, 31 days, the first below the fourth column (0 is Sunday), the 12th ringed. "calendar-day:17" is a sheet to tear off.
// "money:500" is a coin, from 1000 on a note. They are of no real country.
#include "app/pictures/brush.h"
#include "engine/base/error.h"

namespace {
void rings(Painter& p, const Matrix& m, double wide, double y, int count) {
  // Each ring stands in the middle of its equal share of the width: two on 170 stand at -42.5 and
  // 42.5.
  for (int i = 0; i < count; ++i) {
    double x = wide * ((i + 0.5) / count - 0.5);
    disc(p, m, {x, y - 20}, 22, shaded(style::adding));
    p.line(m, Points{{x, y - 20}, {x, y + 14}}, {.width = 11, .colour = Colour::hex(0xC6CCDB)});
  }
}

void drawMonth(Painter& p, const Matrix& m, const Sketch& s) {
  // Numbers beyond these limits are an Error. Without a fourth word `marked` is 0, which is no
  // day, so nothing is ringed.
  int month = countAt(s, 0, 5, 1, 12), days = countAt(s, 1, 31, 28, 31), first = countAt(s, 2, 3, 0, 6), marked = countAt(s, 3, 0, 0, 31);
  toy(p, m, {{-360, -330}, {360, 316}}, style::key, style::white, {0, 8});
  p.box(m, {{-360, 216}, {360, 316}}, style::key, style::adding);
  // Covers the rounded lower corners of the red head, so that it ends in a straight edge.
  p.box(m, {{-360, 206}, {360, 260}}, 0, style::adding);
  write(p, m, {0, 254}, std::to_string(month), 76, style::white);
  rings(p, m, 640, 316, 6);
  for (int day = 1; day <= days; ++day) {
    // Counts the empty cells before the first as well. With `first` 3 the 12th has place 14:
    // column 0 of the third row. At most the place is 36, so six rows are enough, the lowest at
    // -282, still on the sheet.
    int place = first + day - 1, column = place % 7;
    Vec2 at(-294 + 98 * column, 158 - 88 * (place / 7));
    // Before the number, which would otherwise be hidden.
    if (day == marked) disc(p, m, at, 80, style::sun);
    // The marked day is written in ink even on a Sunday or Saturday, which otherwise have colours
    // of their own.
    write(p, m, at, std::to_string(day), 46, day == marked ? style::ink : column == 0 ? style::adding : column == 6 ? style::numbers : style::ink);
  }
}

void drawDay(Painter& p, const Matrix& m, const Sketch& s) {
  toy(p, m, {{-100, -116}, {100, 104}}, 30, style::white, {0, 8});
  p.box(m, {{-100, 44}, {100, 104}}, 30, style::adding);
  p.box(m, {{-100, 34}, {100, 70}}, 0, style::adding);
  rings(p, m, 170, 100, 2);
  write(p, m, {0, -36}, s.word(0, "1"), 110);
}

// One coin or note. A size of 0 marks a note, and both moneySize and drawMoney go by that.
struct Money {
  int worth;
  double size;  // of a coin
  Colour face;
};
const Colour kCopper = Colour::hex(0xE0935A), kSilver = Colour::hex(0xC9D0DF), kGold = Colour::hex(0xF6C445);
const Money kMoney[] = {{1, 96, kCopper},
                        {5, 106, kCopper},
                        {10, 118, kCopper},
                        {50, 128, kSilver},
                        {100, 140, kSilver},
                        {500, 154, kGold},
                        {1000, 0, Colour::hex(0x9CC8F5)},
                        {5000, 0, Colour::hex(0xF6B98A)},
                        {10000, 0, Colour::hex(0xA8D98A)},
                        {50000, 0, Colour::hex(0xF3D468)}};
// Finds the entry by its worth, so the order of the table does not matter. 200 is within the
// limits but not in the table and throws. The reference points into the constant table and stays
// valid.
const Money& moneyOf(const Sketch& s) {
  int worth = countAt(s, 0, 100, 1, 50000);
  auto found = std::find_if(std::begin(kMoney), std::end(kMoney), [&](const Money& m) { return m.worth == worth; });
  if (found == std::end(kMoney)) throw Error("there is no coin or note of ", worth);
  return *found;
}
// Coins keep their different natural sizes: 96 for 1, 154 for 500. All notes are 330 by 160.
Vec2 moneySize(const Sketch& s) {
  const Money& money = moneyOf(s);
  return money.size > 0 ? Vec2(money.size, money.size) : Vec2(330, 160);
}
void drawMoney(Painter& p, const Matrix& m, const Sketch& s) {
  const Money& money = moneyOf(s);
  std::string number = std::to_string(money.worth);
  if (money.size > 0) {
    double size = money.size;
    disc(p, m, {0, 0}, size, shaded(money.face));
    // Smaller by 8 and raised by 4, so it touches the top of the darker disc and leaves 8 of it
    // below.
    disc(p, m, {0, 4}, size - 8, money.face);
    p.arc(m, {0, 4}, size * 0.39, 0, 360, {.width = 5, .colour = shaded(money.face)});
    // Three digits need smaller writing: 100 is written at 140 * 0.36 = 50.4, 50 at 128 * 0.5 =
    // 64.
    write(p, m, {0, 3}, number, number.size() > 2 ? size * 0.36 : size * 0.5);
    p.arc(m, {0, 4}, size * 0.45, 112, 50, {.width = 5, .colour = style::white.withAlpha(0.7)});
    return;
  }
  toy(p, m, Rect::around({}, {330, 160}), style::piece, money.face, {0, 7});
  p.box(m, Rect::around({0, 3}, {298, 122}), 10, lerp(money.face, style::white, 0.4));
  disc(p, m, {-92, 3}, 96, money.face);
  p.polygon(m * Matrix::placed({-92, 1}), rounded(starOutline(5, 38, 22), 6), shaded(money.face));
  // Five digits are set smaller, to stay clear of the star and the edge.
  write(p, m, {56, 3}, number, number.size() > 4 ? 50 : 58);
}

const Drawing month = picture<720, 690, drawMonth>("calendar-month"), day = picture<200, 240, drawDay>("calendar-day"),
              money = picture<moneySize, drawMoney>("money");
}  // namespace
