// Where a second tap takes back what the first one did, or passes over a question, two quick taps are meant as one.
#pragma once
#include <utility>

#include "engine/scene/time.h"

class DoubleTap {
 public:
  bool isSecond() { return Time::now - std::exchange(last_, Time::now) < 0.5; }

 private:
  double last_ = -1;
};
