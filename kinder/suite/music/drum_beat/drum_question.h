// Draws the beats: never the same instrument twice running, also not from one turn to the next.
#pragma once
#include "engine/base/random.h"

struct DrumQuestion {
  static constexpr int kInstruments = 3;
  int lastNumber = 0;

  List<int> GenerationQ(Random& random, int count) {
    List<int> beats;
    while (beats.count() < count) {
      lastNumber = (lastNumber + random.between(1, kInstruments - 1)) % kInstruments;
      beats.push_back(lastNumber);
    }
    return beats;
  }
};
