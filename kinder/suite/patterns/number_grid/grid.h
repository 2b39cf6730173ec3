// Houses whose numbers say how many windows are lit in each column and in each row.
#pragma once
#include <cstdint>
#include <string_view>

namespace number_grid {
struct Turn {
  std::string_view horQ, verQ;  // for the columns from the left, for the rows from the top

  int columns() const { return static_cast<int>(horQ.size()); }
  int rows() const { return static_cast<int>(verQ.size()); }
};
constexpr Turn kEasy[] = {{"020", "101"}, {"110", "101"}, {"002", "011"}, {"011", "101"}, {"200", "110"}, {"101", "101"},
                          {"020", "011"}, {"111", "201"}, {"012", "021"}, {"021", "111"}, {"201", "012"}, {"102", "120"}};
constexpr Turn kNormal[] = {{"0201", "102"}, {"1101", "120"}, {"1020", "120"}, {"0111", "201"}, {"2001", "201"}, {"1011", "102"},
                            {"0211", "103"}, {"1102", "220"}, {"1021", "130"}, {"0121", "202"}, {"2101", "211"}, {"1111", "103"}};
constexpr Turn kHard[] = {{"0111", "2001"}, {"2011", "2020"}, {"0121", "1102"}, {"0301", "2101"}, {"1012", "0301"}, {"2110", "2011"},
                          {"1011", "0300"}, {"1030", "0211"}, {"0203", "2102"}, {"1301", "2021"}, {"1031", "0311"}, {"2130", "2031"}};

using Windows = std::uint32_t;  // a bit for each, row by row from the upper left
constexpr Windows window(int cell) { return Windows(1) << cell; }

// How many more each may take: below 0 there are too many.
int roomInColumn(const Turn& turn, Windows lit, int column);
int roomInRow(const Turn& turn, Windows lit, int row);

struct Answers {
  Windows one = 0;  // an answer
  Windows any = 0;  // all windows that belong to some answer
};
Answers solve(const Turn& turn, Windows taken = 0);  // only those with these windows
}  // namespace number_grid
