#include "lessons/muldiv/pieces/tens_board.h"

#include "engine/draw/painter.h"
#include "lesson/pieces/lively.h"

COMPONENT(TensBoard)

namespace {
constexpr double kReach = 1.3;  // from a knob's middle to the finger
}

TensBoard::Part TensBoard::part(int i) const {
  const Length &a = sides[Across], &d = sides[Down];
  const bool right = i % 2, low = i / 2;
  return {right ? a.tens : 0, low ? d.tens : 0, right ? a.ones : a.tens, low ? d.ones : d.tens};
}

Vec2 TensBoard::place(double across, double down) const {
  Rect all = bounds();
  double unit = all.size().x / cells / 10;
  return object().toWorld({all.min.x + across * unit, all.max.y - down * unit});
}

bool TensBoard::has(Knob knob) const {
  const bool empty = sides[Across].tens == 0 && sides[Down].tens == 0;
  if (knob == Corner) return empty;
  if (knob == OnesAcross || knob == OnesDown) return sides[knob / 2].tens > 0;
  return !empty;
}

// The tens' ends stand at the edges, the ones' in the middle of the rectangle's sides, so that a finger keeps them apart.
Vec2 TensBoard::at(Knob knob) const {
  const double across = sides[Across].all(), down = sides[Down].all();
  switch (knob) {
    case TensAcross:
      return {static_cast<double>(sides[Across].tens), 0};
    case OnesAcross:
      return {across, std::max(down / 2, 7.0)};
    case TensDown:
      return {0, static_cast<double>(sides[Down].tens)};
    case OnesDown:
      return {std::max(across / 2, 7.0), down};
    default:
      return {0, 0};
  }
}

void TensBoard::onBeginDrag(PointerEvent& e) {
  held_ = std::nullopt;
  double nearest = kReach;
  for (Knob each : kKnobs)
    if (double far = distance(knob(each), e.pressedAt); has(each) && far < nearest) nearest = far, held_ = each;
  if (!held_) return;
  grip_ = knob(*held_) - e.pressedAt;
  pull_.begin(knob(*held_), e.pressedAt);
}

void TensBoard::onDrag(PointerEvent& e) {
  if (!held_) return;
  const Vec2 corner = place(0, 0), unit = place(1, 1) - corner;
  const auto before = sides;
  const bool ones = *held_ == OnesAcross || *held_ == OnesDown;
  const Vec2 to = (ones ? pull_.follow(e.world) : e.world + grip_) - corner;
  const double along[] = {to.x / unit.x, to.y / unit.y};
  for (int side : {Across, Down}) {
    if (*held_ != Corner && *held_ / 2 != side) continue;
    Length& length = sides[static_cast<std::size_t>(side)];
    if (ones)
      length.ones = std::clamp(static_cast<int>(std::lround(along[side])) - length.tens, 0, cells * 10 - length.tens);
    else if (int tens = std::clamp(static_cast<int>(std::lround(along[side] / 10)), 0, cells) * 10; tens != length.tens)
      length = {tens, 0};
  }
  const int across = sides[Across].all(), down = sides[Down].all();
  bubble_.tell(*held_ == Corner ? joined(across, "×", down) : std::to_string(*held_ < TensDown ? across : down), e.world);
  if (sides == before) return;
  lively::note(ones ? sides[*held_ / 2].ones : std::max(across, down) / 10);
  changed();
}

void TensBoard::onEndDrag(PointerEvent&) {
  bubble_.hide();
  if (held_ && area() > 0) lively::puff(place(sides[Across].all() / 2.0, sides[Down].all() / 2.0));
}

void TensBoard::draw(Painter& p, const Matrix& m, Colour tint) {
  Rect all = bounds();
  double unit = all.size().x / cells / 10;
  auto spot = [&](double across, double down) { return Vec2(all.min.x + across * unit, all.max.y - down * unit); };
  auto lines = [&](double left, double top, int wide, int high, int step, const Stroke& stroke) {
    for (int i = 0; i <= wide; i += step) p.line(m, std::vector<Vec2>{spot(left + i, top), spot(left + i, top + high)}, stroke);
    for (int i = 0; i <= high; i += step) p.line(m, std::vector<Vec2>{spot(left, top + i), spot(left + wide, top + i)}, stroke);
  };
  p.box(m, all, 0, style::white * tint);
  lines(0, 0, cells * 10, cells * 10, 10, {.width = unit * 0.2, .colour = style::ink.withAlpha(0.3) * tint});
  for (int i = 0; i < 4; ++i) {
    const Part part = this->part(i);
    if (part.area() == 0) continue;
    const double left = part.left + (i % 2 ? apart : 0), top = part.top + (i / 2 ? apart : 0);
    const Vec2 upper = spot(left, top), lower = spot(left + part.wide, top + part.high);
    p.box(m, {{upper.x, lower.y}, {lower.x, upper.y}}, 0, parts[i].withAlpha(i < bright ? 0.8f : 0.2f) * tint);
    lines(left, top, part.wide, part.high, 1, {.width = unit * 0.06, .colour = style::white.withAlpha(0.35) * tint});
    if (crop.empty() || i > 0) continue;
    for (int column = 5; column < part.wide; column += 10)
      for (int row = 5; row < part.high; row += 10)
        p.picture(crop, m * Matrix::placed(spot(column, row), 0, {1, 1}), Vec2(unit, unit) * 7, style::white.withAlpha(0.8) * tint);
  }
  // The sides themselves, also while the rectangle has only one.
  for (int i : {0, 1}) {
    const Length &a = sides[Across], &d = sides[Down];
    const Stroke across{.width = unit * 0.8, .colour = parts[i] * tint}, down{.width = unit * 0.8, .colour = parts[i * 2] * tint};
    if (i ? a.ones : a.tens) p.line(m, std::vector<Vec2>{spot(i ? a.tens : 0, 0), spot(i ? a.all() : a.tens, 0)}, across);
    if (i ? d.ones : d.tens) p.line(m, std::vector<Vec2>{spot(0, i ? d.tens : 0), spot(0, i ? d.all() : d.tens)}, down);
  }
  if (!pulls) return;
  const double breath = has(Corner) ? 1 + 0.1 * std::sin(Time::now * 2 * std::numbers::pi / 1.6) : 1;  // an empty board invites the finger
  for (Knob each : kKnobs) {
    if (!has(each)) continue;
    const bool ones = each == OnesAcross || each == OnesDown;
    const double size = unit * (each == Corner ? 6.4 * breath : 4.6);
    const Vec2 middle = spot(at(each).x, at(each).y);
    if (ones)
      p.line(m, std::vector<Vec2>{each == OnesAcross ? spot(at(each).x, 0) : spot(0, at(each).y), middle}, {.width = unit * 0.4, .colour = style::ink * tint});
    p.ellipse(m, Rect::around(middle, {size, size}), (ones ? style::white : style::sun) * tint);
    p.arc(m, middle, size / 2, 0, 360, {.width = unit * 0.4, .colour = style::ink * tint});
  }
}
