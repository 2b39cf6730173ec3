// The board of squares: cells in rows and columns, a point at every corner of a cell. Some have numbers in their cells.
#pragma once
#include "engine/ui/label.h"
#include "lesson/pieces/game_board.h"

// What one cell shows.
struct GridCell {
  std::string text;
  Colour textColour = style::ink;
  bool IsGray = false;  // belongs to a silhouette
};

class GameBoardSquare : public GameBoard {
 public:
  GameBoardSquare() : GameBoard({.heedsCallers = true}) {}

  bool needDotOnVertex = true;
  bool isGround = false;  // its pieces stand on it, seen from above: those in front hide those behind
  FIELDS(GameBoardSquare, needDotOnVertex, isGround)

  List<List<GridCell>> boardCells;  // [row][column]

  // Lays a piece of squares by the cells below its children, each of which marks the middle of one square; its own origin lies on one of
  // them. With `transparent` the cells become grey, else they are taken. Where they aren't all there and free, or it lies half-way between them, it
  // is destroyed.
  void PlacePentaminoOnBoard(const Ref<SceneObject>& pentomino, bool transparent);
  // It is picked up: frees its cells, or, for a grey one, clears its marks.
  void ResetOccupiedSpacePentominoOnBoard(const Ref<SceneObject>& pentomino, bool transparent);

  void ClearObjects(bool answersOnly) override;  // with the marks; those of the question's silhouettes stay where it stays

  // The cell below a place of the world; -1, -1 beside the board.
  GridIndex cellAt(Vec2 world) const;

  // What the cells of a kind of board say.
  static GridCell labelOf(int boardType, int row, int column);

 protected:
  bool isBetweenCells(Vec2 world) const;  // no nearer to one than to its neighbour
  void SetUpGameBoard() override;
  // For a board of another size than the scene says.
  void SetUpGameBoardSquare(int rows, int columns);
};

// Draws the whole board in one go.
class BoardFace : public Visual {
 public:
  float border = 0.16f;  // of the sheet beyond its cells
  Colour lines = Colour::hex(0xDCD8E8);
  FIELDS(BoardFace, border, lines)

  Rect bounds() const override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 private:
  Ref<GameBoardSquare> board() const { return get<GameBoardSquare>(); }
  std::vector<KeptLayout> words_;
};
