#include "lessons/muldiv/pieces/tens_board.h"

#include "engine/draw/painter.h"
#include "lesson/pieces/lively.h"

COMPONENT(TensBoard)

Vec2 TensBoard::place(double across, double down) const {
  Rect all = bounds();
  double unit = all.size().x / cells / 10;
  return object().toWorld({all.min.x + across * unit, all.max.y - down * unit});
}

Vec2 TensBoard::handle(int which) const {
  const Length& side = sides[static_cast<std::size_t>(which / 2)];
  // The ones' end stands outside, so that both can be taken while there are no ones.
  double along = which % 2 ? side.all() : side.tens, beside = which % 2 ? 4.2 : 0;
  return which < 2 ? Vec2(along, beside) : Vec2(beside, along);
}

void TensBoard::onBeginDrag(PointerEvent& e) {
  auto far = [&](int which) { return distance(place(handle(which).x, handle(which).y), e.pressedAt); };
  held_ = std::ranges::min({0, 1, 2, 3}, {}, far);
  if (far(held_) > 1.3) held_ = -1;
  if (held_ >= 0) grip_ = place(handle(held_).x, handle(held_).y) - e.pressedAt;
}

void TensBoard::onDrag(PointerEvent& e) {
  if (held_ < 0) return;
  Vec2 unit = place(1, 1) - place(0, 0), at = e.world + grip_ - place(0, 0);
  double along = held_ < 2 ? at.x / unit.x : at.y / unit.y;
  Length& side = sides[static_cast<std::size_t>(held_ / 2)];
  Length before = side;
  if (held_ % 2)
    side.ones = std::clamp(static_cast<int>(std::lround(along)) - side.tens, 0, cells * 10 - side.tens);
  else
    side = {std::clamp(static_cast<int>(std::lround(along / 10)), 0, cells) * 10, 0};
  if (side.tens == before.tens && side.ones == before.ones) return;
  lively::note(held_ % 2 ? side.ones : side.tens / 10);
  changed();
}

void TensBoard::onEndDrag(PointerEvent&) {
  if (held_ >= 0 && area() > 0) lively::puff(place(sides[Across].all() / 2.0, sides[Down].all() / 2.0));
}

void TensBoard::draw(Painter& p, const Matrix& m, Colour tint) {
  Rect all = bounds();
  double unit = all.size().x / cells / 10;
  auto at = [&](double across, double down) { return Vec2(all.min.x + across * unit, all.max.y - down * unit); };
  p.box(m, all, 0, style::white * tint);
  for (int i = 0; i <= cells; ++i) {
    Stroke line{.width = unit * 0.2, .colour = style::ink.withAlpha(0.3)};
    p.line(m, std::vector<Vec2>{at(i * 10, 0), at(i * 10, cells * 10)}, line);
    p.line(m, std::vector<Vec2>{at(0, i * 10), at(cells * 10, i * 10)}, line);
  }
  const Length &a = sides[Across], &d = sides[Down];
  struct Part {
    int left, top, right, bottom;
  };
  const Part four[] = {{0, 0, a.tens, d.tens}, {a.tens, 0, a.all(), d.tens}, {0, d.tens, a.tens, d.all()}, {a.tens, d.tens, a.all(), d.all()}};
  for (int i = 0; i < 4; ++i)
    if (four[i].right > four[i].left && four[i].bottom > four[i].top) {
      Vec2 upper = at(four[i].left, four[i].top), lower = at(four[i].right, four[i].bottom);
      p.box(m, {{upper.x, lower.y}, {lower.x, upper.y}}, 0, parts[i] * tint);
    }
  if (!pulls) return;
  double breath = area() > 0 ? 1 : 1 + 0.08 * std::sin(Time::now * 2 * std::numbers::pi / 1.6);  // an empty board invites the finger
  for (int i = 0; i < 4; ++i) {
    double size = unit * (i % 2 ? 3.2 : 4 * breath);
    Vec2 knob = at(handle(i).x, handle(i).y);
    p.ellipse(m, Rect::around(knob, {size, size}), (i % 2 ? style::white : style::sun) * tint);
    p.arc(m, knob, size / 2, 0, 360, {.width = unit * 0.4, .colour = style::ink * tint});
  }
}
