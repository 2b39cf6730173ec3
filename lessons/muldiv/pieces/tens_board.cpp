#include "lessons/muldiv/pieces/tens_board.h"

#include "engine/draw/painter.h"
#include "engine/ui/label.h"
#include "lesson/pieces/lively.h"

COMPONENT(TensBoard)

namespace {
constexpr double kReach = 1.3;       // from a grip's middle to the finger
constexpr double kNothing = 0.1;     // so near to the tens' end the ones are none
constexpr double kGrip = 6.2;        // across a grip, counted as the sides are
constexpr double kBeside = 5.5;      // from its edge, for the tens; the ones' lie in the rectangle, so that a finger keeps them apart
constexpr double kSwells = 2 / 1.4;  // while it pulses
}  // namespace

Vec2 TensBoard::spot(double across, double down) const {
  const Rect all = bounds();
  return {all.min.x + across * unit(), all.max.y - down * unit()};
}
Vec2 TensBoard::at(double across, double down) const { return object().toWorld(spot(across, down)); }

Rect TensBoard::part(int i) const {
  const bool right = i % 2, low = i / 2;
  const Vec2 upper = at(right ? laid_[HorDraggerBig] : 0, low ? laid_[VerDraggerBig] : 0),
             lower = at(laid_[right ? HorDraggerSmall : HorDraggerBig], laid_[low ? VerDraggerSmall : VerDraggerBig]);
  return {{upper.x, lower.y}, {lower.x, upper.y}};
}

void TensBoard::place() {
  for (int side : {Across, Down}) {
    const Length& length = sides[static_cast<std::size_t>(side)];
    if (length.tens > cells * 10) continue;
    draggers_[static_cast<std::size_t>(side * 2)] = length.tens;
    draggers_[static_cast<std::size_t>(side * 2 + 1)] = length.all();
  }
  laid_ = draggers_;
}

// --- Fingers ---

Vec2 TensBoard::grip(Dragger dragger) const { return at(gripOf(dragger).x, gripOf(dragger).y); }

Vec2 TensBoard::gripOf(Dragger dragger) const {
  const double along = draggers_[dragger];
  const double beside = isBig(dragger) ? -kBeside : std::max(draggers_[sideOf(dragger) == Across ? VerDraggerSmall : HorDraggerSmall] / 2, 5.0);
  return sideOf(dragger) == Across ? Vec2(along, beside) : Vec2(beside, along);
}

void TensBoard::onBeginDrag(PointerEvent& e) {
  held_ = std::nullopt;
  double nearest = kReach;
  for (Dragger each : kDraggers)
    if (const double far = distance(grip(each), e.pressedAt); shows[each] && far < nearest) nearest = far, held_ = each;
  if (!held_) return;
  grip_ = grip(*held_) - e.pressedAt;
  pull_.begin(grip(*held_), e.pressedAt);
  if (!isBig(*held_)) pulses[*held_] = false;
}

void TensBoard::onDrag(PointerEvent& e) {
  if (!held_) return;
  const Side side = sideOf(*held_);
  const Vec2 corner = at(0, 0), to = isBig(*held_) ? e.world + grip_ : pull_.follow(e.world);
  const double along = (side == Across ? to.x - corner.x : corner.y - to.y) / distance(at(0, 0), at(1, 0));
  const int before = numberAt(*held_);
  if (isBig(*held_)) {
    draggers_[*held_] = draggers_[*held_ + 1] = std::clamp(along, 0.0, cells * 10.0);
    shows[*held_ + 1] = false;
  } else {
    const double tens = draggers_[*held_ - 1];
    draggers_[*held_] = std::clamp(along, tens, std::max(tens, cells * 10.0));
    const double ones = draggers_[*held_] - tens;
    sides[side].ones = ones * distance(at(0, 0), at(1, 0)) < kNothing ? 0 : static_cast<int>(std::lround(ones));
    moved();
  }
  bubble_.tell(numberAt(*held_), e.world);
  if (const int now = numberAt(*held_); now != before) lively::note(isBig(*held_) ? now / 10 : now);
}

void TensBoard::onEndDrag(PointerEvent&) {
  bubble_.hide();
  if (!held_) return;
  if (const Dragger dragger = *held_; isBig(dragger)) {
    const int tens = numberAt(dragger);
    sides[sideOf(dragger)] = {tens, 0};
    draggers_[dragger] = draggers_[dragger + 1] = tens;
    shows[dragger + 1] = true;
    pulses[dragger] = false;
  }
  held_ = std::nullopt;
  laid_ = draggers_;
  if (area() > 0) lively::puff(at(draggers_[HorDraggerSmall] / 2, draggers_[VerDraggerSmall] / 2));
  dropped();
}

// What it says: of tens that are being pulled the nearest line.
int TensBoard::numberAt(Dragger dragger) const {
  const Length& length = sides[sideOf(dragger)];
  if (!isBig(dragger)) return length.ones;
  return held_ == dragger ? static_cast<int>(std::lround(draggers_[dragger] / 10)) * 10 : length.tens;
}

// --- Drawing ---

void TensBoard::draw(Painter& p, const Matrix& m, Colour tint) {
  const Rect all = bounds();
  const double unit = this->unit();
  auto line = [&](double left, double top, double right, double low, double width, Colour colour) {
    p.line(m, std::vector<Vec2>{spot(left, top), spot(right, low)}, {.width = unit * width, .colour = colour * tint});
  };
  auto grid = [&](double left, double top, double right, double low, int step, double width, Colour colour) {
    for (double x = left; x < right + 0.01; x += step) line(x, top, x, low, width, colour);
    for (double y = top; y < low + 0.01; y += step) line(left, y, right, y, width, colour);
  };
  p.box(m, all, 0, style::white * tint);
  grid(0, 0, cells * 10, cells * 10, 10, 0.2, style::ink.withAlpha(0.3));
  for (int i = 0; i < bright; ++i) {
    const bool right = i % 2, low = i / 2;
    const double x = right ? laid_[HorDraggerBig] : 0, y = low ? laid_[VerDraggerBig] : 0, toX = laid_[right ? HorDraggerSmall : HorDraggerBig],
                 toY = laid_[low ? VerDraggerSmall : VerDraggerBig];
    if (toX <= x || toY <= y) continue;
    const Vec2 upper = spot(x, y), lower = spot(toX, toY);
    p.box(m, {{upper.x, lower.y}, {lower.x, upper.y}}, 0, parts[i] * tint);
    grid(x, y, toX, toY, 1, 0.06, style::white.withAlpha(0.45));
    if (crop.empty() || i > 0) continue;
    for (double column = 5; column < toX; column += 10)
      for (double row = 5; row < toY; row += 10)
        p.picture(crop, m * Matrix::placed(spot(column, row), 0, {1, 1}), Vec2(unit, unit) * 7, style::white.withAlpha(0.5) * tint);
  }
  // The lines stand where the draggers are, also while these are pulled.
  const double big = draggers_[HorDraggerBig], wide = draggers_[HorDraggerSmall], deep = draggers_[VerDraggerBig], high = draggers_[VerDraggerSmall];
  auto outline = [&](double left, double top, double right, double low, Colour colour) {
    if (right <= left && low <= top) return;
    line(left, top, right, top, 0.6, colour), line(right, top, right, low, 0.6, colour);
    line(left, low, right, low, 0.6, colour), line(left, top, left, low, 0.6, colour);
  };
  outline(big, deep, wide, high, style::right);
  outline(big, 0, wide, deep, style::numbers);
  outline(0, deep, big, high, style::numbers);
  outline(0, 0, big, deep, style::adding);
  for (Dragger each : kDraggers)
    if (shows[each]) drawDragger(p, m, tint, each);
}

void TensBoard::drawDragger(Painter& p, const Matrix& m, Colour tint, Dragger dragger) const {
  const Vec2 middle = spot(gripOf(dragger).x, gripOf(dragger).y);
  const double end = draggers_[dragger], swells = pulses[dragger] ? (1 - std::cos(Time::now * 2 * std::numbers::pi)) / 2 * (kSwells - 1) : 0;
  const double size = unit() * kGrip * (1 + swells);
  p.line(m, std::vector<Vec2>{sideOf(dragger) == Across ? spot(end, 0) : spot(0, end), middle}, {.width = unit() * 0.4, .colour = style::ink * tint});
  p.ellipse(m, Rect::around(middle, {size, size}), (!pulls ? style::paper : isBig(dragger) ? style::sun : style::white) * tint);
  if (pulls) p.arc(m, middle, size / 2, 0, 360, {.width = unit() * 0.4, .colour = style::ink * tint});
  TextStyle writing = textStyle(Font::Label);
  writing.colour = style::ink * tint;
  p.text(m * Matrix::placed(middle, 0, Vec2(0.01, 0.01) * (1 + swells)), std::to_string(numberAt(dragger)), writing);
}
