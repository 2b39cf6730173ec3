// Numbers out of texts that may hold none.
#pragma once
#include "engine/base/numbers.h"

struct ParseUtil {
  static int ParseStringToInt(std::string_view value, int defaultValue = 0) { return toInt(value, defaultValue); }
  // Tries a whole number first, then any number; if neither can be read the default stands, so "x"
  // with 1 gives 1.
  static float TryParseStringToFloat(std::string_view value, float defaultValue) {
    if (auto whole = readInt(value)) return static_cast<float>(*whole);
    return static_cast<float>(readNumber(value).value_or(defaultValue));
  }
};
