// A grid of cells for shapes that change their size: places of the world, snapped to crossings of its lines, and sizes, snapped to whole cells.
// Its lower left corner lies on its own place. Sizes count in its own space, so it may stand on a board that is shown larger or smaller.
#pragma once
#include "sandbox/records/record.h"

class VMGrid : public Component {
 public:
  int CellCountX = 10, CellCountY = 10;
  Vec2 CellSize{1, 1};
  FIELDS(VMGrid, CellCountX, CellCountY, CellSize)

  // The nearest crossing of lines, counted from the corner, and its place.
  IntPair ConvertToGridPosition(Vec2 world) const;
  Vec2 ConvertToGridPositionWorld(Vec2 world) const;
  // A length in cells, from 1 to a maximum. Cells count by their width, upright too.
  int ConvertToGrid(float x, int max) const;
  Vec2 ConvertShapeSizeToGridSizeFloat(Vec2 size) const;
  IntPair ConvertShapeSizeToGridSize(Vec2 size) const;
  Vec2 ConvertShapeSizeToGridSizeWorld(Vec2 size) const;
};
