// A grid of dots between two corners: its points, its cells, and what figure some of its points make.
#pragma once
#include "lesson/pieces/vector_util.h"

// The same within a hair. Grid points are sums of cells, so that a bare comparison would part corners of one side.
inline bool sameCoordinate(float a, float b) { return std::abs(a - b) < 1e-3f; }

class DotGrid {
 public:
  Vec2 LEFTBOT, LEFTTOP, RIGHTTOP, RIGHTBOT;
  GridPoints gridVerticesArray;           // one more point than cells each way
  float GRID_WIDTH = 0, GRID_HEIGHT = 0;  // of a cell

  // The result of the last rectangle test and of the last measuring.
  float maxX = -100, minY = 100;
  int ANSWER_RECT_WIDTH = 0, ANSWER_RECT_HEIGHT = 0;  // in cells

  // The points run right and down from the left top.
  void layOut(Vec2 leftTop, Vec2 rightBottom, int rows, int columns);

  static bool IsOnSamePosition(Vec2 p1, Vec2 p2) { return distance(p1, p2) < 0.1f; }
  GridIndex GetClosestVertexIndex(Vec2 position) const { return VectorUtil::GetClosestVertexIndex(gridVerticesArray, position); }
  Vec2 GetClosestVertexPosition(Vec2 position) const { return VectorUtil::GetClosestVertexPosition(gridVerticesArray, position); }

  // The corners of a rectangle of w by h cells, from its left top down and round.
  List<Vec2> rectangle(Vec2 leftTop, int w, int h) const;
  // Whether these corners are those of an upright rectangle.
  static bool isRectangle(const List<Vec2>& corners);
  // The same with one corner on the grid's left top; notes its right and lower edge.
  bool isRectangleAtLeftTop(const List<Vec2>& corners);
  // The cells of such a rectangle, 0 for any other figure; notes its width and height.
  int rectangleArea(const List<Vec2>& corners);
};
