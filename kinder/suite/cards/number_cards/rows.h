// The questions of the number cards: numbers with their signs, and the cards of which each fits beside one of them.
#pragma once
#include "engine/base/list.h"

namespace number_cards {
struct Comparison {
  int number;
  char sign;  // '<' or '>'
  bool fits(int card) const { return sign == '<' ? number < card : number > card; }
  bool operator==(const Comparison&) const = default;
};
struct Row {
  List<Comparison> places;
  List<int> cards;
  bool operator==(const Row&) const = default;
};

inline const List<Row> kEasy = {
    {{{3, '<'}, {4, '>'}}, {2, 6}}, {{{4, '<'}, {1, '<'}}, {5, 3}}, {{{5, '<'}, {1, '<'}}, {4, 6}}, {{{2, '>'}, {6, '>'}}, {1, 4}},
    {{{4, '<'}, {2, '>'}}, {1, 6}}, {{{1, '<'}, {4, '<'}}, {3, 5}}, {{{6, '>'}, {3, '<'}}, {2, 5}}, {{{3, '<'}, {5, '>'}}, {1, 6}},
    {{{5, '>'}, {2, '<'}}, {6, 1}}, {{{4, '>'}, {6, '>'}}, {3, 5}},
};
inline const List<Row> kNormal = {
    {{{1, '<'}, {5, '<'}}, {9, 4}}, {{{7, '>'}, {3, '>'}}, {6, 2}},  {{{8, '<'}, {7, '>'}}, {6, 10}}, {{{4, '>'}, {7, '<'}}, {1, 9}},
    {{{6, '>'}, {5, '<'}}, {8, 1}}, {{{5, '<'}, {9, '>'}}, {10, 8}}, {{{3, '>'}, {4, '<'}}, {2, 5}},  {{{6, '<'}, {3, '>'}}, {2, 7}},
    {{{8, '>'}, {6, '>'}}, {7, 5}}, {{{2, '<'}, {8, '<'}}, {10, 5}},
};
inline const List<Row> kHard = {
    {{{10, '<'}, {7, '<'}, {0, '<'}}, {8, 4, 11}}, {{{6, '>'}, {4, '<'}, {3, '>'}}, {2, 7, 5}},   {{{6, '<'}, {8, '<'}, {4, '>'}}, {7, 11, 0}},
    {{{0, '<'}, {3, '>'}, {6, '<'}}, {5, 10, 1}},  {{{7, '<'}, {3, '>'}, {8, '>'}}, {6, 9, 0}},   {{{4, '>'}, {1, '<'}, {5, '<'}}, {0, 2, 9}},
    {{{6, '<'}, {3, '<'}, {7, '>'}}, {2, 5, 9}},   {{{4, '>'}, {10, '<'}, {3, '<'}}, {9, 0, 11}}, {{{9, '<'}, {6, '>'}, {2, '>'}}, {4, 11, 1}},
    {{{4, '>'}, {9, '<'}, {5, '<'}}, {3, 7, 11}},
};
}  // namespace number_cards
