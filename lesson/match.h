// What a lesson tells a running match. The match overlay fills it in; without one nobody plays against others.
#pragma once
#include <functional>

struct Match {
  static inline std::function<void()> join;
  static inline std::function<void(int rightAnswers)> tellScore;
};
