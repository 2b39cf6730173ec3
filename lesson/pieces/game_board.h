// The board that pieces snap to, as far as the pieces themselves ask it.
#pragma once
#include "engine/scene/component.h"
#include "lesson/pieces/vector_util.h"

class GameBoard : public Component {
 public:
  // The kinds from MCIRCULAR_1 on are judged by their corners, the ones before by their grid.
  enum { MSQUARE_1, MSQUARE_2, MSQUARE_3, MSQUARE_4, MCIRCULAR_1, MCIRCULAR_2, MCIRCULAR_3, MSQUARE_7 };
  int mBoardType = MSQUARE_1;
  GridPoints gridVerticesArray;
  FIELDS(GameBoard, mBoardType)

  virtual bool IsPositionInBoardCorner(Vec2 position) const = 0;
};
