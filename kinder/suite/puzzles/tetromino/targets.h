// What is to be built from two pieces of four cubes, and how it can be.
#pragma once
#include <optional>
#include <string_view>

#include "lesson/pieces/cube_figure.h"

namespace tetromino {
// The o is the cube that a piece turns about.
constexpr std::string_view kPieces[] = {"xoxx", "ox/xx", "xox/.x.", ".xx/xo.", "xx./.ox", "x./o./xx", ".x/.o/xx"};
enum Piece { I, O, T, S, Z, L, J };

struct Target {
  std::string_view rows;  // of the building, from the top
  Piece drag1, drag2;
};
constexpr int kColumns = 6, kRows = 4;  // the board; a building stands in the middle of its floor

// Easy buildings need no turn, hard ones a mirrored piece.
constexpr Target kEasy[] = {{".xx./.xx./xxxx", I, O},      {"....xx/xxxxxx", I, O},  {"x..x/x..x/xxxx", L, J},       {"..xx/..xx/xxxx", I, O},
                            {"x.../xxx./xxxx", Z, L},      {"..x./xxx./xxxx", O, L}, {".x..../.x..../xxxxxx", I, J}, {"...x/.xxx/xxxx", S, J},
                            {".x../.x../.xx./xxxx", I, L}, {"...x/xx.x/xxxx", O, J}};
constexpr Target kNormal[] = {{"x.x/xxx/xxx", T, J},       {".xxx./xxxxx", T, Z},        {"xx./xxx/xxx", O, J},   {"x....x/xxxxxx", L, J},
                              {"xx..x/xxxxx", O, L},       {".x./.xx/.xx/xxx", T, S},    {"..x.x./xxxxxx", T, L}, {"..x/x.x/x.x/xxx", I, L},
                              {"...x./...xx/xxxxx", I, S}, {"x.../x.../x.x./xxxx", I, T}};
constexpr Target kHard[] = {{"xx/xx/xx/xx", L, J},       {"...xx./xxxxxx", I, S},   {".x../.xxx/xxxx", O, L}, {"x../xx./xx./xxx", S, L},
                            {"x../x.x/x.x/xxx", I, L},   {".x./xx./xx./xxx", T, S}, {"...x/.xxx/xxxx", I, J}, {".xx.x/xxxxx", Z, J},
                            {".x.../.x.x./xxxxx", T, L}, {"x.../x.xx/xxxx", O, J}};

// The building's cells on the board, counted from its lower left one.
List<Vec2> cellsOf(const Target& target);

// How the two pieces fill the building, with as few flips and turns as can be; nothing when they can't.
std::optional<std::pair<Placing, Placing>> solve(const Target& target);
}  // namespace tetromino
