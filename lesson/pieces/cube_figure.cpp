#include "lesson/pieces/cube_figure.h"

#include "engine/base/error.h"
#include "engine/draw/painter.h"

COMPONENT(CubeFigure)
COMPONENT(CubeCollider)

Cells readCells(std::string_view rows) {
  Cells cells;
  std::optional<Vec2> pivot;
  Vec2 at;
  for (char c : rows) {
    if (c == '/') {
      at = {0, at.y - 1};
      continue;
    }
    if (c == 'o') pivot = at;
    if (c == 'x' || c == 'o')
      cells.push_back(at);
    else if (c != '.')
      throw Error("'", c, "' is no cell in '", rows, "'");
    at.x += 1;
  }
  if (!pivot) throw Error("no o in '", rows, "'");
  for (Vec2& cell : cells) cell -= *pivot;
  return cells;
}

void read(const Text& text, Cells& out) { out = readCells(text.says); }

Cells placed(const Cells& piece, const Placing& how) {
  Cells cells = piece;
  for (Vec2& cell : cells) {
    for (int i = 0; i < how.turns; ++i) cell = {cell.y, -cell.x};
    if (how.mirrored) cell.x = -cell.x;
    cell += how.cell;
  }
  return cells;
}

List<Placing> placings(const Cells& piece, const List<Vec2>& within) {
  List<Placing> all;
  for (bool mirrored : {false, true})
    for (int turns : {0, 1, 3, 2})
      for (Vec2 cell : within)
        if (std::ranges::all_of(placed(piece, {cell, turns, mirrored}), [&](Vec2 c) { return within.has(c); })) all.push_back({cell, turns, mirrored});
  return all;
}

List<Vec2> CubeFigure::places() const {
  List<Vec2> all;
  for (Vec2 cell : cells) all.push_back(object().toWorld(cell * side));
  return all;
}

Rect CubeFigure::bounds() const {
  Rect all = Rect::around(cells.empty() ? Vec2() : cells[0] * side, Vec2(side, side));
  for (Vec2 cell : cells) {
    Rect one = Rect::around(cell * side, Vec2(side, side));
    all.min = {std::min(all.min.x, one.min.x), std::min(all.min.y, one.min.y)};
    all.max = {std::max(all.max.x, one.max.x), std::max(all.max.y, one.max.y)};
  }
  return all;
}

bool CubeFigure::covers(Vec2 own) const {
  return std::ranges::any_of(cells, [&](Vec2 cell) { return Rect::around(cell * side, Vec2(side, side)).holds(own); });
}

void CubeFigure::draw(Painter& painter, const Matrix& place, Colour tint) {
  double size = std::sqrt(std::abs(place.area())) * pixel();
  for (Vec2 cell : cells) painter.picture(picture, {{size, 0}, {0, size}, place * (cell * side)}, Vec2(side, side) / pixel(), tint);
}

void CubeCollider::outline(Shape& shape, Vec2 middle) const {
  Ref<CubeFigure> figure = get<CubeFigure>();
  for (Vec2 cell : figure->cells) {
    Rect box = Rect::around(middle + cell * figure->side, Vec2(1.2, 1.2) * figure->side);
    Vec2 corners[] = {box.min, {box.max.x, box.min.y}, box.max, {box.min.x, box.max.y}};
    shape.addConvex(corners);
  }
}
