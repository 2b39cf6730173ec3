// Rows of seven fruits that follow a pattern; a digit is a fruit's number. Three fruits fly, from places 1 to 6 or from the gap, and they must
// not be all alike: no fruit comes more than twice there, and in rows 3 and 7, whose gap can be place 0, the first one comes again once at most.
#pragma once
#include <array>
#include <string_view>

#include "engine/base/random.h"

namespace fruits {
constexpr std::string_view kEasy[] = {"0120120", "1231231", "2340234", "3013013", "0430430", "1401401", "2103210", "4314314", "0240240", "3213213"};
constexpr std::string_view kNormal[] = {"0011220", "1230123", "3401340", "0123012", "4122344", "2110221", "4301430", "1223311", "2041204", "3124312"};
constexpr std::string_view kHard[] = {"0123401", "0122103", "4321043", "1334411", "2031420", "0112203", "3142031", "1223341", "4032140", "3344110"};

// What is asked of a row: four neighbours are shown again, one of them hidden, and three fruits fly.
struct Question {
  std::string_view row;
  int first = 0;                // place of the first neighbour
  int blank = 0;                // the hidden place
  std::array<int, 3> flying{};  // places, in the order in which they fly
};
Question ask(std::string_view row, int index, Random& random);  // `index` counts from 0
}  // namespace fruits
