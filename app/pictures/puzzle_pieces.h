// The pieces of three puzzles: pattern blocks ("Block1" to "Block6"), the tangram ("TanBlock1" to "TanBlock7") and pentominoes ("Tetro0" to
// "Tetro11"). "puzzle:Block3" is the picture of one, "puzzle:Block3:flat" its plain shape, for a silhouette.
#pragma once
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"

struct PuzzlePiece {
  // The sides of a pattern block's triangle, of a cell below the tangram, and of a pentomino's square; in units of the world.
  static constexpr float kBlockSide = 0.86f, kTangramCell = 0.84f, kSquare = 0.4f;

  Colour colour;
  std::vector<Vec2> outline;  // around the point that lies on a board's place, anticlockwise; in units of the world
  std::vector<Vec2> squares;  // the middles of a pentomino's; the piece's own place is one of them

  // Null for a name that no piece has.
  static const PuzzlePiece* named(std::string_view name);
};

// The outline with its edges moved outwards, or inwards by less than 0; corners stay sharp.
std::vector<Vec2> widened(const std::vector<Vec2>& outline, double by);
