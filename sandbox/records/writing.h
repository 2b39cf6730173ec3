// What is written on a board of pieces: digits that lie side by side are one number, and every tray has signs that look alike.
//
//   Writing(answer).holds(Writing(example));   // the same numbers and signs at the same places, whichever trays they are from
#pragma once
#include <map>

#include "sandbox/records/vmsb.h"

class Writing {
 public:
  explicit Writing(const VMSB::Pieces& board);

  bool holds(const Writing& other) const;

  // "7", "000" or "Plus"; empty for a piece that says nothing.
  static std::string on(const VMSB::Obj& piece);

 private:
  std::map<std::array<int, 2>, std::string> texts_;  // by the place where they begin
};
