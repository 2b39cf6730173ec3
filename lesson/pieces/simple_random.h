// Distinct random numbers. No lesson uses it yet.
#pragma once
#include "engine/base/random.h"

// `howMany` distinct whole numbers from min to max - 1, in random order. Both raise an error when the range can't give them.
struct SimpleRandom {
  static List<int> GetRandomList(int min, int max, int howMany) {
    auto span = static_cast<std::int64_t>(max) - min;
    if (span <= 0 || howMany < 0 || span < howMany) throw Error("Range ", min, " to ", max, " (", span, " values), or count ", howMany, " is illegal");
    return chance().distinct(howMany, min, max - 1);
  }
  static List<int> GetRandomArray(int min, int max, int howMany) {
    if (static_cast<std::int64_t>(max) - min < howMany) throw Error("Range ", min, "-", max, " is too small to have ", howMany, " unique random numbers.");
    return chance().distinct(howMany, min, max - 1);
  }
};
