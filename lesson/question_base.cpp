#include "lesson/question_base.h"

#include "engine/base/random.h"

int Qparent::draw(int start, int end, std::optional<int> exception) {
  auto fits = [&](int n, bool mayRepeat) { return n != exception && (mayRepeat || n != lastRanVal); };
  for (bool mayRepeat : {false, true}) {
    int admissible = 0;
    for (int n = start; n < end; ++n) admissible += fits(n, mayRepeat);
    if (!admissible) continue;
    int place = chance().between(0, admissible - 1);
    for (int n = start;; ++n)
      if (fits(n, mayRepeat) && place-- == 0) return lastRanVal = n;
  }
  return lastRanVal = start < end ? chance().between(start, end - 1) : start;
}
