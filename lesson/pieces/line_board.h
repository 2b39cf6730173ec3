// The board of ten by ten cells that watches the finger by itself, once a frame. No lesson uses it yet; the scene "LineBoard" shows it.
#pragma once
#include "lesson/pieces/grid_line_editor.h"

class LineBoard : public GridLineEditor {
 public:
  LineBoard() : GridLineEditor({.grabsLastInReach = true, .mergesWithNeighbours = true, .closesLoneLine = true}) { LINE_SORTORDER = 1; }

  void SetGridUnitInfo() { layOut(leftTopPos->position(), rightBotPos->position(), 10, 10); }
  // A rectangle of so many cells at the grid's left top, to be reshaped or to be looked at.
  void SetDraggableLines(int sqrWidth, int sqrHeight);
  void SetJustLines(int sqrWidth, int sqrHeight);
  void UpdateLoop();

 protected:
  std::string labelText(const LineVertex& vertex) const override;
};
