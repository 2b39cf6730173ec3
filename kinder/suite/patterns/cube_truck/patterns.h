// The rows of the cube trucks: a colour's number for each of eight places. The trucks carry the first three, so the colours of places 4 to 6,
// one of which is asked, must be among them.
#pragma once
#include <array>
#include <string_view>

namespace cubes {
struct Pattern {
  std::string_view row;
  int blank = 0;  // the place that is asked
};
using Rows = std::array<std::string_view, 10>;
constexpr Rows kEasy = {"01010101", "12121212", "34343434", "20202020", "41414141", "00100100", "23323323", "11411411", "30303030", "42242242"};
constexpr Rows kNormal = {"01201201", "34034034", "00110011", "22422422", "13413413", "40040040", "21121121", "33003300", "24124124", "10310310"};
constexpr Rows kHard = {"01230123", "00120012", "34103410", "01020102", "22312231", "41424142", "10031003", "23422342", "30413041", "12001200"};
}  // namespace cubes
