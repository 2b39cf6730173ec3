// A rice cake of 12 cells, four rows of three, of which some are left.
#pragma once
#include <string_view>

#include "engine/base/list.h"

// The cells that show, as digits from 0 to 9 and a, b; behind a minus those that don't.
using CakeShape = std::string_view;

// What a cake may look like with 2 to 11 cells.
const List<CakeShape>& cakeShapes(int cells);

inline bool hasCell(CakeShape shape, int cell) {
  bool named = shape.find("0123456789ab"[cell]) != CakeShape::npos;
  return named != shape.starts_with('-');
}
