#include "lessons/fractions/513_514_products/arrow_grid.h"

#include "engine/draw/painter.h"
#include "lesson/pieces/lively.h"

COMPONENT(SimpleGridArrowDragLine)
COMPONENT(ArrowDragger)

void SimpleGridArrowDragLine::DrawGrid(int horizontalGridCount, int verticalGridCount) {
  rows = horizontalGridCount;
  columns = verticalGridCount;
  pullTo(0, 0);
}

void SimpleGridArrowDragLine::pullTo(int column, int row) {
  arrowDraggerHor->moveTo(corner(column, 0));
  arrowDraggerVer->moveTo(corner(0, row));
}

Vec2 SimpleGridArrowDragLine::corner(double column, double row) const {
  const Rect all = bounds();
  return object().toWorld({all.min.x + all.size().x * column / columns, all.max.y - all.size().y * row / rows});
}

Vec2 SimpleGridArrowDragLine::reached() const {
  const Rect all = bounds();
  const double x = object().toOwn(arrowDraggerHor->position()).x, y = object().toOwn(arrowDraggerVer->position()).y;
  return {(x - all.min.x) / all.size().x * columns, (all.max.y - y) / all.size().y * rows};
}

int SimpleGridArrowDragLine::column() const { return static_cast<int>(std::lround(reached().x)); }
int SimpleGridArrowDragLine::row() const { return static_cast<int>(std::lround(reached().y)); }

void SimpleGridArrowDragLine::draw(Painter& p, const Matrix& place, Colour tint) {
  const Rect all = bounds();
  const Vec2 cell{all.size().x / columns, all.size().y / rows}, start{all.min.x, all.max.y}, to = reached();
  const Rect taken{{start.x, start.y - to.y * cell.y}, {start.x + to.x * cell.x, start.y}};
  auto outline = [&](const Rect& r, double width) {
    p.line(place, std::vector<Vec2>{r.min, {r.max.x, r.min.y}, r.max, {r.min.x, r.max.y}}, {.width = width, .colour = style::ink * tint, .closed = true});
  };
  p.box(place, all, 0, style::white * tint);
  if (to.x * to.y > 0) p.box(place, taken, 0, lerp(style::white, fill, 0.6) * tint);
  for (int i = 1; i < columns; ++i)
    p.line(place, std::vector<Vec2>{{start.x + i * cell.x, all.min.y}, {start.x + i * cell.x, start.y}}, {.width = 0.025, .colour = style::softInk * tint});
  for (int i = 1; i < rows; ++i)
    p.line(place, std::vector<Vec2>{{start.x, start.y - i * cell.y}, {all.max.x, start.y - i * cell.y}}, {.width = 0.025, .colour = style::softInk * tint});
  outline(all, 0.07);
  if (to.x > 0 || to.y > 0) outline(taken, 0.1);
}

void ArrowDragger::onDrag(PointerEvent& e) {
  const Vec2 from = grid->corner(0, 0), to = grid->corner(grid->columns, grid->rows), wanted = e.world + grip_;
  moveTo(down ? Vec2(from.x, std::clamp(wanted.y, to.y, from.y)) : Vec2(std::clamp(wanted.x, from.x, to.x), from.y));
}

void ArrowDragger::onEndDrag(PointerEvent&) {
  grid->pullTo(grid->column(), grid->row());
  lively::note(down ? grid->row() : grid->column());
  grid->released(Ref<SceneObject>(&object()));
}
