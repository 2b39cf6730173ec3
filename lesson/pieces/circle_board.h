// The round board of the geometry lessons: the middle and three rings of 24 pegs, counted anticlockwise from the one that points up.
//
//   <object name="CircleBoard"><CircleBoard circular="Spoke"/><object name="Spoke"> the middle and one peg of each ring </object></object>
//   Vec2 place = board->peg(3, 6);
#pragma once
#include "lesson/pieces/ring_board.h"

class CircleBoard : public RingBoard {
 public:
  Vec2 peg(int ring, int spoke) const { return object().toWorld(gridVerticesArray[ring][spoke]); }
};
