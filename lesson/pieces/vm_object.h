// The base of every piece that a child picks up and puts down on a snapping board.
#pragma once
#include "engine/scene/visual.h"
#include "lesson/pieces/game_board.h"

class VMObject : public Component {
 public:
  static constexpr int DRAGMODE_GRIDVERTICE = 1, DRAGMODE_GRIDCENTER = 2;

  GridIndex coordinateOnBoard{0, 0};           // where a board placed it; -1, -1 while it is on none
  Ref<SceneObject> objectUnderMe, objectOnMe;  // the pieces it is stacked on and under
  Ref<SceneObject> gameBoard;
  bool isDraggableObject = true;
  bool isQuestionObject = false;  // part of the question: stays when a board clears the child's answer
  bool validOnCircularBoard = true;
  int DRAGMODE = DRAGMODE_GRIDVERTICE;                 // snaps to grid points or to the middles of cells
  int occupiableSpaceHor = 1, occupiableSpaceVer = 1;  // the columns and rows it takes
  FIELDS(VMObject, gameBoard, isDraggableObject, isQuestionObject, validOnCircularBoard, DRAGMODE, occupiableSpaceHor, occupiableSpaceVer)

  virtual void StartDrag() {}
  virtual void EndDrag() {}
  virtual bool IsDraggable() { return isDraggableObject; }
  // Asked by a board on which it is dropped; true when the piece has placed itself, so that the board must not snap it.
  virtual bool DropVmObjectBySelfRule() { return false; }
  virtual int orderOnBoard(int wanted) const { return wanted; }  // for pieces that always lie low, whatever their place
  virtual void fitTo(const GameBoard&) {}  // takes the size that it has on this board
  virtual void SetSortOrder(int so) { sprite()->order = so; }
  virtual void Rotate() {}
  virtual bool IsPositionInBoard();

  int GetSortOrder() const { return sprite()->order; }
  void SetCoordinateOnBoard(int i, int j) { coordinateOnBoard = {i, j}; }
  const GridIndex& GetCoordinateOnBoard() const { return coordinateOnBoard; }
  void ResetCoordinateOnBoard() { coordinateOnBoard = {-1, -1}; }
  void SetMeOnOther(const Ref<SceneObject>& other) { objectUnderMe = other; }
  void SetMeUnderOther(const Ref<SceneObject>& other) { objectOnMe = other; }
  void SetGameBoard(const Ref<SceneObject>& board) { gameBoard = board; }

  // The first piece among the objects under a finger, or none.
  static Ref<VMObject> GetVMObjectInArray(const List<Ref<SceneObject>>& objects);

 protected:
  // What draws it. Looked up each time: a piece is often set up while its object is still hidden.
  Ref<Visual> sprite() const { return get<Visual>(); }
};
