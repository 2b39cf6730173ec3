// A board of the maths tools: what the hub asks of it.
//
// A board has two sides, the play board and a second one for the answer's example. It is filled from records and gives its pieces as records;
// of making, solving and marking it knows nothing. Most boards derive from TrayTool (tray_tool.h: pieces that lie on a grid) or SheetBoard
// (sheet_board.h: one record that is the whole board).
#pragma once
#include "app/touch/user_input.h"
#include "sandbox/boards/sandbox_hub.h"
#include "sandbox/records/vmsb.h"

class VMController : public Component {
 public:
  using Pieces = VMSB::Pieces;

  int VMIndex = 0;                                  // stored in saved boards; the picker's key for this board tells it, too
  std::string VMName;                               // the phrase of its name
  Ref<SceneObject> gameBoard, gameBoardForGrading;  // the two sides; a board without the second shows no example
  Ref<SceneObject> LeftBoard;                       // its own pieces and keys
  List<std::string> questionKinds;                  // the phrases of its kinds of question, in their order; the hub lets one choose
  bool hasQuestionText = true;                      // no: it holds the question's words itself
  FIELDS(VMController, VMIndex, VMName, gameBoard, gameBoardForGrading, LeftBoard, questionKinds, hasQuestionText)
  ACTIONS(VMController, SetQuestionSubType)

  virtual int GetQuestionSubType() const { return -1; }
  virtual void SetQuestionSubType(int /*subType*/) {}

  // Whether a child answers on an empty board, the question standing beside it: then the answer's record doesn't hold it.
  virtual bool AnswersApart() const { return false; }

  // Which of its layouts is chosen, on the board that has several: the part MboName of saved boards.
  virtual MaybeText Layout() const { return {}; }
  virtual void SetLayout(const MaybeText& /*MboName*/) {}

  // The pieces on the play board.
  virtual Pieces GetVMObjectDatas() const { return List<VMSB::Piece>(); }
  // Fills a side that was cleared before: the example's, or the play board.
  virtual void SetVMObjectsBySavedData(const Pieces& /*saved*/, bool /*isQuestion*/, bool /*isAnswerExample*/) {}
  virtual void ResetBtnClicked(bool /*answerOnly*/) {}

  // Whether each piece of the example has its like among these. What shows where the answer goes is left out; other pieces don't matter.
  virtual bool CheckBoard(const Pieces& CorrectAnswerObjects, const Pieces& UserAnswerObjects) const;

  // One finger on the board, from the hub only. What it pressed on a key never comes here.
  virtual void touchBegan(const PointEventData&) {}
  virtual void touchMoved(const PointEventData&) {}
  virtual void touchEnded(const PointEventData&) {}

  Ref<SandboxHub> MainController() const { return SandboxHub::Instance(); }

 protected:
  // The side that is meant.
  const Ref<SceneObject>& sideFor(bool isAnswerExample) const { return isAnswerExample ? gameBoardForGrading : gameBoard; }
};
