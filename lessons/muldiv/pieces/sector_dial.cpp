#include "lessons/muldiv/pieces/sector_dial.h"

#include "engine/draw/painter.h"
#include "engine/ui/style.h"
#include "lesson/pieces/lively.h"

COMPONENT(SectorDial)

void SectorDial::open(int whole, int least) {
  whole_ = whole;
  least_ = least;
  hand_ = 0;
  ends_.clear();
}

void SectorDial::mark(int end) {
  ends_.push_back(end);
  hand_ = end;
}

// Clockwise from the top; never back over what is marked.
void SectorDial::point(Vec2 finger) {
  if (isClosed()) return;
  Vec2 way = finger - position();
  double turn = std::atan2(way.x, way.y) * 180 / std::numbers::pi;
  int value = static_cast<int>(std::lround((turn < 0 ? turn + 360 : turn) * whole_ / 360));
  if (std::abs(value - hand_) > whole_ / 2 && sum() > 0 && value < sum()) value = whole_;  // past the top
  hand_ = std::clamp(value, sum(), whole_);
}

void SectorDial::onEndDrag(PointerEvent& e) {
  point(e.world);
  if (hand_ <= sum()) return;
  int step = hand_ - sum();
  do mark(hand_);
  while (repeats && hand_ + step <= whole_ && !isClosed() && (hand_ += step));
  lively::note(ends_.count() - 1);
  marked();
}

void SectorDial::draw(Painter& p, const Matrix& m, Colour tint) {
  Rect all = bounds();
  double radius = std::min(all.size().x, all.size().y) / 2 * 0.82, pixel = pixelOf(object());
  auto angle = [this](int value) { return 90 - 360.0 * value / whole_; };
  auto at = [&](int value, double far) { return turned({radius * far, 0}, angle(value)); };
  auto number = [&](Vec2 place, int value, Colour colour) {
    p.text(m * Matrix::placed(place, 0, Vec2(1, 1) * pixel), std::to_string(value),
           {.size = 52, .weight = Weight::ExtraBold, .colour = colour * tint, .tags = false});
  };
  p.ellipse(m, Rect::around({}, Vec2(2, 2) * radius * 1.04), style::ink * tint);
  p.ellipse(m, Rect::around({}, Vec2(2, 2) * radius), style::white * tint);
  auto sector = [&](int from, int to, Colour colour) { p.pie(m, {}, radius, angle(from), angle(to) - angle(from), colour * tint); };
  int from = 0;
  for (int i = 0; i < ends_.count(); from = ends_[i++]) sector(from, ends_[i], style::rods[static_cast<std::size_t>(i % 9 + 1)].withAlpha(0.85));
  if (isClosed() && rest() > 0)
    sector(sum(), whole_, style::wrong.withAlpha(0.5));
  else if (hand_ > sum())
    sector(sum(), hand_, style::sun);
  for (int end : ends_) number(at(end, 1.13), end, style::ink);
  if (isClosed()) return;
  p.line(m, std::vector<Vec2>{{}, at(hand_, 1)}, {.width = radius * 0.05, .colour = style::ink * tint});
  p.ellipse(m, Rect::around(at(hand_, 1), Vec2(1, 1) * radius * 0.28), style::sun * tint);
  p.arc(m, at(hand_, 1), radius * 0.14, 0, 360, {.width = radius * 0.03, .colour = style::ink * tint});
  if (hand_ > sum()) number(at((hand_ + sum()) / 2, 0.6), hand_ - sum(), style::ink);
}
