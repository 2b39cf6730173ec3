// Ladders: where somebody arrives who goes down a line and turns along every rung.
//
// A ladder has three rows of rungs, written from the top, "100 010 001": a 1 joins two neighbouring lines. No line has two rungs in a row.
#pragma once
#include <string_view>

#include "engine/base/list.h"

namespace ladders {
using Rungs = std::string_view;
constexpr int kRows = 3;

// A play asks them all, in this order.
inline const List<Rungs> kEasy{"10 01 00", "00 01 10", "01 00 10", "10 00 01", "01 10 00", "00 10 01", "01 10 01", "10 01 10", "10 10 01", "01 01 10"};
inline const List<Rungs> kNormal{"100 010 001", "101 010 000", "010 100 001", "010 101 000", "001 010 100", "010 001 100",
                                 "101 010 001", "101 010 100", "010 101 001", "100 010 101", "101 010 001", "010 100 101"},
    kHard{"010 010 101", "101 010 010", "100 010 101", "001 010 101", "101 010 100", "010 101 100",
          "101 101 010", "101 100 010", "010 101 101", "001 101 010", "101 010 101", "010 101 010"};

constexpr int lines(Rungs rungs) { return static_cast<int>(rungs.find(' ')) + 1; }
constexpr bool hasRung(Rungs rungs, int row, int gap) {
  return gap >= 0 && gap < lines(rungs) - 1 && rungs[static_cast<std::size_t>(row * lines(rungs) + gap)] == '1';
}

// Where rungs can begin and end, row 0 being the upper end of the lines and row 4 the lower one.
struct Dot {
  int row, line;
  bool operator==(const Dot&) const = default;
};
inline List<Dot> wayDown(Rungs rungs, int line) {
  List<Dot> way{{0, line}};
  for (int row = 0; row < kRows; ++row) {
    way.push_back({row + 1, line});
    int next = line + hasRung(rungs, row, line) - hasRung(rungs, row, line - 1);
    if (next != line) way.push_back({row + 1, line = next});
  }
  way.push_back({kRows + 1, line});
  return way;
}

// For each lower end the line on which its guest began.
inline List<int> arrivals(Rungs rungs) {
  List<int> from(static_cast<std::size_t>(lines(rungs)), -1);
  for (int line = 0; line < lines(rungs); ++line) from[wayDown(rungs, line).back().line] = line;
  return from;
}

// What each place shows, -1 for nothing, when every marble has been given one: the last that came. The others go to the places that are still
// free, from the left; unless all were given the same one.
inline List<int> spread(const List<int>& places) {
  List<int> shown(places.size(), -1), left;
  for (int place = 0; place < places.count(); ++place)
    for (int marble = 0; marble < places.count(); ++marble)
      if (places[marble] == place) {
        if (shown[place] >= 0) left.push_back(shown[place]);
        shown[place] = marble;
      }
  if (left.count() == places.count() - 1) return shown;
  for (int next = 0; int& marble : shown)
    if (marble < 0) marble = left[next++];
  return shown;
}
}  // namespace ladders
