// Bars on a grid, and a line that a child moves to their average. The formula tells how much each bar is above or below the line.
#include "engine/draw/painter.h"
#include "lesson/pieces/lively.h"
#include "sandbox/boards/make_edit.h"
#include "sandbox/curriculum/kept_sheet.h"

// Its object's rectangle is the grid. A finger moves the line; while a question is made, and in free play, it pulls the bars, too.
class AverageChart : public Element, public TakesDrags, public TakesPresses {
 public:
  static constexpr int kBars = 8, kCells = 16, kHighest = kCells - 1;  // of the line, too, which stands on a cell's lower edge
  Event changed;
  FIELDS(AverageChart, changed)

  List<int> bars{6, 3, 9, 4, 0, 0, 0, 0};  // heights, also of those that aren't shown
  int shown = 4, line = 0;                 // how many; and the line's height

  AverageChart() { touchable = true; }
  bool covers(Vec2 own) const override { return bounds().grown(kReach).holds(own); }
  bool takesDrags() const override { return ManipulationEntry::ManipulationMode != ManipulationEntry::ManipulationModeEnum::Grading; }
  bool dragsAtOnce() const override { return true; }

  // Each bar has a note of its own: the higher, the higher.
  void onPress(PointerEvent& e) override {
    int column = columnAt(object().toOwn(e.world));
    if (column < 0 || column >= shown) return;
    lively::note(bars[column] / 2);
    lively::ring(e.world, kColours[column]);
  }

  void onBeginDrag(PointerEvent& e) override {
    Vec2 finger = object().toOwn(e.pressedAt);
    int column = columnAt(finger);
    bool meansLine = std::abs(finger.y - heightOf(line)) < kReach || !MakeEdit::works();
    pulled_ = meansLine || column < 0 || column >= shown ? kLine : column;
  }
  void onDrag(PointerEvent& e) override {
    double y = object().toOwn(e.world).y;
    if (pulled_ == kLine) {
      lineAt_ = std::clamp<double>(y, bounds().min.y, bounds().max.y);
    } else if (int height = std::clamp(rowAt(y), 0, kHighest); height != bars[pulled_]) {
      bars[pulled_] = height;
      lively::note(height % 8);
    }
    changed();
  }
  // The line stops at a row of the grid. Beside it, it goes back to where it was.
  void onEndDrag(PointerEvent& e) override {
    int row = rowAt(object().toOwn(e.world).y);
    if (pulled_ == kLine && row >= 0 && row <= kCells) line = std::min(row, kHighest);
    if (pulled_ == kLine) lively::note(line % 8);
    lineAt_.reset();
    changed();
  }

  void draw(Painter& p, const Matrix& place, Colour tint) override {
    Rect all = bounds();
    p.box(place, all.grown(12), style::piece, style::white * tint);
    for (int row = 0; row <= kHighest; row += 5)
      p.line(place, std::vector<Vec2>{{all.min.x, heightOf(row)}, {all.max.x, heightOf(row)}}, {.width = 4, .colour = style::ink.withAlpha(0.2)});
    for (int i = 0; i < shown; ++i) drawCells(p, place, i);
    double now = lineAt_.value_or(heightOf(line));
    for (int i = 0; i < shown; ++i) drawBar(p, place, i, now);
    p.line(place, std::vector<Vec2>{{all.min.x, now}, {all.max.x, now}}, {.width = 12, .colour = style::adding * tint});
    if (!takesDrags()) return;
    for (double x : {all.min.x, all.max.x}) p.picture("pull-knob", place * Matrix::placed({x, now}), {100, 100}, tint);
  }

 private:
  static constexpr int kLine = -1;
  static constexpr double kReach = 65;
  static constexpr Colour kColours[kBars] = {style::rods[8], style::rods[1], style::rods[5], style::rods[9],
                                             style::rods[3], style::rods[6], style::rods[7], style::sea};

  double rowHeight() const { return bounds().size().y / kCells; }
  double columnWidth() const { return bounds().size().x / shown; }
  double heightOf(int row) const { return bounds().min.y + row * rowHeight(); }
  // From the left to the right edge of a bar.
  std::pair<double, double> widthOf(int bar) const {
    const double middle = bounds().min.x + (bar + 0.5) * columnWidth(), half = std::min(columnWidth() * 0.36, 70.0);
    return {middle - half, middle + half};
  }
  int columnAt(Vec2 own) const { return static_cast<int>(std::floor((own.x - bounds().min.x) / columnWidth())); }
  int rowAt(double y) const { return static_cast<int>(std::lround((y - bounds().min.y) / rowHeight())); }

  void drawCells(Painter& p, const Matrix& place, int bar) const {
    const auto [left, right] = widthOf(bar);
    const Stroke thin{.width = 2, .colour = style::ink.withAlpha(0.25)};
    for (int row = 0; row <= kCells; ++row) p.line(place, std::vector<Vec2>{{left, heightOf(row)}, {right, heightOf(row)}}, thin);
    for (double x : {left, right}) p.line(place, std::vector<Vec2>{{x, heightOf(0)}, {x, heightOf(kCells)}}, thin);
  }

  // Cell by cell, to be counted: what is above the line is brighter, and what is missing below it is dotted.
  void drawBar(Painter& p, const Matrix& place, int i, double now) {
    const auto [left, right] = widthOf(i);
    const double top = heightOf(bars[i]);
    for (int row = 0; row < bars[i]; ++row) {
      bool above = heightOf(row) > now - rowHeight() / 2;
      Colour colour = kColours[i];
      p.box(place, {{left, heightOf(row) + 1.5}, {right, heightOf(row + 1) - 1.5}}, 7, above ? colour : lerp(colour, style::white, 0.5));
    }
    if (now - top < rowHeight() / 2) return;
    std::vector<Vec2> gap{{right - 4, now - 12}, {left + 4, now - 12}, {left + 4, top + 6}, {right - 4, top + 6}};
    p.line(place, gap, {.width = 6, .colour = style::softInk.withAlpha(0.7), .dash = 0, .gap = 16, .closed = true});
  }

  int pulled_ = kLine;
  std::optional<double> lineAt_;  // while a finger has it
};
COMPONENT(AverageChart)

class VMAverage519RightBoard : public Component {
 public:
  using Saved = VMSB::ObjAverage519;
  Ref<AverageChart> Chart;
  Ref<Label> FormulaText;
  Ref<Control> Fewer, More;
  FIELDS(VMAverage519RightBoard, Chart, FormulaText, Fewer, More)
  ACTIONS(VMAverage519RightBoard, UpdateFormula, AddBar, RemoveBar)

  void exchange(Saved& saved, Exchange with, int /*kind*/) {
    auto isHeight = [](int height) { return height >= 0 && height <= AverageChart::kHighest; };
    if (!with.saves() && (saved.LabelCount < 1 || saved.LabelCount > AverageChart::kBars || !isHeight(saved.Average) ||
                          saved.BarValues.count() > AverageChart::kBars || !std::ranges::all_of(saved.BarValues, isHeight)))
      return;  // not from this board
    with(saved.LabelCount, Chart->shown);
    with(saved.BarValues, Chart->bars);
    with(saved.Average, Chart->line);
    if (with.saves()) with(saved.Formula, FormulaText);
  }
  void refresh(int /*kind*/) { UpdateFormula(); }

  void UpdateFormula() {
    std::string sum;
    for (int i = 0; i < Chart->shown; ++i) {
      int more = Chart->bars[i] - Chart->line;
      sum += joined(more < 0 ? "-" : "+", " ", std::abs(more), " ");
    }
    if (sum.starts_with('+')) sum.erase(0, 2);
    FormulaText->text = joined("(", sum, ") ÷ ", Chart->shown, " + ", Chart->line);
    Fewer->interactable = Chart->shown > 1;
    More->interactable = Chart->shown < AverageChart::kBars;
  }
  void AddBar() { SetLabelCount(Chart->shown + 1); }
  void RemoveBar() { SetLabelCount(Chart->shown - 1); }

 private:
  void SetLabelCount(int count) {
    Chart->shown = std::clamp(count, 1, AverageChart::kBars);
    UpdateFormula();
  }
};
COMPONENT(VMAverage519RightBoard)

class VMAverage519Controller : public KeptSheet<VMAverage519RightBoard> {};
COMPONENT(VMAverage519Controller)
