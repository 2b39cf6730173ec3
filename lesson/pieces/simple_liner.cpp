#include "lesson/pieces/simple_liner.h"

COMPONENT(SimpleLiner)

namespace {
constexpr float kBesidePiece = 0.15f, kFinger = 0.4f;  // how near a touch must come to a band
}

SimpleLiner::SimpleLiner() : GridLineEditor({.isRubber = true}) { PREFIX = "simpleline_"; }

void SimpleLiner::SetupGrid(const GridPoints& gridVertices) {
  pegs_ = gridVertices;
  GRID_ROW_COUNT = pegs_.count() - 1;
  GRID_COLUMN_COUNT = pegs_[0].count() - 1;
  GRID_WIDTH = std::abs(pegs_[0][0].x - pegs_[0].back().x) / static_cast<float>(GRID_COLUMN_COUNT);
  GRID_HEIGHT = std::abs(pegs_[0][0].y - pegs_.back()[0].y) / static_cast<float>(GRID_ROW_COUNT);
  // Of a side that is two cells long a finger must still find the middle.
  GRAB_VERTEX_DISTANCE = 0.6f * std::clamp(GRID_WIDTH, 0.7f, 1.5f);
}

// The lines count in the world, where the board may have moved.
void SimpleLiner::followBoard() {
  gridVerticesArray = pegs_;
  for (List<Vec2>& row : gridVerticesArray)
    for (Vec2& peg : row) peg = object().toWorld(peg);
}

void SimpleLiner::PutLineOnVertex(GridIndex GridPoint1, GridIndex GridPoint2, Colour rubberColor, const std::string& LineColorType) {
  for (int side = 0; side < 2; ++side) PutLineOnVertexForBoardLoading(GridPoint1, GridPoint2, LineColorType, rubberColor);
}

Ref<Line> SimpleLiner::PutLineOnVertexForBoardLoading(GridIndex start, GridIndex end, const std::string& ColorType, Colour rubberColor) {
  followBoard();
  LINE_COLOR = rubberColor;
  Ref<Line> line = MakeLine(gridVerticesArray[start[1]][start[0]], gridVerticesArray[end[1]][end[0]]);
  line->LineColorType = ColorType;
  line->LineCoordsIndex = {start, end};
  return line;
}

void SimpleLiner::OnInputBegin(const PointEventData& e) {
  followBoard();
  Ref<VMObject> piece = VMObject::GetVMObjectInArray(e.InputBeginSelctedDraggableObjects);
  GRAB_RADIUS = piece && !as<Line>(piece) ? kBesidePiece : kFinger;
  LineInputBegin(e.InputBeginWorldPosition);
}

void SimpleLiner::SetLineCoordes() {
  followBoard();
  auto peg = [this](Vec2 at) {
    auto [row, column] = GetClosestVertexIndex(at);
    return GridIndex{column, row};
  };
  for (const Ref<Line>& line : pooledLines) line->LineCoordsIndex = {peg(line->startPosition()), peg(line->endPosition())};
}
