/*
 * Draws bar and line charts afresh from their stored values at each call, in design pixels. Bars
 * keep a start, a target and a time, and Bar::at() works out the length for the moment; slide()
 * only sets these. Lines keep plain points, which draw() maps into the plot. Both charts take the
 * spacing of their marks from chartStep() and round the top of the scale up to a whole mark.
 */
#include "engine/ui/charts.h"

#include "engine/base/numbers.h"
#include "engine/draw/painter.h"
#include "engine/scene/ease.h"
#include "engine/ui/label.h"

COMPONENT(BarChart)
COMPONENT(LineChart)

namespace {
const Colour kGrid = Colour::hex(0xE6DFCB);
constexpr double kAxis = 56, kGap = 20;  // the height of the axis's numbers below the bars, and what lies between two groups

TextStyle note(Align across, Colour colour = style::ink) {
  TextStyle s = textStyle(Font::Note);
  s.colour = colour;
  s.across = across;
  s.tags = false;
  return s;
}
void straight(Painter& painter, const Matrix& place, Vec2 from, Vec2 to, double width, Colour colour) {
  Vec2 ends[] = {from, to};
  painter.line(place, ends, {.width = width, .colour = colour});
}
}  // namespace

// Finds the smallest step of 1, 2, 5 or 10 times a power of ten that needs at most `most` steps to
// reach `value`. For 37 and 5 the power is 1; steps of 1, 2 and 5 would be too many, so it gives
// 10. The 1e-9 in the first line keeps the logarithm away from 0.
double chartStep(double value, int most) {
  double step = std::pow(10, std::floor(std::log10(std::max(value, 1e-9) / most)));
  for (double k : {1, 2, 5, 10})
    if (value / (step * k) <= most + 1e-9) return step * k;
  return step * 10;
}

// --- Bars ---

double BarChart::Bar::at(double now) const {
  double share = seconds > 0 ? std::clamp((now - start) / seconds, 0.0, 1.0) : 1;
  return from + (to - from) * eased(Ease::CubicOut, share);
}

// A name already there keeps its bars. The group gets one bar for each category known now, and
// slide() finds bars by the category's index, so the categories must be set before.
void BarChart::addGroup(const std::string& name) {
  for (const Group& g : now_)
    if (g.name == name) return;
  now_.push_back({name, List<Bar>(categories.size())});
}
void BarChart::removeGroups() { now_.clear(); }

void BarChart::slide(const std::string& category, const std::string& group, double value, double seconds) {
  int i = categories.find(category);
  for (Group& g : now_) {
    if (g.name != group || i < 0) continue;
    Bar& bar = g.bars[static_cast<std::size_t>(i)];
    // Starts from the length shown now, read before the bar is overwritten, so a new slide in the
    // middle of an old one doesn't jump.
    bar = {true, bar.at(Time::realNow), value, Time::realNow, seconds};
  }
}

// Gives the target, even while the bar is still sliding there; 0 for an unknown category or group.
double BarChart::value(const std::string& category, const std::string& group) const {
  int i = categories.find(category);
  for (const Group& g : now_)
    if (g.name == group && i >= 0) return g.bars[static_cast<std::size_t>(i)].to;
  return 0;
}

// Shared by draw() and onClick(), so that a press meets the row that is seen. Without groups it
// divides by 1.
double BarChart::rowHeight() const { return (drawnSize().y / pixel() - kAxis - legend()) / std::max(1, seen().count()); }
float BarChart::neededHeight() const { return static_cast<float>(legend() + kAxis + now_.count() * (kGap + style::note * categories.count())); }

void BarChart::onClick(PointerEvent& e) {
  double k = pixel(), down = (bounds().max.y - object().toOwn(e.world).y) / k - legend();
  // Rounding down matters above the first row: with rows of 100, a press 30 up in the legend gives
  // -1 and is dropped, where a bare cast would give row 0.
  int row = static_cast<int>(std::floor(down / rowHeight()));
  if (row >= 0 && row < seen().count()) barClicked(std::string(seen()[static_cast<std::size_t>(row)].name));
}

void BarChart::draw(Painter& painter, const Matrix& place, Colour tint) {
  double k = pixel();
  Matrix pixels = inPixels(place);
  Rect box{bounds().min / k, bounds().max / k};
  painter.pushTint(Colour().withAlpha(tint.a));
  const List<Group>& groups = seen();

  double x = box.min.x;
  for (std::size_t i = 0; i < captions.size(); ++i) {
    painter.box(pixels, Rect::around({x + 18, box.max.y - 24}, {36, 36}), 10, colourOf(i));
    TextLayout words = layOut(Worded::phraseText ? Worded::phraseText(captions[i]) : captions[i], note(Align::Start));
    painter.text(pixels * Matrix::placed({x + 50, box.max.y - 24}), words);
    x += 50 + words.size.x + 48;
  }

  double widest = 0, most = 0;
  for (const Group& g : groups) {
    widest = std::max<double>(widest, measure(g.name, note(Align::Start)).x);
    // Counts both the target and the length shown, so the axis has room for a growing bar as well
    // as a shrinking one.
    for (const Bar& b : g.bars) most = std::max(most, std::max(b.to, b.at(Time::realNow)));
  }
  double names = std::min(widest, box.size().x * 0.36), left = box.min.x + names + 28, right = box.max.x - 110;
  // The largest value counts as at least 1, so `end` is never 0 and at() can divide by it. With 37
  // the step is 10 and the axis ends at 40.
  double top = box.max.y - legend(), bottom = box.min.y + kAxis, step = chartStep(std::max(most, 1.0), 5),
         end = std::ceil(std::max(most, 1.0) / step - 1e-9) * step;
  auto at = [&](double value) { return left + (right - left) * value / end; };
  for (double v = 0; v <= end + 1e-9; v += step) {
    straight(painter, pixels, {at(v), top}, {at(v), bottom}, v == 0 ? 4 : 3, v == 0 ? style::ink : kGrid);
    painter.text(pixels * Matrix::placed({at(v), bottom - 32}), numberText(v), note(Align::Middle, style::softInk));
  }

  double row = rowHeight(), y = top;
  for (const Group& g : groups) {
    TextStyle name = note(Align::Start);
    Vec2 room(names + 4, row);
    painter.text(pixels * Matrix::placed({box.min.x + room.x / 2, y - row / 2}), g.name, fitted(g.name, name, room, 24), room);
    int bars = 0;
    for (const Bar& b : g.bars) bars += b.set;
    // Bars never set take no room. Three bars of 40 have their middles 40 above the row's middle,
    // on it and 40 below.
    double high = std::min(76.0, (row - kGap) / std::max(bars, 1)), middle = y - row / 2 + high * (bars - 1) / 2.0;
    for (std::size_t i = 0; i < g.bars.size(); ++i) {
      if (!g.bars[i].set) continue;
      // The tip lies at least 4 past the axis, so a bar of 0 still shows; `high - 4` leaves a gap
      // between neighbours.
      double value = g.bars[i].at(Time::realNow), tip = std::max(at(value), left + 4), half = (high - 4) / 2;
      Colour colour = colourOf(i);
      painter.box(pixels, {{left, middle - half}, {tip, middle + half}}, std::min(style::piece, half), colour);
      painter.box(pixels, {{left, middle - half}, {std::min(left + 16, tip), middle + half}}, 0, colour);  // square where it stands on the axis
      if (tip - left > 50 && high > 30) painter.box(pixels, {{left + 14, middle + half - 16}, {tip - 22, middle + half - 8}}, 4, style::white.withAlpha(0.3));
      painter.text(pixels * Matrix::placed({tip + 16, middle}), numberText(std::nearbyint(value)), note(Align::Start));
      middle -= high;
    }
    y -= row;
  }
  painter.popTint();
}

// --- Lines ---

LineChart::Line& LineChart::line(const std::string& category) {
  // Looking up an unknown category adds an empty line for it, also when points() asks; that is why
  // points() has to cast const away.
  for (Line& l : now_)
    if (l.category == category) return l;
  return now_.emplace_back(Line{category, {}});
}

void LineChart::clear(const std::string& category) { line(category).points.clear(); }
void LineChart::addPoint(const std::string& category, double x, double y) { line(category).points.push_back({x, y}); }
const List<Vec2>& LineChart::points(const std::string& category) const { return const_cast<LineChart*>(this)->line(category).points; }

void LineChart::draw(Painter& painter, const Matrix& place, Colour tint) {
  double k = pixel();
  Matrix pixels = inPixels(place);
  Rect box{bounds().min / k, bounds().max / k};
  const List<Line>& lines = batch_ ? drawn_ : now_;
  double from = viewOrigin, wide = viewSize, high = viewHeight;
  // A view size or height of 0 or less is taken from the points instead. Without two different x
  // the width becomes 1, as at() divides by it.
  if (wide <= 0 || high <= 0) {
    double first = 1e9, last = -1e9, top = 0;
    for (const Line& l : lines)
      for (Vec2 p : l.points) first = std::min<double>(first, p.x), last = std::max<double>(last, p.x), top = std::max<double>(top, p.y);
    if (wide <= 0) from = first < last ? first : 0, wide = first < last ? last - first : 1;
    if (high <= 0) high = std::max(top, 1.0);
  }
  // A height of 2 gives marks every 0.5, or every 1 with `wholeMarks`. Marks along x are never
  // closer than 1.
  double stepY = std::max(chartStep(high, 5), wholeMarks ? 1.0 : 0.0), stepX = std::max(chartStep(wide, 10), 1.0);
  high = std::ceil(high / stepY - 1e-9) * stepY;
  Rect plot{box.min + Vec2(100, 64), box.max - Vec2(30, 30)};
  auto at = [&](Vec2 p) { return plot.min + Vec2((p.x - from) / wide, p.y / high) * plot.size(); };

  painter.pushTint(Colour().withAlpha(tint.a));
  for (double y = 0; y <= high + 1e-9; y += stepY) {
    double level = at(Vec2(from, y)).y;
    straight(painter, pixels, {plot.min.x, level}, {plot.max.x, level}, y == 0 ? 4 : 3, y == 0 ? style::ink : kGrid);
    painter.text(pixels * Matrix::placed({plot.min.x - 20, level}), numberText(y), note(Align::End, style::softInk));
  }
  for (double x = from; x <= from + wide + 1e-9; x += stepX)
    painter.text(pixels * Matrix::placed({at(Vec2(x, 0)).x, plot.min.y - 36}), numberText(x), note(Align::Middle, style::softInk));
  // The dots are 30 wide, so a margin of 16 leaves those on the plot's edge whole while lines
  // beyond it are cut.
  painter.pushClip(pixels, plot.grown(16));
  for (std::size_t i = 0; i < lines.size(); ++i) {
    const Line& l = lines[i];
    Colour colour = colours.empty() ? style::numbers : colours[i % colours.size()];
    std::vector<Vec2> points;
    for (Vec2 p : l.points) points.push_back(at(p));
    if (points.size() > 1) painter.line(pixels, points, {.width = 10, .colour = colour});
    for (Vec2 p : points) {
      painter.ellipse(pixels, Rect::around(p, {30, 30}), colour);
      painter.ellipse(pixels, Rect::around(p, {14, 14}), style::white);
    }
  }
  painter.popClip();
  painter.popTint();
}
