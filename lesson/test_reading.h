// For lesson tests: reads what a child reads, and types as a child types.
#pragma once
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

inline std::string textAt(const std::string& path) { return at(path)->getInChildren<Label>()->text; }
inline int numberAt(const std::string& path) { return toInt(textAt(path)); }
// The whole numbers in a text, in their order.
inline List<int> numbersIn(const std::string& words) {
  List<int> all;
  for (std::size_t i = 0; i < words.size(); ++i)
    if (std::isdigit(static_cast<unsigned char>(words[i]))) {
      std::size_t end = std::min(words.find_first_not_of("0123456789", i), words.size());
      all.push_back(toInt(words.substr(i, end - i)));
      i = end - 1;
    }
  return all;
}
inline void typeOn(Play& play, const std::string& keys, const std::string& text) {
  for (char sign : text) play.tap(keys + "/" + (sign == '.' ? "Point" : std::string(1, sign)));
}
inline void typeOn(Play& play, const std::string& keys, int number) { typeOn(play, keys, std::to_string(number)); }
// Pulls what lies there on and on in that direction, until the child sees that it is enough.
inline void pullUntil(Play& play, Vec2 from, Vec2 direction, const std::function<bool()>& isEnough) {
  const Vec2 step = direction.unit() * 0.03f;
  play.hold(from);
  for (int i = 0; i < 2000 && !isEnough(); ++i) play.hold(from = from + step);
  play.lift();
}
