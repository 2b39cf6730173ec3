// Sums of mixed operations, written as they stand on the board: "(250" "+" "14)" "×" "2" "÷" "3".
#pragma once
#include <string>

#include "engine/base/list.h"
#include "engine/base/random.h"

// Numbers at even places, with the brackets that open or close at them; signs between them.
using Stones = List<std::string>;

struct MixedSum {
  Stones stones;
  int value = 0;  // 0 to 999
};

// Easy: four numbers, three different signs. Normal: one of the operations in brackets. Hard: five numbers, each sign once, one in brackets.
MixedSum drawMixedSum(int difficulty, Random& random);

// The operation that comes first: in brackets, then × and ÷, then + and −, from left to right. `index` is the place of its first number.
int firstOperation(const Stones& sum);

// What comes out of the operation that begins there.
double resultOf(const Stones& sum, int index);

// What is left when the operation that begins at `index` is replaced by what the child takes for its result. A bracket that the operation
// holds only one end of stays with the result.
Stones afterStep(Stones sum, int index, std::string result);
