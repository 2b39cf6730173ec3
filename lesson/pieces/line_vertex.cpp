#include "lesson/pieces/line_vertex.h"

bool LineVertex::PushLine(const Ref<Line>& line_, int draggablePointOfLine_) {
  for (LineInVertex& slot : adjoinedLines) {
    if (slot.line) continue;
    slot = {line_, draggablePointOfLine_};
    return true;
  }
  return false;
}

int LineVertex::GetLineIndexInVertex(const Ref<Line>& line) const {
  for (int i = 0; i < 2; ++i)
    if (adjoinedLines[i].line && adjoinedLines[i].line == line) return i;
  return -1;
}

void LineVertex::UpdateVertexPosition(Vec2 dragPos, GridIndex ClosestGridPoint) {
  for (auto& [line, end] : adjoinedLines) {
    if (!line || end < 0) continue;
    line->setEnd(end, dragPos);
    (end == Line::START ? line->coordinateOnBoard : line->coordinateOnBoard2) = ClosestGridPoint;
  }
  vertexPosition = dragPos;
}
