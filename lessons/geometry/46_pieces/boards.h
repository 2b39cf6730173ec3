// The boards of lesson 46 and the twelve pieces of five squares that fill them.
#pragma once
#include <span>

#include "lesson/pieces/cube_figure.h"

namespace pentomino {
inline const char* const kPieces[] = {"xo./xxx",     "x../xo./.xx", ".x./xox/.x.", "xx/o./xx",    "x.../xoxx",   "x/x/o/x/x",
                                      "x./ox/x./x.", ".x./.ox/xx.", "x../x../oxx", "x../xox/..x", "xox/.x./.x.", "x./ox/.x/.x"};

inline const char* const kEasy[] = {"#.#/###/###/#.#",   ".#./.#./###/###/.#./.#.", ".##./.###/###./.##.", "##/##/##/##/##",
                                    ".#/##/##/##/##/#.", ".###/.##./.##./###.",     ".##/###/###/##."};
inline const char* const kNormal[] = {"..#../.###./.###./#####/.###.",
                                      "..#../.###./#####/.###./.###.",
                                      ".#./###/###/###/###/#.#",
                                      "#..../##.../###../####./#####",
                                      "#####/#####/#####",
                                      "####/####/####/###."};
inline const char* const kHard[] = {"..##../..##../######/######/..##../..##..",
                                    "..#.../.####./.#####/#####./.####./...#..",
                                    ".##../#####/#####/.####/.##../.##..",
                                    "..#.../###.#./######/.####./.###../.#.#..",
                                    "###.../.#####/######/#..###/#...#.",
                                    "#.##../#####./#.###./#####./.##.#.",
                                    "####/####/####/####/####"};
inline std::span<const char* const> boards(int difficulty) {
  return difficulty == 1 ? std::span<const char* const>(kEasy) : difficulty == 2 ? std::span<const char* const>(kNormal) : std::span<const char* const>(kHard);
}

// Columns to the right, rows down from 0.
List<Vec2> cellsOf(std::string_view board);

struct Laid {
  int piece;
  Placing how;
};
// Pieces that fill all these cells, each of another kind where that is possible. None when they can't be filled.
List<Laid> fill(const List<Vec2>& cells);
}  // namespace pentomino
