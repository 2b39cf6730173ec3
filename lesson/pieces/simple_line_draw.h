// Lessons on a dot grid: a lesson and its line board in one.
#pragma once
#include "lesson/pieces/dot_board.h"
#include "lesson/stage_lesson.h"

class SimpleLineDraw : public StageLesson, public DotBoard {
 public:
  FIELDS(SimpleLineDraw, leftTopPos, rightBotPos, GRID_ROW_COUNT, GRID_COLUMN_COUNT, LINE_DRAGGABLE, GRAB_RADIUS, linePrefab, LINE_COLOR_DEFAULT, debugObj,
         lineDebugPref)

 protected:
  // A lesson with touches of its own hands on what the lines are to get.
  void touchBegan(const PointEventData& e) override { LineInputBegin(e.InputBeginWorldPosition); }
  void touchMoved(const PointEventData& e) override { LineInputDrag(e.InputDraggingWorldPosition); }
  void touchEnded(const PointEventData& e) override { LineInputEnd(e.InputEndWorldPosition); }
  Ref<SceneObject> lineParent() override { return &object(); }
};
