// What lesson 21 takes for right.
#pragma once
#include "engine/base/list.h"

// The largest (or smallest) number that these digits make.
int largestOf(List<int> digits);
int smallestOf(List<int> digits);
// Digit by digit: the card nearest to the target's hundreds, then as far as is left towards the target.
int closestByDigits(const List<int>& cards, const List<int>& target);
// All numbers from three of the cards that lie nearest to the target.
List<int> closestNumbers(const List<int>& cards, int target);
