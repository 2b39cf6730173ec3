// The board of triangles: its points lie in rows that are shifted by half a side, one side apart. Blocks snap to the points, and as several
// meet at each, many may lie on one.
#pragma once
#include "engine/scene/visual.h"
#include "lesson/pieces/game_board.h"

class GameBoardPatternblock : public GameBoard {
 public:
  GameBoardPatternblock();

 protected:
  void SetUpGameBoard() override;
};

// Draws a sheet with its points.
class PatternBoardFace : public Visual {
 public:
  Rect bounds() const override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 private:
  Ref<GameBoardPatternblock> board() const { return get<GameBoardPatternblock>(); }
};
