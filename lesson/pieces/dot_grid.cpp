#include "lesson/pieces/dot_grid.h"

#include "engine/base/numbers.h"

void DotGrid::layOut(Vec2 leftTop, Vec2 rightBottom, int rows, int columns) {
  LEFTTOP = leftTop;
  RIGHTBOT = rightBottom;
  LEFTBOT = {leftTop.x, rightBottom.y};
  RIGHTTOP = {rightBottom.x, leftTop.y};
  float width = std::abs(rightBottom.x - leftTop.x), height = std::abs(leftTop.y - rightBottom.y);
  GRID_WIDTH = width / static_cast<float>(columns);
  GRID_HEIGHT = height / static_cast<float>(rows);
  gridVerticesArray.clear();
  for (int i = 0; i <= rows; ++i) {
    List<Vec2>& row = gridVerticesArray.emplace_back();
    for (int j = 0; j <= columns; ++j) row.push_back(leftTop + Vec2(GRID_WIDTH * j, -GRID_HEIGHT * i));
  }
}

List<Vec2> DotGrid::rectangle(Vec2 leftTop, int w, int h) const {
  Vec2 right(GRID_WIDTH * w, 0), down(0, -GRID_HEIGHT * h);
  return {leftTop, leftTop + down, leftTop + right + down, leftTop + right};
}

bool DotGrid::isRectangle(const List<Vec2>& corners) {
  auto distinct = [&](float Vec2::* part) {
    List<float> seen;
    for (Vec2 c : corners)
      if (std::none_of(seen.begin(), seen.end(), [&](float s) { return sameCoordinate(s, c.*part); })) seen.push_back(c.*part);
    return seen.count();
  };
  return corners.count() == 4 && distinct(&Vec2::x) == 2 && distinct(&Vec2::y) == 2;
}

bool DotGrid::isRectangleAtLeftTop(const List<Vec2>& corners) {
  maxX = -100, minY = 100;  // beyond any board
  if (!isRectangle(corners) || std::none_of(corners.begin(), corners.end(), [&](Vec2 c) { return IsOnSamePosition(c, LEFTTOP); })) return false;
  for (Vec2 c : corners) maxX = std::max(maxX, c.x), minY = std::min(minY, c.y);
  return true;
}

int DotGrid::rectangleArea(const List<Vec2>& corners) {
  ANSWER_RECT_WIDTH = 0;
  if (!isRectangleAtLeftTop(corners)) return 0;
  ANSWER_RECT_WIDTH = static_cast<int>(roundEven(std::abs(maxX - LEFTTOP.x) / GRID_WIDTH));
  ANSWER_RECT_HEIGHT = static_cast<int>(roundEven(std::abs(LEFTTOP.y - minY) / GRID_HEIGHT));
  return ANSWER_RECT_WIDTH * ANSWER_RECT_HEIGHT;
}
