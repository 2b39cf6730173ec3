// A board to try lines on, in the scene "LineBoard": it starts with a square and shows the data of every corner. No lesson uses it yet.
#include "app/scene_mgr.h"
#include "lesson/pieces/line_board.h"

class BoardLineController : public Component, public LineBoard {
 public:
  BoardLineController() { SHOW_DEBUG_INDICATOR = true; }
  FIELDS(BoardLineController, leftTopPos, rightBotPos, linePrefab, debugObj, lineDebugPref, LINE_COLOR_DEFAULT)
  ACTIONS(BoardLineController, ResetGame, CheckResult, HomeBtnClicked)

  void ResetGame() {
    ResetLines();
    SetDraggableLines(3, 3);
  }
  bool CheckResult() { return CheckSquareRect(); }
  void HomeBtnClicked() { SceneMgr::Instance()->GoStartMenu(); }

 protected:
  Ref<SceneObject> lineParent() override { return &object(); }
  void start() override {
    LINE_COLOR = LINE_COLOR_DEFAULT;
    SetGridUnitInfo();
    ResetGame();
  }
  void update() override { UpdateLoop(); }
};
COMPONENT(BoardLineController)
