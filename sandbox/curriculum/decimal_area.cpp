// A product of decimals as an area: two lines on a grid of small squares, ten of which are 1, and the rectangle between them.
#include "engine/base/numbers.h"
#include "engine/draw/painter.h"
#include "lesson/pieces/lively.h"
#include "sandbox/curriculum/kept_sheet.h"

// Its object's rectangle is the grid; lengths are counted from its lower left corner.
class DecimalGrid : public Element, public TakesDrags {
 public:
  static constexpr int kColumns = 55, kRows = 21;
  Event changed;
  FIELDS(DecimalGrid, changed)

  float x = 0, y = 0;  // where the upright and the level line stand

  DecimalGrid() { touchable = true; }
  static double cell() { return 20; }
  // What a line's place stands for.
  static double length(float at) { return roundEven(at / (cell() * 10), 2); }
  // Whether both lines can stand there: they stop at the edges of squares, the last of which belong to none.
  static bool holds(double wide, double high) {
    auto reaches = [](double number, int squares) {
      const double at = number * 10;
      return std::abs(at - std::round(at)) < 1e-6 && at > -1e-6 && at < squares - 0.5;
    };
    return reaches(wide, kColumns) && reaches(high, kRows);
  }

  bool covers(Vec2 own) const override { return bounds().grown(kKnob * 1.5).holds(own); }
  bool takesDrags() const override { return ManipulationEntry::ManipulationMode != ManipulationEntry::ManipulationModeEnum::Grading; }
  bool dragsAtOnce() const override { return true; }

  // The nearer line, or the one whose knob was pressed.
  void onBeginDrag(PointerEvent& e) override {
    Vec2 finger = placeOf(e.pressedAt);
    bool onTop = finger.y > bounds().size().y, onSide = finger.x > bounds().size().x;
    upright_ = onTop || (!onSide && std::abs(finger.x - x) < std::abs(finger.y - y));
  }
  void onDrag(PointerEvent& e) override {
    Vec2 finger = placeOf(e.world), end = bounds().size();
    int before = squares(line());
    line() = std::clamp(upright_ ? finger.x : finger.y, 0.f, upright_ ? end.x : end.y);
    if (squares(line()) != before) lively::note(squares(line()) % 8);
  }
  // It stops at the edge of the square that it was let go on, and beside the grid at its beginning.
  void onEndDrag(PointerEvent& e) override {
    float at = upright_ ? placeOf(e.world).x : placeOf(e.world).y;
    int square = squares(at);
    line() = at < 0 || square >= (upright_ ? kColumns : kRows) ? 0 : static_cast<float>(square * cell());
    changed();
  }

  void draw(Painter& p, const Matrix& outer, Colour tint) override {
    Matrix place = outer * Matrix::placed(bounds().min);
    Vec2 end = bounds().size();
    auto level = [&](double at, double to, const Stroke& stroke) { p.line(place, std::vector<Vec2>{{0, at}, {to, at}}, stroke); };
    auto upright = [&](double at, double to, const Stroke& stroke) { p.line(place, std::vector<Vec2>{{at, 0}, {at, to}}, stroke); };
    p.box(place, Rect{{}, end}.grown(10), style::piece, style::white * tint);
    p.box(place, {{}, {x, y}}, 0, style::fractions * tint);
    for (int i = 0; i <= kColumns; ++i) upright(i * cell(), end.y, {.width = i % 10 ? 1.5 : 5, .colour = style::ink.withAlpha(i % 10 ? 0.22 : 0.5)});
    for (int i = 0; i <= kRows; ++i) level(i * cell(), end.x, {.width = i % 10 ? 1.5 : 5, .colour = style::ink.withAlpha(i % 10 ? 0.22 : 0.5)});
    upright(x, end.y + 20, {.width = 10, .colour = style::numbers * tint});
    level(y, end.x + 20, {.width = 10, .colour = style::adding * tint});
    knob(p, place, {x, end.y + kKnob / 2}, x, {1, 0}, style::numbers * tint);
    knob(p, place, {end.x + kKnob * 0.7, y}, y, {0, 1}, style::adding * tint);
  }

 private:
  static constexpr double kKnob = 72;

  static int squares(float at) { return static_cast<int>(std::floor(at / cell() + 1e-3)); }
  Vec2 placeOf(Vec2 world) const { return object().toOwn(world) - bounds().min; }
  float& line() { return upright_ ? x : y; }
  // Tells how long the side is, and with its arrows which way it can be pulled.
  void knob(Painter& p, const Matrix& place, Vec2 at, float length, Vec2 way, Colour colour) {
    Vec2 size{kKnob * 1.45, kKnob}, across{way.y, way.x};
    p.box(place, Rect::around(at, size), kKnob / 2, colour);
    double edge = (way.x > 0 ? size.x : size.y) / 2 + 6;
    for (int side : {-1, 1})
      if (takesDrags())
        p.polygon(place, std::vector<Vec2>{at + way * edge * side + across * 17, at + way * edge * side - across * 17, at + way * (edge + 20) * side}, colour);
    p.text(place * Matrix::placed(at), numberText(squares(length) / 10.0, "0.0"), {.size = 56, .weight = Weight::ExtraBold, .colour = style::white});
  }
  bool upright_ = false;
};
COMPONENT(DecimalGrid)

class VMDecimal517RightBoard : public Component {
 public:
  using Saved = VMSB::ObjDecimal517;
  Ref<DecimalGrid> Grid;
  Ref<Label> QuestionFormula, FormulaText;
  FIELDS(VMDecimal517RightBoard, Grid, QuestionFormula, FormulaText)
  ACTIONS(VMDecimal517RightBoard, UpdateFormula)

  void exchange(Saved& saved, Exchange with, int /*kind*/) {
    with(saved.Formula, QuestionFormula);
    with(saved.HorizontalLineY, Grid->y);
    with(saved.VerticalLineX, Grid->x);
  }
  void refresh(int /*kind*/) {
    Vec2 end = Grid->object().size;  // what others have stored may lie beside it
    Grid->x = std::clamp(Grid->x, 0.f, end.x);
    Grid->y = std::clamp(Grid->y, 0.f, end.y);
    UpdateFormula();
  }
  void UpdateFormula() { FormulaText->text = "= " + numberText(DecimalGrid::length(Grid->x) * DecimalGrid::length(Grid->y), "0.00"); }
};
COMPONENT(VMDecimal517RightBoard)

class VMDecimal517Controller : public KeptSheet<VMDecimal517RightBoard> {
 public:
  // The formula is the question's own and always the same. The lines must stand at its two numbers, whichever way round, if the grid has room for
  // them.
  bool CheckBoard(const Pieces& CorrectAnswerObjects, const Pieces& UserAnswerObjects) const override {
    if (!VMController::CheckBoard(CorrectAnswerObjects, UserAnswerObjects)) return false;
    return std::ranges::all_of(UserAnswerObjects, [](const VMSB::Piece& piece) {
      constexpr std::string_view kTimes = "×";
      auto* saved = dynamic_cast<const VMSB::ObjDecimal517*>(piece.get());
      const std::string formula = saved ? std::string(saved->Formula) : "";
      auto sign = formula.find(kTimes);
      if (sign == std::string::npos) return true;
      std::optional<double> first = evaluate(formula.substr(0, sign)), second = evaluate(formula.substr(sign + kTimes.size()));
      if (!first || !second) return true;
      if (!DecimalGrid::holds(*first, *second) && !DecimalGrid::holds(*second, *first)) return true;
      double wide = DecimalGrid::length(saved->VerticalLineX), high = DecimalGrid::length(saved->HorizontalLineY);
      auto stand = [&](double a, double b) { return std::abs(wide - a) < 1e-6 && std::abs(high - b) < 1e-6; };
      return stand(*first, *second) || stand(*second, *first);
    });
  }
};
COMPONENT(VMDecimal517Controller)
