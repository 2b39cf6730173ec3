// The one random source. Seeded at the start of the app; tests and the stage tool set the seed and print it.
#pragma once
#include <cstdint>
#include <random>
#include <utility>

#include "engine/base/list.h"

class Random {
 public:
  explicit Random(std::uint64_t seed = 1) { this->seed(seed); }
  void seed(std::uint64_t s) {
    seed_ = s;
    engine_.seed(s);
  }
  std::uint64_t seed() const { return seed_; }

  // A whole number from `from` to `to`, both included; `from` when the range is empty.
  int between(int from, int to) {
    if (to <= from) return from;
    auto span = static_cast<std::uint64_t>(static_cast<std::int64_t>(to) - from) + 1;
    return static_cast<int>(from + static_cast<std::int64_t>(below(span)));
  }
  // From 0 up to, but without, 1.
  double unit() { return static_cast<double>(engine_() >> 11) * 0x1.0p-53; }
  double real(double from, double to) { return from + (to - from) * unit(); }
  bool coin() { return between(0, 1) == 1; }
  template <class L>
  auto& pick(L& items) {
    if (items.empty()) throw Error("picked from an empty list");
    return items[below(items.size())];
  }
  template <class L>
  void shuffle(L& items) {
    for (std::size_t i = items.size(); i > 1; --i) std::swap(items[i - 1], items[below(i)]);
  }
  // `count` different whole numbers from `from` to `to`, in random order; fewer when the range holds fewer.
  List<int> distinct(int count, int from, int to) {
    List<int> all;
    for (int i = from; i <= to; ++i) all.push_back(i);
    shuffle(all);
    if (all.count() > count) all.resize(static_cast<std::size_t>(std::max(count, 0)));
    return all;
  }

 private:
  // Own reduction: the standard distributions differ from library to library, and a seed must replay anywhere.
  std::uint64_t below(std::uint64_t n) {
    std::uint64_t limit = ~std::uint64_t{0} - ~std::uint64_t{0} % n, v;
    do v = engine_();
    while (v >= limit);
    return v % n;
  }
  std::mt19937_64 engine_;
  std::uint64_t seed_ = 1;
};

// The app's own source; all play draws from it.
inline Random& chance() {
  static Random source;
  return source;
}
