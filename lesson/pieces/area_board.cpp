#include "lesson/pieces/area_board.h"

#include "engine/draw/painter.h"
#include "lesson/pieces/lively.h"

COMPONENT(AreaBoard)

Vec2 AreaBoard::corner(double column, double row) const {
  Rect all = bounds();
  return object().toWorld({all.min.x + all.size().x * column / columns, all.max.y - all.size().y * row / rows});
}

void AreaBoard::onPress(PointerEvent& e) { last_ = e.world; }

void AreaBoard::onDrag(PointerEvent& e) {
  for (Vec2 place : e.way) sweep(place);
}

// On beyond the coloured part one more is coloured, back inside it the newest one goes: one at each move.
void AreaBoard::sweep(Vec2 finger) {
  constexpr float kTrembles = 0.04f;
  const bool down = grows == Down;
  int& count = down ? high : wide;
  const int most = down ? rows : columns;
  auto along = [&](Vec2 place) { return down ? -place.y : place.x; };
  const float at = along(finger), from = along(corner(0, 0)), to = along(corner(columns, rows)), moved = at - along(last_);
  if (at < from || at > to || std::abs(moved) < kTrembles) return;
  last_ = finger;
  const float edge = from + (to - from) * static_cast<float>(count) / static_cast<float>(most);
  const int step = at > edge && moved > 0 && count < most ? 1 : at < edge && moved < 0 && count > least ? -1 : 0;
  if (step == 0) return;
  count += step;
  lively::note(count);
  changed();
}

void AreaBoard::draw(Painter& p, const Matrix& place, Colour tint) {
  Rect all = bounds();
  Vec2 cell{all.size().x / columns, all.size().y / rows}, start{all.min.x, all.max.y};
  double thin = std::min(all.size().x, all.size().y) * 0.004;
  auto rectangle = [&](double w, double h) { return Rect{{start.x, start.y - h * cell.y}, {start.x + w * cell.x, start.y}}; };
  auto lines = [&](int w, int h, int step, double width, Colour colour) {
    Rect inner = rectangle(w, h);
    for (int i = 0; i <= w; i += step)
      p.line(place, std::vector<Vec2>{{start.x + i * cell.x, inner.min.y}, {start.x + i * cell.x, start.y}}, {.width = width, .colour = colour * tint});
    for (int i = 0; i <= h; i += step)
      p.line(place, std::vector<Vec2>{{start.x, start.y - i * cell.y}, {inner.max.x, start.y - i * cell.y}}, {.width = width, .colour = colour * tint});
  };
  p.box(place, all, 0, style::white * tint);
  if (otherFill.a > 0) p.box(place, rectangle(otherWide, otherHigh), 0, otherFill * tint);
  lines(columns, rows, every, thin, style::ink.withAlpha(0.25));
  if (marksDifference) p.box(place, rectangle(otherWide, otherHigh), 0, style::wrong * tint);
  if (area() > 0) {
    p.box(place, rectangle(wide, high), 0, (marksDifference ? style::wrong : fill) * tint);
    if (marksDifference) p.box(place, rectangle(std::min(wide, otherWide), std::min(high, otherHigh)), 0, fill * tint);
    if (fine > 0) lines(wide, high, fine, thin * 0.7, style::white.withAlpha(0.5));
    lines(wide, high, every, thin * 1.5, style::white.withAlpha(0.8));
  }
  for (int row = 0; row < std::min(counted, high); ++row) {
    TextStyle writing{.size = cell.y * 80, .colour = style::white * tint};
    p.text(place * Matrix::placed({start.x + cell.x / 2, start.y - cell.y * (row + 0.5)}, 0, {0.01, 0.01}), std::to_string(row + 1), writing);
  }
  if (otherWide * otherHigh > 0) {
    Rect other = rectangle(otherWide, otherHigh);
    p.line(place, std::vector<Vec2>{other.min, {other.max.x, other.min.y}, other.max, {other.min.x, other.max.y}},
           {.width = thin * 3, .colour = style::ink * tint, .closed = true});
  }
  if (grows == Still) return;
  // What the finger takes.
  Rect taken = rectangle(wide, high);
  Vec2 grip = grows == Across ? Vec2(taken.max.x, (taken.min.y + taken.max.y) / 2) : Vec2((taken.min.x + taken.max.x) / 2, taken.min.y);
  double size = all.size().y * 0.075;
  p.ellipse(place, Rect::around(grip, {size, size}), style::sun * tint);
  p.arc(place, grip, size / 2, 0, 360, {.width = size * 0.12, .colour = style::ink * tint});
}
