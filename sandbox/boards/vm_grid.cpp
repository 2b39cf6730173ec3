#include "sandbox/boards/vm_grid.h"

#include "engine/base/numbers.h"

COMPONENT(VMGrid)

IntPair VMGrid::ConvertToGridPosition(Vec2 world) const {
  Vec2 cells = (object().toOwn(world) + CellSize / 2) / CellSize;
  return {std::clamp(static_cast<int>(cells.x), 0, CellCountX), std::clamp(static_cast<int>(cells.y), 0, CellCountY)};
}
Vec2 VMGrid::ConvertToGridPositionWorld(Vec2 world) const {
  auto [x, y] = ConvertToGridPosition(world);
  return object().toWorld(CellSize * Vec2(x, y));
}
int VMGrid::ConvertToGrid(float x, int max) const { return std::max(std::min(static_cast<int>((CellSize.x / 2 + x) / CellSize.x), max), 1); }

Vec2 VMGrid::ConvertShapeSizeToGridSizeFloat(Vec2 size) const {
  Vec2 cells = size / CellSize;
  return {std::min(std::max(cells.x, 1.f), static_cast<float>(CellCountX)), std::min(std::max(cells.y, 1.f), static_cast<float>(CellCountY))};
}
IntPair VMGrid::ConvertShapeSizeToGridSize(Vec2 size) const {
  Vec2 cells = ConvertShapeSizeToGridSizeFloat(size);
  return {static_cast<int>(roundEven(cells.x)), static_cast<int>(roundEven(cells.y))};
}
Vec2 VMGrid::ConvertShapeSizeToGridSizeWorld(Vec2 size) const {
  auto [x, y] = ConvertShapeSizeToGridSize(size);
  return CellSize * Vec2(x, y);
}
