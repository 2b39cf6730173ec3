// For lessons on the board of ten by ten cells, and those that only want its lines. No lesson uses it yet.
#pragma once
#include "lesson/pieces/line_board.h"
#include "lesson/stage_lesson.h"

class LineController : public StageLesson, public LineBoard {
 public:
  FIELDS(LineController, leftTopPos, rightBotPos, GRAB_RADIUS, GRAB_VERTEX_DISTANCE, linePrefab, LINE_COLOR_DEFAULT, debugObj, lineDebugPref)

  void StartLine() { SetGridUnitInfo(); }
  // A line that the lesson keeps: no board knows it.
  Ref<Line> MakeLineWithoutVertices(const Ref<SceneObject>& prefab, Vec2 startPos, Vec2 endPos) {
    return makeFixedLine(prefab, startPos, endPos, LINE_SORTORDER);
  }

 protected:
  Ref<SceneObject> lineParent() override { return &object(); }
};
