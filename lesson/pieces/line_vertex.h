// A corner: the place where the ends of up to two lines meet. Moving it moves them.
#pragma once
#include "lesson/pieces/line.h"

class LineVertex {
 public:
  struct LineInVertex {
    Ref<Line> line;
    int draggablePointOfLine = -1;  // which end of the line lies here: Line::START or Line::END
  };

  LineVertex(int id, Vec2 position) : Id(id), vertexPosition(position), beforeVertexPosition(position) {}

  int Id;
  Vec2 vertexPosition;
  std::array<LineInVertex, 2> adjoinedLines;

  // False when two lines meet here already.
  bool PushLine(const Ref<Line>& line_, int draggablePointOfLine_);
  // The slot that holds the line, or -1.
  int GetLineIndexInVertex(const Ref<Line>& line) const;

  void Grabbed() { beforeVertexPosition = vertexPosition; }
  void Release() { beforeVertexPosition = vertexPosition; }
  void RollbackPosition() { UpdateVertexPosition(beforeVertexPosition); }  // to where it was grabbed or released last
  void UpdateVertexPosition(Vec2 dragPos, GridIndex ClosestGridPoint = {-1, -1});

 private:
  Vec2 beforeVertexPosition;
};
