// A board on which pieces snap into place: a grid of points and, on some, one of the cells between them. It remembers what lies on it.
//
//   class GameBoardTriangles : public GameBoard {
//     void SetUpGameBoard() override { gridVerticesArray.layOut(…); }     // and the corners; all places count in the board's own space
//   };
//   COMPONENT(GameBoardTriangles)
//
// Pieces that lie on a board are its children: one may move or scale it with all that it holds. Functions take places in the world.
// A piece's coordinate is (row, column); the block that it takes reaches from there to the left and down.
#pragma once
#include "engine/scene/world.h"
#include "lesson/pieces/snap_grid.h"

class VMObject;
class Line;

// Rubber bands between the points of a board, which fills this in where it has some. A point is named (column, row).
class RubberLineController : public Component {
 public:
  // The plain colours of bands. The last one is green, whatever its name says.
  static constexpr Colour COLOR_RED = Colour::bytes(255, 0, 0), COLOR_BLUE = Colour::bytes(0, 0, 255), COLOR_YELLOW = Colour::bytes(255, 235, 4),
                          COLOR_PURPLE = Colour::bytes(0, 255, 0);

  virtual void SetupGrid(const GridPoints& gridVertices) = 0;
  virtual void PutLineOnVertex(GridIndex GridPoint1, GridIndex GridPoint2, Colour rubberColor, const std::string& LineColorType) = 0;
  virtual Ref<Line> PutLineOnVertexForBoardLoading(GridIndex start, GridIndex end, const std::string& ColorType, Colour rubberColor) = 0;
  virtual void Reset() = 0;
};

// What boards do differently.
struct BoardRules {
  bool heedsCallers = false;  // who drops a piece may choose its order, and keep it when it falls beside the board
  int orderOfRows = -1;       // -1: pieces lie over those in the row below; 1: under them
};

class GameBoard : public Component {
 public:
  enum { BOARD_SQUARE_DEVIDED = 1, BOARD_SQUARE_INFLATE, BOARD_CIRCULAR };
  // The kinds from MCIRCULAR_1 on are judged by their corners, the ones before by their grid.
  enum { MSQUARE_1, MSQUARE_2, MSQUARE_3, MSQUARE_4, MCIRCULAR_1, MCIRCULAR_2, MCIRCULAR_3, MSQUARE_7 };

  explicit GameBoard(BoardRules rules = {}) : rules_(rules) {}

  bool IsBoardReady = false;  // its grids are built
  int BOARD_MODE = BOARD_SQUARE_INFLATE;
  Ref<SceneObject> boardUnit;                // what one cell looks like
  Ref<SceneObject> cellParent;               // where made cells go, if not to the board itself
  int CELL_SORTORDER = 2, SORTORDER = 100;   // of cells; what the order of pieces counts from
  Ref<SceneObject> leftTopPos, rightBotPos;  // markers of its corners
  int GRID_ROW_COUNT = 10, GRID_COLUMN_COUNT = 10;
  float GRID_WIDTH = 0, GRID_HEIGHT = 0;  // of a cell
  Vec2 LEFTBOT, LEFTTOP, RIGHTTOP, RIGHTBOT;
  float itemScale = 1;                // of the common items, which fill a cell
  bool isOverrapAllowed = false;      // pieces may lie over each other, and all go to points
  bool isConstraintOnPostion = true;  // pieces snap; else they stay where they fall
  SnapGrid gridVerticesArray, centerGridVerticesArray;
  int mBoardType = MSQUARE_1;
  List<Ref<SceneObject>> droppedObjectsPool;  // all that was put on it; what was destroyed since equals none
  Ref<RubberLineController> rubberLineController;
  FIELDS(GameBoard, BOARD_MODE, boardUnit, cellParent, CELL_SORTORDER, leftTopPos, rightBotPos, GRID_ROW_COUNT, GRID_COLUMN_COUNT, itemScale, isOverrapAllowed,
         isConstraintOnPostion, mBoardType, rubberLineController)

  // Builds its grids if that has not happened. Whoever puts something on a board calls it by that; a reader of its points, who may come
  // before the board was ever shown, calls it first.
  void prepare();

  // Puts a piece on a place that the caller knows to be there.
  virtual void PlaceVMObjectOnBoard(const Ref<SceneObject>& object, int row, int column, int customSortOrder = -1);
  // A finger let go of it: it snaps to the nearest place that is free. Where there is none it is destroyed.
  virtual void DropObjectOnBoard(const Ref<SceneObject>& object, bool destroyWhenNotOnBoard = true, int customSortOrder = -1);
  // Whether it lies over the board and may stay there.
  virtual bool CheckBoardAvailability(const Ref<SceneObject>& object);
  // With answersOnly, pieces of the question stay; the places under them count as free all the same.
  virtual void ClearObjects(bool answersOnly);
  virtual void ResetGameBoard(bool answersOnly);  // bands and pieces
  // A finger picks up a piece that lies on it.
  virtual void StartDrag(const Ref<SceneObject>& object);

  bool CanOccupySpace(int startColumn, int startRow, const VMObject& piece) const;
  // Whether the board is large enough for a piece at this place, taken or not: ask for places that come from outside.
  bool hasPlace(int row, int column, const VMObject& piece);
  bool CanOccupySpace(int startColumn, int startRow, int columns, int rows) const { return gridVerticesArray.canOccupy(startColumn, startRow, columns, rows); }
  bool CanOccupyCenterSpace(int startColumn, int startRow, int columns, int rows) const {
    return centerGridVerticesArray.canOccupy(startColumn, startRow, columns, rows);
  }

  // The nearest point or cell; -1, -1 when none lies within a unit.
  GridIndex GetClosestVertexIndex(Vec2 world) const { return gridVerticesArray.closest(object().toOwn(world)); }
  GridIndex GetClosestGridCenterIndex(Vec2 world) const { return centerGridVerticesArray.closest(object().toOwn(world)); }

  bool isEmpty() const;  // no pieces, no bands
  bool IsPositionInBoardCorner(Vec2 world) const;
  void AddObjectToPool(const Ref<SceneObject>& object);
  // Without telling the piece its coordinate.
  void PutObjectOnBoard(int row, int column, const Ref<SceneObject>& object, int sortOrder = 10);

  // A new band between the two points nearest to a place.
  void PutLineOnBoard(Vec2 world, Colour rubberColor, const std::string& ColorType);
  Ref<Line> PutLineOnBoardForLoading(int StartGridX, int StartGridY, int EndGridX, int EndGridY, const std::string& ColorType, Colour color);

 protected:
  // Lays out the points, the cells if it has any, and the corners, all in its own space.
  virtual void SetUpGameBoard() = 0;
  // Its corners from two points of its own space.
  void setCorners(Vec2 leftTop, Vec2 rightBottom);

  void awake() override { prepare(); }

  BoardRules rules_;

 private:
  bool snapsToCells(const VMObject& piece) const;
  SnapGrid& gridOf(const VMObject& piece) { return snapsToCells(piece) ? centerGridVerticesArray : gridVerticesArray; }
  void occupy(const VMObject& piece, GridIndex place, bool flag);
};
