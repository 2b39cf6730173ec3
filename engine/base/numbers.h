// Numbers as the app rounds, compares, writes and reads them. The decimal point is "." in every language.
#pragma once
#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/error.h"

// Exact halves go to the even neighbour: 2.5 gives 2, 3.5 gives 4.
inline double roundEven(double value) { return std::nearbyint(value); }
double roundEven(double value, int decimals);

// Equal but for what single precision loses on the way.
inline bool isNear(float a, float b) {
  return std::abs(a - b) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * std::numeric_limits<float>::denorm_min());
}

// A number as people write it, in the shortest form with at most 7 digits: "35", "12.5". Or by a format:
//   "0" "0.0" "0.00"     that many decimals          "00"  at least two digits before the point
//   "0.#" "0.##" "0.0#"  up to that many decimals    "F2" as "0.00", "N2" the same with thousands: "1,234.50"
// Halves are rounded away from zero, as pupils learn it, and by the digits one would read: 0.45f in "0.0" is "0.5".
std::string numberText(int value, std::string_view format = "");
std::string numberText(float value, std::string_view format = "");
std::string numberText(double value, std::string_view format = "");
// Minutes and seconds: "2:05".
std::string clockText(int seconds);

// The whole number that the text is, blanks around it aside; none for anything else or beyond 32 bits.
std::optional<int> readInt(std::string_view text);
// The decimal number that the text is: "-0.5", "1e3".
std::optional<double> readNumber(std::string_view text);
inline int toInt(std::string_view text, int otherwise = 0) { return readInt(text).value_or(otherwise); }

// The value of "(250+14)×2÷3": + - − * × / ÷, brackets and signs. None when the text is no such thing.
// Something divided by nought is infinite: ask std::isfinite before making it a whole number.
std::optional<double> evaluate(std::string_view text);

// Puts the arguments in the places {0}, {1} … of a translated text: formatted("{0} of {1}", 3, 10).
std::string fillPlaces(std::string_view text, const std::vector<std::string>& parts);
template <class... A>
std::string formatted(std::string_view text, const A&... parts) {
  auto part = [](const auto& value) {
    if constexpr (std::is_floating_point_v<std::decay_t<decltype(value)>>)
      return numberText(value);
    else
      return joined(value);
  };
  return fillPlaces(text, {part(parts)...});
}
