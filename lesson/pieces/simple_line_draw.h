// Lessons on a dot grid: a lesson and its line board in one.
//
//   void prepare() override { SetupGridInfo(10, 10); }
//   void buildStage() override { ResetLines(), GetSqureLine(1, 1); }
//   void CheckResult() override { judge(GetRectangleArea() == area); }
//
// Its scene holds the templates lesson/pieces/line (hidden) and lesson/pieces/dots; see line_board.scene.xml.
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
