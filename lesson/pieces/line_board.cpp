#include "lesson/pieces/line_board.h"

#include "app/touch/get_input.h"

void LineBoard::SetDraggableLines(int sqrWidth, int sqrHeight) {
  LINE_DRAGGABLE = true;
  GetSqureLine(sqrWidth, sqrHeight);
}

void LineBoard::SetJustLines(int sqrWidth, int sqrHeight) {
  LINE_DRAGGABLE = false;
  List<Vec2> corners = rectangle(LEFTTOP, sqrWidth, sqrHeight);
  for (int i = 0; i < 4; ++i) pooledLines.push_back(makeFixedLine(linePrefab, corners[i], corners[(i + 1) % 4], LINE_SORTORDER));
}

void LineBoard::UpdateLoop() {
  if (GetInput::InputDown())
    LineInputBegin(GetInput::GetInputBeganWorldPosition());
  else if (GetInput::InputUp())
    LineInputEnd(GetInput::GetWorldPosition(GetInput::GetInputEndPosition()));
  if (GetInput::IsDragging()) LineInputDrag(GetInput::GetInputDraggingWorldPosition());
}

std::string LineBoard::labelText(const LineVertex& vertex) const {
  auto [a, b] = GetAdjoinedVertice(vertex);
  auto name = [&](int slot) { return vertex.adjoinedLines[slot].line ? vertex.adjoinedLines[slot].line->name() : ""; };
  return joined("id : ", vertex.Id, "\npos : (", vertex.vertexPosition.x, ", ", vertex.vertexPosition.y, ")\nline0 : ", name(0), "\nline1 : ", name(1),
                "\njoin : (", a ? a->Id : -1, ", ", b ? b->Id : -1, ")");
}
