/*
 * Keeps a rectangle of cells as one list, row by row from the top left, and fills, paints and
 * draws it. A fraction sets the grid and marks its first cells. A touch is turned from a place in
 * the world into a cell and then into a new mark, which is announced only if it differs from the
 * old one.
 */
#include "lessons/fractions/pieces/cell_figure.h"

#include "engine/draw/painter.h"

COMPONENT(CellFigure)

namespace {
constexpr double kTremble = 0.2;
}

void CellFigure::shape(int newColumns, int newRows) {
  columns = newColumns;
  rows = newRows;
  cells.assign(static_cast<std::size_t>(columns * rows), 0);
}

void CellFigure::set(Fraction f) {
  // 8 parts give 2 columns and 4 rows, 12 give 3 by 4, and 24 give 6 by 4.
  int d = std::max(f.denominator, 1), across = d >= 24 ? 6 : d >= 12 ? 3 : d >= 6 ? 2 : 1;
  shape(across, d / across);
  for (int i = 0; i < f.numerator && i < cells.count(); ++i) cells[i] = 1;
}

Fraction CellFigure::cutAnew(Fraction f) {
  // The new numerator must come out whole: 3/4 passes over 6, as 18 / 4 leaves a rest, and becomes
  // 6/8.
  auto fits = [f](int d) { return f.numerator * d % f.denominator == 0; };
  auto next = std::ranges::find_if(kCuts, [&](int d) { return d > f.denominator && fits(d); });
  if (next == kCuts.end()) next = std::ranges::find_if(kCuts, fits);
  return next == kCuts.end() ? f : Fraction{f.numerator * *next / f.denominator, *next};
}

void CellFigure::give(const Ref<CellFigure>& to, int mark) {
  if (int next = to->cells.find(0); next >= 0) to->cells[next] = mark;
  if (int own = cells.find(1); own >= 0) cells[own] = -1;
}

int CellFigure::at(Vec2 world) const {
  Vec2 own = object().toOwn(world);
  Rect all = bounds();
  if (!all.holds(own)) return -1;
  // A touch right on the right or lower edge would count one too far, so it is held to the last
  // column or row.
  int column = std::min(static_cast<int>((own.x - all.min.x) / all.size().x * columns), columns - 1),
      row = std::min(static_cast<int>((all.max.y - own.y) / all.size().y * rows), rows - 1);
  return row * columns + column;
}

void CellFigure::paint(int cell) {
  if (cell < 0 || cell == last_) return;
  // Noted even when the mark stays the same, so that a finger moving about within one cell doesn't
  // switch it on and off.
  last_ = cell;
  int mark = painted(cells[cell]);
  if (mark == cells[cell]) return;
  cells[cell] = mark;
  changed();
}

void CellFigure::onPress(PointerEvent& e) {
  last_ = -1;
  if (paints) paint(at(e.world));
}
void CellFigure::onDrag(PointerEvent& e) {
  if (distance(e.world, e.pressedAt) > kTremble) paint(at(e.world));  // a tap on an edge marks one cell
}

void CellFigure::draw(Painter& p, const Matrix& m, Colour tint) {
  Rect all = bounds();
  Vec2 cell{all.size().x / columns, all.size().y / rows};
  double gap = 0.05 * pixelOf(object()) * 100;
  for (int i = 0; i < cells.count(); ++i) {
    Vec2 corner{all.min.x + cell.x * (i % columns), all.max.y - cell.y * (i / columns + 1)};
    Rect box{corner + Vec2(gap, gap) / 2, corner + cell - Vec2(gap, gap) / 2};
    // A mark of 2 takes colours[1], and -2 takes three tenths of that colour in white.
    p.box(m, box, gap * 2, (cells[i] > 0 ? colours[cells[i] - 1] : cells[i] < 0 ? lerp(style::white, colours[-cells[i] - 1], 0.3) : style::white) * tint);
    p.line(m, std::vector<Vec2>{box.min, {box.max.x, box.min.y}, box.max, {box.min.x, box.max.y}},
           {.width = gap * 0.6, .colour = style::ink * tint, .closed = true});
  }
}
